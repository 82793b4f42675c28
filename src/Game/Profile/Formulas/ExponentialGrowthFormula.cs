using System.Text.Json.Serialization;

namespace Game.Profile.Formulas;

/// <summary>Multiplies the base by a coefficient for each step. The coefficient may change from some step on.</summary>
public sealed class ExponentialGrowthFormula : CurrencyFormula
{
    [JsonPropertyName("_baseValue")]
    public double BaseValue { get; init; } = 1;

    /// <summary>In ascending order of their first step.</summary>
    [JsonPropertyName("_coefficients")]
    public CoeffOverride[] Coefficients { get; init; } = [new(0, 1.3)];

    public override double GetWitoutOverride(int n)
    {
        double value = BaseValue;
        for (int step = 1; step <= n; step++)
            value *= GetCoeff(step);
        return value;
    }

    public double GetCoeff(int step)
    {
        double coeff = 1;
        foreach (CoeffOverride next in Coefficients)
        {
            if (next.fromN > step)
                break;
            coeff = next.coeff;
        }
        return coeff;
    }

    [method: JsonConstructor]
    public readonly record struct CoeffOverride(int fromN, double coeff);
}
