using System.Buffers;
using System.Runtime.CompilerServices;
using Engine.Interface;
using Engine.Scenes;

namespace Toolkit.Texts;

/// <summary>
/// Writes counts, prices and times straight into labels, and makes no strings on the way:
/// <c>label.AppendShortNum(price).Append(" coins").End()</c>.
/// </summary>
public static class RichTextEx
{
    public const string DATE_TIME_FORMAT = "DD/MM/YY hh:mm:ss";

    /// <summary>Writes every number of the game.</summary>
    public static INumberFormatter NumberFormatter
    {
        get => Current.NumberFormatter;
        set => Current.NumberFormatter = value;
    }

    private static Desk Current => GameLoop.Current.TryGet<Desk>() ?? GameLoop.Current.Install(new Desk());

    /// <summary>For texts that aren't written into a label at once.</summary>
    public static string ShortNum(double number, ShortNumFormat? format = null)
    {
        var text = new ArrayBufferWriter<char>();
        NumberFormatter.AppendShortNum(text, number, format);
        return text.WrittenSpan.ToString();
    }

    /// <summary>For amounts that count: as fine as the balance. What is written in full needs no decimal.</summary>
    public static ShortNumFormat FormatOf(double amount) => amount < 10_000 ? ShortNumFormat.Truncate : ShortNumFormat.OneDecimal;

    /// <summary>Coins and what else is paid or owed.</summary>
    public static string Amount(double amount) => ShortNum(amount, FormatOf(amount));

    public static TextBuilder Append(this Label? target, string text) => Begin(target).Append(text);

    public static TextBuilder Append(this Label? target, double number) => Begin(target).Append(number);

    /// <summary>Whole numbers take the form above.</summary>
    [OverloadResolutionPriority(-1)]
    public static TextBuilder Append(this Label? target, decimal number) => target.Append((double)number);

    /// <inheritdoc cref="Amount"/>
    public static TextBuilder AppendAmount(this Label? target, double amount) => Begin(target).AppendAmount(amount);

    public static TextBuilder AppendShortNum(this Label? target, double number, ShortNumFormat? format = null) =>
        Begin(target).AppendShortNum(number, format);

    /// <inheritdoc cref="Append(Label?, decimal)"/>
    [OverloadResolutionPriority(-1)]
    public static TextBuilder AppendShortNum(this Label? target, decimal number, ShortNumFormat? format = null) =>
        target.AppendShortNum((double)number, format);

    public static TextBuilder AppendDateTime(this Label? target, DateTime time, string format = DATE_TIME_FORMAT) =>
        Begin(target).AppendDateTime(time, format);

    /// <inheritdoc cref="TextBuilder.AppendFormat{T}"/>
    public static TextBuilder AppendFormat<T>(
        this Label? target,
        string format,
        T value,
        ShortNumFormat? numFormat = null,
        char char1 = '0'
    ) => Begin(target).AppendFormat(format, value, numFormat, char1);

    /// <inheritdoc cref="TextBuilder.AppendFormat{T}"/>
    public static TextBuilder AppendFormat<T1, T2>(
        this Label? target,
        string format,
        T1 value1,
        T2 value2,
        ShortNumFormat? numFormat = null,
        char char1 = '0',
        char char2 = '1'
    ) => Begin(target).AppendFormat(format, value1, value2, numFormat, char1, char2);

    /// <inheritdoc cref="TextBuilder.AppendFormat{T}"/>
    public static TextBuilder AppendFormat<T1, T2, T3>(
        this Label? target,
        string format,
        T1 value1,
        T2 value2,
        T3 value3,
        ShortNumFormat? numFormat = null,
        char char1 = '0',
        char char2 = '1',
        char char3 = '2'
    ) => Begin(target).AppendFormat(format, value1, value2, value3, numFormat, char1, char2, char3);

    private static TextBuilder Begin(Label? target)
    {
        Desk desk = Current;
        desk.Sheet.ResetWrittenCount();
        return new TextBuilder(desk.Sheet, target);
    }

    /// <summary>What one game writes with.</summary>
    private sealed class Desk
    {
        public ArrayBufferWriter<char> Sheet { get; } = new(128);
        public INumberFormatter NumberFormatter { get; set; } = new DefaultShortNumFormatter();
    }
}
