namespace Game.Menu;

/// <summary>Moves the menu's camera to the hero's wardrobe. It comes with customising; until then its slot stays empty.</summary>
public sealed class MenuCameraController;
