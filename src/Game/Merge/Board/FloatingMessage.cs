/*
 * Fades a panel and its text in, moves the panel upwards, then fades both out. A subclass calls
 * TryRise and sets its text only on true; one flag turns down further calls until Leave has
 * finished and OnGone has run its clean-up.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Merge.Board;

/// <summary>A line that floats up over the board and is gone.</summary>
public abstract class FloatingMessage : Component
{
    private const float BackAlpha = 0.5f;
    private const float LeaveTime = 0.25f;

    private bool _isShow;

    // Set by the layout.
    public Panel Back { get; set; } = null!;
    public Label Text { get; set; } = null!;

    /// <summary>Where it begins, and how high it gets.</summary>
    public Vector2 StartPoint { get; set; }
    /// <summary>
    /// The height where the rise ends, not a distance: from a StartPoint.Y of 20 it climbs 70 to
    /// reach 90.
    /// </summary>
    public float YMoveValue { get; set; } = 90;
    public float FadeDuration { get; set; } = 0.2f;
    public float MoveDuration { get; set; } = 1.4f;

    /// <returns>False if it still says what it was last asked to.</returns>
    protected bool TryRise()
    {
        if (_isShow)
            return false;
        _isShow = true;
        Rect rect = Back.Object.Require<Rect>();
        rect.AnchoredPosition = StartPoint;
        Back.FadeTo(BackAlpha, FadeDuration).With(Ease.Linear);
        Text.FadeTo(1, FadeDuration).With(Ease.Linear);
        Loop.Get<Tweens>()
            .Value(StartPoint.Y, YMoveValue, MoveDuration, y => rect.AnchoredPosition = StartPoint with { Y = y })
            .With(Ease.Linear)
            .For(this)
            .WhenDone(Leave);
        return true;
    }

    protected virtual void OnGone() { }

    protected override void WhenEnabled()
    {
        Back.Tint = Back.Tint.WithOpacity(0);
        Text.Tint = Text.Tint.WithOpacity(0);
    }

    protected override void WhenDisabled()
    {
        // Killing the tweens means Leave may never run, so the flag is cleared here or TryRise
        // would keep refusing; OnGone isn't called on this way out.
        Loop.Get<Tweens>().KillAll(this);
        _isShow = false;
    }

    private void Leave()
    {
        Back.FadeTo(0, LeaveTime);
        Text.FadeTo(0, LeaveTime);
        // Stays busy until the fade-out ends, by default 1.4 + 0.25 = 1.65 seconds after TryRise.
        Loop.Get<Tweens>()
            .Wait(
                LeaveTime,
                () =>
                {
                    _isShow = false;
                    OnGone();
                }
            )
            .For(this);
    }
}
