using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Looks;
using Game.Merge.Controls;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Toolkit.Animations;
using Toolkit.LocalEvents;
using Toolkit.Texts;

namespace Game.Merge.Purchase;

/// <summary>The button that sells the next part. On the board of a closed style it stays locked, whatever the player has.</summary>
public sealed class TentaclesPurchaseButton : Component
{
    private bool _permanentLock;
    private PurchaseButtonState _savedState = PurchaseButtonState.None;
    private double _savedCost;
    private bool _isBoardFull;

    // Set by the layout.
    public Button Button { get; set; } = null!;
    public Panel ButtonImage { get; set; } = null!;
    public Image PatternButtonImage { get; set; } = null!;
    public Label CostText { get; set; } = null!;

    /// <summary>Names the style whose parts are sold.</summary>
    public Label LevelText { get; set; } = null!;
    public Panel Tag { get; set; } = null!;

    /// <summary>Leads to a style whose parts are worth more. Else the tag is part of the large button.</summary>
    public Button TagButton { get; set; } = null!;
    public PanelLook PlainTag { get; set; } = null!;
    public PanelLook BetterTag { get; set; } = null!;

    /// <summary>Stands for a part that one doesn't know yet; gives way to a gift.</summary>
    public Image Dice { get; set; } = null!;
    public SceneObject AdIcon { get; set; } = null!;

    public PanelLook DefaultButton { get; set; } = null!;
    public PanelLook LockButton { get; set; } = null!;
    public PanelLook RewardButton { get; set; } = null!;
    public Colour LockColor { get; set; } = Colour.White;
    public Colour DefaulLevelColor { get; set; } = Colour.White;
    public Colour LockLevelColor { get; set; } = Colour.White;

    /// <summary>Both call for a purchase while there can be one.</summary>
    public CoroutineAnimation DiceAnimation { get; set; } = null!;
    public CoroutineAnimation Bubble { get; set; } = null!;

    public PurchaseButtonState CurrentState { get; private set; } = PurchaseButtonState.None;

    /// <param name="isBoardFull">There is money for it, but no room. The player should see why nothing is sold.</param>
    public void SetCost(double cost, PurchaseButtonState state, bool isBoardFull = false)
    {
        (_savedCost, _savedState, _isBoardFull) = (cost, state, isBoardFull);
        if (_permanentLock)
            return;
        if (isBoardFull)
            CostText.Text = "BOARD FULL";
        else if (cost == 0)
            CostText.Text = "FREE";
        else
            CostText.AppendAmount(cost).Append(" <SPRITE=0>").End();
        Show(state);
    }

    public void SetPermanentLock(bool isUnlock)
    {
        _permanentLock = !isUnlock;
        if (isUnlock)
        {
            SetCost(_savedCost, _savedState, _isBoardFull);
            return;
        }
        Show(PurchaseButtonState.Lock);
        CostText.Text = "LOCKED";
    }

    public void SetVisualInfo(in VisualInfo info)
    {
        PatternButtonImage.Surface = info.patternSprite;
        Dice.Surface = PartPictures.Of(Loop).Get(info.diceSprite);
    }

    /// <summary>All styles charge the same, so the tag says what one gets for it, or where one would get more.</summary>
    public void SetWorth(in PurchaseButtonVisibleInfo info)
    {
        Tag.Look = info.better is null ? PlainTag : BetterTag;
        TagButton.Enabled = info.better is not null;
        TagButton.Clicked.Clear();
        if (info.better is { } better)
        {
            TagButton.Clicked.Add(better.Show);
            LevelText.AppendFormat("{0}: {1}x stronger", better.Name, MathF.Round(better.Times)).End();
        }
        else
        {
            LevelText.Append(info.visualInfo.name).Append(" <sprite=1>").AppendShortNum(info.damage).End();
        }
    }

    public void OnSetPurchaseCallback(Action onPurchase)
    {
        ResetListeners();
        Button.Clicked.Add(() =>
        {
            if (!_permanentLock)
                onPurchase();
        });
        // It says why.
        Button.Refused.Add(() =>
        {
            if (_permanentLock)
                PopupsService.ShowAutoNotification(MenuTexts.Of(Loop).HowToOpen, 1.5f);
            else
                onPurchase();
        });
    }

    public void ResetListeners()
    {
        Button.Clicked.Clear();
        Button.Refused.Clear();
    }

    /// <summary>A click leaves nothing behind that would have to be undone.</summary>
    public void ResetOnClick() { }

    public void OnPurchaseDone(bool isFree)
    {
        if (!isFree)
            Object.Get<LESAggregator>()?.Invoke(MergeUI.OnPurchaseItem);
    }

    private void Show(PurchaseButtonState state)
    {
        CurrentState = state;
        bool isGift = state == PurchaseButtonState.Reward;
        bool isLocked = state is PurchaseButtonState.Lock or PurchaseButtonState.None;
        Button.Interactable = !isLocked;
        (Dice.Object.ActiveSelf, AdIcon.ActiveSelf) = (!isGift, isGift);
        ButtonImage.Look =
            isGift ? RewardButton
            : isLocked ? LockButton
            : DefaultButton;
        CostText.Tint = state == PurchaseButtonState.Default ? Colour.White : LockColor;
        LevelText.Tint = isLocked ? LockLevelColor : DefaulLevelColor;
        if (isLocked)
        {
            Bubble.ResetAnim();
            DiceAnimation.ResetAnim();
            Object.Get<LESAggregator>()?.Invoke(UI_Feedbacks_Button.SetDisable);
            return;
        }
        PlayOnce(Bubble);
        if (!isGift)
            PlayOnce(DiceAnimation);
    }

    private static void PlayOnce(CoroutineAnimation animation)
    {
        if (!animation.IsPlaying)
            animation.Play();
    }
}
