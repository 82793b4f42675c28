using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

/// <summary>The windows of a battle.</summary>
public sealed class UIGameCtrl : UIManagerInjectBase<GameScreen>
{
    public override bool AutoInjectMainCamera => true;
}
