using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Modes.PvP;

/// <summary>Reports a duel to the phase framework, and leads back to the menu.</summary>
public sealed class PvPSceneCtrl : ABattleSceneModule
{
    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        Enter(levelIndex, phase);
        OnReady();
    }
}
