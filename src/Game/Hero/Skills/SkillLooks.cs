/*
 * Shows particle effects on a hero while a skill, ability or duo is at work. Its owner calls
 * SkillLook.Show as often as it likes; only a change of state starts or stops the particles, which
 * are made at the first change and then reused. SkillLooks holds the effect descriptions, shared
 * by all who show the same look.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;

namespace Game.Hero.Skills;

/// <summary>One of the looks on a hero, from the first time it is to be seen.</summary>
internal sealed class SkillLook(ParticleEffect effect)
{
    /// <summary>
    /// Stays null for a look that is never shown.
    /// </summary>
    private Particles? _particles;
    /// <summary>
    /// Starts as false, so hiding a look that was never shown creates nothing.
    /// </summary>
    private bool _isShown;

    /// <summary>Plays it or lets it run out.</summary>
    public void Show(PlayerHero hero, bool isSeen)
    {
        // Owners call this every step; without the check Play would be called again each time.
        if (_isShown == isSeen)
            return;
        _isShown = isSeen;
        // Made on the hero of this first call; later calls keep these particles whichever hero
        // they pass.
        _particles ??= Add(hero);
        if (isSeen)
            _particles.Play();
        else
            _particles.Stop();
    }

    private Particles Add(PlayerHero hero)
    {
        // A child of the hero's object, so that it goes where the hero goes.
        SceneObject sparks = hero.Object.AddChild("Skill");
        sparks.Transform.LocalPosition = new Vector3(0, 0.6f, 0);
        // Doesn't play by itself, since Show alone decides when it starts.
        return sparks.Add<Particles>(made => (made.Effect, made.PlaysOnActivation) = (effect, false));
    }
}

/// <summary>By these a player sees from afar what a hero has become.</summary>
internal static class SkillLooks
{
    /// <summary>
    /// Serves both the speed skill and the speed ability, so a change here shows in both.
    /// </summary>
    public static readonly ParticleEffect Dust = new()
    {
        IsLooping = true,
        Rate = 34,
        Radius = 1.6f,
        IsFlat = true,
        Speed = (0.5f, 2.5f),
        Size = (3, 6),
        Shape = BrushShape.Glow,
        Lifetime = (0.6f, 0.95f),
        ColourOverLife = Fade(0x9FE8FF),
    };

    /// <summary>
    /// Shared by the skill and the ability that add damage at low health.
    /// </summary>
    public static readonly ParticleEffect Rage = new()
    {
        IsLooping = true,
        Rate = 34,
        Radius = 2.6f,
        IsHollow = true,
        Angle = 20,
        Speed = (5, 10),
        Size = (1.8f, 4),
        Stretch = 0.1f,
        Shape = BrushShape.Glow,
        Glow = 0.5f,
        Lifetime = (0.3f, 0.55f),
        ColourOverLife = Fade(Palette.Orange),
    };

    /// <summary>Fire behind somebody heavy and fast.</summary>
    public static readonly ParticleEffect Comet = new()
    {
        IsLooping = true,
        Rate = 90,
        Radius = 2.4f,
        IsFlat = true,
        Speed = (0.5f, 3),
        Size = (3.6f, 7),
        Shape = BrushShape.Glow,
        Lifetime = (0.5f, 0.9f),
        ColourOverLife = new(
            (0, Colour.FromRgb(Palette.Sun)),
            (0.35f, Colour.FromRgb(Palette.Orange)),
            (1, Colour.FromRgb(0xD8402A, 0))
        ),
    };

    /// <summary>
    /// Size stays level over life. The colour goes from dark to pale violet in the first 0.8 of it
    /// and fades out only in the last fifth, so quills stay visible for most of their flight.
    /// </summary>
    public static readonly ParticleEffect Quills = new()
    {
        IsLooping = true,
        Rate = 70,
        Radius = 0.5f,
        IsHollow = true,
        IsLocal = true,
        Angle = 90,
        Speed = (14, 18),
        Stretch = 0.3f,
        Size = (0.9f, 1.3f),
        SizeOverLife = Curve.Flat(1),
        Shape = BrushShape.Pill,
        Lifetime = (0.4f, 0.5f),
        ColourOverLife = new((0, Colour.FromRgb(0x5A2A8C)), (0.8f, Colour.FromRgb(0xE7B3FF)), (1, Colour.FromRgb(0xE7B3FF, 0))),
    };

    public static readonly ParticleEffect Bubbles = new()
    {
        IsLooping = true,
        Rate = 16,
        Radius = 2.6f,
        Angle = 15,
        Speed = (5, 9),
        Shape = BrushShape.Ring,
        Size = (1.6f, 3.2f),
        Lifetime = (0.6f, 1),
        ColourOverLife = Fade(0x8CFF5A),
    };

    /// <summary>
    /// The only look here with gravity and spin, so its stars are thrown out and tumble down.
    /// </summary>
    public static readonly ParticleEffect Stars = new()
    {
        IsLooping = true,
        Rate = 16,
        Radius = 2.5f,
        Angle = 80,
        Speed = (8, 14),
        Gravity = 18,
        Shape = BrushShape.Star,
        Size = (1.8f, 3.2f),
        Spin = (60, 200),
        Glow = 0.3f,
        Lifetime = (0.6f, 1),
        ColourOverLife = Fade(Palette.Sun),
    };

    /// <summary>
    /// Both ends have the same colour and only the opacity falls to 0, so the hue doesn't shift as
    /// particles vanish.
    /// </summary>
    private static Gradient Fade(int colour) => new((0, Colour.FromRgb(colour)), (1, Colour.FromRgb(colour, 0)));
}
