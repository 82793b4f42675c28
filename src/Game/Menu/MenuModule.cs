/*
 * Runs the menu as a phase. InitModule enters it and takes down the first load screen, EveryFrame
 * listens for the keys that end it, and Fight leaves it for the first yard phase.
 */
using Engine.Composition;
using Engine.Input;
using Game.Battle;
using Game.Shell.Covers;
using Game.Shell.Phases;
using Game.Shell.Records;
using Game.Shell.Saves;

namespace Game.Menu;

/// <summary>The main menu as a phase. The function keys F1 to F7 end it in each way there is, to try them out.</summary>
internal sealed class MenuModule : ACustomSceneModule
{
    private Container _container = null!;

    public override Container ModuleDiContainer => _container;

    public void Construct(Container container) => _container = container;

    public void Fight()
    {
        int phaseIndex = GetAllPhasesByType<YardPhase>()[0].PhaseIndex;
        DataPhaseMediator mediator = DataPhaseMediator.Instance;
        // The phase is recorded and made the current location before the launch. Taking entry 0
        // above needs at least one yard phase.
        mediator.SurvivorDataSaved.TrackPhaseStart(phaseIndex);
        mediator.LocationData.PhaseIndex = phaseIndex;
        LaunchPhase(phaseIndex);
    }

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        FirstLoadScreen.Destroy();
        OnReady();
    }

    protected override void EveryFrame()
    {
        // The pattern fits codes of two characters, so F10 is passed over; F3 gives '3' - '0' = 3.
        foreach (InputEvent happened in Loop.Get<InputState>().Events)
            if (happened is { Kind: InputKind.KeyDown, Code: ['F', >= '1' and <= '7' and var number] })
                EndModule((EndModuleType)(number - '0'));
    }
}
