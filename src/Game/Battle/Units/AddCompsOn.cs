/*
 * Pairs lists of components with what sets them off: death, distance to a target or the end of a
 * timer. The structs only hold data and hand the list out through one interface, so that code can
 * treat them alike.
 */
using Game.Battle.Providers;

namespace Game.Battle.Units;

// Bundles of components that an entity gets later. Each is applied once.

public struct AddCompsOnDeath : IContainsComponentProvider
{
    public EntityComponentsProvider? addComponents;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}

/// <summary>Waits for the target to be close, or far.</summary>
public interface IAddCompsByDistance : IContainsComponentProvider
{
    bool IsDue(float distance);
}

public struct AddCompsOnTargetInRange : IAddCompsByDistance
{
    public float radius;
    public EntityComponentsProvider? addComponents;

    /// <summary>
    /// The edge belongs to this side: at radius 5, a distance of 5 is due here and not in
    /// AddCompsOnTargetOutOfRange.
    /// </summary>
    public readonly bool IsDue(float distance) => distance <= radius;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}

public struct AddCompsOnTargetOutOfRange : IAddCompsByDistance
{
    public float radius;
    public EntityComponentsProvider? addComponents;

    public readonly bool IsDue(float distance) => distance > radius;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}

public struct AddCompsOnTimerEnd : IContainsComponentProvider
{
    public float timeLeft;
    public EntityComponentsProvider? addComponents;

    /// <summary>
    /// Null as long as no list was given, so callers must allow for that.
    /// </summary>
    public readonly IComponentProvider? ComponentProvider => addComponents;
}
