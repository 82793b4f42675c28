/*
 * Animates one letter over its object. Sleep starts an endless loop of "z", and Wake turns it into
 * a single "!", after which the component disables itself until the next Sleep. EveryFrame adds up
 * the time in _passed, which both phases share.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Looks;

namespace Game.Battle.Sight;

/// <summary>A "z" rises from who sleeps, again and again. Who is woken starts up with a "!".</summary>
internal sealed class Snore : Component
{
    private const float Pause = 3.4f;
    private const float Breath = 1.8f;
    private const float Start = 0.8f;

    /// <summary>Over most heads.</summary>
    private static readonly Vector3 s_mouth = new(0.8f, 5, 0);
    private static readonly Vector3 s_rise = new(1.6f, 4, 0);

    private WorldText _letter = null!;
    private bool _isAsleep;
    private float _passed;

    /// <summary>
    /// The id shifts the start, so that sleepers don't breathe in step: id 2 begins 0.236 of a
    /// Pause in, at about 0.8 seconds.
    /// </summary>
    public void Sleep() => (_isAsleep, _passed, Enabled) = (true, Object.Id * 0.618f % 1 * Pause, true);

    public void Wake()
    {
        if (_isAsleep)
            (_isAsleep, _passed) = (false, 0);
    }

    protected override void WhenCreated() =>
        _letter = Object.Add<WorldText>(text => (text.Look, text.Tint) = (FloatingTexts.Letters, default));

    protected override void EveryFrame()
    {
        _passed += Clock.Delta;
        // Pause is the whole cycle and Breath its first part. The share climbs to about 1.89, and
        // from 1 on the letter is invisible.
        if (_isAsleep)
            Breathe(_passed % Pause / Breath);
        else
            StartUp(_passed / Start);
    }

    private void Breathe(float share)
    {
        _letter.Text = "z";
        _letter.Offset = s_mouth + s_rise * share;
        _letter.Transform.LocalScale = new Vector3(1 + 0.8f * share);
        _letter.Tint = Colour.White.WithOpacity(share < 1 ? MathF.Sin(share * MathF.PI) : 0);
    }

    private void StartUp(float share)
    {
        _letter.Text = "!";
        // It is up after a quarter of Start and fades over the last third.
        _letter.Offset = s_mouth + s_rise * MathF.Min(share * 4, 1) * 0.6f;
        _letter.Transform.LocalScale = new Vector3(1.8f);
        _letter.Tint = Colour.FromRgb(Palette.Coral, Math.Clamp((1 - share) * 3, 0, 1));
        Enabled = share < 1;
    }
}
