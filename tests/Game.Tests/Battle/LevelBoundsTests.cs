/*
 * Checks the geometry of a level: the arena that follows the hero, the patch of ground that the
 * camera sees, and the polygon test beneath such questions. The first two set up a TestField,
 * place the hero or a camera, and must call the matching refresh before they read the bounds.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Battle.Space;
using Xunit;

namespace Game.Tests.Battle;

public class LevelBoundsTests
{
    [Theory]
    [InlineData(LevelType.WithBounds, 0, 0)]
    [InlineData(LevelType.Infinity, 20, 30)]
    [InlineData(LevelType.VerticalLine, 0, 30)]
    [InlineData(LevelType.HorizontalLine, 20, 0)]
    public void The_arena_follows_the_player_along_its_axes(LevelType type, float x, float z)
    {
        // The hero stands off both axes, so a type that follows only one shows a 0 on the other,
        // while SpawnCenter takes both. His height of 3 is dropped from the centres.
        var field = new TestField();
        field.Bounds.LevelType = type;
        field.PlaceOf(field.Hero) = new Vector3(20, 3, 30);
        field.Bounds.RefreshBounds();
        Assert.Equal(new Vector3(x, 0, z), field.Bounds.SpawnBounds.Center);
        Assert.Equal(field.Bounds.SpawnBounds, field.Bounds.ArenaPhysicsBounds);
        Assert.Equal(new Vector3(20, 0, 30), field.Bounds.SpawnCenter);

        var bossArena = new Bounds(Vector3.One, Vector3.One);
        // A boss arena that is passed in replaces the physics bounds for this refresh, whatever
        // the level type.
        field.Bounds.RefreshBounds(bossArena);
        Assert.Equal(bossArena, field.Bounds.ArenaPhysicsBounds);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(5)]
    public void What_the_camera_sees_lies_before_it_even_when_it_sees_the_horizon(float pitch)
    {
        var field = new TestField();
        Camera camera = field.Battle.Scene.Create("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 30, 30);
        // The half turn makes the camera look towards negative z, so z = 60 lies behind it.
        camera.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, float.DegreesToRadians(pitch), 0);
        field.Bounds.RefreshCameraBounds();
        Polygon seen = field.Bounds.CameraBounds;
        Assert.Equal(4, seen.VerticesCount);
        // Where the middle ray meets the ground: at 60 degrees 30 - 17.3 = 12.7, at 5 degrees
        // about -313. Rays near or above the horizon would land endlessly far off, hence the limit
        // of 600 on the corners.
        float middle = 30 - 30 / MathF.Tan(float.DegreesToRadians(pitch));
        Assert.True(seen.ContainsPoint(new Vector3(0, 0, middle)));
        Assert.False(seen.ContainsPoint(new Vector3(0, 0, 60)));
        Assert.All(seen.Vertices, corner => Assert.InRange(corner.Length(), 0, 600));
    }

    [Fact]
    public void A_polygon_knows_what_lies_inside()
    {
        // An L shape: (6, 6) lies in its notch, inside the convex hull but outside the polygon, so
        // a test of the hull alone would fail here.
        var corner = new Polygon([new(0, 0), new(10, 0), new(10, 4), new(4, 4), new(4, 10), new(0, 10)]);
        Assert.True(corner.ContainsPoint(new Vector2(9, 2)));
        Assert.True(corner.ContainsPoint(new Vector2(2, 9)));
        Assert.False(corner.ContainsPoint(new Vector2(6, 6)));
        Assert.False(new Polygon().ContainsPoint(Vector2.Zero));
    }
}
