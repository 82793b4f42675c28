using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms;

public enum DoorFeedback
{
    SetOpen,
    SetClosed,
    DoOpen,
    DoClose,
}

/// <summary>Sinks its bars into the ground and lets them up again.</summary>
public sealed class DoorView : LESListenerBase<DoorView.Answer>
{
    private const float OpenTime = 0.7f;
    private const float CloseTime = 0.25f;

    private float _from;
    private float _time = 1;
    private bool _isShut;

    public DoorView() =>
        Events = [
            new Answer(DoorFeedback.SetOpen, isShut: false, isAnimated: false),
            new Answer(DoorFeedback.SetClosed, isShut: true, isAnimated: false),
            new Answer(DoorFeedback.DoOpen, isShut: false, isAnimated: true),
            new Answer(DoorFeedback.DoClose, isShut: true, isAnimated: true),
        ];

    /// <summary>Stands at height 0 while the door is shut.</summary>
    public Transform Bars { get; set; } = null!;

    /// <summary>How far down they go.</summary>
    public float Depth { get; set; }

    public bool IsShut => _isShut;

    /// <summary>One that only moves when it has to.</summary>
    protected override void EveryFrame()
    {
        if (_time >= 1)
            return;
        // They shoot up before anyone slips out, and sink at leisure.
        _time = MathF.Min(_time + Clock.Delta / (_isShut ? CloseTime : OpenTime), 1);
        float share = (_isShut ? Ease.OutBack : Ease.InOutSine).At(_time);
        Place(_from + ((_isShut ? 0 : -Depth) - _from) * share);
    }

    protected override void OnLocalEventRecieved(Answer container)
    {
        (_isShut, _from) = (container.IsShut, Bars.LocalPosition.Y);
        _time = container.IsAnimated ? 0 : 1;
        if (!container.IsAnimated)
            Place(_isShut ? 0 : -Depth);
    }

    private void Place(float height) => Bars.LocalPosition = Bars.LocalPosition with { Y = height };

    public sealed class Answer : LESContainerBase
    {
        public Answer(DoorFeedback heard, bool isShut, bool isAnimated)
        {
            EnumValue = heard;
            (IsShut, IsAnimated) = (isShut, isAnimated);
        }

        public bool IsShut { get; }
        public bool IsAnimated { get; }
    }
}
