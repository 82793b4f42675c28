using System.Numerics;

namespace Game.Merge.Effects;

/// <summary>For the merge screen: money bursts out somewhere and flies to the balance.</summary>
/// <param name="screenPosNormalized">Shares of the stage, from its lower left corner.</param>
public readonly record struct ShowEffect(UITapEffect effect, Vector2 screenPosNormalized);

/// <summary>For the merge screen: so much was earned there.</summary>
/// <param name="screenPosNormalized">Shares of the stage, from its lower left corner.</param>
public readonly record struct ShowFloatingNumber(
    UIFloatingText number,
    Vector2 screenPosNormalized,
    double value,
    bool showPlusBeforeText
);
