/*
 * Fires a straight bullet from every spawn point for each shot of a salvo. GunSpell's timer takes
 * its pace from Salvo and calls LaunchShot, which sends each point to OnShot to aim, shoot and
 * flash.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Sounds;

namespace Game.Hero.Spells.Guns;

public struct RailgunSettings()
{
    public IEntityView? originBullet;
    public float damage = 10;
    public float cooldown = 1;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public float bulletSize = 2;
    public int bulletCount = 5;
    public float delayBetweenShot = 0.15f;
}

/// <summary>Few shots, each straight, fast and heavy.</summary>
public sealed class RailgunSpell : GunSpell<RailgunSettings>
{
    protected override Effect Voice => Effect.ShotLaser;

    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (Settings.bulletCount, Settings.delayBetweenShot, Settings.cooldown);

    protected override void LaunchShot()
    {
        for (int i = 0; i < SpawnPoints.Count; i++)
            OnShot(SpawnPoints[i]);
    }

    private void OnShot(Transform spawnPoint)
    {
        // Each bullet has the full damage, not a share: 5 shots at 10 make 50 from one muzzle.
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        Shoot(Settings.originBullet, spawnPoint.Position, AimFrom(spawnPoint.Position), stats, Settings.maxDistance);
        Flash(spawnPoint.Position, 1.6f);
        // Called for each point, but the event is limited to once a frame.
        TellOfShot();
    }
}
