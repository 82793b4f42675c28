/*
 * Fires a fan of pellets from one muzzle at a time. Salvo holds a single shot, so GunSpell waits
 * for the cooldown between volleys. LaunchShot picks the muzzle and works out the angles, and
 * OnShot sends each pellet with its own speed and size.
 */
using System.Numerics;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks.Sounds;

namespace Game.Hero.Spells.Guns;

public struct ShotgunSettings()
{
    public IEntityView? originBullet;

    /// <summary>Of all pellets of a volley together.</summary>
    public float damage = 10;
    public float cooldown = 1;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public float bulletSize = 2;
    public int bulletCount = 5;

    [Optional]
    public int spreadAngle;

    /// <summary>Each pellet's speed and size differ by a factor between these.</summary>
    public float minValue = 0.75f;
    public float maxValue = 1.5f;
}

/// <summary>A spread of pellets from each muzzle in turn.</summary>
public sealed class Shotgun : GunSpell<ShotgunSettings>
{
    /// <summary>
    /// Counts volleys, and its remainder picks the muzzle, so two muzzles take turns.
    /// </summary>
    private int _muzzle;

    protected override Effect Voice => Effect.ShotHeavy;

    protected override (int Count, float Delay, float Cooldown) Salvo => (1, Settings.cooldown, Settings.cooldown);

    protected override void LaunchShot()
    {
        Vector3 from = SpawnPoints[_muzzle++ % SpawnPoints.Count].Position;
        // Whole degrees, rounded towards the middle.
        int step = Settings.bulletCount > 1 ? Settings.spreadAngle / (Settings.bulletCount - 1) : 0;
        // A spread of 30 with 5 pellets gives a step of 7 and a start of -15: -15, -8, -1, 6 and
        // 13.
        int first = -Settings.spreadAngle / 2;
        for (int i = 0; i < Settings.bulletCount; i++)
            OnShot(from, first + i * step);
        Flash(from, 2);
        TellOfShot();
    }

    private void OnShot(Vector3 from, float offset)
    {
        // One roll for both speed and size, so faster pellets are also larger: 1.2 gives 120 and
        // 2.4. Damage stays at an equal share, 2 of 10 for each of 5 pellets.
        float multiplier = GetMultiplier();
        StatsCurr stats = BulletStats(
            multiplier * Settings.bulletSpeed,
            multiplier * Settings.bulletSize,
            Settings.damage / Settings.bulletCount
        );
        Vector3 direction = Turn(AimFrom(from), offset);
        Shoot(Settings.originBullet, from, direction, stats, Settings.maxDistance, UnitDeadAnimPreset.Type.Directional);
    }

    private float GetMultiplier() => float.Lerp(Settings.minValue, Settings.maxValue, Loop.Chance.NextSingle());
}
