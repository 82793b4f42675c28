/*
 * Shows a survivor wave as a bar of fallen enemies against all that were counted. The count of
 * enemies and each death go through Refresh, which runs one short fill on the main slider and then
 * lets the front slider catch up. Show and Hide slide the bar in and out through Move, which keeps
 * one slide at a time. Show, Hide and creation end in Empty, which forgets the deaths but keeps
 * the total, so the total may be set before Show, while deaths counted before it are lost.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Shell.Effects.Buttons;

namespace Game.Modes.Survivor.Display;

/// <summary>How much of a wave has fallen. The front follows what is behind it.</summary>
public sealed class WaveIndicator : Component
{
    private const float Swing = 20;

    private int _allEnemies;
    private int _deathEnemies;
    private Tween _move;
    private Tween _filling;

    /// <summary>The one on the screen, if there is any.</summary>
    public static WaveIndicator? Instance =>
        GameLoop.Current.GetOrCreate<Latest>().Indicator is { IsDestroyed: false } indicator ? indicator : null;

    /// <inheritdoc cref="Bar.Hidden"/>
    public Vector2 Hidden { get; set; } = new(0, 700);
    public Slider Progress { get; set; } = null!;
    public Slider ProgressFront { get; set; } = null!;

    /// <summary>Nobody counted is an empty bar.</summary>
    public float Share => _allEnemies > 0 ? Math.Clamp((float)_deathEnemies / _allEnemies, 0, 1) : 0;

    /// <summary>
    /// The newest indicator takes the loop's single Latest entry, and Instance passes over it once
    /// it is destroyed.
    /// </summary>
    protected override void WhenCreated()
    {
        Loop.GetOrCreate<Latest>().Indicator = this;
        Object.Require<Rect>().AnchoredPosition = Hidden;
        Empty();
    }

    protected override void WhenEnabled() => UIEventServices.OnLevelLose += Hide;

    protected override void WhenDisabled() => UIEventServices.OnLevelLose -= Hide;

    public void SetStartAllEnemiesCount(int count)
    {
        _allEnemies = count;
        Refresh();
    }

    /// <summary>
    /// The share drops when an enemy joins: 5 of 10 is 0.5, 5 of 11 about 0.45.
    /// </summary>
    public void SetAddedEnemies() => SetStartAllEnemiesCount(_allEnemies + 1);

    public void OnEnemyDeath()
    {
        _deathEnemies++;
        Refresh();
    }

    public void Show()
    {
        Empty();
        Move(0, (new(0, -Swing), 0.25f), (new(0, Swing), 0.125f), (Vector2.Zero, 0.115f));
    }

    /// <summary>
    /// Waits a second before it leaves, so the last fill can still be seen.
    /// </summary>
    public void Hide() => Move(1, (new(0, Swing), 0.125f), (new(0, -Swing), 0.115f), (Hidden, 0.25f)).WhenDone(Empty);

    /// <summary>Many fall in one frame: one run takes the bar along, and sees the latest count in each step.</summary>
    private void Refresh()
    {
        // Nothing is lost by returning: the running fill reads Share anew in each step.
        if (_filling.IsRunning)
            return;
        float from = Progress.Value;
        _filling = Tween
            .Value(0, 1, 0.15f, share => Progress.SetSilently(float.Lerp(from, Share, share)))
            .With(Ease.Linear)
            .For(this)
            .WhenDone(() => ProgressFront.SetSilently(Share));
    }

    private void Empty()
    {
        _deathEnemies = 0;
        // The fill has to stop first, or its next step would write over the zeros.
        _filling.Kill();
        Progress.SetSilently(0);
        ProgressFront.SetSilently(0);
    }

    private Tween Move(float delay, params (Vector2, float)[] way)
    {
        // A Show during the wait of a Hide cancels that slide, so two never pull at the same Rect.
        _move.Kill();
        return _move = Object.Require<Rect>().Slide(way).Tween.After(delay).For(this);
    }

    private sealed class Latest
    {
        public WaveIndicator? Indicator { get; set; }
    }
}
