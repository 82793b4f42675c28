namespace Game.Modes.Clicker;

/// <summary>Turns taps into income. It comes with the clicker; until then its slot stays empty.</summary>
public sealed class MergeClickerService;
