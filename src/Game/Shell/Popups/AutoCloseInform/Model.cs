/*
 * Moves a one-line note between its resting place and a point below the screen. Init remembers the
 * place, Show restarts both slides from the hidden point, and the end of the second slide calls
 * OnDone.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;

namespace Game.Shell.Popups.AutoCloseInform;

/// <summary>Slides in from below the screen and back, on the real clock. A new note takes over from the one on screen.</summary>
public class Model : AbaseModel
{
    protected const float SlideTime = 0.5f;
    private const float BelowScreen = 150;

    public Label? MessField { get; set; }

    /// <summary>Where the note rests.</summary>
    protected Vector3 Rest { get; private set; }

    private Vector3 Hidden
    {
        // Worked out at each read from the stage and the parent. With a reach of 1000, the parent
        // at 0 and a scale of 1, Y is -500 - 150 = -650.
        get
        {
            float place = Transform.Parent?.Position.Y ?? 0;
            return Rest with { Y = (Stage.Of(Loop).Reach.Y * -0.5f - place) / Transform.WorldScale.Y - BelowScreen };
        }
    }

    public override void Init()
    {
        // Read before SetAsHidden moves the note away from it.
        Rest = Transform.LocalPosition;
        SetAsHidden();
    }

    public virtual void SetAsHidden()
    {
        StopTweens();
        Transform.LocalPosition = Hidden;
    }

    public virtual void Show(string message, float timeOnScreen)
    {
        // Also stops the last note's tweens, whose end would close this one early.
        SetAsHidden();
        SetText(message);
        Transform.MoveLocalTo(Rest, SlideTime).With(Ease.OutBack).InRealTime();
        // The wait counts from the start of Show: with 2 seconds, the note slides in for 0.5,
        // rests for 1.5 and is gone at 2.5.
        Transform
            .MoveLocalTo(Hidden, SlideTime)
            .With(Ease.InBack)
            .After(timeOnScreen)
            .InRealTime()
            .WhenDone(() => OnDone?.Invoke());
    }

    protected void SetText(string message) => MessField?.Text = message;
}
