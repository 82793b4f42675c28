using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>The windows that show a player how to go on.</summary>
public sealed class UITutorialsCtrl : UIManagerInjectBase<TutorialScreen>
{
    public override bool AutoInjectMainCamera => true;
}
