/*
 * Plays floors through FloorsGame to check what guards see, how they return to their posts, and
 * whether the arrow leads the hero to its end. The first theory compares each guard's CheckPoint
 * with the floor map along rays from the post; the fact moves the hero about and measures how far
 * guards are from their posts; the last theory steers by the arrow's rotation until none is left.
 * Each test opens its own game and must enter a floor before it reads the world. Both theories
 * take their floor numbers from Floors, which is worked out from the content files.
 */
using System.Globalization;
using System.Numerics;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Sight;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Modes.Floors.Levels;
using Game.Start;

namespace Game.Tests.Modes;

public class GuardSightTests
{
    private const int Directions = 24;
    private const float Step = 2.5f;

    /// <summary>All that have guards.</summary>
    public static TheoryData<int> Floors
    {
        // A floor counts if at least one room has no waves but at least one immediate wave. Index
        // counts from 0 and floors from 1, so the level at index 4 becomes floor 5.
        get
        {
            ContentFolder content = ContentFiles.Open();
            return
            [
                .. FloorsContent
                    .ReadSequence(content)
                    .levels.Index()
                    .Where(level =>
                        FloorsContent
                            .ReadFloor(content, level.Item)
                            .Settings.rooms.Any(room => room is { waves: [], wavesImmediate: [_, ..] })
                    )
                    .Select(level => level.Index + 1),
            ];
        }
    }

    /// <summary>From every post, wherever the hero may stand.</summary>
    [Theory]
    [MemberData(nameof(Floors))]
    public void Guards_see_the_hero_but_not_through_a_wall(int floor)
    {
        using var game = new FloorsGame();
        game.Enter(floor);
        FloorWays ways = new(game.Services.Resolve<FloorsLevelCtrl>().LevelInstance.Plan.Map);
        int seen = 0;
        foreach (int unit in game.World.Filter<Ref<GuardSight>>().With<GuardBehavior>().Build())
        {
            GuardBehavior guard = game.World.Pool<GuardBehavior>().Get(unit);
            GuardSight sight = game.World.Pool<Ref<GuardSight>>().Get(unit).value!;
            // The rays lie 15 degrees apart and start along +Z; i = 6 is a quarter turn and gives
            // x = 1, z = 0.
            for (int i = 0; i < Directions; i++)
            {
                (float x, float z) = MathF.SinCos(i * MathF.Tau / Directions);
                bool isBehindWall = false;
                // Starts one step away from the post and stays below the trigger distance: for a
                // distance of 10 it tries 2.5, 5 and 7.5.
                for (float way = Step; way < guard.triggerDistance; way += Step)
                {
                    Vector3 place = guard.originPosition + new Vector3(x, 0, z) * way;
                    // The wall itself is as thick as a step.
                    bool isFloor = ways.Map.IsFloor(ways.CellOf(new Vector2(place.X, place.Z)));
                    // The first point off the floor only sets the flag and is not checked itself.
                    // If that is at 7.5, the points at 2.5 and 5 may count as seen, while those
                    // from 10 on must be unseen, even where there is floor again.
                    if (!isFloor && !isBehindWall)
                        isBehindWall = true;
                    else if (isBehindWall)
                        Assert.False(sight.CheckPoint(place), $"From {guard.originPosition} to {place}.");
                    else if (sight.CheckPoint(place))
                        seen++;
                }
            }
        }
        // The loop asserts only blindness, so guards that see nothing at all would pass it; this
        // count rules that out.
        Assert.True(seen > 0);
    }

    /// <summary>Also from another room.</summary>
    [Fact]
    public void Who_has_lost_the_hero_goes_back_to_his_post()
    {
        using var game = new FloorsGame();
        game.Enter(11);
        game.World.Pool<ImmortalTag>().GetOrAdd(game.Hero.Entity.Id);
        game.World.Pool<PlayerDetectTargets>().Remove(game.Hero.Entity.Id);
        Vector3 start = game.Hero.Position;
        Filter guards = game.World.Filter<GuardBehavior>().With<TRS>().Build();
        Assert.True(guards.TryGetFirst(out int first));
        game.Game.Hand.Do("stick 0 1 0.3");
        MoveTo(game.World.Pool<TRS>().Get(first).pos + new Vector3(0, 0, 15), seconds: 1);
        MoveTo(start, seconds: 8);
        // At least one guard must have strayed this far, or the last check would also pass for
        // guards that never left their posts.
        Assert.Contains(Ways(), way => way > 20);
        MoveTo(start + new Vector3(0, 0, 400), seconds: 15);
        Assert.All(Ways(), way => Assert.InRange(way, 0, 3));

        // Game time has to run after each move, as the guards react only while frames go by.
        void MoveTo(Vector3 place, float seconds)
        {
            game.Services.Resolve<WorldObjectAspect>().ForceSetPosition(game.Hero.Entity.Id, place);
            game.Game.Run(seconds);
        }

        List<float> Ways()
        {
            List<float> ways = [];
            foreach (int guard in guards)
                ways.Add(
                    Vector3.Distance(
                        game.World.Pool<TRS>().Get(guard).pos,
                        game.World.Pool<GuardBehavior>().Get(guard).originPosition
                    )
                );
            return ways;
        }
    }

    /// <summary>It goes away once he is in sight.</summary>
    [Theory]
    [MemberData(nameof(Floors))]
    public void The_arrow_leads_round_all_corners_to_who_has_a_key(int floor)
    {
        using var game = new FloorsGame();
        game.Enter(floor);
        game.World.Pool<ImmortalTag>().GetOrAdd(game.Hero.Entity.Id);
        // An arrow already marked with DestroyTag counts as gone.
        Filter arrows = game.World.Filter<PositionAsOwnerTag>().With<TargetEntity>().Without<DestroyTag>().Build();
        int steps = 0;
        // The first round runs without an arrow, heading for -Z; after it the loop ends as soon as
        // no arrow is found.
        for (; steps == 0 || arrows.TryGetFirst(out _); steps++)
        {
            Assert.True(steps < 200, $"The arrow has led to {game.Hero.Position}.");
            // The arrow points along its own +Z axis, so turning UnitZ by its rotation gives the
            // way to go.
            Vector3 way = arrows.TryGetFirst(out int arrow)
                ? Vector3.Transform(Vector3.UnitZ, game.World.Pool<TRS>().Get(arrow).rot)
                : -Vector3.UnitZ;
            // The stick's second axis runs against the world's Z, hence the minus. The invariant
            // culture keeps a decimal point in the command whatever the machine's language.
            game.Game.Hand.Do(string.Create(CultureInfo.InvariantCulture, $"stick {way.X:0.00} {-way.Z:0.00} 0.1"));
        }
        // An arrow that never came would end the loop after one step, and this catches it.
        Assert.True(steps > 5);
    }
}
