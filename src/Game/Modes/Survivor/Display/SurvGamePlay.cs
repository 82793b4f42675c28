using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>The display over a fight in the arena. Its parts listen to what it is told.</summary>
public sealed class SurvGamePlay : UIWindowBase;
