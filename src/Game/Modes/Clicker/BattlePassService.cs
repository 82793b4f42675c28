namespace Game.Modes.Clicker;

/// <summary>Hands out the ladder of rewards. It comes with the clicker; until then its slot stays empty.</summary>
public sealed class BattlePassService;
