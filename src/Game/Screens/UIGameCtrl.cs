using Game.Toolkit.Windows;

namespace Game.Screens;

/// <summary>The windows of a battle.</summary>
public sealed class UIGameCtrl : UIManagerInjectBase<GameScreen>
{
    public override bool AutoInjectMainCamera => true;
}
