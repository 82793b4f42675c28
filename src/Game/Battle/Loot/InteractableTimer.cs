using Engine.Worlds;
using Game.Battle.Providers;
using Game.Battle.Space;

namespace Game.Battle.Loot;

/// <summary>Something that opens when someone has stood by long enough.</summary>
public struct InteractableTimer : IContainsComponentProvider
{
    public float duration;

    /// <summary>After so many seconds alone all progress is lost.</summary>
    public float resetProgressNoActivityDuration;

    /// <summary>How often it fires again after the first time; below 0 without end.</summary>
    public int addtionalActivations;
    public EntityComponentsProvider? addCompsOnTimerEnd;

    readonly IComponentProvider? IContainsComponentProvider.ComponentProvider => addCompsOnTimerEnd;
}

/// <summary>A countdown that is running.</summary>
public struct InteractableTimerTimeLeft
{
    public Entity progressBar;
    public float timeLeft;
    public float resetTimeLeft;

    /// <summary>In this step.</summary>
    public bool isSomeoneInteracting;
    public Entity lastInteractingEntity;
}

/// <summary>Makes timers run by standing near them.</summary>
public struct InteractWithTimers
{
    public PhysicsLayer layers;
    public float detectRadius;
}
