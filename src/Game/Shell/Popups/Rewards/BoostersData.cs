using System.Numerics;
using Game.Shell.Effects;

namespace Game.Shell.Popups.Rewards;

/// <summary>Abilities to choose one of.</summary>
public sealed record BoostersData : IRewardable
{
    public double Amount { get; set; }
    public Action<Vector2, UITapEffect?>? OnAccept => null;
    public IReadOnlyList<BoosterItemData> Boosters { get; init; } = [];

    /// <summary>However the offer ends.</summary>
    public Action? OnBoosterWindowClose { get; init; }
    public int StreakLevel { get; init; }

    /// <summary>In percent.</summary>
    public int RewardStreak { get; init; }
}

/// <param name="Icon">The name of a model.</param>
public sealed record BoosterItemData(string Name, string Description, string? Icon, bool IsFree, Action OnClaim);
