namespace Game.Modes.Floors.Run;

/// <summary>The hero has left a cleared floor by its platform.</summary>
public readonly record struct OnFloorExit;
