/*
 * Makes entities follow their owner: one system copies its rotation, one derives a position from
 * it, and one jumps to it when the gap gets too wide. Each Run walks its filter and asks its
 * OwnerPlaces where the owner is. If the owner is gone or has no TRS, the follower is skipped and
 * keeps the place it had.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Lifecycle;

public sealed class RotateAsOwnerSystem(World world) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly OwnerPlaces _owners = new(world);
    /// <summary>
    /// DestroyTag is not excluded here, unlike in the two systems below, so an entity on its way
    /// out still turns with its owner.
    /// </summary>
    private readonly Filter _followers = world.Filter<RotateAsOwnerTag>().With<TRS>().With<Owner>().Build();

    public void Run()
    {
        foreach (int entity in _followers)
            if (_owners.TryGet(entity, out TRS owner))
                _places.Get(entity).rot = owner.rot;
    }
}

public sealed class PositionAsOwnerSystem(World world) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly OwnerPlaces _owners = new(world);
    private readonly Pool<PositionAsOwnerTag> _offsets = world.Pool<PositionAsOwnerTag>();
    private readonly Filter _followers = world
        .Filter<PositionAsOwnerTag>()
        .With<TRS>()
        .With<Owner>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _followers)
        {
            if (!_owners.TryGet(entity, out TRS owner))
                continue;
            ref PositionAsOwnerTag tag = ref _offsets.Get(entity);
            // A local offset goes through the owner's transform. Otherwise it is added along the
            // world's axes: (0, 0, 1) with an owner at (5, 0, 0) gives (5, 0, 1), whichever way
            // the owner faces.
            _places.Get(entity).pos = tag.useOffsetAsLocalRealtiveToParent
                ? owner.TransformPoint(tag.offset)
                : owner.pos + tag.offset;
        }
    }
}

public sealed class TeleportToOwnerIfOutOfRangeSystem(World world, WorldObjectAspect objects) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly OwnerPlaces _owners = new(world);
    private readonly Pool<TeleportToOwnerIfOutOfRange> _ranges = world.Pool<TeleportToOwnerIfOutOfRange>();
    private readonly Filter _followers = world
        .Filter<TeleportToOwnerIfOutOfRange>()
        .With<TRS>()
        .With<Owner>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _followers)
        {
            if (!_owners.TryGet(entity, out TRS owner))
                continue;
            ref TeleportToOwnerIfOutOfRange range = ref _ranges.Get(entity);
            Vector3 way = _places.Get(entity).pos - owner.pos;
            // Ground distance and height are tested apart, and reaching a limit is enough: with
            // distXZ 10, a gap of (6, 0, 8) is 10 long and triggers the jump.
            if (way.ToVector2XZ().Length() >= range.distXZ || MathF.Abs(way.Y) >= range.distY)
                objects.ForceSetPosition(entity, owner.pos);
        }
    }
}

/// <summary>Where the owner of an entity is, if it still is anywhere.</summary>
internal sealed class OwnerPlaces(World world)
{
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();

    public bool TryGet(int entity, out TRS place)
    {
        // The index is only meaningful once unpacking has succeeded, hence the order. Callers must
        // go by the result, since the place is default when it is false.
        bool isThere = world.TryUnpack(_owners.Get(entity).value, out int owner) && _places.Has(owner);
        place = isThere ? _places.Get(owner) : default;
        return isThere;
    }
}
