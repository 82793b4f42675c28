/*
 * Runs a set of barrels that each fire on a timer of their own. OnInit puts a MinigunPart on each
 * muzzle, WhenStarted announces the spell, and barrels that match it sign up through AddMinigun.
 * The spell then starts and stops them and passes on the time, while a barrel whose timer runs out
 * calls Fire to send a bullet with the spell's settings.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Hero.Spells.Guns;

public struct MinigunSettings()
{
    public IEntityView? originBullet;
    public float damage = 10;

    /// <summary>Only a note: its fire never pauses.</summary>
    public float cooldown = 1;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public float bulletSize = 2;

    /// <summary>Only a note, for the same reason.</summary>
    public int bulletCount = 5;

    /// <summary>Of each barrel.</summary>
    public float delayBetweenShot = 0.15f;
}

/// <summary>Every barrel fires for as long as there is somebody to hit.</summary>
public sealed class MinigunSpell : AttackSpell<MinigunSettings>
{
    /// <summary>
    /// The most that a straight shot strays to either side, in degrees.
    /// </summary>
    private const float Wobble = 2.5f;

    private readonly List<MinigunPart> _miniguns = [];

    public override void Activate()
    {
        if (IsActive)
            return;
        base.Activate();
        foreach (MinigunPart barrel in _miniguns)
            barrel.Attack();
    }

    public override void PauseAttack() => Diactivate();

    public override void Diactivate()
    {
        // Without this, a repeated call would raise the barrels' end events again.
        if (!IsActive)
            return;
        foreach (MinigunPart barrel in _miniguns)
            barrel.Diactivate();
        base.Diactivate();
    }

    public override void OnUpdate(float deltaTime)
    {
        foreach (MinigunPart barrel in _miniguns)
            if (barrel.IsActiveAndEnabled)
                barrel.OnUpdate(deltaTime);
    }

    public void AddMinigun(MinigunPart barrel)
    {
        // A barrel listed twice would get its time twice a frame and fire at double the rate.
        if (barrel.PartType != EnemyType || _miniguns.Contains(barrel))
            return;
        _miniguns.Add(barrel);
        // The fight may have begun before the gun was ready.
        if (IsActive)
            barrel.Attack();
    }

    internal void Fire(Vector3 from, bool followsTarget)
    {
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        if (followsTarget)
            Follow(Settings.originBullet, from, Battle.nearestEnemy, stats, Settings.maxDistance);
        else
        {
            // The roll becomes a number from -1 to 1 before it is scaled: 0.75 gives 0.5, a turn
            // of 1.25 degrees.
            Vector3 direction = Turn(AimFrom(from), (Loop.Chance.NextSingle() * 2 - 1) * Wobble);
            Shoot(Settings.originBullet, from, direction, stats, Settings.maxDistance);
        }
        Flash(from, 0.9f);
    }

    protected override void OnInit()
    {
        base.OnInit();
        for (int i = 0; i < Muzzles.Count; i++)
        {
            // Spreads the first shots over one delay: with 4 muzzles the head starts are 0, 0.25,
            // 0.5 and 0.75. At a delay of 0.15, the third barrel is 0.075 seconds ahead. The cast
            // keeps the division from cutting all of them to 0.
            float headStart = (float)i / Muzzles.Count;
            Muzzles[i].Object.Add<MinigunPart>(barrel => (barrel.PartType, barrel.HeadStart) = (EnemyType, headStart));
        }
    }

    protected override void WhenStarted() => Gloomhold.Services.CallOnMinigunInit(this);
}
