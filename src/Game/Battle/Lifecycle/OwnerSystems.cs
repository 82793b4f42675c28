using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Views;

namespace Game.Battle.Lifecycle;

public sealed class RotateAsOwnerSystem(World world) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Filter _followers = world.Filter<RotateAsOwnerTag>().With<TRS>().With<Owner>().Build();

    public void Run()
    {
        foreach (int entity in _followers)
            if (world.TryUnpack(_owners.Get(entity).value, out int owner) && _places.Has(owner))
                _places.Get(entity).rot = _places.Get(owner).rot;
    }
}

public sealed class PositionAsOwnerSystem(World world) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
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
            if (!world.TryUnpack(_owners.Get(entity).value, out int owner) || !_places.Has(owner))
                continue;
            ref PositionAsOwnerTag tag = ref _offsets.Get(entity);
            ref TRS place = ref _places.Get(owner);
            _places.Get(entity).pos = tag.useOffsetAsLocalRealtiveToParent
                ? place.TransformPoint(tag.offset)
                : place.pos + tag.offset;
        }
    }
}

public sealed class TeleportToOwnerIfOutOfRangeSystem(World world, WorldObjectAspect objects) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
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
            if (!world.TryUnpack(_owners.Get(entity).value, out int owner) || !_places.Has(owner))
                continue;
            ref TeleportToOwnerIfOutOfRange range = ref _ranges.Get(entity);
            Vector3 home = _places.Get(owner).pos;
            Vector3 way = _places.Get(entity).pos - home;
            if (new Vector2(way.X, way.Z).Length() >= range.distXZ || MathF.Abs(way.Y) >= range.distY)
                objects.ForceSetPosition(entity, home);
        }
    }
}
