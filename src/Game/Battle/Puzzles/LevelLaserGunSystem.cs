/*
 * Casts a beam from each laser gun on every run, draws it and applies component lists while it
 * hits something. Run hands each gun whose transform is still alive to Shine, which stores a flat
 * ray in the gun, lets TryHit look for the nearest hit and stretches the line that far. The hit
 * then sets off the gun's own list and, if the entity struck is a receiver, that one's too. TryHit
 * reads gun.ray, so the ray has to be stored before the call.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Puzzles;

public record struct Ray2D(Vector2 Origin, Vector2 Direction);

/// <summary>Sends out a beam for ever. It hurts nobody, but what it hits may react.</summary>
public struct LevelLaserGun : IContainsComponentProvider
{
    public Transform? spawnPoint;
    public Line? lineRenderer;
    public float lineMaxLenght;
    public PhysicsLayer collisionLayers;
    public PhysicsLayer triggerLayers;

    /// <summary>For the gun, as long as the beam hits something.</summary>
    public EntityComponentsProvider? addCompsOnLaserTriggered;

    [System.Text.Json.Serialization.JsonIgnore]
    public Ray2D ray;

    readonly IComponentProvider? IContainsComponentProvider.ComponentProvider => addCompsOnLaserTriggered;
}

/// <summary>An eye that waits for a beam.</summary>
public struct LevelLaserReciever : IContainsComponentProvider
{
    public EntityComponentsProvider? addCompsOnLaserTriggered;

    readonly IComponentProvider? IContainsComponentProvider.ComponentProvider => addCompsOnLaserTriggered;
}

public sealed class LevelLaserGunSystem(World world, EventBus events, EcsPhysics physics) : ISystem
{
    private readonly Pool<LevelLaserGun> _guns = world.Pool<LevelLaserGun>();
    private readonly Pool<LevelLaserReciever> _recievers = world.Pool<LevelLaserReciever>();
    private readonly Pool<Ref<Transform>> _transforms = world.Pool<Ref<Transform>>();
    private readonly Filter _standing = world
        .Filter<LevelLaserGun>()
        .With<Ref<Transform>>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _standing)
            if (_transforms.Get(entity).value is { Object.IsDestroyed: false } view)
                Shine(entity, view);
    }

    private void Shine(int entity, Transform view)
    {
        ref LevelLaserGun gun = ref _guns.Get(entity);
        Vector2 direction = view.Forward.ToVector2XZ();
        // A gun that points straight up or down has no length left in the XZ plane, and
        // normalising that would give NaN.
        direction = direction.Length() > 1e-5f ? Vector2.Normalize(direction) : Vector2.Zero;
        gun.ray = new Ray2D(view.Position.ToVector2XZ(), direction);
        Vector3 from = gun.spawnPoint?.Position ?? view.Position;
        Vector3 end = from + view.Forward * gun.lineMaxLenght;
        bool isHit = TryHit(gun, out EcsPhysics.RayHit hit);
        // The ray is flat, so the end takes its height from the start of the line.
        if (isHit)
            end = hit.point with { Y = from.Y };
        if (gun.lineRenderer is { } line)
        {
            line.IsLocal = false;
            line.Span(from, end);
        }
        if (!isHit)
            return;
        // No earlier hit is remembered, so the lists are applied again on every run while the beam
        // hits.
        gun.addCompsOnLaserTriggered?.AddCompsAndEvents(world, events, entity);
        if (_recievers.Has(hit.entity))
            _recievers.Get(hit.entity).addCompsOnLaserTriggered?.AddCompsAndEvents(world, events, hit.entity);
    }

    /// <summary>A question over several layers stops at the first layer with an answer, but a beam at the nearest thing.</summary>
    private bool TryHit(in LevelLaserGun gun, out EcsPhysics.RayHit nearest)
    {
        nearest = default;
        float reach = gun.lineMaxLenght;
        bool isHit = false;
        // Takes one set bit at a time, the lowest first: 0110 gives 0010, then 0100, and then
        // nothing is left.
        for (uint layers = (uint)gun.triggerLayers; layers != 0; layers &= layers - 1)
        {
            var layer = (PhysicsLayer)(layers & ~(layers - 1));
            if (!physics.Raycast(layer, gun.ray.Origin, gun.ray.Direction, reach, out EcsPhysics.RayHit hit))
                continue;
            (isHit, nearest) = (true, hit);
            // The next layer is searched only up to this hit. If the first is at 6 of 10, a later
            // one must lie within 6 to replace it, so the last hit found is the nearest.
            reach = Vector2.Distance(gun.ray.Origin, hit.point.ToVector2XZ());
        }
        return isHit;
    }
}
