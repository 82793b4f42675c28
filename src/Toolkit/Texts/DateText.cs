using System.Buffers;
using System.Globalization;

namespace Toolkit.Texts;

/// <summary>
/// Writes times by letters: D day, M month, Y year, h hour, m minute, s second; everything else stands for itself.
/// A doubled letter writes at least two digits. So does a single D.
/// </summary>
internal static class DateText
{
    public static void Append(ArrayBufferWriter<char> text, DateTime time, string format)
    {
        for (int i = 0; i < format.Length; i++)
        {
            char letter = format[i];
            int? field = letter switch
            {
                'D' => time.Day,
                'M' => time.Month,
                'Y' => time.Year,
                'h' => time.Hour,
                'm' => time.Minute,
                's' => time.Second,
                _ => null,
            };
            if (field is not { } value)
            {
                text.Write([letter]);
                continue;
            }
            bool isDoubled = i + 1 < format.Length && format[i + 1] == letter;
            if (isDoubled)
                i++;
            if (isDoubled || letter == 'D')
                AppendWithLeadingZero(text, value);
            else
                AppendNoAlloc(text, value);
        }
    }

    private static void AppendWithLeadingZero(ArrayBufferWriter<char> text, int value)
    {
        if (value <= 9)
            text.Write("0");
        AppendNoAlloc(text, value);
    }

    private static void AppendNoAlloc(ArrayBufferWriter<char> text, int value)
    {
        value.TryFormat(text.GetSpan(4), out int written, provider: CultureInfo.InvariantCulture);
        text.Advance(written);
    }
}
