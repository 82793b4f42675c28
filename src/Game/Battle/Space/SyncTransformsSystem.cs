/*
 * Copies the TRS of entities that can move onto their scene transforms, in that direction only:
 * nothing is read back. The two filters differ by UseWorldCoordsTag, so an entity is written
 * either in its parent's space or in the world's, not in both.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Space;

/// <summary>Shows everyone where they are, once a frame.</summary>
public sealed class SyncTransformsSystem(World world) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<Ref<Transform>> _transforms = world.Pool<Ref<Transform>>();
    private readonly Filter _local = world
        .Filter<TRS>()
        .With<Ref<Transform>>()
        .Without<Static>()
        .Without<UseWorldCoordsTag>()
        .Build();
    private readonly Filter _inWorld = world
        .Filter<TRS>()
        .With<Ref<Transform>>()
        .With<UseWorldCoordsTag>()
        .Without<Static>()
        .Build();

    public void Run()
    {
        // A transform that is missing, or whose object is destroyed, is passed over in both loops,
        // so an entity may outlive its view.
        foreach (int entity in _local)
            if (_transforms.Get(entity).value is { Object.IsDestroyed: false } transform)
                _places.Get(entity).CopyToTransformLocal(transform);
        foreach (int entity in _inWorld)
        {
            if (_transforms.Get(entity).value is not { Object.IsDestroyed: false } transform)
                continue;
            ref TRS place = ref _places.Get(entity);
            (transform.Position, transform.Rotation) = (place.pos, place.rot);
            transform.SetWorldScale(place.scale);
        }
    }
}
