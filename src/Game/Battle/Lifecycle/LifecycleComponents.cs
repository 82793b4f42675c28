namespace Game.Battle.Lifecycle;

/// <summary>Asks for an entity's end. Nobody deletes one directly: others still react to its death in the same step.</summary>
public struct DestroyRequest;

/// <summary>It is on its way out; most systems no longer see it.</summary>
public struct DestroyTag;

/// <summary>Holds the deletion back while a death is shown.</summary>
public struct HasDestroyAnimationTimer
{
    public float timeLeft;
}

/// <summary>Seconds until the entity asks for its own end.</summary>
public struct Lifetime
{
    public float value;
}

/// <summary>Ends everything that carries the marker.</summary>
public struct KillAllEvent<TMarker>
    where TMarker : struct;

/// <summary>A component that borrows something and gives it back when its entity goes.</summary>
public interface IDisposeableComponent
{
    void Dispose();
}
