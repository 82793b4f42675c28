using Game.Battle.Passives;
using Toolkit.Features;

namespace Game.Modes.Floors.Boosters;

/// <summary>Switches the offer before a floor on. Its service lives with the battle, whose abilities it hands out.</summary>
public sealed class UIBoosterAsset : AScriptableObjectFeature
{
    public FreeBoosterPosRoster FreePosBoosterRoster { get; init; } = new();

    public override FeatureDependency[] Dependencies { get; init; } = [new(typeof(PassiveAbilitiesAsset), Relation.Required)];
}

/// <summary>Where the free one of three lies, offer by offer, round and round.</summary>
public sealed class FreeBoosterPosRoster(params int[] places)
{
    /// <summary>Without any places it lies first.</summary>
    public int GetNextFreeBoosterIndex(int offerCounter) =>
        places.Length == 0 ? 0 : places[(offerCounter % places.Length + places.Length) % places.Length];
}
