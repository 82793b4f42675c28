/*
 * Adds the options that move the tester through the game: the next floor, a jump to each phase, a
 * pretended absence and a save. The phases are asked from the master once, when the options are
 * built, while GoTo looks at the running scene anew with each press.
 */
using Game.Menu;
using Game.Menu.WelcomeBack;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Toolkit.Debugging;

namespace Game.Tools;

/// <summary>Leads into any phase at once, and to any floor.</summary>
internal sealed class Modes_DebugService(Master master, SavesService saves, DebugLevelSelector levels, Patch_offline offline)
    : DebugServiceBase
{
    private readonly FieldRef<int> _floor = new(1);
    private readonly FieldRef<float> _hours = new(5);

    protected override void OnInitialize()
    {
        // The field stands for the selector's own floor, so a change made elsewhere shows here
        // too.
        _floor.GetAction = () => levels.Floor;
        _floor.SetAction = floor => levels.Floor = floor;
        OptionsBuilder.SetCathegory("Modes").SetOrder(0).AddField("Next floor", _floor);
        foreach (ABasePhaseData phase in master.GetAllPhasesByType<ABasePhaseData>() ?? [])
            OptionsBuilder.AddButton($"Go to {phase.__GameScene}", () => GoTo(phase.PhaseIndex));
        OptionsBuilder
            .AddField("Hours away", _hours)
            .AddButton("Come back", () => offline.PretendAway(_hours))
            .AddButton("Save", saves.SaveCachedData);
    }

    private static void GoTo(int phase)
    {
        DataPhaseMediator mediator = DataPhaseMediator.Instance;
        // Whoever skips the search for a rival still needs one.
        mediator.pvp_LastFakeUser ??= new RandomUser(flagImage: null, avatar: null, "Rival", ratingValue: 1000);
        ASceneModule? module = mediator.Module;
        // The main menu starts another phase as a battle. If that phase is already the current
        // one, or another scene is running, the module launches it itself. Without a module
        // nothing is launched.
        if (module is MainMenuSceneCtrl menu && mediator.LevelIndex != phase)
            menu.LaunchBattle(phase);
        else
            module?.LaunchPhase(phase);
    }
}
