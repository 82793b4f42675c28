/*
 * Builds two shared dust effects from one recipe when the class is initialised; Make fixes the
 * look, and only name, particle count and speed differ, so Thick throws 34 particles at 6 to 16
 * and Thin 10 at 3 to 8.
 */
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;

namespace Game.Battle.Rooms;

/// <summary>What bars stir up when they move.</summary>
public static class DoorDust
{
    public static readonly Template Thick = Make("Dust", 34, (6, 16));
    public static readonly Template Thin = Make("Thin dust", 10, (3, 8));

    /// <summary>
    /// A change to the values in here alters both templates. Particles swell from 0.4 to 1.3 of
    /// their size while their opacity falls from 0.55 to 0, so they are gone before they would
    /// vanish abruptly.
    /// </summary>
    private static Template Make(string name, int count, (float, float) speed) =>
        EffectTemplates.Of(
            name,
            new ParticleEffect
            {
                Duration = 0.08f,
                Burst = count,
                Radius = 8,
                Angle = 85,
                Speed = speed,
                Drag = 4,
                Size = (3, 7),
                Lifetime = (0.4f, 0.9f),
                Shape = BrushShape.Glow,
                SizeOverLife = Curve.Smooth((0, 0.4f), (0.4f, 1), (1, 1.3f)),
                ColourOverLife = new(
                    (0, Colour.FromRgb(Palette.Cream, 0.55f)),
                    (0.4f, Colour.FromRgb(Palette.Cream, 0.35f)),
                    (1, Colour.FromRgb(Palette.Cream, 0))
                ),
            }
        );
}
