namespace Game.Shell.Phases;

/// <summary>A phase of duels, and what they do to the player's rating.</summary>
public sealed class PvPGameData : ABasePhaseData
{
    public override string __GameScene => "GamePvP";
    public override bool __IsBattleable => true;

    /// <summary>Of a player who has fought no duel yet.</summary>
    public int StartRate { get; init; }
    public int WinReward { get; init; }
    public int LoseReward { get; init; }
}
