/*
 * Fires salvoes in which every spawn point shoots, either together or one after another.
 * GunSpell's timer calls LaunchShot, which calls OnShot for each point at once or puts the points
 * into _delayed; OnUpdate then takes out those that are due by the _time clock. OnShot sends a
 * bullet that follows its target or flies straight, with a flash and the shot event.
 */
using Engine.Scenes;
using Game.Battle.Providers;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero.Spells.Beasts;

namespace Game.Hero.Spells.Guns;

public enum SizeType
{
    Constant = 0,
    RandomBetweenTwoComstants = 1,
}

public struct MachinePistolSettings()
{
    public IEntityView? originBullet;

    /// <summary>Of each shot that follows its target, or of a whole salvo of straight ones.</summary>
    public float damage = 10;
    public float cooldown = 1;
    public float delayBetweenShot = 0.15f;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public SizeType bulletSizeType;
    public float bulletSize = 2;

    [Optional]
    public float minBulletSize;

    [Optional]
    public float maxBulletSize;
    public int bulletCount = 5;

    /// <summary>Shots follow the enemy.</summary>
    public bool useAutoBullet;

    /// <summary>Of those whom straight shots kill.</summary>
    public UnitDeadAnimPreset.Type deadAnimType;

    /// <summary>Shots get <see cref="componentsProvider"/> too.</summary>
    public bool useAdditiomalCpmponents;

    [Optional]
    public EntityComponentsProvider? componentsProvider;
}

/// <summary>Salvoes from every muzzle.</summary>
public sealed class MachinePistol : GunSpell<MachinePistolSettings>
{
    private const float SubPartDelay = 0.2f;

    /// <summary>Shots that have yet to leave, and when.</summary>
    private readonly PriorityQueue<Transform, float> _delayed = new();
    /// <summary>
    /// Seconds of updates so far, and the clock for the times in _delayed. It only runs on, so that
    /// queued times keep their meaning.
    /// </summary>
    private float _time;

    /// <summary>It shoots from the small things that came along with its part.</summary>
    public bool SearchSubParts { get; set; }

    /// <summary>They shoot one after another.</summary>
    public bool UseDelayForSpawnOnSubParts { get; set; }

    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (Settings.bulletCount, Settings.delayBetweenShot, Settings.cooldown);

    /// <summary>
    /// Null while the option is off, even if a provider is set.
    /// </summary>
    private EntityComponentsProvider? Additions => Settings.useAdditiomalCpmponents ? Settings.componentsProvider : null;

    public override void Activate()
    {
        // Asked before the base call, so that the sub-parts are looked up on a fresh start and not
        // on repeated calls.
        if (!IsActive)
            TrySearchSubParts();
        base.Activate();
    }

    public override void OnUpdate(float deltaTime)
    {
        // This may queue shots by the clock as it stood before this frame, so the first of them
        // leaves in the same update.
        base.OnUpdate(deltaTime);
        _time += deltaTime;
        // A long frame can make several shots due: 0.5 seconds release those at 0, 0.2 and 0.4
        // together.
        while (_delayed.TryPeek(out Transform? spawnPoint, out float due) && due <= _time)
        {
            _delayed.Dequeue();
            OnShot(spawnPoint);
        }
    }

    protected override void LaunchShot()
    {
        // Queued shots don't raise the tentacles' own events, which are for shots that leave
        // together.
        if (UseDelayForSpawnOnSubParts)
        {
            SpawnWithDelay();
            return;
        }
        for (int i = 0; i < SpawnPoints.Count; i++)
            OnShot(SpawnPoints[i]);
        // All of them shoot at once.
        foreach (ATentaclePart tentacle in Tentacles)
            if (tentacle.UseLesEvents)
                OnShotEvent?.DoEvent(tentacle.Aggregator, oneCallPerFrame: false);
    }

    private void TrySearchSubParts()
    {
        // These replace the points gathered from tentacles. If none are found, SpawnPoints falls
        // back to the muzzles.
        if (SearchSubParts && Hero.BodyConstructor is { } body)
            TakeSpawnPoints(body.TryGetSubUnitsParts(EnemyType));
    }

    private void SpawnWithDelay()
    {
        for (int i = 0; i < SpawnPoints.Count; i++)
            _delayed.Enqueue(SpawnPoints[i], _time + i * SubPartDelay);
    }

    private void OnShot(Transform spawnPoint)
    {
        // Straight shots split the damage by bulletCount: 10 over 5 shots is 2 each. The number of
        // spawn points doesn't enter into it, so each point sends the full 10 over a salvo.
        float damage = Settings.useAutoBullet ? Settings.damage : Settings.damage / Settings.bulletCount;
        StatsCurr stats = BulletStats(Settings.bulletSpeed, GetBulletSize(), damage);
        // Both calls give back the shot just made, so the extra components go to that one. Only
        // the straight kind is given a death animation.
        if (Settings.useAutoBullet)
            Follow(
                Settings.originBullet,
                spawnPoint.Position,
                Battle.nearestEnemy,
                stats,
                Settings.maxDistance
            ).componentsProvider = Additions;
        else
            Shoot(
                Settings.originBullet,
                spawnPoint.Position,
                AimFrom(spawnPoint.Position),
                stats,
                Settings.maxDistance,
                Settings.deadAnimType
            ).componentsProvider = Additions;
        Flash(spawnPoint.Position, 1);
        TellOfShot();
    }

    /// <summary>
    /// A random size lies evenly between the two ends: 1 and 3 with a roll of 0.25 give 1.5. A
    /// value outside the enum gives 0.
    /// </summary>
    private float GetBulletSize() =>
        Settings.bulletSizeType switch
        {
            SizeType.Constant => Settings.bulletSize,
            SizeType.RandomBetweenTwoComstants => float.Lerp(
                Settings.minBulletSize,
                Settings.maxBulletSize,
                Loop.Chance.NextSingle()
            ),
            _ => 0,
        };
}
