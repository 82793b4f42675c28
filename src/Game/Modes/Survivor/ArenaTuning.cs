using System.Numerics;
using System.Text.Json;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Space;
using Game.Shell;

namespace Game.Modes.Survivor;

/// <summary>When the arena opens, how strong its monsters are, and from how far they come.</summary>
/// <param name="Strength">Of the first wave, after so many floors that the hero has completed.</param>
/// <param name="LaterGrowth">With each floor after the last of these.</param>
/// <param name="Half">Half the side of the square in which the horde lives. It moves with the hero.</param>
/// <param name="SpawnRange">From the hero. Beyond the picture's rim, and no further.</param>
/// <param name="FetchRange">Who was outrun comes again from there.</param>
/// <param name="Calm">Seconds from one wave to the next.</param>
/// <param name="HardestBlow">The share of the hero's full health that one blow may take, unless a boss deals it.</param>
/// <param name="Ahead">How far ahead of a running hero they come, or all would trail behind him.</param>
internal sealed record ArenaTuning(
    int OpensAfterFloors,
    ArenaTuning.Point[] Strength,
    float LaterGrowth,
    float Half,
    Vector2 SpawnRange,
    Vector2 FetchRange,
    float Ahead,
    float Calm,
    float HardestBlow
)
{
    public readonly record struct Point(int Floors, float Times);

    private const string File = "arena/tuning";

    public ArenaSpawnSettings SpawnSettings =>
        new(Ahead, new Bounds(Vector3.Zero, new Vector3(Half, 50, Half)), SpawnRange, FetchRange);

    public static void Declare(ContentFolder content) => content.Declare<ArenaTuning>(File, Check);

    public static ArenaTuning Of(GameLoop loop) => GameContent.Of(loop).Read<ArenaTuning>(File);

    /// <summary>Between two points it grows evenly.</summary>
    public float StrengthAfter(int floors)
    {
        for (int i = 1; i < Strength.Length; i++)
        {
            (Point from, Point to) = (Strength[i - 1], Strength[i]);
            if (floors <= to.Floors)
                return from.Times
                    * MathF.Pow(to.Times / from.Times, Math.Max(floors - from.Floors, 0) / (float)(to.Floors - from.Floors));
        }
        return Strength[^1].Times * MathF.Pow(1 + LaterGrowth, Math.Max(floors - Strength[^1].Floors, 0));
    }

    private static void Check(ArenaTuning tuning)
    {
        if (
            tuning.Strength.Length == 0
            || tuning.Strength.Zip(tuning.Strength.Skip(1)).Any(pair => pair.First.Floors >= pair.Second.Floors)
        )
            throw new JsonException("strength needs points in the order of their floors.");
        if (Array.Exists(tuning.Strength, point => point.Times <= 0))
            throw new JsonException("strength needs times above 0.");
        if (tuning.Half <= tuning.FetchRange.Y)
            throw new JsonException("Who is fetched back would stand outside the arena: half must be more than fetchRange.");
    }
}
