using Game.Kinds;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>The windows of the main menu.</summary>
public sealed class UIMainMenuCtrl : UIManagerInjectBase<MainMenu>
{
    public override bool AutoInjectMainCamera => true;
}
