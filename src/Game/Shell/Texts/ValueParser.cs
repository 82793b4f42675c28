using System.Globalization;

namespace Game.Shell.Texts;

/// <summary>Shortens large amounts for balance bars and rewards, to whole numbers: 12K, 20M.</summary>
public static class ValueParser
{
    private static readonly string[] s_names = ["", "K", "M", "B", "t", "q", "Q", "s", "S", "o", "n", "d", "U"];

    /// <param name="shorts">Shortens from a thousand on, not only from ten thousand.</param>
    public static string Parse(float digit, bool shorts)
    {
        if (digit < (shorts ? 1_000 : 10_000))
            return digit.ToString(CultureInfo.InvariantCulture);
        // Millions are kept as thousands for longer, so that a balance shows small changes.
        double step = digit < 10_000_000 ? 100 : 10;
        float value = digit;
        int name = 0;
        while (name + 1 < s_names.Length && value >= Math.Pow(step, name + 1) + 1_000)
        {
            value /= 1_000;
            name++;
        }
        // Never rounded up: the pay of a run isn't less than what its bar has shown.
        return MathF.Floor(value).ToString("#", CultureInfo.InvariantCulture) + s_names[name];
    }

    /// <summary>Writes a shortened amount out in full: 12K, 20M, 5B, 1T.</summary>
    public static string UnParse(string text)
    {
        int thousands = "KMBT".IndexOf(text.LastOrDefault()) + 1;
        float digits = float.Parse(thousands > 0 ? text[..^1] : text, CultureInfo.InvariantCulture);
        return ((float)(digits * Math.Pow(1_000, thousands))).ToString(CultureInfo.InvariantCulture);
    }

    public static float CalculatePercent(float value, float percent) => value * percent / 100;
}
