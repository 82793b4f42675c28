using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Styles;
using Toolkit.Animations;

namespace Game.Merge.Board;

/// <summary>Tells that the board is full, in a line that floats up over it and is gone.</summary>
public sealed class ClearGridMessage : Component
{
    private const float BackAlpha = 0.5f;
    private const float LeaveTime = 0.25f;

    private bool _isShow;

    // Set by the layout.

    /// <summary>Only there while there is something to say.</summary>
    public SceneObject Content { get; set; } = null!;
    public Panel Back { get; set; } = null!;
    public Label Text { get; set; } = null!;

    /// <summary>Where it begins, and how high it gets.</summary>
    public Vector2 StartPoint { get; set; }
    public float YMoveValue { get; set; } = 90;
    public float FadeDuration { get; set; } = 0.2f;
    public float MoveDuration { get; set; } = 1.4f;

    public void Show(in ItemComplect style)
    {
        // It still says what it was last asked to.
        if (_isShow)
            return;
        _isShow = true;
        Content.ActiveSelf = true;
        Text.Text = $"Make room on the {style.visualInfo.name} board";
        Rect rect = Back.Object.Require<Rect>();
        rect.AnchoredPosition = StartPoint;
        Back.FadeTo(BackAlpha, FadeDuration).With(Ease.Linear);
        Text.FadeTo(1, FadeDuration).With(Ease.Linear);
        Loop.Get<Tweens>()
            .Value(StartPoint.Y, YMoveValue, MoveDuration, y => rect.AnchoredPosition = StartPoint with { Y = y })
            .With(Ease.Linear)
            .For(this)
            .WhenDone(Leave);
    }

    protected override void WhenEnabled()
    {
        Back.Tint = Back.Tint.WithOpacity(0);
        Text.Tint = Text.Tint.WithOpacity(0);
        Content.ActiveSelf = false;
    }

    protected override void WhenDisabled()
    {
        Loop.Get<Tweens>().KillAll(this);
        _isShow = false;
    }

    private void Leave()
    {
        Back.FadeTo(0, LeaveTime);
        Text.FadeTo(0, LeaveTime);
        Loop.Get<Tweens>()
            .Wait(
                LeaveTime,
                () =>
                {
                    _isShow = false;
                    Content.ActiveSelf = false;
                }
            )
            .For(this);
    }
}
