using Engine.Drawing;

namespace Game.Looks.Things;

internal static class Flames
{
    /// <summary>Licking up all over a circle on the floor.</summary>
    public static ParticleEffect Around(float radius, Colour colour) =>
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
