/*
 * Plays floors through the whole game, from entering them to the menu, and checks fights, shots,
 * arrows, pauses, endings and what stays in memory. A test creates a FloorsGame, enters a floor
 * with chosen parts and plays until a condition holds or the run is over. Many then reach into the
 * world and set health, room state or the hero's position to bring about a rare moment, and let
 * the game run on so that its systems respond. Services and World belong to the current run, so
 * they are fetched after Enter.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Composition;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Bonuses;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Rooms.Maps;
using Game.Battle.Running;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Modes.Floors.Levels;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Tests.Modes;

public class FloorRunTests
{
    /// <summary>
    /// Four parts of level 2, enough to win the first five floors. PlayOnce raises the levels for
    /// its second round, so a change here shifts the strength in both.
    /// </summary>
    internal static readonly (PartType, int)[] Modest =
    [
        (PartType.Head_Wazowski, 2),
        (PartType.Hands_Hander, 2),
        (PartType.Legs_Spider, 2),
        (PartType.Back_Tentacle, 2),
    ];

    [Fact]
    public void A_modest_hero_clears_five_floors_in_a_row_and_ten_runs_leave_nothing_behind()
    {
        using var game = new FloorsGame();
        var left = new List<WeakReference>();
        int lasting = 0;
        for (int run = 0; run < 10; run++)
        {
            // Runs 0 to 4 play floors 1 to 5 with the modest parts, runs 5 to 9 the same floors
            // with parts one level higher. Run 7, for example, is floor 3 with parts of level 3.
            left.Add(PlayOnce(game, run % 5 + 1, better: run / 5));
            // By then every kind of window has been there once, and with them what they share for good.
            if (run == 7)
                lasting = CountObjects(game);
        }
        Assert.Equal(10, game.Player.ActWinLoseAmount.WinAmount);
        // The count taken after the eighth run must still hold after the tenth; a single object
        // left over per run would show as a difference of two.
        Assert.Equal(lasting, CountObjects(game));
        // The second collection frees what the finalizers of the first one have let go; with one
        // alone a dead world could still look alive.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // The last one may still be held by what the framework remembers of it.
        Assert.DoesNotContain(left.SkipLast(1), world => world.IsAlive);
    }

    /// <summary>Takes a while; run it after changing the floors, the enemies or the parts.</summary>
    [Fact(Explicit = true)]
    public void Twenty_lucks_make_no_difference()
    {
        // A new game per seed starts the win and loss counters at zero. That is why the wins can
        // be compared with the floor number, and why one loss at the end is the naked hero's.
        for (int seed = 1; seed <= 20; seed++)
        {
            using var game = new FloorsGame(seed);
            for (int floor = 1; floor <= 5; floor++)
            {
                game.Enter(floor, Modest);
                Assert.True(game.Play(), $"seed {seed}: stuck on floor {floor} at {game.Hero.Position}");
                Assert.True(game.Player.ActWinLoseAmount.WinAmount == floor, $"seed {seed}: lost on floor {floor}");
                game.GoToMenu();
            }
            // The counterpart to the wins above: without parts the fifth floor must be lost, or
            // the enemies have become too weak.
            game.Enter(5, []);
            Assert.True(game.Play(), $"seed {seed}: stuck with a naked hero");
            Assert.True(game.Player.ActWinLoseAmount.LoseAmount == 1, $"seed {seed}: won without any clothes");
        }
    }

    [Fact]
    public void A_naked_hero_loses_to_the_boss_and_keeps_only_the_consolation()
    {
        using var game = new FloorsGame();
        game.Enter(5, []);
        game.Player.WinStreak.level = 5;
        game.Player.LvlData.AddCurrencyDrop(new CurrencyPack(CurrencyType.TechToken, 7));
        // Read after the drop was added but before the run is over, so a token paid out at the end
        // would show as a higher balance.
        double tokens = game.BalanceOf(CurrencyType.TechToken);
        double coins = game.BalanceOf(CurrencyType.GameSoft);
        Assert.True(game.Play());
        Assert.Equal((0, 1), (game.Player.ActWinLoseAmount.WinAmount, game.Player.ActWinLoseAmount.LoseAmount));
        game.GoToMenu();

        // The framework has read the record anew: what holds now was written.
        Assert.Equal(1, game.Player.ActWinLoseAmount.LoseAmount);
        // The loss takes the streak from 5 down to 2, not to nothing.
        Assert.Equal(2, game.Player.WinStreak.level);
        Assert.True(game.BalanceOf(CurrencyType.GameSoft) > coins);
        Assert.Equal(tokens, game.BalanceOf(CurrencyType.TechToken));
        Assert.Empty(game.Player.LvlData.CurrencyDrop);
        // A won floor n sets this index to n, so 4 means that floor 5 is still the next one to
        // play.
        Assert.Equal(4, game.HeroData.nextFloorIndex);
    }

    [Fact]
    public void A_pause_in_the_moment_a_wave_falls_holds_the_next_one_back()
    {
        using var game = new FloorsGame();
        game.Enter(1, Modest);
        var kills = game.Services.Resolve<BattleStatisticsService>();
        RoomSettings fight = game.Services.Resolve<LevelContext>().LevelSettings.rooms[1];
        // Heads in the first wave, summed over its kinds of enemies. Play stops in the very moment
        // the kills reach it, before the next wave has been sent.
        int first = fight.waves[0].enemies.Sum(enemy => enemy.amount);
        game.Play(until: () => kills.Player_TotalKills == first);
        game.Game.Tap("Pause button");
        int room = game.FindRoom(1);
        // Copied as a number before time goes on, to compare with the marker read after the pause.
        int wave = game.World.Pool<RoomMarker>().Get(room).nextWaveIndex;
        game.Game.Run(3);
        RoomMarker held = game.World.Pool<RoomMarker>().Get(room);
        Assert.Equal((wave, false), (held.nextWaveIndex, held.isCleared));

        game.Game.Tap("Go on");
        Assert.True(game.Play());
        // All enemies of the room were counted once and the floor was won, so the pause neither
        // swallowed a wave nor sent one twice.
        Assert.Equal((fight.TotalEnemies, 1), (kills.Player_TotalKills, game.Player.ActWinLoseAmount.WinAmount));
    }

    /// <summary>No blow felled them, so that no fall holds their end back.</summary>
    [Fact]
    public void Who_comes_out_of_a_wave_s_last_belongs_to_it()
    {
        using var game = new FloorsGame();
        game.Enter(8, Modest);
        game.Play(until: () => game.Services.Resolve<FloorsLevelCtrl>().IsFighting);
        Filter jellies = game.World.Filter<DivideEnemy>().With<UnitMarker>().Without<DestroyTag>().Build();
        WaveSettings wave = game.Services.Resolve<LevelContext>().LevelSettings.rooms[1].waves[0];
        // A wave may take some time to come in; the young can only be summed once all of its
        // jellies are there.
        game.Game.RunUntil(() => jellies.Count == wave.enemies.Sum(enemy => enemy.amount));
        int young = 0;
        foreach (int jelly in jellies)
        {
            // Has to be read before the jelly dies. Two jellies with three children each would
            // make six.
            young += game.World.Pool<DivideEnemy>().Get(jelly).enemyDevideData!.data.Sum(child => child.count);
            // Health is written past the usual damage, so the tag must go with it to announce the
            // change.
            game.World.Pool<StatsCurr>().Get(jelly).hp = 0;
            game.World.Pool<HealthChangedTag>().GetOrAdd(jelly);
        }
        game.Game.Run(0.2f);
        // Only the young are left as units, and the wave index still stands at 1: the second wave
        // waits until they have fallen too.
        Assert.Equal(young, game.World.Filter<UnitMarker>().Without<DestroyTag>().Build().Count);
        Assert.Equal(1, game.World.Pool<RoomMarker>().Get(game.FindRoom(1)).nextWaveIndex);
    }

    [Fact]
    public void A_won_room_leaves_a_heart_and_none_of_the_shots_of_the_fallen()
    {
        using var game = new FloorsGame();
        game.Enter(12, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        World world = game.World;
        world.TryUnpack(game.Hero.Entity, out int hero);
        // Creates an owner, packs it and destroys it again, so the first shot refers to an entity
        // that no longer exists. The second belongs to the living hero and has to survive the end
        // of the room.
        Entity fallen = world.Pack(world.Create());
        world.TryUnpack(fallen, out int shooter);
        world.Destroy(shooter);
        (Entity Shot, bool Stays)[] shots = [(ShotOf(fallen), false), (ShotOf(game.Hero.Entity), true)];
        // Tells the room that its waves have been sent. With no enemies left, the hero's presence
        // is then enough to win it.
        world.Pool<RoomMarker>().Get(game.FindRoom(3)).nextWaveIndex = 2;
        Vector3 middle = world.Pool<TRS>().Get(game.FindRoom(3)).pos;
        // Twenty to the side is still within the room, but far enough from the heart that it is
        // not picked up before the test looks for it.
        game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(hero, middle + new Vector3(20, 0, 0));
        game.Game.Run(1.5f);
        Assert.All(shots, shot => Assert.Equal(shot.Stays, world.TryUnpack(shot.Shot, out _)));

        Filter hearts = world.Filter<BonusHeal>().With<TRS>().Build();
        Assert.True(hearts.TryGetFirst(out int heart));
        float most = world.Pool<MaxHealth>().Get(hero).value;
        // At half health the gain is not cut off at the maximum. The heart gives 30 percent of
        // that maximum: of 100, 50 becomes 80.
        world.Pool<StatsCurr>().Get(hero).hp = most / 2;
        game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(hero, world.Pool<TRS>().Get(heart).pos);
        game.Game.Run(1);
        Assert.Equal(most * 0.8f, world.Pool<StatsCurr>().Get(hero).hp, 0.01f);
        Assert.Equal(0, hearts.Count);

        // Makes a shot with nothing but its marker and owner, so ownership alone decides whether
        // it stays.
        Entity ShotOf(Entity owner)
        {
            int shot = world.Create();
            world.Pool<ProjectileMarker>().Add(shot);
            world.Pool<Owner>().Add(shot).value = owner;
            return world.Pack(shot);
        }
    }

    /// <summary>Some parts bring more of it by their spell.</summary>
    [Fact]
    public void Every_part_brings_the_health_that_it_promises()
    {
        using var game = new FloorsGame();
        game.Enter();
        var parts = game.Game.Loop.Get<BodyItemsData>();
        game.World.TryUnpack(game.Hero.Entity, out int hero);
        // Health without any part. It is taken off the measurements below, which leaves what the
        // part itself adds.
        float bare = MostWith(null);
        // Tries the levels 0 and 9 of each part type and skips those for which there is no item.
        // The tolerance of 1 allows for rounding.
        foreach (PartType part in Enum.GetValues<PartType>())
        foreach (int level in (int[])[0, 9])
            if (parts.HasItem(part, level) && parts.TryGetItem(part, level, out ItemData promised))
                Assert.Equal(promised.HealthInAll, MostWith((part, level)) - bare, 1f);

        // Clears the parts before putting one on, so that nothing adds up from call to call. The
        // short run gives the game time to work out the maximum anew; null measures the bare hero.
        float MostWith((PartType Part, int Level)? worn)
        {
            game.Hero.BodyConstructorDirect.TryResetAllBodyParts();
            if (worn is { } only)
                game.Hero.SetBodyPart(only.Part, only.Level);
            game.Game.Run(0.1f);
            return game.World.Pool<MaxHealth>().Get(hero).value;
        }
    }

    [Fact]
    public void Vents_breathe_fire_only_until_their_room_is_won()
    {
        using var game = new FloorsGame();
        game.Enter(6, Modest);
        LevelContext level = game.Services.Resolve<LevelContext>();
        // Leaves out units, which may carry the same timed steps, and keeps the fixed vents.
        Filter vents = game.World.Filter<SMB_NextStepByTime>().With<Static>().Without<UnitMarker>().Build();
        Assert.True(game.Play(until: () => level.IsFighting));
        // Of the three vents that burn during the fight, two belong to this room and must be gone
        // once it is won.
        Assert.Equal(3, vents.Count);
        Assert.True(game.Play(until: () => !level.IsFighting));
        // The next room's is still at it.
        Assert.Equal(1, vents.Count);
    }

    /// <summary>Its chest comes right beside it.</summary>
    [Fact]
    public void A_wheel_throws_fire_only_until_its_room_is_won()
    {
        using var game = new FloorsGame();
        game.Enter(17, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        LevelContext level = game.Services.Resolve<LevelContext>();
        Filter wheels = game.World.Filter<MultipleShot>().Build();
        // An index equal to the number of waves means that none is left to send, so the room is
        // won as soon as the hero stands in it.
        game.World.Pool<RoomMarker>().Get(game.FindRoom(2)).nextWaveIndex = level.LevelSettings.rooms[2].waves.Length;
        Vector3 place = MapBody.OnGround(level.LevelInstance.Plan.Map.MiddleOf(2));
        game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(game.Hero.Entity.Id, place);
        // Counted before a frame has passed, to prove that the wheel was there; otherwise the zero
        // below would say nothing.
        Assert.Equal(1, wheels.Count);
        game.Game.Run(2);
        Assert.Equal(0, wheels.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_last_key_raises_the_alarm_only_where_guards_are_left(bool areLeft)
    {
        using var game = new FloorsGame();
        game.Enter(18, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        Pool<AddCompsOnDeath> keys = game.World.Pool<AddCompsOnDeath>();
        // With guards to be left, only those with something to release on death fall, the keys
        // among it. In the other case all units fall, and nobody remains to be alarmed.
        foreach (int guard in game.World.Filter<UnitMarker>().Build())
            if (!areLeft || keys.Has(guard))
                game.Services.Resolve<DestroyAspect>().SoftKill(guard);
        game.Game.Run(0.5f);
        Assert.Equal(areLeft, game.Game.Texts.Any(text => text.Contains("all awake", StringComparison.Ordinal)));
    }

    /// <summary>Some wear the keepers' gold and carry no key.</summary>
    [Fact]
    public void Once_the_gate_is_open_the_arrow_leads_out_whoever_is_left()
    {
        using var game = new FloorsGame();
        game.Enter(24, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        World world = game.World;
        Filter golden = world.Filter<AddCompsOnDeath>().With<UnitMarker>().Without<DestroyTag>().Build();
        // Picks the key bearers by the event that their death calls, not by the component alone,
        // since other golden guards have that as well.
        foreach (int guard in golden)
            if (
                world.Pool<AddCompsOnDeath>().Get(guard).addComponents!.TryGetComponent(out CallWEvent call)
                && call.id.value == new TextIDProperty("key").value
            )
                game.Services.Resolve<DestroyAspect>().SoftKill(guard);
        game.Game.Run(0.5f);
        // Makes sure that some golden guards are still alive. Without them the arrow would have
        // nobody to point at wrongly.
        Assert.True(golden.Count > 0);
        Assert.True(world.Filter<PlatformWinCondition>().With<TRS>().Build().TryGetFirst(out int exit));
        Assert.True(
            world.Filter<PositionAsOwnerTag>().With<TargetEntity>().Without<DestroyTag>().Build().TryGetFirst(out int arrow)
        );
        Vector3 way = Vector3.Normalize(world.Pool<TRS>().Get(exit).pos - game.Hero.Position);
        // Turns the arrow's forward axis, +Z, into the world and compares it with the way to the
        // exit. A product above 0.9 allows an error of about 25 degrees.
        Assert.True(Vector3.Dot(Vector3.Transform(Vector3.UnitZ, world.Pool<TRS>().Get(arrow).rot), way) > 0.9f);
    }

    [Fact]
    public void Who_follows_the_arrow_goes_round_the_water()
    {
        using var game = new FloorsGame();
        game.Enter(29, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        // The condition also acts: whenever it is asked, it kills the units there are, until room
        // 2 counts as cleared.
        game.Play(until: () =>
        {
            EcsEvents.Game?.KillAllUnits();
            return game.World.Pool<RoomMarker>().Get(game.FindRoom(2)).isCleared;
        });
        FloorMap map = game.Services.Resolve<FloorsLevelCtrl>().LevelInstance.Plan.Map;
        Vector2 water = map.Things.First(thing => thing.Sign == 'W').Place;
        // Nine to the right of the water's middle, so the hero has come round once his X falls
        // below that of the water.
        game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(game.Hero.Entity.Id, new Vector3(water.X + 9, 0, water.Y));
        Filter arrows = game.World.Filter<PositionAsOwnerTag>().With<TargetEntity>().Without<DestroyTag>().Build();
        for (int frame = 0; frame < 300 && game.Hero.Position.X > water.X; frame++)
        {
            // Steers by the arrow's direction anew in each frame, as it turns on the way round.
            // While there is no arrow the zero vector leaves the stick at rest.
            Vector3 way = arrows.TryGetFirst(out int arrow)
                ? Vector3.Transform(Vector3.UnitZ, game.World.Pool<TRS>().Get(arrow).rot)
                : default;
            InputEvent stick = new(InputKind.PadAxis, new Vector2(way.X, way.Z), PadCodes.LeftStick);
            // Input has to be handed over before the frame that uses it, and again for the next
            // one.
            game.Loop.Get<InputState>().BeginFrame([stick]);
            game.Loop.RunFrame(FloorsGame.Frame);
        }
        Assert.True(game.Hero.Position.X < water.X, $"held up at {game.Hero.Position}");
    }

    [Fact]
    public void Who_walks_into_the_end_of_a_wall_slides_through_the_gate()
    {
        using var game = new FloorsGame();
        game.Enter(2, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        // Marks both rooms as cleared, so that the gate between them does not stay shut.
        foreach (int id in (int[])[1, 2])
            game.World.Pool<RoomMarker>().Get(game.FindRoom(id)).isCleared = true;
        Gate gate = game.Services.Resolve<FloorsLevelCtrl>().LevelInstance.Plan.Map.Gates.First(gate => gate.Side == Side.Left);
        game.World.TryUnpack(game.Hero.Entity, out int hero);
        foreach (int side in (int[])[-1, 1])
        {
            // Starts 6 in front of the gate and 1.5 beyond its edge, facing the wall. A gate 8
            // wide at height 0 on the map would give -5.5 and 5.5. The map's Y is the world's Z.
            var before = new Vector3(gate.Place.X - 6, 0, gate.Place.Y + side * (gate.Width / 2 + 1.5f));
            game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(hero, before);
            for (int i = 0; i < 30; i++)
            {
                // Pushes straight to the right without any sideways help. Passing the gate by 3
                // within 30 frames is only possible if the wall's end lets him slide into the
                // opening.
                game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, Vector2.UnitX, PadCodes.LeftStick)]);
                game.Loop.RunFrame(FloorsGame.Frame);
            }
            Assert.True(game.Hero.Position.X > gate.Place.X + 3, $"stuck at {game.Hero.Position}");
        }
    }

    [Fact]
    public void A_ride_over_the_water_leaves_the_arrow_that_leads_on()
    {
        using var game = new FloorsGame();
        game.Enter(30, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        game.World.Pool<RoomMarker>().Get(game.FindRoom(1)).isCleared = true;
        Assert.True(game.World.Filter<Elevator>().With<TRS>().Build().TryGetFirst(out int leaf));
        Vector3 place = game.World.Pool<TRS>().Get(leaf).pos;
        // Standing on the leaf sets it off, and its place was noted before, to measure the ride.
        game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(game.Hero.Entity.Id, place);
        game.Game.Run(2);
        Assert.True(Vector3.Distance(place, game.World.Pool<TRS>().Get(leaf).pos) > 10);
        // One arrow, no more and no less: the ride must not remove it or leave a second one
        // behind.
        Assert.Equal(1, game.World.Filter<PositionAsOwnerTag>().With<TargetEntity>().Without<DestroyTag>().Build().Count);
    }

    [Fact]
    public void Who_dies_on_the_way_out_has_lost()
    {
        using var game = new FloorsGame();
        game.Enter(1, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        game.World.TryUnpack(game.Hero.Entity, out int hero);
        // Death and victory are brought into the same frame: health at zero, a raised win and the
        // hero marked for removal. The loss has to prevail and be counted once.
        game.World.Pool<StatsCurr>().Get(hero).hp = 0;
        game.World.Pool<HealthChangedTag>().GetOrAdd(hero);
        game.Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = true;
        game.World.Pool<DestroyTag>().GetOrAdd(hero);
        game.Game.Run(0.2f);
        Assert.Equal((0, 1), (game.Player.ActWinLoseAmount.WinAmount, game.Player.ActWinLoseAmount.LoseAmount));
    }

    [Fact]
    public void Leaving_counts_as_lost_pays_nothing_and_goes_straight_to_the_menu()
    {
        using var game = new FloorsGame();
        game.Enter(1, Modest);
        double coins = game.BalanceOf(CurrencyType.GameSoft);
        game.Play(until: () => game.Services.Resolve<FloorsLevelCtrl>().IsFighting);
        // Collected during the run but not yet part of the balance, so a payment on leaving would
        // show.
        game.Player.LvlData.AddCurrencyDrop(new CurrencyPack(CurrencyType.GameSoft, 50));

        // Turning to another window is as good as the button.
        game.Loop.ChangeFocus(false);
        Assert.True(UIEvents.IsWindowOpen(GameScreen.Pause));
        Assert.Equal(0, game.Services.Resolve<TimeService>().timeScale);
        // Leaving takes two taps, and the pause between them lets the question open before it is
        // answered.
        game.Game.Tap("Leave");
        game.Game.Run(0.5f);
        game.Game.Tap("Confirm");
        game.Game.WaitForMenu();
        Assert.Equal(1, game.Player.ActWinLoseAmount.LoseAmount);
        Assert.Equal(coins, game.BalanceOf(CurrencyType.GameSoft));
        Assert.Empty(game.Player.LvlData.CurrencyDrop);
    }

    [Fact]
    public void There_is_nothing_left_to_leave_on_the_way_up()
    {
        using var game = new FloorsGame();
        game.Enter(1, Modest);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        // Raises the exit event itself, so that the way up begins without the fight. From then on
        // the loss of focus must not open a pause.
        game.Services.Resolve<EventBus>().Single<ExitReachedEvent>().Raise();
        game.Game.Run(0.1f);
        game.Loop.ChangeFocus(false);
        game.Game.Run(0.1f);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.Pause));
    }

    [Fact]
    public void Who_turns_away_from_a_question_finds_a_pause_only_once_it_is_gone()
    {
        using var game = new FloorsGame();
        game.Enter(1, Modest);
        game.Play(until: () => game.Services.Resolve<FloorsLevelCtrl>().IsFighting);
        PopupsService.ShowNotification("Pick one!", "");
        game.Loop.ChangeFocus(false);
        game.Game.Run(0.5f);
        // The pause is held back while the message is open but not forgotten: it appears after the
        // message is hidden, with no second change of focus.
        Assert.False(UIEvents.IsWindowOpen(GameScreen.Pause));
        UIEvents.HideWindow(PopupsType.Message);
        game.Game.Run(0.5f);
        Assert.True(UIEvents.IsWindowOpen(GameScreen.Pause));
    }

    [Fact]
    public void A_floor_that_cant_be_built_leads_back_to_the_menu()
    {
        using var game = new FloorsGame();
        // Taken from the loop's container, because the floor data must be spoilt before the run
        // reads it.
        ABaseFloorsGameData phase = game.Loop.Get<Container>().Resolve<Master>().GetAllPhasesByType<ABaseFloorsGameData>()![0];
        phase.Floors.levels[0] = phase.Floors.levels[0] with { PrefabRef = "nowhere" };
        game.Enter();
        Assert.Contains(game.Game.Texts, text => text.Contains("damaged", StringComparison.Ordinal));
        game.Game.WaitForMenu();
        // A floor that never started counts neither as won nor as lost.
        Assert.Equal((0, 0), (game.Player.ActWinLoseAmount.WinAmount, game.Player.ActWinLoseAmount.LoseAmount));
    }

    /// <summary>
    /// Plays one floor to its win and returns only a weak reference to its world. Kept out of line
    /// so that no local in the caller's frame holds the world, which would keep it alive through
    /// the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference PlayOnce(FloorsGame game, int floor, int better)
    {
        // The streak makes the second round harder, and players merge on meanwhile.
        game.Enter(floor, [.. Modest.Select(part => (part.Item1, part.Item2 + better))]);
        Assert.Empty(game.Player.LvlData.CurrencyDrop);
        var world = new WeakReference(game.World);
        int wins = game.Player.ActWinLoseAmount.WinAmount;
        Assert.True(game.Play(), $"stuck on floor {floor} at {game.Hero.Position}");
        Assert.Equal(wins + 1, game.Player.ActWinLoseAmount.WinAmount);
        // The index of the next floor counts from zero, so after winning floor n it is n.
        Assert.Equal(floor, game.HeroData.nextFloorIndex);
        game.GoToMenu();
        return world;
    }

    /// <summary>Once the last token has flown home. Pools may keep as much as was ever needed at once, and a window its stage.</summary>
    private static int CountObjects(FloorsGame game)
    {
        game.Game.Run(4);
        return game
            .Loop.Lasting.Roots.Where(root =>
                root.Name != "Window stage" && !root.Name.EndsWith(" pool", StringComparison.Ordinal)
            )
            .Sum(Count);
    }

    /// <summary>
    /// Counts the object itself and all below it: a parent with two childless children makes 3.
    /// </summary>
    private static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);
}
