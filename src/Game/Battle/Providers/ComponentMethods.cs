using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Units;

namespace Game.Battle.Providers;

/// <summary>What <see cref="CompUtils{T}"/> binds, one method for each interface. What can't be told stays as it was written.</summary>
internal static class ComponentMethods
{
    internal static void ModifyComponentImpl<T>(ref T component, World world, int entity)
        where T : struct, IOtherComponentModify => component.Modify(entity, world);

    internal static void SetEntityImpl<T>(ref T component, World world, int entity)
        where T : struct, IEventWithCreatorEntity => component.CreatorEntity = world.Pack(entity);

    internal static void SetPosImpl<T>(ref T component, World world, int entity)
        where T : struct, IEventWithCreatorPos
    {
        Pool<TRS> places = world.Pool<TRS>();
        if (places.Has(entity))
            component.CreatorPos = places.Get(entity).pos;
    }

    internal static void SetDefaultAttackLayerImpl<T>(ref T component, World world, int entity)
        where T : struct, IEventWithCreatorDefaultAttackLayer =>
        component.DefaultAttackLayer = world.Pool<DefaultAttackLayer>().GetAttackLayerOrDefault(entity);

    internal static void SetTopmostOwnerImpl<T>(ref T component, World world, int entity)
        where T : struct, IEventWithTopmostOwner =>
        component.TopmostOwner = OwnerUtils.GetTopmostOwner(world.Pack(entity), world, world.Pool<Owner>());

    internal static void SetTargetTypeImpl<T>(ref T component, World world, int entity)
        where T : struct, IEventWithTargetType
    {
        if (!TryFindTarget(component.TargetType, world, entity, out int target))
            return;
        component.TargetEntity = world.Pack(target);
        Pool<TRS> places = world.Pool<TRS>();
        if (places.Has(target))
            component.TargetPos = places.Get(target).pos;
    }

    private static bool TryFindTarget(TargetType type, World world, int entity, out int target)
    {
        target = entity;
        switch (type)
        {
            case TargetType.Self or TargetType.SelfPos:
                return true;
            case TargetType.Target or TargetType.TargetPos:
                Pool<TargetEntity> targets = world.Pool<TargetEntity>();
                return targets.Has(entity) && world.TryUnpack(targets.Get(entity).value, out target);
            default:
                return false;
        }
    }
}
