/*
 * Shows a dark layer and a turning icon once a wait has outlasted a short delay. Show and Hide
 * only set what is wanted; EveryFrame moves the opacity towards it, and Fade applies that to both
 * pictures. It runs on real time rather than game time.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Shell.Fades;

/// <summary>Dims the screen while the game waits for something outside of it. A short wait isn't worth showing.</summary>
public sealed class Loading : Component
{
    private const float Delay = 0.15f;
    private const float FadeTime = 0.35f;
    private const float Darkness = 0.6f;
    private const float CircleSize = 150;

    private Image _back = null!;
    private Image _circle = null!;
    private bool _isShown;
    private float _alpha;
    private float _waited;

    /// <summary>Seconds for one turn.</summary>
    public float Duration { get; set; } = 1;
    public bool Inverse { get; set; }

    /// <summary>
    /// Starts the delay anew; a wait hidden within 0.15 seconds leaves a clear screen clear.
    /// </summary>
    public void Show() => (_isShown, _waited) = (true, 0);

    public void Hide() => _isShown = false;

    protected override void WhenCreated()
    {
        _back = Object.AddArea("Back", 0, 0).Stretch().Object.Add<Image>();
        _circle = Object.AddImage(Icons.Settings, CircleSize);
        _circle.Outline = 6;
        Fade(0);
    }

    protected override void EveryFrame()
    {
        _waited += Clock.RealDelta;
        bool isWanted = _isShown && _waited >= Delay;
        if (!isWanted && _alpha == 0)
            return;
        // Steps on from the present opacity, so hiding at 0.5 takes 0.175 seconds and nothing
        // jumps.
        Fade(Math.Clamp(_alpha + (isWanted ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1));
        // At 2.25 seconds and a Duration of 1 this is a quarter turn.
        float turn = (float)(Clock.RealNow / Duration % 1) * MathF.Tau;
        _circle.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Inverse ? turn : -turn);
    }

    private void Fade(float alpha)
    {
        _alpha = alpha;
        (_back.Object.ActiveSelf, _circle.Object.ActiveSelf) = (alpha > 0, alpha > 0);
        _back.Tint = Colour.FromRgb(Palette.Ink, alpha * Darkness);
        _circle.Tint = Colour.White.WithOpacity(alpha);
    }
}
