namespace Game.Battle.Views;

/// <summary>Raised on the view of whoever loses health.</summary>
/// <param name="Share">Of its full health.</param>
public readonly record struct HitTaken(float Damage, bool IsFatal, float Share = 0);
