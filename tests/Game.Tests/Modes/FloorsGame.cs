/*
 * Wraps a MenuGame so that tests can start a run on the floors, let a FloorBot play it and come
 * back to the menu. Enter prepares the profile and goes in, Play steers frame by frame, and
 * GoToMenu clears the result screen. The run's services come from the container of the module that
 * is current at that moment, so they can be read only between entering and leaving.
 */
using Engine.Composition;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Hero;
using Game.Kinds;
using Game.Menu;
using Game.Modes.Floors;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Results;
using Game.Modes.Floors.Run;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Game.Tests.Menu;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>The real game, led from the menu into a run.</summary>
internal sealed class FloorsGame(int seed = 1, bool hasLessons = false, bool hasModels = false) : IDisposable
{
    /// <summary>
    /// Seconds per frame, 25 frames to the second; Play's usual limit of 300 s is thus 7500 frames.
    /// </summary>
    public const float Frame = 0.04f;

    public MenuGame Game { get; } = new(seed, hasLessons, hasModels);
    public GameLoop Loop => Game.Loop;
    public SurvivorUserData Player => Game.Player;
    public Container Services => Module.ModuleDiContainer;
    public FloorsGameCtrl Run => Services.Resolve<FloorsGameCtrl>();
    public World World => Services.Resolve<World>();
    public PlayerHero Hero => Services.Resolve<HeroBuilderService>().ActiveHero!.Value;

    /// <summary>
    /// Looked up on each use, since every run brings its own module; the cast throws while another
    /// kind of module is current.
    /// </summary>
    private static FloorsSceneCtrl Module => (FloorsSceneCtrl)DataPhaseMediator.Instance.Module!;

    /// <summary>Since the bot began its last go.</summary>
    public float SecondsPlayed { get; private set; }

    public HeroData HeroData =>
        Player.Heroes.TryGetCurrentHeroData(out HeroData? data) ? data : throw new InvalidOperationException();

    /// <param name="floor">Counted from 1.</param>
    /// <param name="worn">In place of what the hero has on.</param>
    public void Enter(int floor = 1, IReadOnlyList<(PartType Type, int Level)>? worn = null)
    {
        // Saved progress counts from 0: floor 3 is index 2, with 2 floors completed.
        Player.Heroes.SetNextFloorIndex(floor - 1, affectAllHeroes: true);
        HeroData.floorsCompleted = floor - 1;
        // Hooked up for this one change of scene, so that later ones leave the equipment alone.
        Loop.Scenes.Unloaded += Dress;
        EnterNext();
        Loop.Scenes.Unloaded -= Dress;

        // The menu writes down what its own hero wears when it closes.
        void Dress(Scene left)
        {
            if (worn is null)
                return;
            // Cleared first, so the parts aren't doubled if more than one scene unloads; an empty
            // list leaves the hero bare.
            HeroData.EquipedItems.Clear();
            HeroData.EquipedItems.AddRange(worn.Select(part => new SurvivorUserData.CellItemSave(part.Type, part.Level, 0)));
        }
    }

    /// <summary>As the player comes to it, by the button.</summary>
    public void EnterNext()
    {
        EventAggregator.Invoke(new NextWaveRun());
        // A module that is already destroyed doesn't count, or a run just left could pass for the
        // new one.
        Game.RunUntil(() =>
            DataPhaseMediator.Instance.Module is FloorsSceneCtrl { IsDestroyed: false } && Game.Scene == "GameFloors"
        );
        Game.Run(1);
    }

    /// <summary>Lets the bot play until the run is over or something has come about; false if it takes too long.</summary>
    public bool Play(Func<bool>? until = null, float atMost = 300, Skill skill = Skill.Dodging)
    {
        var level = Services.Resolve<FloorsLevelCtrl>();
        var bot = new FloorBot(Loop, World, new FloorWays(level.LevelInstance.Plan.Map), level.IsStaticUnitsLvl, skill);
        for (SecondsPlayed = 0; SecondsPlayed < atMost; SecondsPlayed += Frame)
        {
            // With a condition of its own, the end of the run no longer stops the loop. The check
            // comes before the frame, so a condition that already holds returns true with 0
            // seconds played.
            if (until?.Invoke() ?? Run.GameplayState == GameplayState.Ended)
                return true;
            if (UIEvents.IsWindowOpen(PopupsType.Rewards))
            {
                // These two seconds aren't added to SecondsPlayed.
                Game.Run(2);
                Game.TapAll("To the fight");
            }
            bot.Steer(Hero.Position, level.IsFighting);
            Loop.RunFrame(Frame);
            // The frame was run on the loop directly, so the hook is called by hand.
            Game.AfterFrame?.Invoke();
        }
        return false;
    }

    /// <summary>Past the screen that tells how the run went, without what it offers on the way.</summary>
    public void GoToMenu()
    {
        Game.Run(2);
        UIEvents.TryGetUIManager(out UIManagerBase<Screens3D>? windows);
        windows!.TryGetWindow(Screens3D.WinLose_floors, out UIWindowBase? window);
        var result = (WinLose3D)window!;
        // The condition also acts: at each check it turns down offers and opens a chest, as these
        // can appear one after another before the claim button does.
        Game.RunUntil(() =>
        {
            foreach (UnlockOffer offer in (UnlockOffer[])[result.BodySkins.Offer, result.Pets.Offer])
                if (offer.BtnContainer.ActiveInHierarchy)
                    offer.LeaveBtn.Click();
            if (UIEvents.IsWindowOpen(Screens3D.CasinoChestReward))
                Game.Tap("Chest button");
            return result.Claims.X1ClaimBtn.Btn.Object.ActiveInHierarchy;
        });
        Game.Run(2);
        Game.Tap("Claim");
        Game.WaitForMenu();
    }

    public double BalanceOf(CurrencyType type) => Player.currenciesData.currencies.GetValueOrDefault(type);

    /// <summary>
    /// Gives the entity of the room, not its id; throws if no room has that id.
    /// </summary>
    public int FindRoom(int id)
    {
        foreach (int room in World.Filter<RoomMarker>().Build())
            if (World.Pool<RoomMarker>().Get(room).id == id)
                return room;
        throw new ArgumentException($"There is no room {id}.");
    }

    public void Dispose() => Game.Dispose();
}
