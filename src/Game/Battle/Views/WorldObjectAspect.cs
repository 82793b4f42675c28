/*
 * Joins entities to their views in the scene. CreateView copies a template and hands the copy to
 * ApplyToInstance, which registers the transform, adds the view's components and raises OnSpawn; a
 * view that already stands in the scene can go to ApplyToInstance directly. An entity's place is
 * held both in TRS and in the scene's Transform, and a walker's agent has one too, so
 * ForceSetPosition writes them all. The target checks build on each other and end in
 * IsValidTarget.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;

namespace Game.Battle.Views;

/// <summary>Gives entities a body in the scene, and moves and aims them.</summary>
public sealed class WorldObjectAspect(World world, EventBus events, ObjectPools pools)
{
    public Pool<SimplifyDeadEffect> SimplifyDeadEffect { get; } = world.Pool<SimplifyDeadEffect>();
    public Pool<Ref<SurvACBinder>> ACBinder { get; } = world.Pool<Ref<SurvACBinder>>();
    public Pool<SpawningTag> SpawningTag { get; } = world.Pool<SpawningTag>();
    public Pool<Ref<Animator>> Animator { get; } = world.Pool<Ref<Animator>>();
    public Pool<LESFeedbacks> Feedbacks { get; } = world.Pool<LESFeedbacks>();
    public Pool<NavAgent> NavAgent { get; } = world.Pool<NavAgent>();
    public Pool<TargetEntity> TargetEntity { get; } = world.Pool<TargetEntity>();
    public Pool<StatsCurr> StatsCurr { get; } = world.Pool<StatsCurr>();
    public EventBus Events { get; } = events;
    public Pool<Ref<Transform>> TransformRef { get; } = world.Pool<Ref<Transform>>();
    public Pool<Ref<IEntityView>> PoolableView { get; } = world.Pool<Ref<IEntityView>>();
    public Pool<Static> Static { get; } = world.Pool<Static>();
    public Pool<UseWorldCoordsTag> UseWorldCoords { get; } = world.Pool<UseWorldCoordsTag>();
    public Pool<TRS> TRS { get; } = world.Pool<TRS>();

    /// <summary>Takes a copy of the template for an entity. Without a template the entity is gone, and null says so.</summary>
    public IEntityView? CreateView(int entity, IEntityView? template, Vector3 pos, Quaternion rot)
    {
        // Catches null as well as a view that is no prefab. The entity is destroyed in both cases,
        // so the caller must not go on using its id after a null.
        if (template is not { IsPrefab: true })
        {
            world.Destroy(entity);
            Log.Error("Input prefab is null or not a prefab");
            return null;
        }
        // One scale goes to both the copy and TRS, so the scene and the data start out equal.
        Vector3 scale = template.transform.WorldScale;
        IEntityView view = template.CreateFromPrefab(pools, pos, rot, scale);
        AddPoolableView(entity, view);
        ApplyToInstance(entity, view, pos, rot, scale);
        return view;
    }

    /// <summary>
    /// GetOrAdd lets a second call replace the view instead of adding another component.
    /// </summary>
    public void AddPoolableView(int entity, IEntityView view) => PoolableView.GetOrAdd(entity).value = view;

    public void RegisterTransform(int entity, Transform transform, Vector3 pos, Quaternion rot, Vector3 scale)
    {
        TransformRef.Add(entity).value = transform;
        TRS.Add(entity) = new TRS(pos, rot, scale);
    }

    /// <summary>Binds a view that stands in the scene, and gives the entity all that the view lists.</summary>
    public void ApplyToInstance(int entity, IEntityView view, Vector3 pos, Quaternion rot, Vector3 scale)
    {
        RegisterTransform(entity, view.transform, pos, rot, scale);
        view.ComponentsProvider?.AddCompsAndEvents(world, Events, entity);
        if (view.LESAggregator is { } aggregator)
        {
            Feedbacks.Add(entity).Init(aggregator);
            // By now the entity has its transform, its TRS and the provider's components, but not
            // yet what the steps below add. Whatever answers to OnSpawn can't count on those.
            DoOnSpawnEvent(entity);
        }
        // GetOrAdd, because the entity may carry the tag already.
        SpawningTag.GetOrAdd(entity);
        if (view.Animator is { } animator)
            Animator.Add(entity).value = animator;
        if (view.ACBinder is { } binder)
            ACBinder.Add(entity).value = binder;
    }

    /// <summary>Puts an entity elsewhere at once; writing the place alone would be undone by its agent.</summary>
    public void ForceSetPosition(int entity, Vector3 pos)
    {
        // The places are written independently of each other: an entity without a TRS, a transform
        // or an agent still gets the rest updated.
        if (TRS.Has(entity))
            TRS.Get(entity).pos = pos;
        if (TransformRef.Has(entity) && TransformRef.Get(entity).value is { } transform)
            transform.Position = pos;
        if (!NavAgent.Has(entity))
            return;
        ref NavAgent walker = ref NavAgent.Get(entity);
        // The destination moves along with the agent, or the walker would keep its old goal and
        // could set off back to it.
        walker.destination = pos;
        if (walker.agent is { } agent)
            agent.Position = pos;
    }

    public void DoOnSpawnEvent(int entity)
    {
        if (Feedbacks.Has(entity))
            Feedbacks.Get(entity).Invoke(SurvUnitFeedback.OnSpawn);
    }

    public bool HasValidTarget(int entity, out int target, float haveAtLeastHp)
    {
        // The target counts only when the result is true. Otherwise it is 0 if there is no
        // TargetEntity, -1 if the stored entity can't be unpacked, or the real id if its health is
        // too low.
        target = 0;
        return TargetEntity.Has(entity) && IsValidTarget(TargetEntity.Get(entity).value, out target, haveAtLeastHp);
    }

    /// <summary>A target that lives and is somewhere.</summary>
    public bool HasPlacedTarget(int entity, out int target) =>
        HasValidTarget(entity, out target, HealthUtils.MIN_HP) && TRS.Has(target);

    /// <summary>It lives, and has more health than that if it has any.</summary>
    public bool IsValidTarget(Entity packed, out int target, float haveAtLeastHp)
    {
        if (!world.TryUnpack(packed, out target))
        {
            target = -1;
            return false;
        }
        // The limit itself is not enough: with haveAtLeastHp at 10, a target with 10 hp fails and
        // one with 10.5 passes. A target without StatsCurr passes whatever the limit.
        return !StatsCurr.Has(target) || StatsCurr.Get(target).hp > haveAtLeastHp;
    }
}
