/*
 * Tests the floors found in the game's content and the checks that guard them. Some tests open
 * that content, walk the sequence of levels and put the floors through FloorsContent, FloorCheck
 * and FloorAgain, to see that they can be built, offer fair chests and can be turned for a later
 * round. The others start from a small map, spoil one thing and expect FloorCheck to name the
 * fault, or to return null where nothing is wrong.
 */
using Engine.Storage;
using Game.Battle.Puzzles;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Modes.Floors.Levels;
using Game.Start;
using Game.Tests.Battle;

namespace Game.Tests.Modes;

public class FloorContentTests
{
    [Fact]
    public void Every_floor_of_the_sequence_can_be_built_and_all_who_wait_there_exist()
    {
        ContentFolder content = ContentFiles.Open();
        var templates = new TestBattle().Get<EntityTemplates>();
        foreach (LevelsSequenceAsset.LevelData level in FloorsContent.ReadSequence(content).levels)
        {
            FloorPlan plan = FloorsContent.ReadFloor(content, level);
            Assert.Null(FloorCheck.FindFaultOfLocks(plan, templates));
            Assert.True(plan is { Name.Length: > 0, Hint.Length: > 0 }, $"{level.PrefabRef} has no name or no hint.");
            foreach (RoomSettings room in plan.Settings.rooms)
            foreach (EnemyInfo enemy in room.waves.Concat(room.wavesImmediate).SelectMany(wave => wave.enemies))
            {
                Assert.True(templates.Has(enemy.prefab), $"{level.PrefabRef}: there is no '{enemy.prefab}'");
                // The number of enemies and their places are kept apart and must agree: an amount
                // of 3 with 2 positions fails here.
                Assert.Equal(enemy.amount, enemy.localPositions.Length);
                // One set of flags with Boss in it is enough to demand a title from the template.
                if (enemy.flags.Any(flags => flags.Has(UnitFlags.Boss)))
                    Assert.NotEmpty(templates.Get(enemy.prefab).Title);
            }
        }
    }

    /// <summary>Tokens may be those that no style needs any more.</summary>
    [Fact]
    public void Every_chest_to_choose_from_is_worth_it()
    {
        ContentFolder content = ContentFiles.Open();
        EntityInfo[] chests =
        [
            .. FloorsContent
                .ReadSequence(content)
                .levels.SelectMany(level => FloorsContent.ReadFloor(content, level).Settings.rooms)
                .SelectMany(room => room.chests)
                .Where(group => group.choose > 0)
                .SelectMany(group => group.entities),
        ];
        // Assert.All passes on an empty array, so without this line the test would hold even if no
        // floor offered a choice.
        Assert.NotEmpty(chests);
        Assert.All(chests, chest => Assert.True(chest.dropData[0] is { metaItems: > 0 } or { dropMaxBuyCostNTimes: > 0 }));
    }

    /// <summary>The other way round a hole may turn up where none was.</summary>
    [Fact]
    public void Every_floor_can_be_built_again_when_the_road_has_come_round()
    {
        ContentFolder content = ContentFiles.Open();
        LevelsSequenceAsset floors = FloorsContent.ReadSequence(content);
        int last = floors.levels.Length;
        // RepeatFrom counts from one and is itself repeated. With 20 floors and RepeatFrom 11, 20
        // - 11 + 1 = 10 floors come again: 0 and 19 give round 0, 20 and 29 round 1, and 30 round
        // 2.
        int again = last - floors.RepeatFrom + 1;
        Assert.Equal([0, 0, 1, 1, 2], new[] { 0, last - 1, last, last + again - 1, last + again }.Select(floors.RoundAfter));
        foreach (string name in floors.levels.Select(level => level.PrefabRef))
        {
            FloorData floor = content.Read<FloorData>($"floors/levels/{name}");
            FloorData turned = FloorAgain.Turn(floor, 1);
            Assert.Null(FloorCheck.FindFault(turned));
            Assert.NotEqual((floor.Name, floor.Mood), (turned.Name, turned.Mood));
            // Turning twice must give the first map back. Blanks at the end of a row are cut on
            // both sides, so padding makes no difference.
            Assert.Equal(floor.Map.Select(row => row.TrimEnd()), FloorAgain.Turn(turned, 1).Map.Select(row => row.TrimEnd()));
        }
    }

    private static readonly string[] s_sound = ["00X00", " ++  ", "11111", "11111", "11111", "11111", " ++  ", "22S22"];

    /// <summary>
    /// Each case replaces one row of the sound map, and the first puts back the row that is there
    /// already. In row 1, a single '+' makes the way narrow, "00000" brings room 0 up against room
    /// 1, and " + + " splits the way in two.
    /// </summary>
    [Theory]
    [InlineData(0, "00X00", null)]
    [InlineData(0, "00000", "one exit")]
    [InlineData(2, "11X11", "one exit")]
    [InlineData(1, " +   ", "narrow")]
    [InlineData(1, "00000", "touch")]
    [InlineData(1, " + + ", "more than one way")]
    [InlineData(3, "11?11", "'?'")]
    [InlineData(0, "X    ", "'X'")]
    public void A_floor_that_would_leave_the_player_stuck_is_refused(int line, string changed, string? reason)
    {
        string[] map = [.. s_sound];
        map[line] = changed;
        var fight = new WaveSettings { enemies = [new EnemyInfo { prefab = "creatures/bat" }] };
        // The digits in the map are indices into Rooms, so three digits need three entries here.
        var data = new FloorData
        {
            Map = map,
            Rooms = [new RoomSettings(), new RoomSettings { waves = [fight] }, new RoomSettings()],
        };
        string? fault = FloorCheck.FindFault(data);
        if (reason is null)
            Assert.Null(fault);
        else
            Assert.Contains(reason, fault, StringComparison.Ordinal);
    }

    /// <summary>Two rooms beside the way: one with two buttons, and one behind it.</summary>
    private static readonly string[] s_puzzle =
    [
        "00X00 44444",
        " ++    ++  ",
        "11111 33333",
        "11111+3r3g3",
        "11111+33333",
        "11111      ",
        " ++        ",
        "22S22      ",
    ];

    /// <summary>
    /// Room 4 lies behind room 3, which holds the buttons r and g. Locking room 0 bars the way
    /// itself, locking room 3 shuts its own buttons in, and Blue has no button on the map.
    /// </summary>
    [Theory]
    [InlineData(4, "Red Green", null)]
    [InlineData(0, "Red Green", "nobody may have to")]
    [InlineData(3, "Red Green", "outside")]
    [InlineData(4, "Red Blue", "one button")]
    [InlineData(4, "Red Red", "pressed once")]
    [InlineData(4, "", "no key")]
    public void A_puzzle_that_someone_would_have_to_solve_is_refused(int room, string colours, string? reason)
    {
        var fight = new WaveSettings { enemies = [new EnemyInfo { prefab = "creatures/bat" }] };
        var data = new FloorData
        {
            Map = s_puzzle,
            Rooms = [new(), new() { waves = [fight] }, new(), new(), new()],
            Locks =
            [
                new RoomLock
                {
                    // The empty string must become a lock without buttons. RemoveEmptyEntries sees
                    // to that, as Enum.Parse would throw on an empty name.
                    Room = room,
                    Buttons = [.. colours.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<ColorLockType>)],
                },
            ],
        };
        string? fault = FloorCheck.FindFault(data);
        if (reason is null)
            Assert.Null(fault);
        else
            Assert.Contains(reason, fault, StringComparison.Ordinal);
    }
}
