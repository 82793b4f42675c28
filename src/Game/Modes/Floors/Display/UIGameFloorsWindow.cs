using Toolkit.Windows;

namespace Game.Modes.Floors.Display;

/// <summary>The display over a floor. Its parts listen to what it is told.</summary>
public sealed class UIGameFloorsWindow : UIWindowBase;
