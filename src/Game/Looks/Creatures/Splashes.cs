/*
 * Plays the short particle effects of hits, deaths, blasts and stomps. Templates are made once
 * with the instance. The public methods pick a template, a colour and a scale, and hand them to
 * Play, which borrows a thing from the shared pool, then sizes, tints and seeds it. The effects
 * have white or no colours of their own, so one template serves creatures of any colour.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Orix.Pool;

namespace Game.Looks.Creatures;

/// <summary>Bits and drops, tinted as whoever they come from. All of them are soon gone.</summary>
public sealed class Splashes
{
    /// <summary>Just above the tiles of any floor.</summary>
    private const float Ground = 0.2f;

    /// <summary>So many hits and deaths at once fill the view.</summary>
    private const int Crowd = 16;

    /// <summary>Small drops that soon lie under everybody's feet.</summary>
    private static readonly ParticleEffect s_goo = new()
    {
        Duration = 0.05f,
        Burst = 11,
        Angle = 95,
        Radius = 1,
        Speed = (8, 22),
        Gravity = 90,
        Ground = Ground,
        Size = (0.5f, 1.6f),
        Stretch = 0.03f,
        SizeOverLife = Curve.Smooth((0, 1), (0.5f, 0.8f), (1, 0)),
        Lifetime = (0.3f, 0.55f),
        Shape = BrushShape.Ball,
    };

    private readonly Template _drops = EffectTemplates.Of(
        "Drops",
        new ParticleEffect
        {
            Duration = 0.05f,
            Burst = 5,
            Angle = 80,
            Radius = 0.5f,
            Speed = (8, 16),
            Gravity = 38,
            Ground = Ground,
            Size = (0.6f, 1.3f),
            Stretch = 0.03f,
            Lifetime = (0.22f, 0.38f),
            Shape = BrushShape.Ball,
        }
    );

    /// <summary>
    /// Drops and a ring that start together. The shared goo is static, so it is ready before this
    /// field is set.
    /// </summary>
    private readonly Template _burst = EffectTemplates.Of("Burst", s_goo, Ring(9));
    /// <summary>
    /// Burst takes this one once 16 are active: 5 drops in place of 11, and no ring. The count is
    /// read before the new one is spawned, so with 15 active the full burst still plays.
    /// </summary>
    private readonly Template _burstInCrowd = EffectTemplates.Of("Burst in a crowd", s_goo with { Burst = 5 });
    /// <summary>
    /// Whatever isn't listed here, such as gravity, angle and the shrinking with age, comes from
    /// the common goo. A change there shows in all three bursts.
    /// </summary>
    private readonly Template _bossBurst = EffectTemplates.Of(
        "Boss's burst",
        s_goo with
        {
            Burst = 60,
            Radius = 2.5f,
            Speed = (14, 44),
            Size = (1, 3.2f),
            Lifetime = (0.5f, 0.9f),
        }
    );

    /// <summary>
    /// Drawn for a radius of 1, because Blast passes the real radius as the scale. At a radius of
    /// 12 the ring of size 2 comes to 24, which is the whole circle across. Larger numbers here
    /// would show harm where there is none.
    /// </summary>
    private readonly Template _blast = EffectTemplates.Of(
        "Blast",
        new ParticleEffect
        {
            Duration = 0.05f,
            Burst = 18,
            IsFlat = true,
            Angle = 100,
            Radius = 0.4f,
            Speed = (0.6f, 1.8f),
            Drag = 3,
            Size = (0.4f, 0.8f),
            Lifetime = (0.3f, 0.6f),
            Shape = BrushShape.Glow,
            ColourOverLife = new((0, Colour.White), (0.25f, Colour.White.WithOpacity(0.5f)), (1, Colour.White.WithOpacity(0))),
        },
        Ring(2)
    );

    /// <summary>
    /// Stomp plays this at scale 1, so the numbers here are the final ones, unlike those of the
    /// blast.
    /// </summary>
    private readonly Template _stomp = EffectTemplates.Of(
        "Stomp",
        new ParticleEffect
        {
            Duration = 0.05f,
            Burst = 30,
            Radius = 7,
            IsFlat = true,
            IsHollow = true,
            Angle = 80,
            Speed = (12, 30),
            Drag = 5,
            Size = (3.5f, 7),
            Lifetime = (0.35f, 0.7f),
            Shape = BrushShape.Glow,
            SizeOverLife = Curve.Smooth((0, 0.4f), (0.4f, 1), (1, 1.3f)),
            ColourOverLife = new((0, Colour.White.WithOpacity(0.75f)), (1, Colour.White.WithOpacity(0))),
        },
        Ring(32)
    );

    /// <summary>
    /// Balls that drop to the floor, stars that sink slowly and have no floor set, and a ring. Each
    /// is a Particles component of its own, so one treasure uses up three seeds.
    /// </summary>
    private readonly Template _treasure = EffectTemplates.Of(
        "Treasure",
        new ParticleEffect
        {
            Duration = 0.25f,
            Burst = 34,
            Angle = 75,
            Radius = 1.4f,
            Speed = (14, 32),
            Drag = 0.6f,
            Gravity = 46,
            Size = (0.8f, 1.5f),
            Lifetime = (0.8f, 1.3f),
            Ground = Ground,
            Shape = BrushShape.Ball,
        },
        new ParticleEffect
        {
            Duration = 0.3f,
            Burst = 12,
            Angle = 100,
            Radius = 2,
            Speed = (6, 16),
            Drag = 1.5f,
            Gravity = 12,
            Size = (1.2f, 2.6f),
            Lifetime = (0.6f, 1.1f),
            Shape = BrushShape.Star,
        },
        Ring(20)
    );

    /// <summary>
    /// The last seed given out. It counts components, not calls, and stands still when the pool
    /// gives nothing.
    /// </summary>
    private int _played;

    public void Hit(Vector3 at, Colour colour, float size) => Play(_drops, at, colour, size);

    /// <summary>Where much flies about already each leaves less: those still alive have to be seen.</summary>
    public void Burst(Vector3 at, Colour colour, float size) =>
        Play(RawFXPool.Instance.ActiveParticlesOnScene < Crowd ? _burst : _burstInCrowd, at, colour, size);

    /// <summary>
    /// The burst is drawn too large for a plain scale: at size 2 its largest drop is 3.2 * 1.2 =
    /// 3.84.
    /// </summary>
    public void BurstBoss(Vector3 at, Colour colour, float size) => Play(_bossBurst, at, colour, size * 0.6f);

    /// <summary>The gold that somebody was full of.</summary>
    public void Treasure(Vector3 at, float size) => Play(_treasure, at, Colour.FromRgb(Palette.Sun), size * 0.6f);

    /// <summary>Fills the circle it hurts in, no more.</summary>
    public void Blast(Vector3 at, Colour colour, float radius) => Play(_blast, at + Vector3.UnitY, colour, radius);

    /// <summary>Dust from under something heavy.</summary>
    public void Stomp(Vector3 at) => Play(_stomp, at + Vector3.UnitY, Colour.FromRgb(Palette.Cream), 1);

    private void Play(Template effect, Vector3 at, Colour colour, float size)
    {
        // The pool may have nothing to give. Then the effect is left out and the caller isn't
        // told.
        if (RawFXPool.Instance.SpawnParticle(effect, at) is not { } shown)
            return;
        // Size, tint and seed are set at each play, since a thing from the pool can come back
        // after use for another creature.
        shown.LocalScale = new Vector3(size);
        foreach (Component component in shown.Object.Components)
            if (component is Particles particles)
                // No two fall apart alike.
                (particles.Tint, particles.Seed) = (colour, ++_played);
    }

    /// <summary>One wave that runs out over the floor.</summary>
    private static ParticleEffect Ring(float size) =>
        new()
        {
            Duration = 0.05f,
            Burst = 1,
            Speed = 0,
            Size = size,
            Lifetime = 0.28f,
            Shape = BrushShape.Ring,
            SizeOverLife = Curve.Smooth((0, 0.2f), (1, 1)),
            ColourOverLife = new((0, Colour.White.WithOpacity(0.8f)), (1, Colour.White.WithOpacity(0))),
        };
}
