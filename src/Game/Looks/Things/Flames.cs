/*
 * Makes looping particle effects that cover a circle on the floor. Around picks one of three
 * recipes by the kind of ground, and each call builds a new effect for the given radius and
 * colour. In all of them the particles start within 0.9 of the radius, which leaves a margin for
 * their own size and movement.
 */
using Engine.Drawing;
using Engine.Motion;

namespace Game.Looks.Things;

/// <summary>What the ground does where it hurts.</summary>
public enum GroundFire
{
    /// <summary>
    /// Rising glows that go from yellow through orange to a clear coral. The given colour is
    /// multiplied with these, so it tints them rather than replacing them.
    /// </summary>
    Flames = 0,
    /// <summary>
    /// Balls that start without speed. They swell from 0.2 to full size over the first 0.8 of their
    /// life, then on to 1.3 while they fade out, which makes them seem to burst.
    /// </summary>
    Lava = 1,
    /// <summary>
    /// Stars that go from white to a colour halfway between the given one and white, so even a
    /// strong colour ends up pale.
    /// </summary>
    Frost = 2,
}

internal static class Flames
{
    /// <summary>
    /// The rate grows in step with the radius: at radius 10 it is 120 for flames, 50 for lava and
    /// 60 for frost. The area grows with the square, so a wider circle is covered more thinly. A
    /// value without an arm of its own gets flames.
    /// </summary>
    public static ParticleEffect Around(float radius, Colour colour, GroundFire fire) =>
        fire switch
        {
            GroundFire.Lava => Bubbling(radius, colour),
            GroundFire.Frost => Glittering(radius, colour),
            _ => Licking(radius, colour),
        };

    /// <summary>Thick blisters that swell and burst.</summary>
    private static ParticleEffect Bubbling(float radius, Colour colour) =>
        new()
        {
            Duration = 1,
            IsLooping = true,
            Rate = 5 * radius,
            Radius = radius * 0.9f,
            IsFlat = true,
            Speed = 0,
            Ground = 0.2f,
            Size = (1, 2.4f),
            SizeOverLife = Curve.Straight((0, 0.2f), (0.8f, 1), (1, 1.3f)),
            Shape = BrushShape.Ball,
            Lifetime = (0.5f, 1),
            ColourOverLife = new(
                (0, colour * Colour.FromRgb(Palette.Sun)),
                (0.8f, colour * Colour.FromRgb(Palette.Orange)),
                (1, colour * Colour.FromRgb(Palette.Coral, 0))
            ),
        };

    /// <summary>Crystals that twinkle just above the floor.</summary>
    private static ParticleEffect Glittering(float radius, Colour colour) =>
        new()
        {
            Duration = 1,
            IsLooping = true,
            Rate = 6 * radius,
            Radius = radius * 0.9f,
            IsFlat = true,
            Speed = (0.5f, 2),
            Size = (2, 4.5f),
            SizeOverLife = Curve.Presets["bump"],
            Shape = BrushShape.Star,
            Glow = 0.4f,
            Lifetime = (0.4f, 0.9f),
            ColourOverLife = new((0, Colour.White), (1, Colour.Lerp(colour, Colour.White, 0.5f))),
        };

    /// <summary>Tongues all over a circle on the floor.</summary>
    private static ParticleEffect Licking(float radius, Colour colour) =>
        new()
        {
            Duration = 1,
            IsLooping = true,
            Rate = 12 * radius,
            Radius = radius * 0.9f,
            IsFlat = true,
            Angle = 12,
            Speed = (4, 9),
            Size = (1.2f, 2.6f),
            Stretch = 0.25f,
            Shape = BrushShape.Glow,
            Glow = 0.3f,
            Lifetime = (0.3f, 0.6f),
            ColourOverLife = new(
                (0, colour * Colour.FromRgb(Palette.Sun)),
                (0.5f, colour * Colour.FromRgb(Palette.Orange, 0.8f)),
                (1, colour * Colour.FromRgb(Palette.Coral, 0))
            ),
        };
}
