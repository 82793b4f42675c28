using Game.Shell.Texts;

namespace Game.Tests.Shell;

public sealed class ValueParserTests
{
    [Fact]
    public void An_array_travels_as_an_object()
    {
        string json = JsonHelper.ToJson([3, 4]);
        Assert.Equal("""{"Items":[3,4]}""", json);
        Assert.Equal([3, 4], JsonHelper.FromJson<int>(json));
    }

    [Theory]
    [InlineData(9_999, false, "9999")]
    [InlineData(1_099, true, "1099")]
    [InlineData(1_100, true, "1K")]
    [InlineData(12_999, false, "12K")]
    [InlineData(5_000_000, false, "5000K")]
    [InlineData(20_000_000, false, "20M")]
    [InlineData(5_000_000_000, false, "5B")]
    public void Large_amounts_are_shortened(float amount, bool shorts, string expected) =>
        Assert.Equal(expected, ValueParser.Parse(amount, shorts));

    [Theory]
    [InlineData("12K", "12000")]
    [InlineData("1.5M", "1500000")]
    [InlineData("750", "750")]
    public void And_written_out_again(string text, string expected) => Assert.Equal(expected, ValueParser.UnParse(text));
}
