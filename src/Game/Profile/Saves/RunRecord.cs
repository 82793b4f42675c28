using Game.Profile.Records;

namespace Game.Profile.Saves;

/// <summary>Where a battle notes what was picked up. Nothing is the player's before the run is over.</summary>
public sealed class RunRecord(SavesService? saves = null)
{
    private readonly SurvivorUserData _nobodys = new();

    /// <summary>The player's record, or one that is forgotten with the battle where nobody plays for real.</summary>
    public SurvivorUserData Player => saves?.ActualData.SurvivorData ?? _nobodys;

    public LevelData LvlData => Player.LvlData;
}
