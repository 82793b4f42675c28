using Engine.Drawing;
using Engine.Motion;

namespace Game.Looks.Things;

/// <summary>What the ground does where it hurts.</summary>
public enum GroundFire
{
    Flames = 0,
    Lava = 1,
    Frost = 2,
}

internal static class Flames
{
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
            Speed = (0.2f, 0.8f),
            Size = (1.6f, 3.6f),
            SizeOverLife = Curve.Straight((0, 0.2f), (0.8f, 1), (1, 1.3f)),
            Shape = BrushShape.Ring,
            Glow = 0.3f,
            Lifetime = (0.5f, 1),
            ColourOverLife = new(
                (0, Colour.Lerp(colour, Colour.FromRgb(Palette.Sun), 0.8f)),
                (0.8f, colour),
                (1, colour.WithOpacity(0))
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
            Rate = 16 * radius,
            Radius = radius * 0.9f,
            IsFlat = true,
            Angle = 12,
            Speed = (2, 5),
            Size = (1, 2.6f),
            Shape = BrushShape.Disc,
            Glow = 0.25f,
            Lifetime = (0.3f, 0.6f),
            ColourOverLife = new(
                (0, Colour.Lerp(colour, Colour.White, 0.6f)),
                (0.4f, colour),
                (1, (colour * Colour.FromRgb(0xE08080)).WithOpacity(0))
            ),
        };
}
