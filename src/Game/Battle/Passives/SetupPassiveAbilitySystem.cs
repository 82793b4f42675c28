using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Running;

namespace Game.Battle.Passives;

/// <summary>Turns what was asked for into an ability that lasts. A new one of the same kind takes the place of the old.</summary>
public abstract class SetupPassiveAbilitySystem<T>(World world) : ISystem
    where T : struct
{
    private readonly Pool<SetupPassiveAbility<T>> _requests = world.Pool<SetupPassiveAbility<T>>();
    private Filter _setupFilter = null!;

    protected World World { get; } = world;
    protected Pool<T> Passives { get; } = world.Pool<T>();

    public virtual void Init() =>
        _setupFilter = OnModifyAnyFilter(World.Filter<SetupPassiveAbility<T>>().Without<DestroyTag>()).Build();

    public void Run()
    {
        foreach (int entity in _setupFilter)
        {
            T passive = _requests.Get(entity).value;
            _requests.Remove(entity);
            OnSetup(entity, passive);
        }
        OnRun();
    }

    /// <summary>What else an entity needs to have such an ability.</summary>
    protected virtual FilterBuilder OnModifyAnyFilter(FilterBuilder filter) => filter;

    protected virtual void OnSetup(int entity, in T passive) => Passives.Set(entity, passive);

    protected virtual void OnRun() { }
}

/// <summary>For abilities that do something all the time.</summary>
public abstract class SetupAndUpdatePassiveAbilitySystem<T>(World world, TimeService time) : SetupPassiveAbilitySystem<T>(world)
    where T : struct
{
    private Filter _updateFilter = null!;

    public override void Init()
    {
        base.Init();
        _updateFilter = OnModifyUpdateFilter(OnModifyAnyFilter(World.Filter<T>().Without<DestroyTag>())).Build();
    }

    protected virtual FilterBuilder OnModifyUpdateFilter(FilterBuilder filter) => filter;

    protected abstract void OnUpdate(int entity, float deltaTime, ref T passive);

    protected sealed override void OnRun()
    {
        foreach (int entity in _updateFilter)
            OnUpdate(entity, time.deltaTime, ref Passives.Get(entity));
    }
}
