using System.Text.Json.Serialization;

namespace Game.Profile.Formulas;

/// <summary>An amount that grows with a count of steps. The first steps may be given one by one.</summary>
public abstract class Formula
{
    [JsonPropertyName("_overriders")]
    public double[]? Overriders { get; init; }

    public double Get(int n)
    {
        n = Math.Max(n, 0);
        return IsOverrideByArray(n) ? Overriders![n] : GetWitoutOverride(n);
    }

    public bool IsOverrideByArray(int n) => Overriders is not null && n < Overriders.Length;

    /// <summary>The value by the rule alone, as if no step were given.</summary>
    public abstract double GetWitoutOverride(int n);
}
