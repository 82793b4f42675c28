/*
 * Checks growth formulas step by step against fixed amounts, and what a missing formula gives. The
 * rows of Cases hold the rule in words, the formula, the first step and the amounts from there on.
 */
using Engine.Diagnostics;
using Game.Kinds;
using Game.Profile.Formulas;

namespace Game.Tests.Shell;

public sealed class FormulaTests
{
    private static readonly ExponentialGrowthFormula s_plain = new();

    /// <summary>
    /// A coefficient holds from its own step until the next one takes over: 10 * 2 * 2 = 40 at step
    /// 2, then 40 * 1.5 = 60 at step 3.
    /// </summary>
    private static readonly ExponentialGrowthFormula s_bending = new()
    {
        BaseValue = 10,
        Coefficients = [new(0, 2), new(3, 1.5)],
    };

    /// <summary>
    /// The given amounts replace steps 0 and 1; step 2 is 1.3 * 1.3 = 1.69, not 7 * 1.3.
    /// </summary>
    private static readonly ExponentialGrowthFormula s_given = new() { Overriders = [5, 7] };

    private static readonly ExponentialGrowthFormula s_late = new() { BaseValue = 4, Coefficients = [new(2, 3)] };

    public static TheoryData<string, ExponentialGrowthFormula, int, double[]> Cases =>
        new()
        {
            { "grows by 1.3 unless told otherwise", s_plain, 0, [1, 1.3, 1.69, 2.197] },
            { "changes its pace", s_bending, 0, [10, 20, 40, 60, 90] },
            { "starts with given steps but counts the rule from the first", s_given, 0, [5, 7, 1.69, 2.197] },
            { "stands still before its first coefficient", s_late, 0, [4, 4, 12, 36] },
            { "takes less than nothing as nothing", s_bending, -3, [10, 10, 10, 10, 20] },
        };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Amounts_grow_step_by_step(string rule, ExponentialGrowthFormula formula, int first, double[] expected)
    {
        // With a first step of -3 the first four amounts belong to steps -3 to 0 and equal the
        // base of 10.
        for (int i = 0; i < expected.Length; i++)
            Assert.True(
                Math.Abs(expected[i] - formula.Get(first + i)) < 1e-9,
                $"It {rule}: step {first + i} gave {formula.Get(first + i)}, not {expected[i]}."
            );
    }

    [Fact]
    public void A_missing_formula_is_worth_nothing_and_one_line()
    {
        var lines = new List<LogLine>();
        using IDisposable capture = Log.Capture(lines);

        Assert.False(CurrencyFormulaEx.TryGetCurrency(null, 3, out CurrencyPack pack));

        Assert.Equal(new CurrencyPack(CurrencyType.GameSoft, 0), pack);
        Assert.Equal("Formula is null", Assert.Single(lines).Text);
    }
}
