using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

/// <summary>The windows in the round. Their flat part lies between the world and what they show.</summary>
public sealed class UIOverlay3DCtrl : UIManagerInjectBase<Screens3D>
{
    public override bool AutoInjectMainCamera => true;

    public override void Initialize()
    {
        if (Loop.TryGet<ModesWorldWindows>() is { } others)
            Prefabs.AddRange(others.Prefabs);
        base.Initialize();
    }
}

/// <summary>Those that the game's modes bring along.</summary>
public sealed record ModesWorldWindows(IReadOnlyList<WindowPrefab<Screens3D>> Prefabs);
