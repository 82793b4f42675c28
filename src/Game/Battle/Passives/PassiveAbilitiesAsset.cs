using System.Text.Json;
using Toolkit.Features;

namespace Game.Battle.Passives;

/// <summary>The abilities that there are.</summary>
public sealed class PassiveAbilitiesAsset : AScriptableObjectFeature
{
    public IPassiveAbilityComponentProvider[] presets { get; init; } = [];
}

public enum PickupRule
{
    MakeAllFree = 0,

    /// <summary>The advertisement runs at once.</summary>
    ShowReward = 1,
    ShowPopupWithRewardOffer = 2,
}

/// <summary>Abilities lie in the level, and the player picks them up.</summary>
public sealed class Level3DAbilitiesChoiceAsset : AScriptableObjectFeature
{
    public PickupRule PickupRule { get; init; }

    public override FeatureDependency[] Dependencies { get; init; } = [new(typeof(PassiveAbilitiesAsset), Relation.Required)];
}

/// <summary>The same in its file: a list of components, each with how it is offered.</summary>
public sealed record PassiveAbilitiesData(JsonElement Abilities);
