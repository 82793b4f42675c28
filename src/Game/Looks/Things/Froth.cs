using Engine.Drawing;

namespace Game.Looks.Things;

internal static class Froth
{
    /// <summary>Small bubbles that well up around somebody's feet.</summary>
    public static readonly ParticleEffect Rising = new()
    {
        Duration = 1,
        IsLooping = true,
        Rate = 22,
        Radius = 2.4f,
        IsFlat = true,
        Angle = 20,
        Speed = (1.5f, 4),
        Size = (0.25f, 0.8f),
        Shape = BrushShape.Ring,
        Glow = 0.3f,
        Lifetime = (0.5f, 1),
        ColourOverLife = new(
            (0, Colour.FromRgb(Palette.White, 0.9f)),
            (0.5f, Colour.FromRgb(Palette.Mint, 0.8f)),
            (1, Colour.FromRgb(Palette.Mint, 0))
        ),
    };
}
