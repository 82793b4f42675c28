using Engine.Drawing;
using Game.Looks;

namespace Game.Battle.Puzzles;

public enum ColorLockType
{
    Red = 0,
    Green = 1,
    Blue = 2,
    Yellow = 3,
    Purple = 4,
    Orange = 5,
}

/// <summary>How everything of one colour looks.</summary>
/// <param name="Sign">For those to whom two colours look alike.</param>
public readonly record struct ColorLockPreset(ColorLockType Type, Colour Material, Colour glowFx, BrushShape Sign);

/// <summary>The colours that buttons, lamps and doors can have.</summary>
/// <param name="NegativeMaterial">Of a lamp while it shows a mistake.</param>
public sealed record ColorLockData(IReadOnlyList<ColorLockPreset> Presets, Colour NegativeMaterial)
{
    public static readonly ColorLockData Usual = new(
        [
            Of(ColorLockType.Red, Palette.Rose, BrushShape.Disc),
            Of(ColorLockType.Green, Palette.Lime, BrushShape.Star),
            Of(ColorLockType.Blue, Palette.Sky, BrushShape.Ring),
            Of(ColorLockType.Yellow, Palette.Sun, BrushShape.Star),
            Of(ColorLockType.Purple, Palette.Violet, BrushShape.Disc),
            Of(ColorLockType.Orange, Palette.Orange, BrushShape.Ring),
        ],
        Colour.FromRgb(Palette.Ink)
    );

    public bool TryGetPreset(ColorLockType type, out ColorLockPreset preset)
    {
        foreach (ColorLockPreset known in Presets)
            if (known.Type == type)
            {
                preset = known;
                return true;
            }
        preset = default;
        return false;
    }

    /// <summary>Paints a model that was sculpted white: dull at 0, lit at 1.</summary>
    internal static void Paint(ModelView? model, Colour material, float mix)
    {
        if (model is null)
            return;
        model.Look.Tint = Colour.Lerp(Colour.Lerp(material, Colour.Black, 0.5f), material, mix);
        model.Look.Flash = Colour.Lerp(material, Colour.White, 0.4f).WithOpacity(0.45f * mix);
    }

    private static ColorLockPreset Of(ColorLockType type, int colour, BrushShape sign) =>
        new(type, Colour.FromRgb(colour), Colour.FromRgb(colour, 0.8f), sign);
}
