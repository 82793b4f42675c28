using System.Buffers;
using Engine.Interface;
using Engine.Scenes;

namespace Toolkit.Texts;

/// <summary>
/// A text on its way to a label: begun by one of <see cref="RichTextEx"/>'s calls, done with <see cref="End"/>.
/// All share one sheet, so a text must be ended before the next begins.
/// </summary>
public readonly record struct TextBuilder(ArrayBufferWriter<char> sb, Label? target)
{
    public TextBuilder Append(string text)
    {
        sb.Write(text);
        return this;
    }

    public TextBuilder Append(double number)
    {
        RichTextEx.NumberFormatter.Append(sb, number);
        return this;
    }

    /// <inheritdoc cref="RichTextEx.Amount"/>
    public TextBuilder AppendAmount(double amount) => AppendShortNum(amount, RichTextEx.FormatOf(amount));

    public TextBuilder AppendShortNum(double number, ShortNumFormat? format = null)
    {
        RichTextEx.NumberFormatter.AppendShortNum(sb, number, format);
        return this;
    }

    /// <inheritdoc cref="DateText"/>
    public TextBuilder AppendDateTime(DateTime time, string format = RichTextEx.DATE_TIME_FORMAT)
    {
        DateText.Append(sb, time, format);
        return this;
    }

    /// <summary>
    /// Puts values in place of marks like {0}: a brace, one character, a brace. Marks that no value claims stay.
    /// With a number format, numbers are shortened. Give the format and other marks by name, or they count as values.
    /// </summary>
    public TextBuilder AppendFormat<T>(string format, T value, ShortNumFormat? numFormat = null, char char1 = '0') =>
        AppendFormat(format, value, 0, 0, numFormat, char1, char1, char1);

    /// <inheritdoc cref="AppendFormat{T}"/>
    public TextBuilder AppendFormat<T1, T2>(
        string format,
        T1 value1,
        T2 value2,
        ShortNumFormat? numFormat = null,
        char char1 = '0',
        char char2 = '1'
    ) => AppendFormat(format, value1, value2, 0, numFormat, char1, char2, char2);

    /// <inheritdoc cref="AppendFormat{T}"/>
    public TextBuilder AppendFormat<T1, T2, T3>(
        string format,
        T1 value1,
        T2 value2,
        T3 value3,
        ShortNumFormat? numFormat = null,
        char char1 = '0',
        char char2 = '1',
        char char3 = '2'
    )
    {
        for (int i = 0; i < format.Length; i++)
        {
            bool isMark = i + 2 < format.Length && format[i] == '{' && format[i + 2] == '}';
            char mark = isMark ? format[i + 1] : default;
            if (isMark && mark == char1)
                ValueText.ConvertToText(sb, value1, numFormat);
            else if (isMark && mark == char2)
                ValueText.ConvertToText(sb, value2, numFormat);
            else if (isMark && mark == char3)
                ValueText.ConvertToText(sb, value3, numFormat);
            else
            {
                sb.Write(format.AsSpan(i, 1));
                continue;
            }
            i += 2;
        }
        return this;
    }

    /// <summary>Shows the text, if its label is still there.</summary>
    public void End()
    {
        if (target.Exists())
            target.SetText(sb.WrittenSpan);
    }
}
