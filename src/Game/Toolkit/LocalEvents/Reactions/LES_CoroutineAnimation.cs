using Engine.Scenes;
using Game.Toolkit.Animations;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>Plays and stops curve animations, and fires events as they pass certain points and end.</summary>
public sealed class LES_CoroutineAnimation : LESListenerBase<ModelCoAnimEventContainer>
{
    private readonly Dictionary<CoroutineAnimation, ActiveAnimationData> _animations = [];

    public enum ActionType
    {
        Play = 0,
        Stop = 1,
        StopAndReset = 2,
    }

    /// <summary>For containers that name none; if this is none too, the one on the same object.</summary>
    public CoroutineAnimation? DefaultAnimation { get; set; }

    /// <summary>What follows the play of one animation; without a container it wasn't started from here, or is over.</summary>
    private sealed class ActiveAnimationData
    {
        public ModelCoAnimEventContainer? Container;
        public int NextProgressEvent;
    }

    protected override void OnLocalEventRecieved(ModelCoAnimEventContainer container)
    {
        CoroutineAnimation? animation = container.CoroutineAnimation ?? (DefaultAnimation ??= Object.Get<CoroutineAnimation>());
        if (!animation.Exists())
            return;
        ActiveAnimationData play = Follow(animation);
        (play.Container, play.NextProgressEvent) = (null, 0);
        if (container.Action == ActionType.Play)
        {
            play.Container = container;
            animation.Play();
            return;
        }
        animation.Stop();
        if (container.Action == ActionType.StopAndReset)
            animation.ResetAnim();
    }

    protected override void WhenDestroyed()
    {
        foreach (CoroutineAnimation animation in _animations.Keys)
        {
            animation.OnProgressEvent -= OnAnimationProgress;
            animation.OnAnimationEnd -= OnAnimationEnd;
        }
        _animations.Clear();
    }

    private ActiveAnimationData Follow(CoroutineAnimation animation)
    {
        if (_animations.TryGetValue(animation, out ActiveAnimationData? known))
            return known;
        animation.OnProgressEvent += OnAnimationProgress;
        animation.OnAnimationEnd += OnAnimationEnd;
        return _animations[animation] = new ActiveAnimationData();
    }

    private void OnAnimationProgress(CoroutineAnimation animation, float progress)
    {
        ActiveAnimationData play = _animations[animation];
        // An event may stop the play or start another: its container is looked up afresh each time.
        while (
            play.Container is { } container
            && play.NextProgressEvent < container.ProgressEvents.Length
            && progress >= container.ProgressEvents[play.NextProgressEvent].TimePercent
        )
            container.ProgressEvents[play.NextProgressEvent++].OnDoneEvent.DoEventByHashCode(CurrEventService);
    }

    private void OnAnimationEnd(CoroutineAnimation animation)
    {
        ActiveAnimationData play = _animations[animation];
        LESDoEventSelector? atEnd = play.Container?.OnDoneEvent;
        play.Container = null;
        atEnd?.DoEventByHashCode(CurrEventService);
    }
}

public sealed class ModelCoAnimEventContainer : LESContainerBase
{
    public LES_CoroutineAnimation.ActionType Action { get; set; }

    /// <summary>None: the component's own.</summary>
    public CoroutineAnimation? CoroutineAnimation { get; set; }
    public LESDoEventSelector? OnDoneEvent { get; set; }

    /// <summary>In the order of their times.</summary>
    public ProgressEvent[] ProgressEvents { get; set; } = [];

    /// <summary><see cref="TimePercent"/> runs from 0 to 1.</summary>
    public readonly record struct ProgressEvent(float TimePercent, LESDoEventSelector OnDoneEvent);

    protected override void OnHashEventCode()
    {
        OnDoneEvent?.HashEventCode();
        foreach (ProgressEvent progress in ProgressEvents)
            progress.OnDoneEvent.HashEventCode();
    }
}
