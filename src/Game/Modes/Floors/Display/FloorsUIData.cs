namespace Game.Modes.Floors.Display;

/// <summary>What the display shows of the floor; -1 hides it.</summary>
public readonly record struct FloorsUIData(int LevelNr, int Difficulty, string Name = "", string Hint = "");

/// <summary>How far a room's enemies are fought.</summary>
public readonly record struct OnUpdateRoomProgression(int currentEnemiesCount, int maxEnemiesCount, bool isEnabled);
