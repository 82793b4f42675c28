namespace Game.Modes.Floors.Chest;

/// <summary>The step that a run has brought the player towards the next chest. All zero where there are no chests.</summary>
/// <param name="currPos">Before the run.</param>
/// <param name="nextPos">After it.</param>
/// <param name="sectorLength">The victories that this chest takes.</param>
/// <param name="Reward">Of the chest that the step has opened.</param>
public readonly record struct CasinoChestRewardData(int currPos, int nextPos, int sectorLength, ARewardData? Reward);
