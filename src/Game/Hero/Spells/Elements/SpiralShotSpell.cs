using System.Numerics;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Hero.Spells.Elements;

public struct SpiralShotSettings()
{
    public IEntityView? bulletPrefab;
    public float damage = 10;
    public float speed = 10;
    public float lifetime = 3;
    public float size = 2;

    /// <summary>Before each burst.</summary>
    public float burstDelay = 0.3f;

    /// <summary>How long a series of bursts lasts.</summary>
    public float burstsDuration = 3;
    public float burstsCooldown = 1;
    public int bulletsInOneBurst = 3;

    /// <summary>Below 0 it turns the other way.</summary>
    [Optional]
    public float turnsPerSecond = 1;
}

/// <summary>Bursts to all sides from a wheel that turns all the while, so that the shots draw spirals.</summary>
public sealed class SpiralShotSpell : AttackSpell<SpiralShotSettings>
{
    private float _spawnAngleOffsetY;
    private float _timeleft;
    private int _burstsCount;

    public override void Activate()
    {
        if (!IsActive)
            StartSeries();
        base.Activate();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!IsActive)
            return;
        _spawnAngleOffsetY = (_spawnAngleOffsetY + deltaTime * 360 * Settings.turnsPerSecond) % 360;
        _timeleft -= deltaTime;
        if (_timeleft > 0)
            return;
        if (_burstsCount == 0)
        {
            StartSeries();
            return;
        }
        SpawnBullets();
        _timeleft = --_burstsCount > 0 ? Settings.burstDelay : Settings.burstsCooldown;
    }

    private void StartSeries()
    {
        _burstsCount = Math.Max((int)(Settings.burstsDuration / Settings.burstDelay), 1);
        _timeleft = Settings.burstDelay;
    }

    private void SpawnBullets()
    {
        StatsCurr stats = BulletStats(Settings.speed, Settings.size, Settings.damage);
        for (int i = 0; i < Settings.bulletsInOneBurst; i++)
        {
            Vector3 direction = Turn(Vector3.UnitZ, 360f / Settings.bulletsInOneBurst * i + _spawnAngleOffsetY);
            Shoot(Settings.bulletPrefab, Muzzles[0].Position, direction, stats, Settings.speed * Settings.lifetime);
        }
    }
}
