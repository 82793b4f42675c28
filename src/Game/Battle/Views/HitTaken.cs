namespace Game.Battle.Views;

/// <summary>Tells a view that its entity has just lost health.</summary>
public readonly record struct HitTaken(float Damage, bool IsFatal);
