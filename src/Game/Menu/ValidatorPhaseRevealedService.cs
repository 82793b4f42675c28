using Engine.Composition;
using Engine.Storage;
using Game.Menu.Station;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;

namespace Game.Menu;

/// <summary>Starts the running act afresh when the game has got a later one since the last visit, and sets the merge station up.</summary>
public sealed class ValidatorPhaseRevealedService(
    Master master,
    SavesService saveServices,
    MergeConstructionShared mergeConstruction
) : IInitializable
{
    public void Initialize()
    {
        int revealed = master.GetAllPhasesByType<FloorsOneHeroGridsGameData>() is [var first, ..] ? first.PhaseIndex : -1;
        LevelData act = saveServices.ActualData.SurvivorData.LvlData;
        if (act.RevealedPhaseIndex < revealed)
        {
            act.RevealedPhaseIndex = revealed;
            act.RoomsRewarded = -1;
            // Nothing was begun yet, so there is no battle to restore either.
            act.ResetTempData(-1, master.Loop.Get<Preferences>());
            saveServices.SaveCachedData();
        }
        mergeConstruction.Init?.Invoke(true);
    }
}
