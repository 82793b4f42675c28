namespace Game.Battle.Units;

/// <summary>An enemy, or another fighter that nobody plays.</summary>
public struct UnitMarker;

public struct BossMarker;

/// <summary>It came in this step.</summary>
public struct SpawningTag;

/// <summary>Ends far outside the arena.</summary>
public struct DestroyIfOutOfArenaTag;

/// <summary>Far outside the arena it is put back inside.</summary>
public struct TeleportIfOutOfArenaTag;

/// <summary>Splits when it dies.</summary>
public struct DivideOnDeathTag;
