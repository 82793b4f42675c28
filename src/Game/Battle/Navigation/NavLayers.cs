namespace Game.Battle.Navigation;

/// <summary>What someone or something in the way counts as.</summary>
[Flags]
public enum NavOccupationLayer
{
    None = 0,
    Player = 1,
    Unit = 2,
    Boss = 4,
    Obstacle = 8,

    /// <summary>Stops everyone but the player.</summary>
    ObstacleNonPlayer = 16,
    Ghost = 32,
    All = int.MaxValue,
}

/// <summary>What someone walks through, as a sum of <see cref="NavOccupationLayer"/>.</summary>
public enum NavIgnoreLayer
{
    None = 0,
    Player = NavOccupationLayer.Unit | NavOccupationLayer.ObstacleNonPlayer | NavOccupationLayer.Ghost,
    Unit = NavOccupationLayer.Ghost,
    Boss = Unit,
    Ghost = ~(NavOccupationLayer.Obstacle | NavOccupationLayer.ObstacleNonPlayer),
}
