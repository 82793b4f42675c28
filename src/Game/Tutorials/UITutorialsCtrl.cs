using Game.Toolkit.Windows;

namespace Game.Tutorials;

/// <summary>The windows that show a player how to go on.</summary>
public sealed class UITutorialsCtrl : UIManagerInjectBase<TutorialScreen>
{
    public override bool AutoInjectMainCamera => true;
}
