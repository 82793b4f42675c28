/*
 * Throws scythes by asking for them with events and waits for their return through an entity that
 * belongs to the spell. Activate prepares that entity and jumps to Burst, where Attack throws and
 * the machine moves straight on to OnCooldown. There each update counts _timeleft down until
 * CanAttack allows the next Burst. The results written to the entity tell HasActiveBoomerangs
 * which scythes are still out.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Hero.Spells.Elements;
using Toolkit.States.Triggers;

namespace Game.Hero.Spells.Bones;

public struct ScytheSettings()
{
    public IEntityView? originScythe;

    /// <summary>On the way out, on the way back, and with each tick in between.</summary>
    public float damage = 10;

    /// <summary>How it flies.</summary>
    public BoomerangBulletData settings;
    public float cooldown = 1;

    /// <summary>How far it is thrown.</summary>
    public float lenght;

    [Optional]
    public float spreadAngle = 30;
    public int scytheCount = 1;
}

/// <summary>Throws scythes that come back, and none before all of the last throw are home.</summary>
public sealed class ScytheSpell : AttackSpell<ScytheSettings>
{
    private FSMStateless<State> _stateMachine = null!;
    private float _timeleft;

    /// <summary>An entity of its own keeps count of what it threw.</summary>
    private Entity? _spellPackedEntity;

    public enum State
    {
        Inactive = 0,
        OnCooldown = 1,
        Burst = 2,
    }

    public override void Activate()
    {
        if (IsActive || _stateMachine.CurrentState != State.Inactive)
            return;
        // Must come before the jump to Burst, because Attack hands this entity to the events it
        // raises.
        PrepareEntity();
        base.Activate();
        // Throws at once; CanAttack is asked for the later throws, out of the cooldown.
        _stateMachine.JumpTo(State.Burst);
    }

    public override void Diactivate()
    {
        if (!IsActive)
            return;
        _stateMachine.JumpTo(State.Inactive);
        base.Diactivate();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (IsActive)
            _stateMachine.Trigger(SpiralShotSpell.Trigger.Update, deltaTime);
    }

    public override void OnResetBodyPart()
    {
        // The entity may be gone already, so it is unpacked first. GetOrAdd lets a request that is
        // already there stand.
        if (_spellPackedEntity is { } packed && Battle.ecsWorld.TryUnpack(packed, out int own))
            Battle.ecsWorld.Pool<DestroyRequest>().GetOrAdd(own);
        // Makes the next PrepareEntity create a new entity.
        _spellPackedEntity = null;
    }

    protected override void OnInit()
    {
        base.OnInit();
        foreach (Transform hand in Muzzles)
            hand.Object.Add<ScytheLauncher>();
        _stateMachine = FSMBuilder
            .GetNew(State.Inactive)
            .State(State.Inactive)
            .State(State.OnCooldown)
            .OnEnter(() => _timeleft = Settings.cooldown)
            .On(SpiralShotSpell.Trigger.Update)
            .Do((float deltaTime) => _timeleft -= deltaTime)
            .If(CanAttack)
            .JumpTo(State.Burst)
            .State(State.Burst)
            .OnEnter(Attack)
            .OnEnter()
            .JumpTo(State.OnCooldown)
            .Build();
    }

    private void PrepareEntity()
    {
        World world = Battle.ecsWorld;
        // An entity that still lives is kept, and with it the count of scythes in flight. Without
        // a living player there is no owner to give, so none is created.
        if (_spellPackedEntity is { } own && world.TryUnpack(own, out _) || !world.TryUnpack(Battle.playerEntity, out _))
            return;
        int created = world.Create();
        world.Pool<Owner>().Add(created).value = Battle.playerEntity;
        _spellPackedEntity = world.Pack(created);
    }

    /// <summary>
    /// A spawn event still waiting means scythes that aren't in the results yet; without this check
    /// they would pass for returned. The events aren't told apart by spell.
    /// </summary>
    private bool CanAttack() => _timeleft <= 0 && !Events.Has<SpawnBoomerangBulletEvent>() && !HasActiveBoomerangs();

    private void Attack()
    {
        // Three scythes over 30 degrees get a step of 15 and fly at -15, 0 and 15. A single one
        // has no gap to compute, which would divide by zero.
        float step = Settings.scytheCount > 1 ? Settings.spreadAngle / (Settings.scytheCount - 1) : 0;
        for (int i = 0; i < Settings.scytheCount; i++)
        {
            Vector3 direction = Turn(Heading, i * step - Settings.spreadAngle / 2);
            BoomerangBulletData flight = Settings.settings;
            // The way back leads to the player's entity, while the way out ends at a point fixed
            // at the throw.
            flight.moveBackToEntity = Battle.playerEntity;
            flight.moveToPoint = Center + direction * Settings.lenght;
            (flight.damage, flight.yPos) = (Settings.damage, Center.Y);
            Events.New<SpawnBoomerangBulletEvent>() = new SpawnBoomerangBulletEvent
            {
                originBullet = Settings.originScythe,
                settings = flight,
                writeResultToEntity = _spellPackedEntity,
            };
        }
    }

    /// <summary>Also where nobody could tell.</summary>
    private bool HasActiveBoomerangs()
    {
        World world = Battle.ecsWorld;
        // A missing entity or missing results count as scythes in flight, so the spell holds back
        // rather than throw twice.
        if (_spellPackedEntity is not { } own || !world.TryUnpack(own, out int listener))
            return true;
        Pool<SpawnEntitiesResult> results = world.Pool<SpawnEntitiesResult>();
        if (!results.Has(listener))
            return true;
        ref SpawnEntitiesResult thrown = ref results.Get(listener);
        // Scythes that are gone stay in the list until they are removed here; without this it
        // would never be empty again.
        thrown.RemoveDeadEntities(world);
        return !thrown.IsEmpty();
    }
}
