using Engine.Motion;
using Engine.Scenes;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>
/// Fires events as one act of the object's animator begins, passes points of its clip and ends.
/// They go to the aggregator of the <see cref="LES_Animator"/> beside it.
/// </summary>
public sealed class LES_AnimationStateEvent : Component
{
    private Animator? _animator;
    private LES_Animator? _sender;
    private bool _isOn;
    private float _before;
    private int _next;

    /// <summary>The name of the act.</summary>
    public required string State { get; init; }
    public LESDoEventSelector[] EnterEventsList { get; init; } = [];
    public LESDoEventSelector[] ExitEventsList { get; init; } = [];

    /// <summary>In the order of their times. Each fires once in every turn of a looping clip.</summary>
    public TimeToEvent[] UpdateEventsList { get; init; } = [];

    /// <summary><see cref="EventTime"/> is a share of the clip, from 0 to 1.</summary>
    public sealed class TimeToEvent(float eventTime, Enum? enumValue = null) : LESDoEventSelector(enumValue)
    {
        public float EventTime { get; } = eventTime;
    }

    protected override void WhenCreated()
    {
        foreach (
            LESDoEventSelector selector in (LESDoEventSelector[])[.. EnterEventsList, .. ExitEventsList, .. UpdateEventsList]
        )
            selector.HashEventCode();
        if (Object.Get<Animator>() is not { } animator)
            return;
        _animator = animator;
        animator.Entered += Enter;
        animator.Left += Leave;
    }

    protected override void EveryFrameLate()
    {
        if (_isOn)
            Pass(_animator!.ProgressOf(State));
    }

    protected override void WhenDestroyed()
    {
        if (_animator is null)
            return;
        _animator.Entered -= Enter;
        _animator.Left -= Leave;
    }

    private void Enter(Act act, float progress)
    {
        if (act.Name != State)
            return;
        (_isOn, _before, _next) = (true, -1, 0);
        foreach (LESDoEventSelector selector in EnterEventsList)
            Fire(selector);
    }

    private void Leave(Act act, float progress)
    {
        if (act.Name != State || !_isOn)
            return;
        _isOn = false;
        // An act ends between two frames; what it reached since the last one still counts.
        FireUntil(progress);
        foreach (LESDoEventSelector selector in ExitEventsList)
            Fire(selector);
    }

    private void Pass(float progress)
    {
        if (progress < _before)
        {
            FireUntil(1);
            _next = 0;
        }
        _before = progress;
        FireUntil(progress);
    }

    private void FireUntil(float progress)
    {
        while (_next < UpdateEventsList.Length && progress >= UpdateEventsList[_next].EventTime)
            Fire(UpdateEventsList[_next++]);
    }

    private void Fire(LESDoEventSelector selector)
    {
        _sender ??= Object.Get<LES_Animator>();
        if (_sender is not null)
            selector.DoEventByHashCode(_sender.CurrEventService);
    }
}
