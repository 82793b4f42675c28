using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Styles;
using Game.Menu.Backpack;
using Game.Menu.Popups;
using Game.Screens;
using Game.Toolkit.Texts;
using Game.Toolkit.Windows;

namespace Game.Merge.Bar;

/// <summary>How far the player is towards a style.</summary>
public readonly record struct StyleProgress(double Current, double Required, bool IsTabOpenAtLeastOneTime)
{
    public bool IsLocked => Current < Required;
    public float Share => Required > 0 ? (float)Math.Clamp(Current / Required, 0, 1) : 1;
}

/// <summary>The tab of a style. A closed one fills up with tokens.</summary>
public sealed class SelectStyleButton : Component, IBackpackTab
{
    private const float CatchBounce = 0.25f;
    private const float FillTime = 0.2f;

    private Func<ItemComplectType, StyleProgress> _getCurrentProgress = static _ => default;
    private double _inFlight;
    private Tween _filling;

    public event Action<ItemComplectType>? OnClick;

    public ItemComplectType Style { get; private set; }
    public CurrencyType Token { get; private set; }
    public bool IsFocused { get; set; }

    /// <summary>Something new lies on this style's board. Seen as soon as the board is.</summary>
    public bool IsNotificationActive { get; set; }

    // Set by the layout.
    public Slider OpenProgressSlider { get; set; } = null!;
    public Label OpenProgressText { get; set; } = null!;

    /// <summary>Only there while the style is closed.</summary>
    public SceneObject LockMark { get; set; } = null!;

    /// <summary>Points to a board with something new, or one that is open and has never been looked at.</summary>
    public SceneObject Notification { get; set; } = null!;
    public Action<bool> ShowFocus { get; set; } = static _ => { };

    public Rect Place => Object.Require<Rect>();
    public bool IsLocked => Progress.IsLocked;

    private StyleProgress Progress => _getCurrentProgress(Style);

    public void SetStyle(in ItemComplect style, Func<ItemComplectType, StyleProgress> getCurrentProgress)
    {
        (Style, Token, _getCurrentProgress) = (style.type, style.openCost.type, getCurrentProgress);
        Object.Require<Button>().Clicked.Add(Click);
    }

    public void RefreshState(bool useAnimation = false)
    {
        StyleProgress progress = Progress;
        bool isLocked = progress.IsLocked;
        if (isLocked)
            // What is still to be seen arriving isn't there yet.
            progress = progress with
            {
                Current = Math.Max(progress.Current - _inFlight, 0),
            };
        LockMark.ActiveSelf = isLocked;
        Notification.ActiveSelf = !isLocked && !IsFocused && (IsNotificationActive || !progress.IsTabOpenAtLeastOneTime);
        _filling.Kill();
        if (useAnimation)
            _filling = Loop.Get<Tweens>()
                .Value(OpenProgressSlider.Value, progress.Share, FillTime, OpenProgressSlider.SetSilently)
                .For(Object);
        else
            OpenProgressSlider.SetSilently(progress.Share);
        OpenProgressText.AppendShortNum(Math.Floor(progress.Current)).Append("/").AppendShortNum(progress.Required).End();
        ShowFocus(IsFocused);
    }

    public bool HandleBackpackThrowItem(int amount, bool animated, bool throwChangeEvent)
    {
        bool isLocked = IsLocked;
        if (amount > 0 && !isLocked)
            return false;
        _inFlight = Math.Max(_inFlight + amount, 0);
        RefreshState(animated);
        if (throwChangeEvent)
            Transform.PunchScale(CatchBounce);
        return isLocked;
    }

    private void Click()
    {
        if (!UIEvents.IsAnyWindowOpen<Screens3D>() && !PopupsService.IsAnyInTheWay)
            OnClick?.Invoke(Style);
    }
}
