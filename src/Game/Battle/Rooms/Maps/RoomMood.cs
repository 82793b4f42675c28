/*
 * Ties each Mood to one fixed set of stone, surroundings, litter and wall pieces. Of hands out
 * these shared records, while Models walks s_all and adds the room things, giving each name once.
 * Static fields are filled in the order they stand, so a record that draws on another has to come
 * after it.
 */
using Game.Kinds;
using Game.Looks;
using Game.Looks.Rooms;

namespace Game.Battle.Rooms.Maps;

/// <summary>What hangs on the far walls, with a lamp if it glows.</summary>
internal readonly record struct WallThing(string Model, int? Glow = null, float GlowHeight = 6.5f);

/// <summary>How a floor looks: its stone, its light, and what makes a wall a place.</summary>
/// <param name="Litter">What gathers along the walls.</param>
internal sealed record RoomMood(Stone Stone, EnvType Surroundings, string[] Litter, params WallThing[] OnWalls)
{
    private static readonly RoomMood s_keep = new(
        Stone.Keep,
        EnvType.OutdoorLab,
        ["bones", "candles", "candles"],
        new("torch", Palette.Orange),
        new("banner"),
        new("torch", Palette.Orange)
    );

    private static readonly RoomMood s_garden = new(
        Stone.Garden,
        EnvType.DeepForest,
        ["grass", "flowers", "grass"],
        new("vine", Palette.Mint, 4.5f),
        new("vine")
    );

    private static readonly RoomMood s_moonlight = new(
        Stone.Garden,
        EnvType.Night,
        ["candles", "flowers", "candles"],
        new("torch", Palette.Orange),
        new("vine", Palette.Mint, 4.5f)
    );

    private static readonly RoomMood s_foundry = new(
        Stone.Foundry,
        EnvType.Underground,
        ["coals", "scrap", "scrap"],
        new("furnace", Palette.Orange, 3),
        new("cog"),
        new("cog")
    );

    /// <summary>
    /// Only the surroundings differ; stone, litter and wall pieces are taken from the foundry, so a
    /// change there shows here too.
    /// </summary>
    private static readonly RoomMood s_embers = s_foundry with { Surroundings = EnvType.Night };

    /// <summary>
    /// Embers would add no model name that the foundry lacks. Moonlight has the garden's stone but
    /// brings candles and a torch, so it counts. A mood with models of its own has to stand here
    /// for Models to name them.
    /// </summary>
    private static readonly RoomMood[] s_all = [s_keep, s_garden, s_foundry, s_moonlight];

    /// <summary>Names of all models that any floor is dressed with.</summary>
    public static IEnumerable<string> Models =>
        s_all
            .SelectMany(mood =>
                Masonry
                    .PiecesOf(mood.Stone)
                    .Select(piece => piece.Name)
                    .Concat(mood.Litter)
                    .Concat(mood.OnWalls.Select(thing => thing.Model))
            )
            .Concat(RoomThings.All.Select(thing => thing.Model).OfType<string>().Where(model => model != RoomThings.Stump))
            .Distinct();

    /// <summary>
    /// Keep has no case of its own: it falls to the last one, as does any value not listed.
    /// </summary>
    public static RoomMood Of(Mood mood) =>
        mood switch
        {
            Mood.Garden => s_garden,
            Mood.Foundry => s_foundry,
            Mood.Moonlight => s_moonlight,
            Mood.Embers => s_embers,
            _ => s_keep,
        };
}
