namespace Game.Hero;

/// <summary>What the menu shows about the next battle.</summary>
public record struct HeroBattleWaveAmountData
{
    public int fromAmount;

    /// <summary>Battles count from 1.</summary>
    public int nextNrToBattle;
    public int maxAmount;
    public bool battleProgression;
    public bool HideChunkBar;
    public bool HideHeroUnlocker;
    public bool IsPlayable;

    /// <summary>-1 while there are no streaks.</summary>
    public int OldWinStreakLevel;
    public int WinStreakLevel;
}
