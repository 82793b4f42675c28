namespace Game.Battle.Space;

/// <summary>It never moves, so the scene needn't follow it.</summary>
public struct Static;

/// <summary>Its place counts in the world, not below its scene parent.</summary>
public struct UseWorldCoordsTag;

/// <summary>It is not steered for now.</summary>
public struct DisableMovementTag;
