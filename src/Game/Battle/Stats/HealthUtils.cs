using Engine.Worlds;
using Game.Battle.Places;

namespace Game.Battle.Stats;

public static class HealthUtils
{
    /// <summary>With less health than this an entity counts as dead.</summary>
    public const float MIN_HP = 0.0001f;

    /// <summary>An entity that keeps a screen bar in line with its owner's health, and goes with it.</summary>
    public static int NewHpBarEntity(World world, IViewHealthRefreshable bar, int owner, float hp, bool isPlayer)
    {
        int entity = world.Create();
        bar.Initialize(resetScale: false, hp);
        bar.SetVisibility(isVisible: true, applyInstant: false, isPlayer);
        world.Pool<DestroyIfOwnerDeadTag>().Add(entity);
        world.Pool<Owner>().Add(entity).value = world.Pack(owner);
        world.Pool<UIHeathBar>().Add(entity).value = bar;
        return entity;
    }
}
