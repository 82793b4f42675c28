using Engine.Motion;
using Engine.Scenes;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>
/// Fires events as one act of the object's animator begins, passes points of its clip and ends.
/// They go to the aggregator of the <see cref="LES_Animator"/> beside it; without one nothing happens.
/// </summary>
public sealed class LES_AnimationStateEvent : Component
{
    private Animator? _animator;
    private LES_Animator? _sender;
    private bool _isOn;
    private float _before;
    private int _next;

    public enum EventsWrapMode
    {
        /// <summary>Each timed event fires once in every turn of a looping clip.</summary>
        Once = 0,

        /// <summary>Once the last one has fired, those behind the clip fire again in every frame, until the next turn.</summary>
        Loop = 1,
    }

    /// <summary>The name of the act.</summary>
    public required string State { get; init; }
    public bool OnEnterEvent { get; init; } = true;
    public LESDoEventSelector[] EnterEventsList { get; init; } = [];
    public bool OnExitEvent { get; init; } = true;
    public LESDoEventSelector[] ExitEventsList { get; init; } = [];
    public bool OnUpdateEvent { get; init; } = true;
    public EventsWrapMode WrapMode { get; init; }

    /// <summary>In the order of their times.</summary>
    public TimeToEvent[] UpdateEventsList { get; init; } = [];

    /// <summary><see cref="EventTime"/> is a share of the clip, from 0 to 1.</summary>
    public sealed class TimeToEvent(float eventTime, Enum? enumValue = null) : LESDoEventSelector(enumValue)
    {
        public float EventTime { get; } = eventTime;
    }

    private LES_Animator? Sender => _sender ??= Object.Get<LES_Animator>();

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
            InvokeEventsByTime(_animator!.ProgressOf(State));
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
        if (OnEnterEvent)
            InvokeEvents(EnterEventsList);
    }

    private void Leave(Act act, float progress)
    {
        if (act.Name != State || !_isOn)
            return;
        _isOn = false;
        // An act ends between two frames; what it reached since the last one still counts.
        InvokeEventsByTime(progress);
        if (OnExitEvent)
            InvokeEvents(ExitEventsList);
    }

    private void InvokeEvents(ReadOnlySpan<LESDoEventSelector> events)
    {
        if (Sender is not { } sender)
            return;
        foreach (LESDoEventSelector selector in events)
            selector.DoEventByHashCode(sender.CurrEventService);
    }

    private void InvokeEventsByTime(float progress)
    {
        if (!OnUpdateEvent || UpdateEventsList.Length == 0 || Sender is null)
            return;
        if (progress < _before)
        {
            // The last turn still owes what came after the last frame that saw it.
            InvokeEvents(UpdateEventsList.AsSpan(_next));
            _next = 0;
        }
        int from = _next;
        while (_next < UpdateEventsList.Length && progress >= UpdateEventsList[_next].EventTime)
            _next++;
        InvokeEvents(UpdateEventsList.AsSpan(from, _next - from));
        if (WrapMode == EventsWrapMode.Loop)
            _next %= UpdateEventsList.Length;
        _before = progress;
    }
}
