/*
 * Builds log lines with optional colour marks and passes them to the engine's log. A
 * ColoredDebugLine becomes text in ToString, which the logging overloads and the plus operators
 * use.
 */
using Engine.Drawing;

namespace Toolkit.Debugging;

/// <summary>
/// Simple has no code of its own, which lets ToString turn to the free colour instead.
/// </summary>
public enum CustomColor
{
    simple = 0,
    yellow = 1,
    red = 2,
    grey = 3,
    green = 4,
}

/// <summary>A line for the log, in a colour where the log can show one.</summary>
public readonly record struct ColoredDebugLine(string Mess, CustomColor HColor, Colour Color)
{
    public ColoredDebugLine(string mess, CustomColor colour)
        : this(mess, colour, default) { }

    public ColoredDebugLine(string mess, Colour colour)
        : this(mess, CustomColor.simple, colour) { }

    /// <summary>
    /// Both sides are turned into text first, so each keeps its own colour marks, and the joined
    /// line is plain so that it isn't wrapped again.
    /// </summary>
    public static ColoredDebugLine operator +(ColoredDebugLine left, ColoredDebugLine right) => Plain($"{left}{right}");

    public static ColoredDebugLine operator +(ColoredDebugLine left, string right) => Plain($"{left}{right}");

    public static ColoredDebugLine operator +(string left, ColoredDebugLine right) => Plain($"{left}{right}");

    /// <summary>
    /// A named colour wins over a free one. A free colour with an opacity of 0 counts as none, and
    /// the text stays bare.
    /// </summary>
    public override string ToString() =>
        (DebugColorText.CodeOf(HColor) ?? (Color.A == 0 ? null : ColorTypeConverter.ToRGBHex(Color))) is { } code
            ? $"<color={code}>{Mess}</color>"
            : Mess;

    private static ColoredDebugLine Plain(string text) => new(text, CustomColor.simple);
}

public static class ColorTypeConverter
{
    /// <summary>Without the opacity.</summary>
    public static string ToRGBHex(Colour colour) => $"#{ToByte(colour.R):X2}{ToByte(colour.G):X2}{ToByte(colour.B):X2}";

    /// <summary>
    /// Cuts off the fraction: 0.5 gives 127.5, so 127, or 7F. Parts are expected between 0 and 1.
    /// </summary>
    private static byte ToByte(float part) => (byte)(part * 255);
}

public static class DebugColorText
{
    public static void Log(ColoredDebugLine line) => Log(line.ToString());

    public static void LogWarning(ColoredDebugLine line) => LogWarning(line.ToString());

    public static void LogError(ColoredDebugLine line) => LogError(line.ToString());

    /// <summary>
    /// The full name is needed because Log alone means this class's own method here.
    /// </summary>
    public static void Log(string text) => Engine.Diagnostics.Log.Info(text);

    public static void LogWarning(string text) => Engine.Diagnostics.Log.Warning(text);

    public static void LogError(string text) => Engine.Diagnostics.Log.Error(text);

    /// <summary>The text as it stands: the console shows no colours.</summary>
    public static string SetCol(string text, CustomColor colour) => text;

    /// <inheritdoc cref="SetCol(string, CustomColor)"/>
    public static string SetCol(string text, Colour colour) => text;

    internal static string? CodeOf(CustomColor colour) =>
        colour switch
        {
            CustomColor.yellow => "#F8E300",
            CustomColor.red => "#FF2846",
            CustomColor.grey => "#B0B0B0",
            CustomColor.green => "#00FF00",
            _ => null,
        };
}
