using Engine.Scenes;

namespace Game.Menu.Tabs;

/// <summary>Marks the object below which the menu's tutorials find their things.</summary>
public sealed class GlobalTutorial : Component;
