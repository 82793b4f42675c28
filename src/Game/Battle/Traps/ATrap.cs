using Engine.Scenes;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero;

namespace Game.Battle.Traps;

/// <summary>
/// Hurts the hero who touches it, and leaves him a moment before it does so again. It lives by the battle's clock: in a
/// pause nothing moves and nobody is hurt.
/// </summary>
public abstract class ATrap : Component
{
    private EcsStartupService _battle = null!;
    private TimeService _time = null!;
    private PlayerHero? _caught;
    private float _ignoresFor;

    public float Damage { get; set; }

    /// <summary>In seconds.</summary>
    public float IgnorePlayerDuration { get; set; } = 0.8f;

    /// <summary>Whoever touches it now is hurt.</summary>
    protected virtual bool IsDangerous => true;

    public void Construct(EcsStartupService battle, TimeService time) => (_battle, _time) = (battle, time);

    protected override void WhenCreated()
    {
        TriggerBall ball = Object.Require<TriggerBall>();
        ball.WhenHeroComes(hero => _caught = hero);
        ball.Left += other => _caught = other.Get<PlayerHero>() == _caught ? null : _caught;
    }

    protected override void EveryStep()
    {
        float seconds = Clock.FixedDelta * _time.timeScale;
        if (seconds <= 0)
            return;
        Move(seconds);
        _ignoresFor -= seconds;
        if (_caught is { } hero)
            TrySetDamage(hero);
    }

    protected abstract void Move(float seconds);

    private void TrySetDamage(PlayerHero hero)
    {
        if (_ignoresFor > 0 || !IsDangerous || hero.IsDestroyed || hero.IsDeath)
            return;
        _ignoresFor = IgnorePlayerDuration;
        _battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            atkData = new AttackData { damage = Damage },
            target = hero.Entity,
        };
    }
}
