/*
 * Checks the text builder that writes numbers, dates and formatted text into a Label, above all
 * the short form of large numbers. A chain of Append calls gathers the text, and End hands it to
 * the label, so the tests go through Read, which ends the chain and returns what the label shows.
 * Number forms come from the formatter in RichTextEx.NumberFormatter, which one test replaces with
 * other settings.
 */
using System.Globalization;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Tests.Toolkit;

public class TextTests
{
    private readonly Label _label = new GameLoop().Lasting.Create("label").Add<Label>();

    private string Read(TextBuilder built)
    {
        built.End();
        return _label.Text;
    }

    [Theory]
    [InlineData(999, null, "999")]
    [InlineData(9999, null, "9999")]
    [InlineData(9999.5, null, "9K")]
    [InlineData(10000, null, "10K")]
    [InlineData(12345, 1, "12,3K")]
    [InlineData(12345, 2, "12,34K")]
    [InlineData(12000, 1, "12,0K")]
    [InlineData(12300, 2, "12,30K")]
    [InlineData(999999, null, "999K")]
    [InlineData(1000000, null, "1M")]
    [InlineData(3400000, 1, "3,4M")]
    [InlineData(3.4e27, 1, "3,4o")]
    [InlineData(999_999_999_999_999, null, "999t")]
    [InlineData(-12345, null, "-12K")]
    [InlineData(-5, null, "-5")]
    [InlineData(1234.567, 1, "1234,5")]
    [InlineData(1500, 2, "1500")]
    [InlineData(2e90, null, "2Err")]
    public void Large_numbers_are_cut_short(double number, int? decimals, string expected)
    {
        // The separator of the current culture is set to a semicolon, so the commas in the
        // expected texts prove that the culture is not consulted. The old culture is put back even
        // when the check fails.
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ";" } };
            Assert.Equal(expected, Read(_label.AppendShortNum(number, (ShortNumFormat?)decimals)));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Every_power_of_ten_has_its_suffix()
    {
        // Thirty suffixes, counting the one for plain units, cover powers up to 89. The loop
        // starts at power 4 because numbers up to 9999 are written in full.
        IReadOnlyList<string> suffixes = new DefaultShortNumFormatterSettings().Suffixes!;
        Assert.Equal(30, suffixes.Count);
        for (int power = 4; power < 90; power++)
        for (int digit = 1; digit < 10; digit++)
        {
            // Parsing gives the double nearest to the written number. Digits are cut off rather
            // than rounded, so a slightly low product of powers could show. For 3e7 the text is 3
            // * 10^(7 % 3) = 30 with suffixes[2], "30M".
            double number = double.Parse($"{digit}e{power}", CultureInfo.InvariantCulture);
            Assert.Equal($"{digit * Math.Pow(10, power % 3)}{suffixes[power / 3]}", Read(_label.AppendShortNum(number)));
        }
    }

    [Fact]
    public void Settings_change_the_form()
    {
        RichTextEx.NumberFormatter = new DefaultShortNumFormatter(
            new() { AddSpaceBeforeSuffix = true, AddMissingDecimalDigitsIfNoFormat = true }
        );
        Assert.Equal("12 K", Read(_label.AppendShortNum(12345)));
        // 1500 is below the limit for shortening, yet the setting pads it to two decimals; the
        // default settings leave it as "1500".
        Assert.Equal("1500,00", Read(_label.AppendShortNum(1500, ShortNumFormat.TwoDecimal)));
        RichTextEx.NumberFormatter = new DefaultShortNumFormatter(
            new()
            {
                DefaultCommaSymbol = '·',
                NoFormatUntilNum = 0,
                Suffixes = null,
            }
        );
        // With no suffix list even thousands have no name and get "Err", as numbers beyond the
        // default list do.
        Assert.Equal("12·3Err", Read(_label.AppendShortNum(12345, ShortNumFormat.OneDecimal)));
    }

    [Fact]
    public void Texts_are_put_together_from_values()
    {
        var day = new DateTime(2026, 3, 5, 7, 4, 9, DateTimeKind.Utc);
        Assert.Equal("3 of 10", Read(_label.AppendFormat("{0} of {1}", 3, 10)));
        // Placeholders without a value and a brace that is not closed are kept as they stand.
        Assert.Equal("{2} {10} {", Read(_label.AppendFormat("{2} {10} {", 3, 10)));
        Assert.Equal(
            "Floor 12K!",
            Read(_label.AppendFormat("Floor {#}", 12345, numFormat: ShortNumFormat.Truncate, char1: '#').Append("!"))
        );
        Assert.Equal("true,x,null", Read(_label.AppendFormat("{0},{1},{2}", true, 'x', (string?)null)));
        Assert.Equal("05/03/2026 07:04:09", Read(_label.AppendDateTime(day)));
        // A single h in a pattern stands for the hour, so the literal letter is appended between
        // two calls.
        Assert.Equal("05.3 7h4", Read(_label.AppendDateTime(day, "D.M h").Append("h").AppendDateTime(day, "m")));
        Assert.Equal("2,5 1234567", Read(_label.Append(2.5m).Append(" ").Append(1234567)));
    }

    [Fact]
    public void A_label_that_is_gone_and_a_number_that_is_too_long_do_no_harm()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        // The number is too long to be written: it is left out with one log line, and the text
        // around it survives.
        Assert.Equal("ab", Read(_label.Append("a").Append(-1.23456789012345e-105).Append("b")));
        Assert.Single(log);
        // Appending to a destroyed label leaves its last text in place, and a null label takes the
        // whole chain without throwing.
        _label.Object.Destroy();
        Assert.Equal("ab", Read(_label.Append("other")));
        ((Label?)null).Append("none").End();
    }

    [Fact]
    public void A_changing_price_allocates_nothing()
    {
        void Count(int from)
        {
            for (int i = from; i < from + 1000; i++)
                _label
                    .AppendFormat("{0} of {1}", i, 1.5f, numFormat: ShortNumFormat.OneDecimal)
                    .Append(" coins ")
                    .Append(i)
                    .End();
        }
        // The warm-up runs the same range as the measurement, so whatever is compiled or kept on
        // first use exists before the counting starts. The counter covers this thread alone, so
        // tests running beside it do not disturb the result.
        for (int warm = 0; warm < 60; warm++)
            Count(500000);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Count(500000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
