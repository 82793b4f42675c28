using Engine.Scenes;

namespace Game.Menu.BossChests;

/// <param name="greaterOrEqualsTo">From this total on.</param>
/// <param name="min">How much of the first four chests goes to the others; drawn anew each time.</param>
public readonly record struct Distribution(double greaterOrEqualsTo, float min, float max);

/// <summary>Deals one total out to eight chests, so that some are worth more than others and none is empty.</summary>
public static class ChestShares
{
    public const int Chests = 8;
    private const int MostPasses = 5;

    public static List<double> CalcCurrency(double total, IReadOnlyList<Distribution> distributions, Chance chance)
    {
        total = Math.Max(Math.Floor(total), Chests);
        double each = Math.Floor(total / Chests);
        int free = (int)(total - each * Chests);
        List<double> shares = [.. Enumerable.Repeat(each, Chests)];
        Distribution rule = distributions.LastOrDefault(entry => entry.greaterOrEqualsTo <= total);
        bool isChanged = false;
        for (int pass = 0; pass < MostPasses && !isChanged; pass++)
        for (int i = 0; i < Chests / 2; i++)
        {
            (double keep, double give) = Split(shares[i], 1 - float.Lerp(rule.min, rule.max, chance.NextSingle()));
            isChanged |= give > 0;
            (shares[i], shares[i + Chests / 2]) = (keep, shares[i + Chests / 2] + give);
        }
        shares.Sort();
        for (int i = 0; i < free; i++)
            shares[i]++;
        double[] dealt = [.. shares];
        chance.Shuffle(dealt);
        return [.. dealt];
    }

    /// <summary>Both are whole, and together what there was. A single coin stays.</summary>
    public static (double Keep, double Give) Split(double value, double percent)
    {
        if (value <= 1)
            return (1, 0);
        double keep = Math.Ceiling(value * Math.Clamp(percent, 0, 1));
        return (keep, value - keep);
    }
}
