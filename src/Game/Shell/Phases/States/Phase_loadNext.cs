using System.Collections;
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Observer;

namespace Game.Shell.Phases.States;

/// <summary>Loads the scene of the next phase behind the cover.</summary>
internal sealed class Phase_loadNext(PhaserObj owner) : APhaseTransition(owner)
{
    private Pack _initData;

    /// <summary>The module of the new scene comes first; a scene that has none to offer is known by its load alone.</summary>
    public override void OnSceneLoad(ASceneModule? module) => GotoState<Phase_worker>(new Pack(_initData, module));

    protected override void Enabled(Pack pack)
    {
        _initData = pack;
        bool isCold = (bool)pack.Parameters[3]!;
        if (isCold)
            StartTransition(showLoading: true);
        string scene = ((ABasePhaseData)pack.Parameters[1]!).__GameScene;
        try
        {
            StateOwner.StartRoutine(Follow(StateOwner.Loop.Scenes.Load(scene)));
        }
        catch (ArgumentException e)
        {
            Log.Error($"The phase's scene '{scene}' can't be loaded.", e);
            StateOwner.ShowTrouble();
        }
    }

    protected override void Disabled() => _initData = default;

    private IEnumerator Follow(SceneLoad load)
    {
        StateOwner.Cover.OnStartProgression();
        while (!load.IsDone)
        {
            StateOwner.Cover.OnLoadPercent(load.Progress);
            yield return null;
        }
        StateOwner.Cover.OnLoadPercent(1);
        StateOwner.Cover.OnEndProgression();
        if (load.Error is not null)
            StateOwner.ShowTrouble();
    }
}
