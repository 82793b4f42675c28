using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Motion;
using Game.Battle.Bonuses;
using Game.Battle.Views;
using Game.Kinds;

namespace Game.Battle.Loot;

/// <summary>How loot looks, and how it flies.</summary>
public sealed record CollectableData
{
    public required CollectAnimationData AnimData { get; init; }
    public required SpawnAnimationData SpawnAnimData { get; init; }
    public required OrbSpawnData OrbData { get; init; }
    public required BodyPartSpawnData BodyPartData { get; init; }
    public required HeroShardSpawnData HeroShardData { get; init; }

    /// <summary>Into how many coins a reward is split that is worth the price of parts.</summary>
    public int DropVisualOrbsCount { get; init; } = 1;
    public required IReadOnlyDictionary<CurrencyType, EntityView> CurrencyViews { get; init; }

    /// <summary>How each bonus is unless a roster says otherwise, and the box that some come in.</summary>
    public IBonus[] Bonuses { get; init; } = [];
    public EntityView? BoxBonusPref { get; init; }

    public bool TryGetBonus(BonusType type, [NotNullWhen(true)] out IBonus? bonus) =>
        (bonus = Array.Find(Bonuses, known => known.Type == type)) is not null;
}

/// <summary>To whoever picked it up.</summary>
public sealed record CollectAnimationData(Curve animSpeedCurve, float animOffsetEndY, float animDuration);

/// <summary>Out of what dropped it. The curves run from 0 to 1, but for the height.</summary>
public sealed record SpawnAnimationData(
    Vector2 animDurationRange,
    Curve animPosCurve01,
    Curve animYCurve,
    Curve animScaleCurve01
);

// The spreads are how far from the middle drops land, at least and at most.

public sealed record OrbSpawnData(Vector2 spawnPosSpread, params OrbToExp[] orbTiers);

public readonly record struct OrbToExp(EntityView prefab, int exp);

/// <param name="itemInsideScale">How much larger than on the board the part is.</param>
public sealed record BodyPartSpawnData(Vector2 spawnPosSpread, float itemInsideScale);

public sealed record HeroShardSpawnData(IReadOnlyDictionary<HeroesType, EntityView> prefabs, Vector2 spawnPosSpread);
