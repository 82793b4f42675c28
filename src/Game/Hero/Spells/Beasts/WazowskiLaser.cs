/*
 * Fires a fan of bolts from the first muzzle each time its timer runs out. OnInit sets the timer,
 * OnUpdate advances it, and OnShot leaves without firing while the spell is inactive.
 */
using System.Numerics;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks.Sounds;

namespace Game.Hero.Spells.Beasts;

public struct WazowskiSpellSettings()
{
    public IEntityView? originBullet;

    [Optional]
    public float spreadAngle;
    public int bulletCount;
    public float damage = 10;
    public float cooldown = 1;
    public float bulletSpeed = 50;
    public float maxDistance = 60;
    public float bulletSize = 2;
}

/// <summary>A fan of bolts out of the head.</summary>
public sealed class WazowskiLaser : AttackSpell<WazowskiSpellSettings>
{
    private Timer _timer = null!;

    protected override Effect Voice => Effect.ShotLaser;

    public override void PauseAttack() => Diactivate();

    /// <summary>On top of what the part does by itself, not of what was added before.</summary>
    public override void AddedPercentDamage(float percentDamage) =>
        Settings = Settings with { damage = ReferenceSettings.damage * (1 + percentDamage / 100) };

    public override void OnUpdate(float deltaTime) => _timer.Update(deltaTime);

    protected override void OnInit()
    {
        base.OnInit();
        // The cooldown is read once, here; OnShot doesn't set it again.
        _timer = new Timer(OnShot, Settings.cooldown);
    }

    private void OnShot()
    {
        if (!IsActive)
            return;
        // Built anew for each shot, so damage changed by AddedPercentDamage counts from the next
        // fan on.
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        // Three bolts over 30 degrees give a step of 15 and fly at -15, 0 and 15. The case for a
        // single bolt avoids dividing by zero.
        float step = Settings.bulletCount > 1 ? Settings.spreadAngle / (Settings.bulletCount - 1) : 0;
        for (int i = 0; i < Settings.bulletCount; i++)
        {
            Vector3 direction = Turn(AimFrom(Muzzles[0].Position), i * step - Settings.spreadAngle / 2);
            Shoot(Settings.originBullet, Muzzles[0].Position, direction, stats, Settings.maxDistance);
        }
    }
}
