namespace Game.Modes.Floors.Display;

/// <summary>What the display shows of the floor; -1 hides it.</summary>
/// <param name="OwnLevelNr">How far the hero himself has come: by that the bosses come.</param>
public readonly record struct FloorsUIData(int LevelNr, int Difficulty, string Name = "", string Hint = "", int OwnLevelNr = 1);

/// <summary>How far a room's enemies are fought.</summary>
public readonly record struct OnUpdateRoomProgression(int currentEnemiesCount, int maxEnemiesCount, bool isEnabled);
