using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Hero.Spells.Guns;

public struct MachinePistolSettings()
{
    public IEntityView? originBullet;

    /// <summary>Of each shot that follows its target, or of a whole salvo of straight ones.</summary>
    public float damage = 10;
    public float cooldown = 1;
    public float delayBetweenShot = 0.15f;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public float bulletSize = 2;

    /// <summary>0: all shots are as large as <see cref="bulletSize"/>.</summary>
    [Optional]
    public float maxBulletSize;
    public int bulletCount = 5;

    /// <summary>Shots follow the enemy.</summary>
    public bool useAutoBullet;
}

/// <summary>Salvoes from every muzzle.</summary>
public sealed class MachinePistol : GunSpell<MachinePistolSettings>
{
    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (Settings.bulletCount, Settings.delayBetweenShot, Settings.cooldown);

    protected override void OnShot(Transform spawnPoint)
    {
        StatsCurr stats = BulletStats(
            Settings.bulletSpeed,
            GetBulletSize(),
            Settings.useAutoBullet ? Settings.damage : Settings.damage / Settings.bulletCount
        );
        if (Settings.useAutoBullet)
            Follow(Settings.originBullet, spawnPoint.Position, Battle.nearestEnemy, stats, Settings.maxDistance);
        else
            Shoot(Settings.originBullet, spawnPoint.Position, AimFrom(spawnPoint.Position), stats, Settings.maxDistance);
        Flash(spawnPoint.Position, 1, MuzzleFlash);
    }

    private float GetBulletSize() =>
        Settings.maxBulletSize > Settings.bulletSize
            ? float.Lerp(Settings.bulletSize, Settings.maxBulletSize, Loop.Chance.NextSingle())
            : Settings.bulletSize;
}
