using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Menu.Lessons;

/// <summary>
/// The hand that shows the way. Whoever wants it says so in every frame; otherwise it goes by itself, so no lesson can
/// leave it behind.
/// </summary>
public sealed class HandTutorial : Component
{
    private const float FadeTime = 0.3f;
    private const float PulseTime = 0.7f;
    private const float SmallSize = 0.7f;

    /// <summary>How far the hand is on its way, by the seconds since it set out. It rests at both ends.</summary>
    private static readonly AnimationCurveWithMult s_sweep = new(Curve.Smooth((0, 0), (0.35f, 0), (1.55f, 1), (1.9f, 1)));

    private float _phase;
    private int _lastWanted = -1;
    private int _frame;

    public CanvasGroup Group { get; set; } = null!;

    /// <summary>Where it leads from, in pixels of the window; nothing while it isn't there.</summary>
    public Vector2? From { get; private set; }

    /// <summary>Where it leads to; nothing where a click is wanted.</summary>
    public Vector2? To { get; private set; }

    private bool IsWanted => _lastWanted >= _frame - 1;

    /// <summary>The one that the player sees.</summary>
    public static HandTutorial? ShownIn(GameLoop loop) =>
        loop.GetOrCreate<Latest>().Hand is { IsDestroyed: false, From: not null } hand ? hand : null;

    /// <summary>Click here.</summary>
    public void Point(Vector2 pixel) => Show(pixel, null);

    /// <summary>Drag this there.</summary>
    public void Lead(Vector2 from, Vector2 to) => Show(from, to);

    public void Hide()
    {
        (_lastWanted, From, To, _phase) = (-1, null, null, 0);
        Group.Alpha = 0;
    }

    protected override void WhenCreated() => Hide();

    // In real time: the menu may stand still.
    protected override void EveryFrameLate()
    {
        _frame++;
        if (!IsWanted)
            (From, To, _phase) = (null, null, 0);
        Group.Alpha = Math.Clamp(Group.Alpha + (IsWanted ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1);
        if (From is not { } from)
            return;
        _phase += Clock.RealDelta;
        Rect rect = Object.Require<Rect>();
        Rect area = Object.Parent!.Require<Rect>();
        float size = 1;
        Vector2 place = from;
        if (To is { } to)
            place = Vector2.Lerp(from, to, s_sweep.Evaluate(_phase % s_sweep.Duration));
        else
            size = 1 - (1 - SmallSize) * 0.5f * (1 - MathF.Cos(_phase / PulseTime * MathF.Tau));
        rect.AnchoredPosition = area.ToLocal(place);
        Transform.LocalScale = new Vector3(size);
    }

    private void Show(Vector2 from, Vector2? to)
    {
        if (To.HasValue != to.HasValue)
            _phase = 0;
        (From, To, _lastWanted) = (from, to, _frame);
        Loop.GetOrCreate<Latest>().Hand = this;
    }

    private sealed class Latest
    {
        public HandTutorial? Hand { get; set; }
    }
}
