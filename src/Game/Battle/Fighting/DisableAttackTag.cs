namespace Game.Battle.Fighting;

/// <summary>It starts no attack for now.</summary>
public struct DisableAttackTag;
