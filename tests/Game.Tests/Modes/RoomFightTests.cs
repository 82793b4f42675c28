/*
 * Plays fights on floor 1 after changing what waits there. The constructor enters the floor afresh
 * for each test, since xUnit makes a new instance every time. A test then swaps the settings of a
 * room or posts a spawn event on the bus, and lets Play run until a condition holds or the time is
 * up. What came of it is mostly read straight from the component pools of the world. Changes to a
 * room have to be made before Play brings the hero into its fight.
 */
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Movement;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Modes.Floors.Levels;

namespace Game.Tests.Modes;

/// <summary>Rooms that no floor has on purpose, put into the first one while the hero stands at its start.</summary>
public sealed class RoomFightTests : IDisposable
{
    private const string Bat = "creatures/bat";
    /// <summary>
    /// Used both to find the room in the world and as the index into the array of room settings, so
    /// it must mean the same room in both.
    /// </summary>
    private const int Fight = 1;

    private readonly FloorsGame _game = new();
    private readonly LevelContext _level;

    public RoomFightTests()
    {
        _game.Enter(1, FloorRunTests.Modest);
        _level = _game.Services.Resolve<LevelContext>();
    }

    private bool IsCleared => _game.World.Pool<RoomMarker>().Get(_game.FindRoom(Fight)).isCleared;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Waves_without_anyone_are_skipped_and_who_lives_elsewhere_holds_nothing_up()
    {
        var wave = new WaveSettings { enemies = [new EnemyInfo { prefab = Bat, localPositions = [default] }] };
        Change(new RoomSettings { waves = [wave, new WaveSettings { enemies = [] }, wave] });
        int exit = _game.FindRoom(2);
        // Puts a bat into room 2 and has the result written to that room's entity, which is where
        // the test picks the bat up again.
        _game.Services.Resolve<EventBus>().New<SpawnBakedEnemiesEvent>() = new SpawnBakedEnemiesEvent
        {
            writeResultToEntity = _game.World.Pack(exit),
            prefab = _game.Services.Resolve<EntityTemplates>().Get(Bat),
            amount = 1,
            parentTRS = _game.World.Pool<TRS>().Get(exit),
            positions = [default],
        };
        _game.Play(until: () => _level.IsFighting);
        Entity stranger = Assert.Single(_game.World.Pool<SpawnEntitiesResult>().Get(exit).entities!);
        _game.World.TryUnpack(stranger, out int unit);
        // Now it can't die by accident: if the fight waited for this bat too, the room would not
        // be cleared in time.
        _game.World.Pool<ImmortalTag>().GetOrAdd(unit);

        Assert.True(_game.Play(until: () => IsCleared, atMost: 60));
        Assert.True(_game.World.IsAlive(unit));
        // Two waves with a bat and the empty one between them make three, and the index has moved
        // past them all.
        Assert.Equal(3, _game.World.Pool<RoomMarker>().Get(_game.FindRoom(Fight)).nextWaveIndex);
    }

    /// <summary>He looks at the boss, and not at what still burns under his feet.</summary>
    [Fact]
    public void Nothing_hurts_who_watches_the_boss_fall()
    {
        EnemyInfo boss = new()
        {
            prefab = Bat,
            flags = [UnitFlags.Boss],
            localPositions = [default],
        };
        Change(new RoomSettings { waves = [new WaveSettings { enemies = [boss] }] });
        // Leaves out a boss whose destruction has been requested, so the count falls to 0 even
        // while its entity still exists.
        Filter bosses = _game.World.Filter<BossMarker>().Without<DestroyTag>().Without<DestroyRequest>().Build();
        // There is no boss before the wave comes, so without this wait the next one would be over
        // at once.
        Assert.True(_game.Play(until: () => bosses.Count > 0, atMost: 60));
        Assert.True(_game.Play(until: () => bosses.Count == 0, atMost: 60));
        _game.Game.Run(0.1f);
        Assert.Equal(0, Strike());

        _game.Game.Run(5);
        Assert.True(Strike() > 0);
    }

    [Fact]
    public void A_friend_who_lagged_behind_is_in_the_room_when_its_doors_shut()
    {
        _game.World.TryUnpack(_game.Hero.Entity, out int hero);
        _game.Services.Resolve<EventBus>().New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
        {
            writeResultToEntity = _game.Hero.Entity,
            ownerEntity = _game.Hero.Entity,
            prefab = _game.Services.Resolve<EntityTemplates>().Get("things/pet"),
            position = _game.Hero.Position,
        };
        _game.Game.Run(0.2f);
        // The hero's list may hold others from before; the pet just spawned is taken from its end.
        _game.World.TryUnpack(_game.World.Pool<SpawnEntitiesResult>().Get(hero).entities!.Last(), out int friend);
        // Without this it would walk after its target, and being in the room would prove nothing
        // about the doors.
        _game.World.Pool<MoveToTarget>().Remove(friend);

        _game.Play(until: () => _level.IsFighting);
        _game.Game.Run(0.1f);
        Polygon room = _game.World.Pool<RoomMarker>().Get(_game.FindRoom(Fight)).bounds!;
        Assert.True(room.ContainsPoint(_game.World.Pool<TRS>().Get(friend).pos));
    }

    [Theory]
    [InlineData(true, "Waves is null in room with index 1")]
    [InlineData(false, "No data in room with index 1")]
    public void A_room_without_a_fight_lets_the_player_pass(bool isKnown, string said)
    {
        // A known room has settings whose waves were never set; an unknown one belongs to a floor
        // with an empty list of rooms. Each must leave its own message once, and the floor must
        // still be won.
        if (isKnown)
            Change(new RoomSettings());
        else
            _level.LevelSettings = new FloorSettingsAsset([]);
        var log = new List<LogLine>();
        using (Log.Capture(log))
            Assert.True(_game.Play(atMost: 60));
        Assert.Single(log, line => line.Text == said);
        Assert.Equal(1, _game.Player.ActWinLoseAmount.WinAmount);
    }

    /// <returns>The health that it costs the hero.</returns>
    private float Strike()
    {
        _game.World.TryUnpack(_game.Hero.Entity, out int hero);
        float before = _game.World.Pool<StatsCurr>().Get(hero).hp;
        _game.Services.Resolve<EventBus>().New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            target = _game.Hero.Entity,
            atkData = new AttackData { damage = 1 },
        };
        // The event is dealt with only while the game runs, so the health is compared after a
        // tenth of a second.
        _game.Game.Run(0.1f);
        return before - _game.World.Pool<StatsCurr>().Get(hero).hp;
    }

    private void Change(RoomSettings fight)
    {
        // Fills a copy and puts a new asset in place, so the array of the previous asset stays as
        // it was and the other rooms are carried over.
        RoomSettings[] rooms = [.. _level.LevelSettings.rooms];
        rooms[Fight] = fight;
        _level.LevelSettings = new FloorSettingsAsset(rooms);
    }
}
