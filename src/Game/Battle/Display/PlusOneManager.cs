/*
 * Keeps a pool of "+1" labels. A request replays a label whose animation has ended, and a new
 * child is created only when every label is still rising, so the pool grows to the largest number
 * needed at once. Each label is set up a single time, when it is created, and from then on is only
 * played again.
 */
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;

namespace Game.Battle.Display;

/// <summary>Lets a small "+1" rise for each thing that is counted.</summary>
public sealed class PlusOneManager : Component
{
    private readonly List<PlusOneFx> _texts = [];

    public void Show()
    {
        PlusOneFx? free = _texts.Find(text => !text.IsShown);
        // The new label is played straight away, so this relies on Add having run WhenCreated,
        // which sets _rise.
        if (free is null)
            _texts.Add(free = Object.AddChild("Plus one").Add<PlusOneFx>());
        free.Show();
    }
}

public sealed class PlusOneFx : Component
{
    private static readonly Gradient s_opacity = new(
        (0, Colour.White.WithOpacity(0)),
        (0.35f, Colour.White),
        (0.65f, Colour.White),
        (1, Colour.White.WithOpacity(0))
    );

    private CoroutineAnimation _rise = null!;

    /// <summary>
    /// The running animation is itself the mark that a label is taken, so nothing has to hand it
    /// back to the pool.
    /// </summary>
    public bool IsShown => _rise.IsPlaying;

    public void Show() => _rise.Play();

    protected override void WhenCreated()
    {
        Object.Add<WorldText>(text => (text.Look, text.Text, text.Tint) = (FloatingTexts.Letters, "+1", default));
        Object.Add<CoroutineRichTextUIAnimationExtention>(fade => fade.Gradient = s_opacity);
        _rise = Object.Add<CoroutineAnimation>(rise =>
            (rise.DefaultDuration, rise.PositionCurves) = (0.725f, new AnimateCurves(CurveY: Curve.Straight((0, 0), (1, 1))))
        );
    }
}
