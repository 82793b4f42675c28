using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

/// <summary>Winds up, then does what its list says.</summary>
public struct DefaultAttack
{
    /// <summary>In seconds; counted down while it winds up.</summary>
    public float prepareTime;
    public float actionsSpeed;
    public EntityComponentsProvider? onAttackComponents;
}

public struct RunDefaultAttackRequest
{
    public DefaultAttack defaultAttack;
}

public struct DefaultAttackAnim
{
    public AnimBindData attack;
    public AnimBindData attackSpeed;
    public AnimBindData actionsSpeed;
}

public sealed class RunDefaultAttackRequestSystem(World world, AnimatorAspect animators) : ISystem
{
    private readonly Pool<RunDefaultAttackRequest> _requests = world.Pool<RunDefaultAttackRequest>();
    private readonly Pool<DefaultAttack> _attacks = world.Pool<DefaultAttack>();
    private readonly Pool<DefaultAttackAnim> _anims = world.Pool<DefaultAttackAnim>();
    private readonly Filter _asking = world
        .Filter<RunDefaultAttackRequest>()
        .Without<DestroyTag>()
        .Without<DisableAttackTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _asking)
        {
            DefaultAttack attack = _requests.Get(entity).defaultAttack;
            _requests.Remove(entity);
            if (_attacks.Has(entity))
                continue;
            _attacks.Add(entity) = attack;
            if (!animators.Has<DefaultAttackAnim>(entity))
                continue;
            DefaultAttackAnim anim = _anims.Get(entity);
            animators.SetupAnim(entity, anim.attack, true, 1, isDuration: true);
            animators.SetupAnim(entity, anim.actionsSpeed, false, attack.actionsSpeed);
            animators.SetupAnim(entity, anim.attackSpeed, false, attack.prepareTime, isDuration: true);
        }
    }
}

public sealed class DefaultAttackSystem(World world, EventBus events, TimeService time) : ISystem
{
    private readonly Pool<DefaultAttack> _attacks = world.Pool<DefaultAttack>();
    private readonly Filter _attacking = world.Filter<DefaultAttack>().Without<DestroyTag>().Without<DisableAttackTag>().Build();

    public void Run()
    {
        foreach (int entity in _attacking)
        {
            ref DefaultAttack attack = ref _attacks.Get(entity);
            attack.prepareTime -= time.deltaTime;
            if (attack.prepareTime > 0)
                continue;
            attack.onAttackComponents?.AddCompsAndEvents(world, events, entity);
            _attacks.Remove(entity);
        }
    }
}
