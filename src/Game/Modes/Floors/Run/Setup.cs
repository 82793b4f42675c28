/*
 * Prepares a run on entry and then moves on by itself. SetUp checks the phase data, picks the next
 * floor, hands it to the rewards and to LevelCtrl, and then readies the hero, the enemies and the
 * progress rewards, leaving the results in the shared context. If that succeeds, the run is marked
 * open and saved, and WaitForGameActivation follows. An exception leads to Broken instead.
 */
using Engine.Diagnostics;
using Game.Battle.Cameras;
using Game.Battle.Effects;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Hero;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Menu.Customize;
using Game.Modes.Floors.Levels;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Gloomhold;

namespace Game.Modes.Floors.Run;

/// <summary>Builds the floor that is next, and puts the hero at its start.</summary>
internal sealed class Setup : FloorsState
{
    public override void Enter()
    {
        try
        {
            SetUp();
            // Reached only if SetUp didn't throw, so a floor that can't be built neither opens a
            // run nor saves one here.
            Context.SavesService.ActualData.SurvivorData.IsRunOpen = true;
            Context.SavesService.SaveCachedData();
        }
        // Whatever is wrong with a floor, the player must not be stuck in it.
        catch (Exception e)
        {
            Log.Error("The run can't begin.", e);
            GotoState<Broken>();
            return;
        }
        GotoState<WaitForGameActivation>();
    }

    private void SetUp()
    {
        Context.PhaseData =
            DataPhaseMediator.Instance.Data as ABaseFloorsGameData
            ?? throw new InvalidOperationException("Phase data isn't FloorsGameData");
        LevelsSequenceAsset floors = Context.PhaseData.Floors;
        if (floors.levels.Length == 0)
            throw new InvalidOperationException("Phase data - floors sequence is null or empty");
        // What a run gathered that was never finished is lost with it.
        Context.SavesService.ActualData.SurvivorData.LvlData.ForgetDrops();

        // The sequence starts over at its end: with 10 floors, index 12 gives levels[2]. The check
        // for an empty sequence above also keeps this from dividing by zero.
        LevelsSequenceAsset.LevelData level = floors.levels[Context.HeroService.ActiveHeroNextFloorIndex % floors.levels.Length];
        Context.RewardsDistributor.SetLevel(floors, level);
        // The steps below ask LevelCtrl what kind of floor this is, so it has to know the level
        // first.
        Context.LevelCtrl.Initialize(level, floors.RoundAfter(Context.HeroService.TotalFloorsCompleteByAllHeroes));
        if (Context.LevelCtrl.IsBossFight)
            Context.Loop.TryGet<AudioManager>()?.PlayMusic(play: true, Tune.Boss);
        PrepareHero();
        SetStrengthOfEnemies(floors);
        Context.LvlAnalytics?.TrackLevelStart(score: 0);
        Context.HotBtnsService?.HidePinnedButtons();
        Context.HeroService.UpdateRoster(0);
        FindProgress();
        Context.IsHelpDue = Context.BoostersService?.IsHelpDue() == true;
    }

    /// <summary>Which pet and which skin the floor brings nearer.</summary>
    private void FindProgress()
    {
        int floor = Context.HeroService.TotalFloorsCompleteByAllHeroes;
        // The range is multiplied by 100 because the context holds percent: 0.25 to 0.5 becomes 25
        // to 50. Without a service or a progression the values in the context stay as they were.
        if (Context.PetService?.RootService.Search.TryGetProgression(floor, out var range, out PetType pet) == true)
            (Context.PetReward, Context.PetLoadFrom, Context.PetLoadTo) = (pet, range.From * 100, range.To * 100);
        if (Context.BodySkinService?.RootService.Search.TryGetProgression(floor, out _, out BodySkinType skin) == true)
            Context.BodySkinReward = skin;
    }

    private void PrepareHero()
    {
        PlayerHero hero = Context.Player!;
        // Both checks are handed over as functions, so the hero sees later changes of the state
        // without being told.
        hero.SetGameLoopState(() => Context.GameplayState == GameplayState.Running);
        hero.SetIsFighting(() => Context.LevelCtrl.IsFighting);
        Context.World.TryUnpack(hero.Entity, out int player);
        LookPoint.Instance?.SetTarget(hero.Transform, null);
        Context.PetService?.SpawnPetInBattle(null);
        if (Context.LevelCtrl.IsStaticUnitsLvl)
            return;
        Context.World.Pool<ShowOutOfCameraUnit>().GetOrAdd(player);
        // Get gives the component by reference, so the doubled radius is kept. A second pass over
        // the same entity would double it again: 10, 20, 40.
        if (Context.World.Pool<PlayerDetectTargets>() is var sights && sights.Has(player))
            sights.Get(player).detectRadius *= 2;
    }

    /// <summary>Enemies grow with the streak, and with each floor that was ever cleared.</summary>
    private void SetStrengthOfEnemies(LevelsSequenceAsset floors)
    {
        (EntityConfig units, EntityConfig bosses) = (default, default);
        if (Context.WinStreakService is { } streak)
        {
            // A boss with his people is paid like any other crowd: most of whom one fights there grow by the whole streak.
            streak.SetCurrentRewardMultiplier(Context.LevelCtrl.IsBossOnlyLvl);
            units = streak.GetStreakData().unitMults;
            // The bosses' own multipliers are adjusted by those of the units, so units must be
            // read first. Without a streak service both stay at their defaults.
            bosses = streak.BossAffectorData.unitMults.AdjustModifierForMultiplier(units, streak.CapSpeed);
        }
        // Strength follows the floors cleared by all heroes together, while the wave config also
        // gets the active hero's own count.
        float strength = floors.StrengthAfter(Context.HeroService.TotalFloorsCompleteByAllHeroes);
        Context.WaveModefiers.SetCurrWaveConfig(
            new WaveConfig(
                Context.HeroService.ActiveHeroFloorsComplete,
                Context.LevelCtrl.IsBossOnlyLvl,
                units.Grow(strength),
                bosses.Grow(strength)
            )
        );
    }
}
