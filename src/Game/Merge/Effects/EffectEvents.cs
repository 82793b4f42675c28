using System.Numerics;

namespace Game.Merge.Effects;

/// <summary>For the merge screen: money bursts out somewhere and flies to the balance.</summary>
/// <param name="screenPosNormalized">Shares of the stage, from its lower left corner.</param>
public readonly record struct ShowEffect(UITapEffect effect, Vector2 screenPosNormalized);
