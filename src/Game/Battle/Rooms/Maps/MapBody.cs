using System.Numerics;
using Engine.Scenes;
using Game.Battle.Navigation;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Views;
using Toolkit.LocalEvents;
using Toolkit.Utils;

namespace Game.Battle.Rooms.Maps;

/// <summary>What one runs into on a map: its walls, and the things that stand about. They come into the battle as views.</summary>
/// <param name="root">Whatever is made hangs below it; it stands in the world's middle.</param>
public sealed class MapBody(SceneObject root, FloorMap map)
{
    private const float WallHalfDepth = 1;

    /// <summary>How far from a gate its walls begin to taper.</summary>
    private const float GateTaper = 4;
    private const float ObstacleHalfHeight = 5;

    public void AddWalls(List<EntityView> owner)
    {
        foreach ((Vector2 place, float length, bool isAlongX) in map.JoinWalls())
            AddWall(owner, place, length, isAlongX);
    }

    /// <param name="isSolid">It stops shots, too.</param>
    public void AddObstacle(List<EntityView> owner, string name, Vector2 place, Vector2 halfSize, bool isSolid = true) =>
        AddView(owner, name, place, new ComponentProvider<RegisterNavObstacleRequest>(Obstacle(place, halfSize, isSolid)));

    public EntityView AddView(List<EntityView> owner, string name, Vector2 place, params IComponentProvider[] components)
    {
        SceneObject thing = root.AddChild(name);
        thing.Transform.LocalPosition = OnGround(place);
        var view = thing.Add<EntityView>(made => made.ComponentsProvider = new EntityComponentsProvider(components));
        view.LESAggregator = thing.Add<LESAggregator>();
        owner.Add(view);
        return view;
    }

    /// <param name="isSolid">It stops shots, too; the others only stop who walks or dashes.</param>
    public static RegisterNavObstacleRequest Obstacle(Vector2 place, Vector2 halfSize, bool isSolid) =>
        new()
        {
            bounds = new Bounds(OnGround(place), halfSize.ToVector3XZ(ObstacleHalfHeight)),
            useCustomLayers = true,
            raycastsLayer = isSolid ? PhysicsLayer.ObstacleSimpleRectNoRotate : PhysicsLayer.ObstacleAdvancedShape,
        };

    public static Vector2 HalfSizeOf(float length, bool isAlongX) =>
        isAlongX ? new Vector2(length / 2, WallHalfDepth) : new Vector2(WallHalfDepth, length / 2);

    public static Vector3 OnGround(Vector2 place) => new(place.X, 0, place.Y);

    /// <summary>Walls end in a point at gates, so that whoever walks into one a little off the middle slides through.</summary>
    private void AddWall(List<EntityView> owner, Vector2 place, float length, bool isAlongX)
    {
        Vector2 along = isAlongX ? Vector2.UnitX : Vector2.UnitY;
        Vector2 across = new Vector2(along.Y, along.X) * WallHalfDepth;
        var corners = new List<Vector3>();
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector2 end = along * (way * length / 2);
            if (!map.Gates.Any(gate => gate.EndsAt(place + end)))
            {
                corners.AddRange([OnGround(end + across * way), OnGround(end - across * way)]);
                continue;
            }
            Vector2 full = end - along * (way * GateTaper);
            corners.AddRange([OnGround(full + across * way), OnGround(end), OnGround(full - across * way)]);
        }
        RegisterNavObstacleRequest request = Obstacle(place, HalfSizeOf(length, isAlongX), isSolid: true);
        request.localPoints = [.. corners];
        AddView(owner, "Wall", place, new ComponentProvider<RegisterNavObstacleRequest>(request));
    }
}
