using Game.Battle.Providers;

namespace Game.Battle.Units;

// Bundles of components that an entity gets later. Each is applied once.

public struct AddCompsOnDeath : IContainsComponentProvider
{
    public EntityComponentsProvider? addComponents;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}

public struct AddCompsOnTargetInRange : IContainsComponentProvider
{
    public float radius;
    public EntityComponentsProvider? addComponents;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}

public struct AddCompsOnTargetOutOfRange : IContainsComponentProvider
{
    public float radius;
    public EntityComponentsProvider? addComponents;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}

public struct AddCompsOnTimerEnd : IContainsComponentProvider
{
    public float timeLeft;
    public EntityComponentsProvider? addComponents;

    public readonly IComponentProvider? ComponentProvider => addComponents;
}
