using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

public sealed class ImmortalLifetimeSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<ImmortalTag> _tags = world.Pool<ImmortalTag>();
    private readonly Pool<ImmortalLifetime> _lifetimes = world.Pool<ImmortalLifetime>();
    private readonly Filter _immortal = world.Filter<ImmortalTag>().With<ImmortalLifetime>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _immortal)
        {
            if ((_lifetimes.Get(entity).value -= time.deltaTime) > 0)
                continue;
            _lifetimes.Remove(entity);
            _tags.Remove(entity);
        }
    }
}

public sealed class HealSystem(World world, EventBus events, StatsAspect stats, LESFeedbacksAspect feedbacks) : ISystem
{
    public void Run()
    {
        foreach (ref HealEvent heal in events.Take<HealEvent>())
            if (world.TryUnpack(heal.target, out int target) && stats.Curr.Has(target) && stats.Base.Has(target))
                Heal(target, heal);
    }

    private void Heal(int entity, in HealEvent heal)
    {
        float max = stats.MaxHealth.Has(entity) ? stats.MaxHealth.Get(entity).value : stats.Base.Get(entity).hp;
        ref float health = ref stats.Curr.Get(entity).hp;
        float healed = MathF.Min(max, health + heal.amount + max * heal.percentOfMax);
        if (healed == health)
            return;
        health = healed;
        stats.HealthChangedTag.GetOrAdd(entity);
        feedbacks.InvokeEvent(entity, SurvUnitFeedback.OnHealed);
    }
}

/// <summary>Nobody lives on without health.</summary>
public sealed class HealthCheckSystem(World world, StatsAspect stats, DestroyAspect destroy) : ISystem
{
    private readonly Filter _changed = world
        .Filter<HealthChangedTag>()
        .With<StatsCurr>()
        .Without<DestroyTag>()
        .Without<DestroyRequest>()
        .Build();

    public void Run()
    {
        foreach (int entity in _changed)
        {
            ref float health = ref stats.Curr.Get(entity).hp;
            if (health > 0)
                continue;
            health = 0;
            destroy.SoftKill(entity);
        }
    }
}

/// <summary>Keeps the bars on the screen in line with their owners.</summary>
public sealed class UIHealthSystem(World world, StatsAspect stats) : ISystem
{
    private const float Unknown = -1;

    private readonly Pool<UIHeathBar> _bars = world.Pool<UIHeathBar>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Filter _shown = world.Filter<UIHeathBar>().With<Owner>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _shown)
        {
            if (!world.TryUnpack(_owners.Get(entity).value, out int owner))
                continue;
            // Not everybody who goes was hurt first.
            bool isGoing = _requests.Has(owner);
            if (!stats.Curr.Has(owner) || !(isGoing || stats.HealthChangedTag.Has(owner)))
                continue;
            float max = stats.MaxHealth.Has(owner) ? stats.MaxHealth.Get(owner).value : Unknown;
            _bars.Get(entity).value?.UpdateView(Unknown, isGoing ? 0 : stats.Curr.Get(owner).hp, max);
        }
    }
}
