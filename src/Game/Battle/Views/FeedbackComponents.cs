using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Providers;
using Game.Battle.Signals;
using Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>Fires events on the entity's own view. A second request of one step replaces the first.</summary>
public struct DoLESEventsRequest
{
    public LESDoEventSelector[]? doEvents;
}

/// <summary>Fires events on its creator's view, as many as are raised.</summary>
public struct DoLESEventsEvent : IEventReplicant, IEventWithCreatorEntity
{
    public LESDoEventSelector[]? doEvents;

    public Entity CreatorEntity { get; set; }
}

/// <summary>Tells the view when the target goes beyond a distance, and when it is back within.</summary>
public struct DoEventsOnTargetInRange
{
    public float radius;
    public LESDoEventSelector? onEnter;
    public LESDoEventSelector? onExit;
    public bool prevIsInRange;
}

/// <summary>It dies without a show.</summary>
public struct SimplifyDeadEffect;

public interface IProgressBar
{
    void SetProgress(float progress);
}

public struct ProgressBar
{
    public IProgressBar? progressBar;

    public readonly void SetProgress(float progress) => progressBar?.SetProgress(progress);
}

/// <summary>Where a bar for this entity should stand.</summary>
public struct PrefferedProgressBarPosition
{
    public Transform? position;
}

[Flags]
public enum AnimType
{
    None = 0,
    Scale = 1,
    Alpha = 2,
}

public static class AnimTypExtentions
{
    public static bool Has(this AnimType flags, AnimType value) => (flags & value) == value;
}
