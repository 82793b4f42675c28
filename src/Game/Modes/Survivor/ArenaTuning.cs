using System.Numerics;
using System.Text.Json;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Space;
using Game.Battle.Waves;
using Game.Shell;

namespace Game.Modes.Survivor;

/// <summary>How strong the arena's monsters are, and from how far they come.</summary>
/// <param name="Strength">Of the first wave, for a hero who has not completed a floor.</param>
/// <param name="Half">Half the side of the square in which the horde lives. It moves with the hero.</param>
/// <param name="SpawnRange">From the hero. Beyond the picture's rim, and no further.</param>
/// <param name="FetchRange">Who was outrun comes again from there.</param>
/// <param name="Ahead">How far ahead of a running hero they come, or all would trail behind him.</param>
internal sealed record ArenaTuning(
    int OpensAfterFloors,
    float Strength,
    StrengthGrowth Growth,
    float Half,
    Vector2 SpawnRange,
    Vector2 FetchRange,
    float Ahead,
    float Calm
)
{
    private const string File = "arena/tuning";

    public ArenaSpawnSettings SpawnSettings =>
        new(Ahead, new Bounds(Vector3.Zero, new Vector3(Half, 50, Half)), SpawnRange, FetchRange);

    public static void Declare(ContentFolder content) => content.Declare<ArenaTuning>(File, Check);

    public static ArenaTuning Of(GameLoop loop) => GameContent.Of(loop).Read<ArenaTuning>(File);

    public float StrengthAfter(int floors) => Strength * Growth.After(floors);

    private static void Check(ArenaTuning tuning)
    {
        if (tuning.Half <= tuning.FetchRange.Y)
            throw new JsonException("Who is fetched back would stand outside the arena: half must be more than fetchRange.");
    }
}
