/*
 * Writes numbers into a character buffer, in full or cut down to a short number with a suffix for
 * its power of 1000. AppendShortNum() takes off the sign, picks the form by
 * Settings.NoFormatUntilNum, cuts surplus decimals with Truncate() and lets WriteNum() write the
 * digits. WriteNum() reports how many decimals came out, and FillMissingDecimalDigits() pads from
 * there.
 */
using System.Buffers;
using System.Globalization;
using Engine.Diagnostics;
using Toolkit.Utils;

namespace Toolkit.Texts;

/// <summary>12345 becomes 12K, 3400000 with one decimal 3,4M. Never rounded up: the player can afford what he reads.</summary>
public sealed class DefaultShortNumFormatter(DefaultShortNumFormatterSettings? settings = null) : INumberFormatter
{
    private const int LongestNumber = 20;

    public DefaultShortNumFormatterSettings Settings { get; set; } = settings ?? new();

    public void Append(ArrayBufferWriter<char> text, double number) => WriteNum(text, number);

    public void AppendShortNum(ArrayBufferWriter<char> text, double number, ShortNumFormat? format = null)
    {
        int decimals = (int)(format ?? Settings.DefaultFormat);
        // With the sign off, the Floor in Truncate() cuts towards zero: -12.7 becomes -12, not
        // -13.
        if (number < 0)
        {
            text.Write("-");
            number = -number;
        }
        if (number > Settings.NoFormatUntilNum)
        {
            double shortened = MathfEx.GetShortNumber(number, out int thousands);
            int written = WriteNum(text, Truncate(shortened, decimals));
            FillMissingDecimalDigits(text, written, decimals);
            string suffix = GetPostfix(thousands);
            if (Settings.AddSpaceBeforeSuffix && suffix.Length > 0)
                text.Write(" ");
            text.Write(suffix);
            return;
        }
        int inFull = WriteNum(text, Truncate(number, decimals));
        if (Settings.AddMissingDecimalDigitsIfNoFormat)
            FillMissingDecimalDigits(text, inFull, decimals);
    }

    private static double Truncate(double number, int decimals)
    {
        double power = Math.Pow(10, decimals);
        // 12.345 with one decimal: 123.45 is floored to 123, which divided by 10 gives 12.3.
        return Math.Floor(number * power) / power;
    }

    /// <summary>
    /// A list that is missing or too short gives Err; a power below zero takes the first suffix.
    /// </summary>
    private string GetPostfix(int thousands) =>
        Settings.Suffixes is { } suffixes && thousands < suffixes.Count ? suffixes[Math.Max(thousands, 0)] : "Err";

    /// <summary>The count of decimals it wrote.</summary>
    private int WriteNum(ArrayBufferWriter<char> text, double number)
    {
        Span<char> digits = stackalloc char[LongestNumber];
        // G15 rounds to 15 significant digits, which hides binary noise such as
        // 0.30000000000000004. A text longer than the span is not written at all and counts as
        // zero decimals.
        if (!number.TryFormat(digits, out int length, "G15", CultureInfo.InvariantCulture))
        {
            Log.Warning($"Can't convert {number}, 20 symbols buffer is too small");
            return 0;
        }
        digits = digits[..length];
        digits.Replace(Settings.ReplaceCommaSymbol, Settings.DefaultCommaSymbol);
        int point = digits.IndexOf(Settings.DefaultCommaSymbol);
        text.Write(digits);
        return point < 0 ? 0 : length - point - 1;
    }

    private void FillMissingDecimalDigits(ArrayBufferWriter<char> text, int written, int wanted)
    {
        // 3,4 with two wanted becomes 3,40; a bare 3 needs the separator first and becomes 3,00.
        if (written == 0 && wanted > 0)
            text.Write([Settings.DefaultCommaSymbol]);
        for (; written < wanted; written++)
            text.Write("0");
    }
}
