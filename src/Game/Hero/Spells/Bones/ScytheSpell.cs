using System.Numerics;
using Engine.Scenes;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;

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
    private float _timeleft;
    private Engine.Worlds.Entity? _spellPackedEntity;

    public override void OnUpdate(float deltaTime)
    {
        _timeleft -= deltaTime;
        if (IsActive && _timeleft <= 0 && !HasActiveBoomerangs())
            Attack();
    }

    public override void OnResetBodyPart()
    {
        if (_spellPackedEntity is { } packed && Battle.ecsWorld.TryUnpack(packed, out int own))
            Battle.ecsWorld.Pool<DestroyRequest>().GetOrAdd(own);
        _spellPackedEntity = null;
    }

    protected override void OnInit()
    {
        base.OnInit();
        foreach (Transform hand in Muzzles)
            hand.Object.Add<ScytheLauncher>();
    }

    private void Attack()
    {
        _timeleft = Settings.cooldown;
        // An entity of its own keeps count of what it threw.
        if (_spellPackedEntity is not { } own || !Battle.ecsWorld.TryUnpack(own, out _))
        {
            int created = Battle.ecsWorld.Create();
            Battle.ecsWorld.Pool<Owner>().Add(created).value = Battle.playerEntity;
            _spellPackedEntity = Battle.ecsWorld.Pack(created);
        }
        float step = Settings.scytheCount > 1 ? Settings.spreadAngle / (Settings.scytheCount - 1) : 0;
        for (int i = 0; i < Settings.scytheCount; i++)
        {
            Vector3 direction = Turn(Heading, i * step - Settings.spreadAngle / 2);
            BoomerangBulletData flight = Settings.settings;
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

    private bool HasActiveBoomerangs()
    {
        if (_spellPackedEntity is not { } own || !Battle.ecsWorld.TryUnpack(own, out int listener))
            return false;
        var results = Battle.ecsWorld.Pool<SpawnEntitiesResult>();
        if (!results.Has(listener))
            return false;
        ref SpawnEntitiesResult thrown = ref results.Get(listener);
        thrown.RemoveDeadEntities(Battle.ecsWorld);
        return !thrown.IsEmpty();
    }
}
