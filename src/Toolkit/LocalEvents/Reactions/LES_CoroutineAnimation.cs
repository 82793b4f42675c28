using Engine.Scenes;
using Toolkit.Animations;

namespace Toolkit.LocalEvents.Reactions;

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

    /// <summary>For containers that don't override it. None: the one on the same object.</summary>
    public CoroutineAnimation? CoroutineAnimation { get; set; }

    /// <summary>Whether plays of the component's own animation raise the events for their end.</summary>
    public bool ReqSubscribeOnEnd { get; set; } = true;

    /// <summary>The same for the points they pass.</summary>
    public bool ReqSubscribeToProgress { get; set; } = true;

    /// <summary>What follows the play of one animation; without a container it wasn't started from here, or is over.</summary>
    private sealed class ActiveAnimationData
    {
        public ModelCoAnimEventContainer? Container;
        public int NextProgressEvent;
    }

    /// <summary>Plays an animation from its start and raises the events of <paramref name="container"/> along the way.</summary>
    public void Play(CoroutineAnimation animation, ModelCoAnimEventContainer container)
    {
        ActiveAnimationData play = Follow(animation);
        (play.Container, play.NextProgressEvent) = (container, 0);
        animation.Play();
    }

    /// <summary>Leaves its object where it is; no more events come.</summary>
    public void Stop(CoroutineAnimation animation)
    {
        if (_animations.TryGetValue(animation, out ActiveAnimationData? play))
            play.Container = null;
        animation.Stop();
    }

    public void StopAndReset(CoroutineAnimation animation)
    {
        Stop(animation);
        animation.ResetAnim();
    }

    protected override void OnLocalEventRecieved(ModelCoAnimEventContainer container)
    {
        CoroutineAnimation? animation = container.OverrideTargetCoroutineAnimation
            ? container.CoroutineAnimation
            : CoroutineAnimation ??= Object.Get<CoroutineAnimation>();
        if (!animation.Exists())
            return;
        switch (container.Action)
        {
            case ActionType.Play:
                Play(animation, container);
                break;
            case ActionType.Stop:
                Stop(animation);
                break;
            case ActionType.StopAndReset:
                StopAndReset(animation);
                break;
        }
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
        if (play.Container is { } started && !IsReported(started, started.DoProgressEvents, ReqSubscribeToProgress))
            return;
        // An event may stop the play or start another: its container is looked up afresh each time.
        while (
            play.Container is { } container
            && play.NextProgressEvent < container.ProgressEvents.Length
            && progress >= container.ProgressEvents[play.NextProgressEvent].TimePercent
        )
            container.ProgressEvents[play.NextProgressEvent++].OnDoneEvent?.DoEventByHashCode(CurrEventService);
    }

    private void OnAnimationEnd(CoroutineAnimation animation)
    {
        ActiveAnimationData play = _animations[animation];
        ModelCoAnimEventContainer? ended = play.Container;
        // The event may start the next play, which must not be forgotten with this one.
        play.Container = null;
        if (ended is not null && IsReported(ended, ended.DoEventOnEnd, ReqSubscribeOnEnd))
            ended.OnDoneEvent?.DoEventByHashCode(CurrEventService);
    }

    /// <summary>A container with an animation of its own decides for itself.</summary>
    private static bool IsReported(ModelCoAnimEventContainer container, bool byItself, bool byDefault) =>
        container.OverrideTargetCoroutineAnimation ? byItself : byDefault;
}

public sealed class ModelCoAnimEventContainer : LESContainerBase
{
    public LES_CoroutineAnimation.ActionType Action { get; set; }

    /// <summary>Acts on <see cref="CoroutineAnimation"/> instead of the component's own.</summary>
    public bool OverrideTargetCoroutineAnimation { get; set; }
    public CoroutineAnimation? CoroutineAnimation { get; set; }

    /// <summary>This and <see cref="DoProgressEvents"/> count for an animation of its own only.</summary>
    public bool DoEventOnEnd { get; set; } = true;
    public LESDoEventSelector? OnDoneEvent { get; set; }

    public bool DoProgressEvents { get; set; } = true;

    /// <summary>In the order of their times.</summary>
    public ProgressEvent[] ProgressEvents { get; set; } = [];

    /// <summary><see cref="TimePercent"/> runs from 0 to 1.</summary>
    public readonly record struct ProgressEvent(float TimePercent, LESDoEventSelector? OnDoneEvent);

    protected override void OnHashEventCode()
    {
        OnDoneEvent?.HashEventCode();
        foreach (ProgressEvent progress in ProgressEvents)
            progress.OnDoneEvent?.HashEventCode();
    }
}
