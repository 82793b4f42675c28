/*
 * Fires bursts spread evenly round a circle whose starting angle keeps turning. Activate moves the
 * state machine from Inactive to DelayBeforeBurst; each delay ends in a burst, and when
 * _burstsCount is used up the machine rests in OnCooldown before the next series. OnUpdate feeds
 * it the passed seconds, and both waiting states count them down in _timeleft. Settings are taken
 * anew from ReferenceSettings for each series, so a change doesn't reach one that is under way.
 */
using System.Numerics;
using Game.Battle.Stats;
using Game.Battle.Views;
using Toolkit.States.Triggers;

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
    private FSMStateless<State> _stateMachine = null!;
    private float _spawnAngleOffsetY;
    private float _timeleft;
    private int _burstsCount;

    public enum State
    {
        Inactive = 0,
        DelayBeforeBurst = 1,
        OnCooldown = 2,
        Burst = 3,
    }

    public enum Trigger
    {
        /// <summary>With the seconds that have passed.</summary>
        Update = 0,
    }

    public override void Activate()
    {
        // A repeated call must not restart a series that is running.
        if (_stateMachine.CurrentState != State.Inactive)
            return;
        base.Activate();
        // Before the jump, because entering DelayBeforeBurst reads burstDelay from the settings
        // copied here.
        ResetParameters();
        _stateMachine.JumpTo(State.DelayBeforeBurst);
    }

    public override void PauseAttack() => Diactivate();

    public override void Diactivate()
    {
        base.Diactivate();
        if (_stateMachine.CurrentState != State.Inactive)
            _stateMachine.JumpTo(State.Inactive);
    }

    public override void OnUpdate(float deltaTime)
    {
        if (_stateMachine.CurrentState == State.Inactive)
            return;
        // Before the trigger, so that a burst in this frame uses the new angle. The wheel turns
        // during the cooldown too.
        TurnBurstAngleOffset(deltaTime);
        _stateMachine.Trigger(Trigger.Update, deltaTime);
    }

    protected override void OnInit()
    {
        base.OnInit();
        // Burst is left as soon as it is entered: it shoots, goes back to the delay if bursts
        // remain, and otherwise cools down. The jump without a condition has to stay last.
        _stateMachine = FSMBuilder
            .GetNew(State.Inactive)
            .State(State.Inactive)
            .State(State.OnCooldown)
            .OnEnter(() => _timeleft = Settings.burstsCooldown)
            .On(Trigger.Update)
            .Do((float deltaTime) => _timeleft -= deltaTime)
            .If(() => _timeleft <= 0)
            .JumpTo(State.DelayBeforeBurst)
            .OnExit(ResetParameters)
            .State(State.DelayBeforeBurst)
            .OnEnter(() => _timeleft = Settings.burstDelay)
            .On(Trigger.Update)
            .Do((float deltaTime) => _timeleft -= deltaTime)
            .If(() => _timeleft <= 0)
            .JumpTo(State.Burst)
            .State(State.Burst)
            .OnEnter(SpawnBullets)
            .OnEnter()
            .If(() => _burstsCount > 0)
            .JumpTo(State.DelayBeforeBurst)
            .OnEnter()
            .JumpTo(State.OnCooldown)
            .Build();
    }

    /// <summary>
    /// The remainder keeps the angle within one turn: at 1 turn per second, 350 degrees and 0.1
    /// seconds give 386, which becomes 26.
    /// </summary>
    private void TurnBurstAngleOffset(float deltaTime) =>
        _spawnAngleOffsetY = (_spawnAngleOffsetY + deltaTime * 360 * Settings.turnsPerSecond) % 360;

    private void ResetParameters()
    {
        Settings = ReferenceSettings;
        // A duration of 3 with a delay of 0.5 gives 6 bursts, and fractions are cut off. If either
        // is 0 or less the count is 0, without a division; the series then still has one burst,
        // since the count is only asked after shooting.
        _burstsCount = Settings is { burstDelay: > 0, burstsDuration: > 0 }
            ? (int)(Settings.burstsDuration / Settings.burstDelay)
            : 0;
    }

    private void SpawnBullets()
    {
        _burstsCount--;
        StatsCurr stats = BulletStats(Settings.speed, Settings.size, Settings.damage);
        for (int i = 0; i < Settings.bulletsInOneBurst; i++)
        {
            // Measured from a fixed axis, not from where the hero looks. With 3 bullets and an
            // offset of 26, the angles are 26, 146 and 266.
            Vector3 direction = Turn(Vector3.UnitZ, 360f / Settings.bulletsInOneBurst * i + _spawnAngleOffsetY);
            Shoot(Settings.bulletPrefab, Muzzles[0].Position, direction, stats, Settings.speed * Settings.lifetime);
        }
    }
}
