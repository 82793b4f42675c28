namespace Game.Battle.Waves;

/// <summary>How enemies keep up with a hero: with every floor it has completed, and more slowly once it has nearly all there is.</summary>
public readonly record struct StrengthGrowth(float PerFloor, int Until, float Later)
{
    /// <summary>How many times as strong they are.</summary>
    public float After(int floors) =>
        MathF.Pow(1 + PerFloor, Math.Min(floors, Until)) * MathF.Pow(1 + Later, Math.Max(floors - Until, 0));
}
