using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;
using Game.Kinds;
using Game.Shell.Effects.Buttons;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>What a run has brought so far. It slides in when that changes, and goes again by itself.</summary>
public sealed class BalanceBar : Component, IWindowOpeningHandler
{
    private const float SlideTime = 0.25f;
    private const float StayTime = 2;

    private CanvasGroup _group = null!;
    private Tween _slide;
    private bool _isShow;
    private bool _final;

    public CurrencyType Type { get; set; } = CurrencyType.GameSoft;
    public Label PlayerBalanceText { get; set; } = null!;

    /// <summary>Where it is out of sight; it is seen at zero.</summary>
    public float HiddenX { get; set; } = 700;

    public float Value { get; private set; }

    protected override void WhenCreated() => _group = Object.Add<CanvasGroup>();

    /// <summary>How much of the arena there is to be seen beside the display depends on the window's shape.</summary>
    protected override void EveryFrameLate() => _group.Alpha = 1 - Object.Require<Rect>().AnchoredPosition.X / HiddenX;

    protected override void WhenEnabled()
    {
        UIEventServices.OnStartLevel += Hide;
        UIEventServices.OnShowBalance += Show;
        UIEventServices.OnLevelWin += FinalHide;
        UIEventServices.OnLevelLose += Hide;
        UIEventServices.OnPlayerUpgrade += OnHide;
        UIEventServices.OnShowRewardBalance += IgnoreShow;
        UIEventServices.OnUpdateBalance += UpdateBalance;
        OnOpening();
    }

    /// <summary>Each run begins with nothing. The display stays awake between two of them.</summary>
    public void OnOpening()
    {
        _slide.Kill();
        (_isShow, _final) = (false, false);
        Object.Require<Rect>().AnchoredPosition = new Vector2(HiddenX, 0);
        UpdateBalance(0, Type);
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnStartLevel -= Hide;
        UIEventServices.OnShowBalance -= Show;
        UIEventServices.OnLevelWin -= FinalHide;
        UIEventServices.OnLevelLose -= Hide;
        UIEventServices.OnPlayerUpgrade -= OnHide;
        UIEventServices.OnShowRewardBalance -= IgnoreShow;
        UIEventServices.OnUpdateBalance -= UpdateBalance;
        _slide.Kill();
    }

    private void Show(CurrencyType type)
    {
        if (type != Type || _final || _isShow)
            return;
        _isShow = true;
        Slide(0).Wait(StayTime).Call(Hide);
    }

    private void Hide() => Slide(HiddenX).Call(() => _isShow = false);

    private void FinalHide(PlayerHero hero)
    {
        _final = true;
        Hide();
    }

    /// <summary>A choice takes the screen. What wasn't seen before doesn't come back after it.</summary>
    private void OnHide(bool hide)
    {
        if (_isShow)
            Hide();
    }

    /// <summary>Coins are on their way: it waits for them.</summary>
    private void IgnoreShow()
    {
        if (_final)
            return;
        Slide(0);
        _isShow = false;
    }

    private void UpdateBalance(float value, CurrencyType type)
    {
        if (type != Type)
            return;
        Value = value;
        PlayerBalanceText.AppendAmount(value).End();
    }

    private Sequence Slide(float x)
    {
        _slide.Kill();
        Sequence slide = Object.Require<Rect>().Slide((new Vector2(x, 0), SlideTime));
        _slide = slide.Tween.For(this);
        return slide;
    }
}
