namespace Game.Hero.Roster;

/// <summary>The phases that a hero plays; -1 where it has none.</summary>
public readonly record struct FloorAndEndGameIndexData(int FloorPhaseIndex, int EndGamePhaseIndex, int PvPIndex)
{
    public int SumIndexes => FloorPhaseIndex + EndGamePhaseIndex + PvPIndex;
}
