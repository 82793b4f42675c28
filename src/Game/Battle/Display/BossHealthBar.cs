using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Battle.Display;

/// <summary>What moves about a boss's health: it slides in, and what he has just lost stays in sight for a moment.</summary>
public sealed class BossHealthBar : Component
{
    private const float SlideTime = 0.75f;
    private const float FollowTime = 0.4f;

    private float _startValue;
    private float _currentValue;
    private Tween _follow;

    /// <summary>Out of sight, from where it is seen.</summary>
    public Vector2 Hidden { get; set; } = new(0, 420);
    public Slider BackHpValue { get; set; } = null!;

    /// <summary>A window out of sight doesn't run: it has to be back in place when it comes again.</summary>
    protected override void WhenEnabled() =>
        Tween.Value(Hidden, Vector2.Zero, SlideTime, place => Object.Require<Rect>().AnchoredPosition = place).For(this);

    protected override void WhenDisabled() => Loop.Get<Tweens>().KillAll(this);

    public void SetStartValue(float value)
    {
        _startValue = _currentValue = value;
        _follow.Kill();
        BackHpValue.SetSilently(1);
    }

    /// <summary>Less than nothing is health that he has regained.</summary>
    public void OnTakeDamage(float damage)
    {
        _currentValue = Math.Clamp(_currentValue - damage, 0, _startValue);
        _follow.Kill();
        float share = _startValue > 0 ? _currentValue / _startValue : 0;
        _follow = Tween.Value(BackHpValue.Value, share, FollowTime, BackHpValue.SetSilently).With(Ease.Linear).For(this);
    }

    public void OnDead() => _follow.Kill();
}
