/*
 * Binds what the start scene needs and, when the current phase is already a survivor act, readies
 * the player's record for it. Initialize first writes the phase indexes of the survivor acts to
 * the shared location data, then hands the current act to BeginIn, which marks a cold launch there
 * and updates the saved record.
 */
using Engine.Composition;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Display;
using Game.Menu.WelcomeBack;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Phases;

namespace Game.Start;

/// <summary>What looks at the player's record as the game starts, before anyone plays.</summary>
internal sealed class PatchInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        GameLoop loop = Container.Resolve<GameLoop>();
        Type calendar = typeof(TimeProvider); // The system's own class has another name.
        // A clock registered with the loop wins; without one the system's is bound.
        Container.BindInstance(calendar, loop.TryGet<TimeProvider>() ?? TimeProvider.System, Contracts.Self);
        BindFromNew<Patch_1c3c3cc>();
        BindFromInstance(InternetConnection.Of(loop));
        BindFromNew<Patch_offline>();
        BindFromNew<PhaseEnteringGetter>();
        InitOrder<InternetConnection>(1);
    }
}

/// <summary>Numbers the acts, and prepares the record when the game starts right inside one.</summary>
internal sealed class Patch_1c3c3cc(Master master, SavesService saves, ExpService experience) : IInitializable
{
    public void Initialize()
    {
        LocationCalledData location = DataPhaseMediator.Instance.LocationData;
        // With no survivor phases this is an empty list, not null.
        location.ActPhaseIndexes = [.. (master.GetAllPhasesByType<SurvivorGameData>() ?? []).Select(act => act.PhaseIndex)];
        if (master.GetPhaseData(master.GetCurrentPhaseIndex(), out SurvivorGameData? act))
            BeginIn(act, location);
    }

    private void BeginIn(SurvivorGameData act, LocationCalledData location)
    {
        (location.ColdLaunch, location.PhaseIndex) = (true, act.PhaseIndex);
        experience.Reset();
        experience.Refresh();
        SurvivorUserData player = saves.ActualData.SurvivorData;
        player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted = act.PhaseIndex;
        player.TrackPhaseStart(act.PhaseIndex);
        // Only an act beyond the furthest revealed one goes on. With 3 revealed, act 2 or 3 ends
        // here and skips the steps below, the save among them; act 4 becomes the revealed one.
        if (player.LvlData.RevealedPhaseIndex >= act.PhaseIndex)
            return;
        (player.LvlData.RevealedPhaseIndex, player.LvlData.RoomsRewarded) = (act.PhaseIndex, -1);
        player.LvlData.ResetTempData(-1, master.Loop.Get<Preferences>());
        player.SetInitialMetaBodyParts();
        saves.SaveCachedData();
    }
}
