using Toolkit.Features;

namespace Game.Battle.Loot;

// What a floors run may bring home, each switched on by standing in the list of features.

/// <summary>A won run also pays the tokens that were left lying.</summary>
public sealed class AddMissedTokensOnWin : AScriptableObjectFeature;

/// <summary>A won run also pays the shards that were left lying.</summary>
public sealed class AddMissedShardsOnWin : AScriptableObjectFeature
{
    public override FeatureDependency[] Dependencies { get; init; } = [new(typeof(LevelShards), Relation.Required)];
}

public sealed class LevelBodyParts : AScriptableObjectFeature;

public sealed class LevelChests : AScriptableObjectFeature
{
    public bool wavesNormal { get; init; }
    public bool wavesImmediately { get; init; }
}

public sealed class LevelCurrencies : AScriptableObjectFeature;

public sealed class LevelShards : AScriptableObjectFeature;
