using System.Numerics;
using Engine.Motion;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Orix.ClassicPool;

namespace Game.Battle.Signals;

/// <summary>A thing that moves on by one step whenever it hears its event.</summary>
public struct AnimationSequence : IDisposeableComponent
{
    /// <summary>Of the walls that come with a step.</summary>
    public Vector2 size;
    public float moveDuration;

    /// <summary>Straight without one.</summary>
    public Curve? speedCurve;
    public Step[]? steps;
    public int currIndex;

    [System.Text.Json.Serialization.JsonIgnore]
    public Dictionary<int, Colliders>? colliders;

    [Flags]
    public enum Direction
    {
        None = 0,
        Up = 1,
        Right = 2,
        Down = 4,
        Left = 8,
    }

    public struct Step
    {
        public Vector3 position;
        public bool useCollision;

        /// <summary>The sides whose walls come along.</summary>
        public Direction movableDirs;
    }

    public struct Colliders
    {
        public Entity upEntity;
        public Entity downEntity;
        public Entity leftEntity;
        public Entity rightEntity;
    }

    public void Dispose()
    {
        if (colliders is not { } borrowed)
            return;
        borrowed.Clear();
        ClassicPool<Dictionary<int, Colliders>>.Instance.ReturnObject(borrowed);
        colliders = null;
    }
}

/// <summary>The sequence is between two steps.</summary>
public struct AnimationSequenceRunning
{
    public int startIndex;
    public int endIndex;
    public float t;
}

public static class AnimationSequenceEx
{
    public static bool Has(this AnimationSequence.Direction flags, AnimationSequence.Direction value) => (flags & value) == value;
}
