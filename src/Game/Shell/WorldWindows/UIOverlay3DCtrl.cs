using Game.Shell.Phases;
using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

/// <summary>The windows in the round. Their flat part lies between the world and what they show.</summary>
public sealed class UIOverlay3DCtrl : UIManagerInjectBase<Screens3D>
{
    public override bool AutoInjectMainCamera => true;

    public override void Initialize()
    {
        Prefabs.AddRange(ModeList.Of(Loop).All.SelectMany(static mode => mode.WorldWindows));
        base.Initialize();
    }
}
