/*
 * Appends a value to a character buffer as text, choosing the form by the value's type. Numbers go
 * first and share one path: ToNumber turns them into a double for the number formatter, and its
 * null sends the rest on to the tests that follow. What no test claims is written by its own
 * ToString.
 */
using System.Buffers;

namespace Toolkit.Texts;

/// <summary>Any value as a player reads it. The tests on the type are settled at compile time, so numbers are never boxed.</summary>
internal static class ValueText
{
    public static void ConvertToText<T>(ArrayBufferWriter<char> text, T value, ShortNumFormat? numFormat)
    {
        // A char or bool gives null here, since a type pattern doesn't convert: 'A' stays a letter
        // and never becomes 65.
        if (ToNumber(value) is { } number)
        {
            if (numFormat is null)
                RichTextEx.NumberFormatter.Append(text, number);
            else
                RichTextEx.NumberFormatter.AppendShortNum(text, number, numFormat);
        }
        else if (value is char letter)
            text.Write([letter]);
        else if (value is bool yes)
            text.Write(yes ? "true" : "false");
        else if (value is DateTime time)
            DateText.Append(text, time, RichTextEx.DATE_TIME_FORMAT);
        else if (value is ArrayBufferWriter<char> letters)
            text.Write(letters.WrittenSpan);
        else
            text.Write(value is null ? "null" : value.ToString());
    }

    /// <summary>
    /// A double holds whole numbers exactly up to 2^53, so the long 9007199254740993 comes out as
    /// 9007199254740992.
    /// </summary>
    private static double? ToNumber<T>(T value) =>
        value switch
        {
            int number => number,
            float number => number,
            double number => number,
            long number => number,
            ulong number => number,
            byte number => number,
            short number => number,
            sbyte number => number,
            ushort number => number,
            uint number => number,
            decimal number => (double)number,
            _ => null,
        };
}
