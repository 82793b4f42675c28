namespace Game.Menu;

/// <summary>Lets the player choose a hero's act. It comes with the heroes tab; until then its slot stays empty.</summary>
public sealed class LevelsSelectorService;
