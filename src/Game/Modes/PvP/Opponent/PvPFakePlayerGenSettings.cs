using System.Text.Json;
using Engine.Storage;
using Game.Profile.Remote;

namespace Game.Modes.PvP;

/// <summary>How the opponents of duels are made up.</summary>
/// <param name="settings">They take turns, duel after duel.</param>
public sealed record PvPFakePlayerGenSettings(AIRatingGenSettings ratingGenSettings, AIGenerationSettings[] settings)
{
    private const string File = "duels/opponents";

    public static void Declare(ContentFolder content) => content.Declare<PvPFakePlayerGenSettings>(File, Check);

    public static PvPFakePlayerGenSettings Read(ContentFolder content) => content.Read<PvPFakePlayerGenSettings>(File);

    private static void Check(PvPFakePlayerGenSettings data)
    {
        if (data.ratingGenSettings.minMaxDiff is not [var lowest, var highest] || lowest > highest)
            throw new JsonException("Ratings lie between a lowest and a highest step.");
    }
}

/// <param name="multipleOf">How large a step is.</param>
/// <param name="minMaxDiff">The lowest and the highest step from the player's own rating.</param>
public sealed record AIRatingGenSettings(int minPossibleRating, int multipleOf, int[] minMaxDiff);

/// <summary>How an opponent differs from the player.</summary>
/// <param name="hpMult">Of the opponent's health.</param>
/// <param name="dmgMult">Of the damage that the player takes.</param>
/// <param name="partsLvlDiff">Levels that all of his parts together have more, or less.</param>
public readonly record struct AIGenerationSettings(float hpMult, float dmgMult, int partsLvlDiff)
{
    public static AIGenerationSettings GetDefault => default;

    public static implicit operator WaveConfig(AIGenerationSettings preset) => preset.ToWaveConfig();

    public WaveConfig ToWaveConfig() => new(0, false, new EntityConfig { hpMult = hpMult, dmgMult = dmgMult }, default);
}
