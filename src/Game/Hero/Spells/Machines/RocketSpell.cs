using System.Numerics;
using Engine.Worlds;
using Game.Battle.Providers;
using Game.Battle.Shots;
using Game.Battle.Views;

namespace Game.Hero.Spells.Machines;

/// <summary>Rockets one after another; a salvo that was broken off begins anew.</summary>
public abstract class RocketSpell<TSettings> : AttackSpell<TSettings>
    where TSettings : struct
{
    private Timer _spawnTimer = null!;
    private EntityComponentsProvider _components = null!;

    protected int CurrentMissleIndex { get; private set; }

    protected abstract RocketData Rocket { get; }

    /// <summary>How many rockets a salvo has, and the seconds between them and after them.</summary>
    protected abstract (int Count, float Delay, float Cooldown) Salvo { get; }

    public override void Activate()
    {
        if (!IsActive)
            CurrentMissleIndex = 0;
        base.Activate();
    }

    public override void PauseAttack() => Diactivate();

    public override void OnUpdate(float deltaTime) => _spawnTimer.Update(deltaTime);

    protected override void OnInit()
    {
        base.OnInit();
        _spawnTimer = new Timer(TryLaunch, 1);
        EntityComponentsProvider burst = new Warhead(Rocket.Damage, Rocket.Radius, Rocket.FlyDuration).Components;
        _components = Rocket.Additions is { } more ? new EntityComponentsProvider(burst, more) : burst;
    }

    /// <returns>False if there was nobody to fire at.</returns>
    protected abstract bool LaunchSpawn();

    /// <summary>A wall on its way stops it.</summary>
    /// <param name="prey">Whom it goes after when he doesn't stay where he was.</param>
    /// <param name="mouth">Where it is seen to leave; none: where it begins.</param>
    protected void Fire(
        Vector3 from,
        Vector3 targetPosition,
        Quaternion? rotation = null,
        Entity? prey = null,
        Vector3? mouth = null
    )
    {
        Sound(from);
        Events.New<SpawnRocketEvent>() = new SpawnRocketEvent
        {
            originBullet = Rocket.Bullet,
            rotation = rotation,
            startPoint = AtTrueSize(from),
            muzzle = mouth ?? MouthAt(from),
            targetPosition = targetPosition,
            prey = prey,
            flyDuration = Rocket.FlyDuration,
            flyPower = Rocket.FlyPower,
            componentsProvider = _components,
            fromEntity = Battle.playerEntity,
        };
    }

    private void TryLaunch()
    {
        if (IsActive && LaunchSpawn())
            CurrentMissleIndex = _spawnTimer.ResetInSalvo(CurrentMissleIndex, Salvo);
    }

    /// <param name="Damage">Of the burst where it lands.</param>
    /// <param name="Radius">Of the same.</param>
    /// <param name="FlyPower">How high it climbs.</param>
    /// <param name="Additions">What else it is made of.</param>
    protected readonly record struct RocketData(
        IEntityView? Bullet,
        float Damage,
        float Radius,
        float FlyDuration,
        float FlyPower,
        EntityComponentsProvider? Additions
    );
}
