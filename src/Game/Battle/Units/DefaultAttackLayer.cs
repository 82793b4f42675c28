/*
 * Keeps the physics layers that an entity's attacks may hit, with helpers to fill them in for
 * enemies and players. The helpers ending in IfNotExists leave a layer that is already there
 * alone, so one chosen earlier wins over these defaults. Reading with a fallback adds no
 * component.
 */
using Engine.Worlds;
using Game.Battle.Space;
using Game.Kinds;

namespace Game.Battle.Units;

/// <summary>Whom the entity's attacks hit. With none they hit nobody.</summary>
public struct DefaultAttackLayer
{
    public PhysicsLayer value;
}

public static class DefaultAttackLayerEx
{
    public static void SetForEnemyEntity(this ref DefaultAttackLayer layer) => layer.value = PhysicsLayer.Player;

    /// <summary>Players hit each other only where they fight each other.</summary>
    public static void SetForPlayerEntity(this ref DefaultAttackLayer layer, Gamemode mode)
    {
        // A plain assignment, so whatever the layer held before is dropped; PvP then adds Player
        // to these two.
        layer.value = PhysicsLayer.Enemy | PhysicsLayer.BoxWithBonus;
        if (mode == Gamemode.PvP)
            layer.value |= PhysicsLayer.Player;
    }

    public static void SetForEnemyEntityIfNotExists(this Pool<DefaultAttackLayer> pool, int entity)
    {
        if (!pool.Has(entity))
            pool.Add(entity).SetForEnemyEntity();
    }

    public static void SetForPlayerEntityIfNotExists(this Pool<DefaultAttackLayer> pool, int entity, Gamemode mode)
    {
        if (!pool.Has(entity))
            pool.Add(entity).SetForPlayerEntity(mode);
    }

    public static PhysicsLayer GetAttackLayerOrDefault(
        this Pool<DefaultAttackLayer> pool,
        int entity,
        PhysicsLayer fallback = PhysicsLayer.None
    ) => pool.Has(entity) ? pool.Get(entity).value : fallback;
}
