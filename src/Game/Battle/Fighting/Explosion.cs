using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Toolkit.LocalEvents;
using Toolkit.Utils;

namespace Game.Battle.Fighting;

/// <summary>Hits everyone around it once.</summary>
public struct ExplosionRequest
{
    public UnitDeadAnimPreset.Type targetDeadType;
    public float damage;
    public float radius;
}

/// <summary>What is seen of it.</summary>
public struct ExplosionVisual
{
    public LESDoEventSelector? doEvent;

    /// <summary>Grows to the explosion's size.</summary>
    public Transform? fxContainer;
}

/// <summary>It does not survive its own explosion.</summary>
public struct DestroyOnExplosionTag;

public sealed class ExplosionVisualSystem(World world, LESFeedbacksAspect feedbacks) : ISystem
{
    private readonly Pool<ExplosionRequest> _requests = world.Pool<ExplosionRequest>();
    private readonly Pool<ExplosionVisual> _visuals = world.Pool<ExplosionVisual>();
    private readonly Filter _exploding = world
        .Filter<ExplosionRequest>()
        .With<ExplosionVisual>()
        .With<TRS>()
        .With<LESFeedbacks>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _exploding)
        {
            ref ExplosionVisual visual = ref _visuals.Get(entity);
            visual.fxContainer?.SetWorldScale(new Vector3(_requests.Get(entity).radius));
            feedbacks.InvokeFrom(entity, visual.doEvent);
        }
    }
}

public sealed class ExplosionRequestSystem(World world, EventBus events, DestroyAspect destroy, BulletAspect bullets) : ISystem
{
    private readonly Pool<ExplosionRequest> _requests = world.Pool<ExplosionRequest>();
    private readonly Pool<DestroyOnExplosionTag> _selfDestroying = world.Pool<DestroyOnExplosionTag>();
    private readonly Pool<DefaultAttackLayer> _layers = world.Pool<DefaultAttackLayer>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _exploding = world.Filter<ExplosionRequest>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _exploding)
        {
            ExplosionRequest request = _requests.Get(entity);
            events.New<AttackCircleEvent>() = new AttackCircleEvent
            {
                atkData = new AttackData
                {
                    from = bullets.GetOwnerOrSelf(entity),
                    damage = request.damage,
                    deadAnimType = request.targetDeadType,
                },
                layer = _layers.GetAttackLayerOrDefault(entity),
                pos = _places.Get(entity).pos,
                radius = request.radius,
            };
            if (_selfDestroying.Has(entity))
            {
                destroy.SimplifyDeadEffect.GetOrAdd(entity);
                destroy.DestroyTag.Add(entity);
            }
            _requests.Remove(entity);
        }
    }
}
