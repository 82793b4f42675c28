/*
 * Shows a health bar over a hurt unit for a short time. The bar is an entity of its own, tied both
 * ways: the unit's HealthBarLink holds the packed bar, the bar's Owner the unit. Run first
 * refreshes or creates bars for changed health, then counts down those shown, and last ends the
 * bars of fatally damaged units. Bars are ended by soft kill.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Display;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

/// <summary>Shows for a moment how much a hit has left of an enemy.</summary>
public sealed class UnitHealthBarSystem(
    World world,
    EnemyHealthBarDB enemyHealthBars,
    TimeService time,
    DestroyAspect destroy,
    WorldObjectAspect objects,
    StatsAspect stats,
    WorldCanvasServices? canvas = null
) : ISystem
{
    private const float SecondsShown = 1;
    private const float Unknown = -1;

    private static readonly Vector3 s_aboveUnit = new(0, 14, 0);

    private readonly Pool<HealthBarLink> _links = world.Pool<HealthBarLink>();
    private readonly Pool<HealthBar> _bars = world.Pool<HealthBar>();
    private readonly Filter _hurt = world
        .Filter<HealthBarLink>()
        .With<HealthChangedTag>()
        .With<StatsCurr>()
        .With<MaxHealth>()
        .Without<DestroyTag>()
        .Without<FatalDamaged>()
        .Build();
    private readonly Filter _shown = world.Filter<HealthBar>().Without<DestroyTag>().Build();
    private readonly Filter _killed = world.Filter<HealthBarLink>().With<FatalDamaged>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int unit in _hurt)
            Refresh(unit);
        foreach (int bar in _shown)
        {
            // Tested before the subtraction, so a bar goes one step after its time reaches zero.
            // With 1 second and steps of 0.5 it drops to 0.5, then to 0, and is ended in the third
            // step.
            ref float left = ref _bars.Get(bar).hideTimeLeft;
            if (left > 0)
                left -= time.deltaTime;
            else
                destroy.SoftKill(bar);
        }
        foreach (int unit in _killed)
            if (world.TryUnpack(_links.Get(unit).packedEntity, out int bar))
                destroy.SoftKill(bar);
    }

    private void Refresh(int unit)
    {
        float max = stats.MaxHealth.Get(unit).value;
        // Fails once an earlier bar has been destroyed. The new one must be stored in the link, or
        // the next hit would create another.
        if (!world.TryUnpack(_links.Get(unit).packedEntity, out int entity))
        {
            entity = CreateBar(unit, max);
            _links.Get(unit).packedEntity = world.Pack(entity);
        }
        ref HealthBar bar = ref _bars.Get(entity);
        float health = stats.Curr.Get(unit).hp;
        // A new bar starts with currHealth at the maximum, so a unit at full health stops here.
        // Its bar gets no time, and the countdown in Run ends it.
        if (bar.currHealth == health)
            return;
        bar.instance.SetVisibility(isVisible: true, applyInstant: false, isPlayer: false);
        bar.instance.UpdateView(Unknown, health, max);
        (bar.hideTimeLeft, bar.currHealth) = (SecondsShown, health);
    }

    private int CreateBar(int unit, float max)
    {
        int entity = world.Create();
        // Only the starting place; the offset above the unit is handed over separately with
        // PositionAsOwnerTag.
        TRS place = objects.TRS.Has(unit) ? objects.TRS.Get(unit) : TRSExtentions.DEFAULT_TRS;
        var view = (EnemyHealthBar)objects.CreateView(entity, enemyHealthBars.GetHealthBar(), place.pos, place.rot)!;
        if (canvas is not null)
            view.SetParent(canvas.WorldCanvas);
        // Works together with the Owner below: DestroyIfOwnerDeadSystem needs both to end the bar
        // along with its unit.
        world.Pool<DestroyIfOwnerDeadTag>().Add(entity);
        world.Pool<Owner>().Add(entity).value = world.Pack(unit);
        world.Pool<PositionAsOwnerTag>().Add(entity).offset = s_aboveUnit;
        _bars.Add(entity) = new HealthBar { instance = view, currHealth = max };
        world.Pool<AsCameraRotateTag>().Add(entity);
        return entity;
    }
}
