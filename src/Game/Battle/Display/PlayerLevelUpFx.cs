/*
 * Shows a word above the hero with a burst of stars when he grows. The public methods choose text
 * and size and end in the private Show, which restarts the clock _passed and the stars. EveryFrame
 * moves that clock on, and Place derives height and opacity from it alone. A new call during a
 * display replaces the text and starts over.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Looks;

namespace Game.Battle.Display;

/// <summary>Stars burst from a hero that has grown, and a word rises above its head.</summary>
public sealed class PlayerLevelUpFx : Component
{
    private const string DefaultText = "level up";
    private const string EvolutionText = "New part!";
    private const float Duration = 0.5f;
    /// <summary>
    /// Counted twice after Duration: once the text stays in full, once it fades.
    /// </summary>
    private const float HideDuration = 0.25f;

    /// <summary>Two lines stand just above the hero's health from there on, and below the wave's clock.</summary>
    private const float LowestText = 16;
    private const float Rise = 2.3f;
    private const float Size = 3.2f;
    private const float SizeOfTwo = 2.5f;

    private static readonly ParticleEffect s_stars = new()
    {
        Duration = 0.1f,
        Burst = 30,
        Radius = 1.5f,
        Angle = 70,
        Speed = (18, 32),
        Gravity = 30,
        Drag = 1,
        Shape = BrushShape.Star,
        Glow = 0.25f,
        Size = (2, 4),
        Spin = (40, 160),
        Lifetime = (0.8f, 1.2f),
        ColourOverLife = new(
            (0, Colour.FromRgb(Palette.Cream)),
            (0.5f, Colour.FromRgb(Palette.Sun)),
            (1, Colour.FromRgb(Palette.Orange, 0))
        ),
    };

    private WorldText _text = null!;
    private Particles _particles = null!;
    /// <summary>
    /// Starts at the end of the display, so that the first Place leaves the text unseen.
    /// </summary>
    private float _passed = Duration + 2 * HideDuration;

    /// <param name="message">Said on a second line.</param>
    /// <param name="title">In place of the usual words.</param>
    public void OnLevelUp(string? message = null, string? title = null) =>
        Show(message is null ? title ?? DefaultText : $"{title ?? DefaultText}<br>{message}", message is null ? Size : SizeOfTwo);

    public void OnEvolution() => Show(EvolutionText, Size);

    /// <summary>
    /// An evolution has its own fixed words; message and title are passed over.
    /// </summary>
    public void Show(OnShowLevelUp growth)
    {
        if (growth.isEvolution)
            OnEvolution();
        else
            OnLevelUp(growth.message, growth.title);
    }

    protected override void WhenCreated()
    {
        SceneObject letters = Object.AddChild("Letters");
        _text = letters.Add<WorldText>(text => text.Look = FloatingTexts.Letters with { Size = Size, Thickness = 0.35f });
        // Off on activation, so that stars burst only when Show plays them.
        _particles = Object.AddChild("Stars").Add<Particles>(stars => (stars.Effect, stars.PlaysOnActivation) = (s_stars, false));
        Place();
    }

    protected override void EveryFrame()
    {
        // The opacity is 0 at the very start too, so the time has to be checked as well, or a new
        // text would never appear.
        if (_text.Tint.A <= 0 && _passed > Duration)
            return;
        _passed += Clock.Delta;
        Place();
    }

    private void Show(string text, float size)
    {
        (_text.Text, _text.Look) = (text, _text.Look with { Size = size });
        _passed = 0;
        _particles.Play();
        Place();
    }

    private void Place()
    {
        float share = MathF.Min(_passed / Duration, 1);
        // Stays 1 until 0.75 s and reaches 0 at 1 s: at 0.875 s it is 0.5. The fade-in below is
        // done at 0.25 s, while the rise from 16 to 18.3 lasts until 0.5 s.
        float left = Math.Clamp((Duration + 2 * HideDuration - _passed) / HideDuration, 0, 1);
        _text.Transform.LocalPosition = new Vector3(0, LowestText + Rise * Ease.OutQuad.At(share), 0);
        _text.Tint = Colour.White.WithOpacity(MathF.Min(share * 2, 1) * left);
    }
}
