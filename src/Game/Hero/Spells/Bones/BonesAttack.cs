/*
 * Shoots bones in fans, driven by two timers that stand still while the spell is inactive. Spawn
 * raises the attack event and then either fires the next single bone or, with a shotDelay of 0,
 * sets the shot timer so that FireVolley follows after the wing beat. FireVolley sets both timers
 * again, so a volley also puts off the next single bone. _attackCount decides the side a fan opens
 * to, and _currentMissleIndex the place within it.
 */
using System.Numerics;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Hero.Spells.Bones;

public struct BoneWingsSettings()
{
    public IEntityView? originBullet;
    public float damage = 10;
    public float cooldown = 1;
    public float bulletSpeed = 70;
    public float maxDistance = 70;
    public float bulletSize = 2;
    public float angle = 170;
    public int bulletsCount = 5;

    /// <summary>Between the bones that fly one by one; 0 fires whole fans only.</summary>
    [Optional]
    public float shotDelay = 0.15f;

    /// <summary>From the beat of the wings to the fan.</summary>
    public float waitAnimation = 0.25f;
}

public enum BonesAttackEvents
{
    StartAttck = 0,
}

/// <summary>Fans of bones that open from the enemy to one side, then to the other, in between whole volleys.</summary>
public sealed class BonesAttack : AttackSpell<BoneWingsSettings>
{
    private Timer _spawnTimer = null!;
    private Timer _shotTimer = null!;
    private int _attackCount;
    private int _currentMissleIndex;

    public override void PauseAttack() => Diactivate();

    public override void OnZoneComplated() => Diactivate();

    public override void OnUpdate(float deltaTime)
    {
        if (!IsActive)
            return;
        _spawnTimer.Update(deltaTime);
        _shotTimer.Update(deltaTime);
    }

    protected override void OnInit()
    {
        base.OnInit();
        _spawnTimer = new Timer(Spawn, 1);
        _shotTimer = new Timer(FireVolley, 1);
    }

    /// <summary>Degrees from one bone of the fan to the next.</summary>
    private float GetOffset() => (_attackCount % 2 == 0 ? Settings.angle : -Settings.angle) / Settings.bulletsCount;

    private void Spawn()
    {
        Aggregator?.Invoke(BonesAttackEvents.StartAttck);
        if (Settings.shotDelay > 0)
            FireNext();
        else
            _shotTimer.Reset(Settings.waitAnimation);
    }

    private void FireVolley()
    {
        for (int i = 0; i < Settings.bulletsCount; i++)
            Fire(GetOffset() * i);
        // The shot timer runs longer than the spawn timer by the wing beat. With whole fans only,
        // Spawn comes after 1 second and sets the remaining 0.25 again, so the volley lands at
        // 1.25 either way.
        _shotTimer.Reset(Settings.cooldown + Settings.waitAnimation);
        _spawnTimer.Reset(Settings.cooldown);
    }

    private void FireNext()
    {
        // With 170 degrees and five bones the step is 34: one fan flies at 0, 34, 68, 102 and 136,
        // the next at 0, -34 and so on.
        Fire(GetOffset() * _currentMissleIndex);
        if (++_currentMissleIndex < Settings.bulletsCount)
        {
            _spawnTimer.Reset(Settings.shotDelay);
            return;
        }
        _spawnTimer.Reset(Settings.cooldown);
        // Changes the side once the fan is complete; raised any earlier, it would flip the angle
        // in the middle of a fan.
        _attackCount++;
        _currentMissleIndex = 0;
    }

    private void Fire(float angle)
    {
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        // Bones to the negative side leave the first muzzle, the others the last. The opening bone
        // at 0 counts among the others, whichever way its fan goes.
        Vector3 from = Muzzles[angle < 0 ? 0 : ^1].Position;
        Shoot(Settings.originBullet, from, Turn(AimFrom(from), angle), stats, Settings.maxDistance);
    }
}
