using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;
using Game.Shell.Effects.Buttons;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>Bounces into sight when the player begins to move, makes room for a boss, and goes with the end of the battle.</summary>
public sealed class Bar : Component, IWindowOpeningHandler
{
    private const float Swing = 40;
    private const float LongWay = 0.75f;

    private Tween _move;

    /// <summary>Out of sight, from where it is seen. In a narrow window that is far below the upper edge.</summary>
    public Vector2 Hidden { get; set; } = new(0, 700);

    /// <summary>It never moves while this is set.</summary>
    public bool Hidding { get; private set; }

    public void Init(int conditionIndex) => Hidding = conditionIndex == 1;

    protected override void WhenEnabled()
    {
        UIEventServices.OnStartLevel += Show;
        UIEventServices.OnLevelWin += HideAfterWin;
        UIEventServices.OnLevelLose += Hide;
        UIEventServices.OnBossActivate += ShortHide;
        UIEventServices.OnBossDiactivate += ShortShow;
        OnOpening();
    }

    /// <summary>Whoever left the last run in mid-fight has left it in sight.</summary>
    public void OnOpening()
    {
        _move.Kill();
        Object.Require<Rect>().AnchoredPosition = Hidden;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnStartLevel -= Show;
        UIEventServices.OnLevelWin -= HideAfterWin;
        UIEventServices.OnLevelLose -= Hide;
        UIEventServices.OnBossActivate -= ShortHide;
        UIEventServices.OnBossDiactivate -= ShortShow;
        _move.Kill();
    }

    public void Show() => Move(0, (new(0, -Swing), 0.25f), (new(0, Swing), 0.2f), (Vector2.Zero, 0.2f));

    public void Hide() => Move(0.5f, (new(0, Swing), 0.15f), (new(0, -Swing), 0.15f), (Hidden, 0.2f));

    private void HideAfterWin(PlayerHero hero) => Hide();

    private void ShortHide() => Move(0, (Hidden, LongWay));

    private void ShortShow() => Move(0, (Vector2.Zero, LongWay));

    private void Move(float delay, params (Vector2, float)[] way)
    {
        if (Hidding)
            return;
        _move.Kill();
        _move = Object.Require<Rect>().Slide(way).Tween.After(delay).For(this);
    }
}
