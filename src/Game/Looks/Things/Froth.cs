/*
 * Holds one looping effect of small rings that rise from a flat circle and fade from white to
 * clear mint.
 */
using Engine.Drawing;

namespace Game.Looks.Things;

/// <summary>
/// The effect is a single shared instance, so its radius of 3.6 is the same for everybody, unlike
/// Flames, which builds one to measure.
/// </summary>
internal static class Froth
{
    /// <summary>Small bubbles that well up around somebody's feet.</summary>
    public static readonly ParticleEffect Rising = new()
    {
        Duration = 1,
        IsLooping = true,
        Rate = 30,
        Radius = 3.6f,
        IsFlat = true,
        Angle = 15,
        Speed = (2, 5),
        Size = (0.5f, 1.3f),
        Shape = BrushShape.Ring,
        Glow = 0.15f,
        Lifetime = (0.6f, 1.1f),
        ColourOverLife = new(
            (0, Colour.FromRgb(Palette.White, 0.9f)),
            (0.5f, Colour.FromRgb(Palette.Mint, 0.8f)),
            (1, Colour.FromRgb(Palette.Mint, 0))
        ),
    };
}
