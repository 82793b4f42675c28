namespace Toolkit.Texts;

public sealed record DefaultShortNumFormatterSettings
{
    /// <summary>One for each power of 1000, the first for none.</summary>
    private static readonly string[] s_suffixes =
        " K M B t q Q s S o n d U D T Qt Sd St O N v c Dvg Tvg Qav Qvg Svg Spv vg Nvg".Split(' ');

    public ShortNumFormat DefaultFormat { get; init; } = ShortNumFormat.Truncate;

    /// <summary>Up to here numbers are written in full.</summary>
    public double NoFormatUntilNum { get; init; } = 9999;
    public bool AddSpaceBeforeSuffix { get; init; }

    /// <summary>Fills up the decimals of numbers written in full, too.</summary>
    public bool AddMissingDecimalDigitsIfNoFormat { get; init; }
    public IReadOnlyList<string>? Suffixes { get; init; } = s_suffixes;

    /// <summary>Separates the decimals.</summary>
    public char DefaultCommaSymbol { get; init; } = ',';

    /// <summary>What separates them before the number is written, and gives way to <see cref="DefaultCommaSymbol"/>.</summary>
    public char ReplaceCommaSymbol { get; init; } = '.';
}
