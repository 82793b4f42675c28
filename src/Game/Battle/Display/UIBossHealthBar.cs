/*
 * Shows a boss's health in a window that is fed by data messages: a start value, later health
 * values and a name. A start value fills everything at once, while a later value moves the slider
 * and Moves immediately and lets the number run after it in OnUpdate. _currHpValue is the goal,
 * _shownHpValue is what the number says now, and _speed leads from one to the other. The start
 * value has to come first, because it sets the maximum that the slider divides by.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Battle.Display;

public sealed class UIBossHealthBar : UIWindowBase, IWindowDataListener
{
    private float _shownHpValue;
    private float _currHpValue;
    private float _maxHpValue;
    private float _speed;
    private DataProvider<CurrentGamemode>? _mode;

    /// <summary>Puts the bar in its place, below a clock or where that would be.</summary>
    public Action<bool> Place { get; set; } = static _ => { };
    public Label HealthValue { get; set; } = null!;
    public Label NameText { get; set; } = null!;
    public Slider FrontSlider { get; set; } = null!;
    public BossHealthBar Moves { get; set; } = null!;

    /// <summary>How long the number runs after the health.</summary>
    public float SmoothValueDuration { get; set; } = 0.1f;

    public void Construct(DataProvider<CurrentGamemode>? mode = null) => _mode = mode;

    /// <summary>Only the arena has a clock.</summary>
    public override void OnOpening() => Place(_mode?.Value?.Type == Gamemode.Survivor);

    public void OnRegisterDataCallbacks(IUIWindow window)
    {
        // Messages are told apart by type alone, so a bare float means the start health and
        // nothing else.
        window.RegisterDataListener<float>(SetStartValue);
        window.RegisterDataListener<BossHealthValue>(UpdateView);
        window.RegisterDataListener<BossName>(boss => NameText.Text = boss.Name);
    }

    public void SetStartValue(float startHealth)
    {
        FrontSlider.SetSilently(1);
        Moves.SetStartValue(startHealth);
        _maxHpValue = _currHpValue = startHealth;
        SetCurrentHealthValue(startHealth);
    }

    public void UpdateView(BossHealthValue health)
    {
        // Has to run before _currHpValue is overwritten, since the loss is the old value minus the
        // new one. Healing gives a negative loss.
        Moves.OnTakeDamage(_currHpValue - health.currValue);
        _currHpValue = health.currValue;
        FrontSlider.SetSilently(_maxHpValue > 0 ? _currHpValue / _maxHpValue : 0);
        // The speed is measured from the number on display, not from the last goal, so a new hit
        // during a run still ends in time: from 500 to 400 in 0.1 seconds is 1000 a second. When
        // the window is not active the number jumps.
        if (IsActive && SmoothValueDuration > 0)
            _speed = MathF.Abs(_currHpValue - _shownHpValue) / SmoothValueDuration;
        else
            SetCurrentHealthValue(_currHpValue);
    }

    public override void OnUpdate()
    {
        if (_shownHpValue == _currHpValue)
            return;
        float step = _speed * Clock.Delta;
        // Clamping the goal to one step around the shown value works in both directions and lands
        // exactly on the goal, which is what lets the equality test above end the run.
        SetCurrentHealthValue(Math.Clamp(_currHpValue, _shownHpValue - step, _shownHpValue + step));
    }

    private void SetCurrentHealthValue(float amount)
    {
        // Rounding up below keeps a boss with 0.4 left at "1", so that 0 appears only when nothing
        // is left.
        _shownHpValue = amount;
        // Else a late boss would show the same "5M" for half a minute.
        HealthValue.AppendShortNum(MathF.Ceiling(amount), amount >= 1e6f ? ShortNumFormat.OneDecimal : null).End();
    }
}
