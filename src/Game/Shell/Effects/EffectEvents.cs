using System.Numerics;
using Game.Shell.WorldWindows;

namespace Game.Shell.Effects;

/// <summary>For the merge screen: something bursts out somewhere.</summary>
/// <param name="screenPosNormalized">Shares of the stage, from its lower left corner.</param>
/// <param name="attactorType">The balance that it flies to, if any.</param>
/// <param name="onDone">Run when it is there.</param>
public readonly record struct ShowEffect(
    UITapEffect effect,
    Vector2 screenPosNormalized,
    ParticlesAttactorType? attactorType = null,
    Action? onDone = null
);

/// <summary>For the merge screen: so much was earned there.</summary>
/// <param name="screenPosNormalized">Shares of the stage, from its lower left corner.</param>
public readonly record struct ShowFloatingNumber(
    UIFloatingText number,
    Vector2 screenPosNormalized,
    double value,
    bool showPlusBeforeText
);
