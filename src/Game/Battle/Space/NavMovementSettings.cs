namespace Game.Battle.Space;

/// <summary>How much room units give each other: more, the further they are from the player.</summary>
public record struct NavMovementData(
    float minAddBodyRadius,
    float maxAddBodyRadius,
    float minApplyDistance,
    float maxApplyDistance,
    float increaseBodyRadiusSpeed,
    float decreaseBodyRadiusSpeed,
    float timeHorizon,
    float timeHorizonObst
);

public sealed record NavMovementSettings(NavMovementData data);
