/*
 * Makes two one-shot star bursts from a single recipe; Make gives both the same effect, and only
 * the name, the number of stars and the range of speeds differ.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;

namespace Game.Modes.Floors.Chest;

/// <summary>Stars that fly out of a chest, also while the game is paused.</summary>
internal static class ChestSparks
{
    public static readonly Template Few = Make("Lucky stars", 14, (3, 6));
    public static readonly Template Many = Make("Riches", 46, (4, 10));

    private static Template Make(string name, int count, (float, float) speed) =>
        new(
            name,
            root =>
                root.Add<Particles>(stars =>
                {
                    stars.UsesRealTime = true;
                    // The whole burst leaves within 0.05 seconds and a star lives 1 second at
                    // most, so the effect is over after little more than a second. Changing a
                    // value here changes both templates.
                    stars.Effect = new ParticleEffect
                    {
                        Duration = 0.05f,
                        Burst = count,
                        Radius = 0.6f,
                        Angle = 75,
                        Speed = speed,
                        Drag = 1.5f,
                        Gravity = 8,
                        Size = (0.16f, 0.42f),
                        Spin = (60, 240),
                        Lifetime = (0.5f, 1),
                        Shape = BrushShape.Star,
                        Glow = 0.4f,
                        ColourOverLife = new(
                            (0, Colour.White),
                            (0.3f, Colour.FromRgb(Palette.Sun)),
                            (1, Colour.FromRgb(Palette.Orange, 0))
                        ),
                    };
                })
        );
}
