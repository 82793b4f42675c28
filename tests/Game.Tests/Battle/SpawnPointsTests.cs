using System.Numerics;
using Engine.Scenes;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Xunit;
using static Game.Battle.Spawning.PointsGenerator;

namespace Game.Tests.Battle;

public class SpawnPointsTests
{
    private static readonly Bounds s_arena = new(Vector3.Zero, new Vector3(40, 10, 40));

    private readonly PointsGenerator _generator = new(new Chance(5));
    private Vector3[] _points = [];

    [Theory]
    [InlineData(SpawnPattern.Chaotic, 0, 0)]
    [InlineData(SpawnPattern.Groups, 5, 4)]
    [InlineData(SpawnPattern.Lines, 8, 4)]
    public void Points_stay_in_the_arena_and_in_range(SpawnPattern pattern, float size, float amount)
    {
        var center = new Vector3(30, 0, -30);
        var args = new SpawnArgs(Pattern(pattern, size, amount, amount), 60, center, new Vector2(15, 30), s_arena);
        int count = _generator.GetPoints(args, ref _points, 30);
        Assert.InRange(count, 50, 60);
        foreach (Vector3 point in _points.AsSpan(0, count))
        {
            Assert.True(s_arena.Contains(point), $"{point}");
            Assert.InRange(Vector3.Distance(point, center), 15, 30);
        }
    }

    [Fact]
    public void Groups_and_lines_have_their_members_side_by_side()
    {
        var range = new Vector2(0, 100);
        int count = _generator.GetPoints(new(Pattern(SpawnPattern.Lines, 8, 4, 4), 8, default, range, s_arena), ref _points, 30);
        Assert.Equal(8, count);
        for (int line = 0; line < 8; line += 4)
        for (int i = 1; i < 4; i++)
            Assert.Equal(2, Vector3.Distance(_points[line + i - 1], _points[line + i]), 3);

        count = _generator.GetPoints(new(Pattern(SpawnPattern.Groups, 2, 3, 3), 7, default, range, s_arena), ref _points, 30);
        Assert.Equal(7, count);
        for (int i = 0; i < 6; i++)
            Assert.InRange(Vector3.Distance(_points[i], _points[i / 3 * 3]), 0, 4);
    }

    [Fact]
    public void A_cone_opens_to_one_side_and_a_point_gathers_all()
    {
        _generator.GetPoints(new(Pattern(SpawnPattern.Cone, 2, 0, 90), 40, default, new Vector2(5, 90), s_arena), ref _points, 1);
        Assert.All(_points, point => Assert.True(point.X >= MathF.Abs(point.Z) - 0.001f));
        _generator.GetPoints(new(Pattern(SpawnPattern.Point, 3, 4, 0), 40, default, default, s_arena), ref _points, 0);
        Assert.All(_points, point => Assert.InRange(Vector3.Distance(point, new Vector3(3, 0, 4)), 0.001f, 0.02f));
    }

    [Fact]
    public void What_finds_no_place_is_left_out()
    {
        // Nothing in the arena is as far away as that.
        var tooFar = new SpawnArgs(Pattern(SpawnPattern.Chaotic, 0, 0, 0), 5, default, new Vector2(90, 99), s_arena);
        Assert.Equal(0, _generator.GetPoints(tooFar, ref _points, 30));
        Assert.Equal(0, _generator.GetPoints(tooFar with { minMaxRange = new Vector2(1, 9) }, ref _points, 0));
        Assert.Equal(0, _generator.GetPoints(tooFar with { pattern = Pattern(SpawnPattern.BossArena, 0, 0, 0) }, ref _points, 9));

        var field = new TestField();
        int rock = field.Battle.Create(TRSExtentions.DEFAULT_TRS);
        field.Battle.Pool<CreateRaycastColliderRequest>().Add(rock) = new()
        {
            layer = PhysicsLayer.ObstacleAdvancedShape,
            halfSize = new Vector2(10),
        };
        field.Battle.Step();
        var onTheRock = new SpawnArgs(Pattern(SpawnPattern.Chaotic, 0, 0, 0), 5, default, new Vector2(0, 11), s_arena);
        Assert.Equal(5, _generator.GetPoints(onTheRock, ref _points, 30));
        Assert.Equal(0, _generator.GetPoints(onTheRock, ref _points, 30, field.Battle.Get<EcsPhysics>()));
    }

    private static SpawnPatternArgs Pattern(SpawnPattern type, float arg1, float arg2, float arg3) =>
        new()
        {
            type = type,
            arg1 = arg1,
            arg2 = arg2,
            arg3 = arg3,
        };
}
