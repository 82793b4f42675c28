using System.Numerics;
using Engine.Drawing;
using Game.Looks;
using Game.Looks.Rooms;

namespace Game.Battle.Rooms.Maps;

/// <summary>What hangs on the far walls, with a lamp if it glows.</summary>
internal readonly record struct WallThing(string Model, int? Glow = null, float GlowHeight = 6.5f);

/// <summary>How a floor looks: its stone, its light, and what makes a wall a place.</summary>
/// <param name="Litter">What gathers along the walls.</param>
internal sealed record RoomMood(Stone Stone, Atmosphere Atmosphere, string[] Litter, params WallThing[] OnWalls)
{
    private static readonly RoomMood s_keep = new(
        Stone.Keep,
        Atmosphere.Dungeon,
        ["bones", "candles", "candles"],
        new("torch", Palette.Orange),
        new("banner"),
        new("torch", Palette.Orange)
    );

    private static readonly RoomMood s_garden = new(
        Stone.Garden,
        new Atmosphere
        {
            Key = new Vector3(0.66f, 0.72f, 0.58f),
            FillAbove = new Vector3(0.24f, 0.40f, 0.48f),
            FillBelow = new Vector3(0.16f, 0.20f, 0.26f),
            Rim = new Vector3(0.20f, 0.40f, 0.40f),
            BackdropCentre = Atmosphere.Screen(0x2F7C8C),
            BackdropEdge = Atmosphere.Screen(0x14304F),
            Rays = 0.02f,
        },
        ["grass", "flowers", "grass"],
        new("vine", Palette.Mint, 4.5f),
        new("vine")
    );

    private static readonly RoomMood s_foundry = new(
        Stone.Foundry,
        new Atmosphere
        {
            Key = new Vector3(0.76f, 0.58f, 0.46f),
            FillAbove = new Vector3(0.32f, 0.26f, 0.42f),
            FillBelow = new Vector3(0.34f, 0.14f, 0.16f),
            Rim = new Vector3(0.42f, 0.24f, 0.22f),
            BackdropCentre = Atmosphere.Screen(0x7A3A5C),
            BackdropEdge = Atmosphere.Screen(0x2A1538),
            Rays = 0.008f,
        },
        ["coals", "scrap", "scrap"],
        new("furnace", Palette.Orange, 3),
        new("cog"),
        new("cog")
    );

    private static readonly RoomMood[] s_all = [s_keep, s_garden, s_foundry];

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

    public static RoomMood Of(Mood mood) =>
        mood switch
        {
            Mood.Garden => s_garden,
            Mood.Foundry => s_foundry,
            _ => s_keep,
        };
}
