using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>Tells how to move until the hero takes his first step.</summary>
public sealed class JoystickMoveTutorial_Window : UIWindowBase;
