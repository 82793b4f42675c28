/*
 * Sells the next level of income per tap and shows its gain, price and number. The window drives
 * it: OnCreated hooks up the button, OnOpening decides whether it is there at all and forces a
 * fresh look, and OnUpdate compares a snapshot of the clicker with what was last shown. A
 * successful purchase plays a sound, sends a floating number to the main menu and refreshes the
 * texts at once.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Merge;
using Game.Merge.Taps;
using Game.Shell.Effects;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Toolkit.Animations;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Tapping;

/// <summary>Makes every tap worth more, for ever.</summary>
public sealed class UIUpgradeIncomeButton : Component, IWindowCreatedHandler, IWindowOpeningHandler, IWindowUpdateHandler
{
    /// <summary>Half tones from one level to the next, until they would be a squeak.</summary>
    private static readonly int[] s_steps = [0, 2, 4, 7, 9, 12, 14, 16, 19];

    /// <summary>The share of the stage up to which a number can start and still be read while it rises.</summary>
    private const float HighestNumber = 0.8f;

    private DataProvider<MergeClickerService> _clicker = null!;
    private GameEconomyService _economy = null!;
    private TappingDoors _doors = null!;
    /// <summary>
    /// What the texts say now; null means that nothing is known and the next update must write
    /// them.
    /// </summary>
    private (int Level, bool CanBuy)? _shown;

    public Button BuyButton { get; set; } = null!;
    public Label GainText { get; set; } = null!;
    public Label CostText { get; set; } = null!;
    public Label LevelText { get; set; } = null!;
    public CoroutineAnimation BubbleAnim { get; set; } = null!;

    public UIFloatingText? TextPrefab { get; set; }

    public void Construct(DataProvider<MergeClickerService> clicker, GameEconomyService economy, TappingDoors doors) =>
        (_clicker, _economy, _doors) = (clicker, economy, doors);

    public void OnCreated()
    {
        BuyButton.Clicked.Add(OnClick);
        BuyButton.Refused.Add(static () => PopupsService.ShowAutoNotification("Not enough coins yet.", 1.5f));
    }

    public void OnOpening()
    {
        Object.ActiveSelf = _doors.IsTappingOpen;
        // Forgetting the last state makes the update below write the texts and restart or reset
        // the bubble, even if level and means are unchanged.
        _shown = null;
        OnUpdate();
    }

    /// <summary>Taps change the balance all the time; the texts are only written when they say something new.</summary>
    public void OnUpdate()
    {
        if (_clicker.Value is not { } clicker)
            return;
        StateSnapshot now = clicker.GetStateSnapshot();
        // Only the level and whether it can be paid for count as news, so a balance that changes
        // without crossing the price costs no text and doesn't start the bubble again.
        if (_shown == (now.incUpgradeLvlIndex, now.canBuyIncUpgrade))
            return;
        _shown = (now.incUpgradeLvlIndex, now.canBuyIncUpgrade);
        SetVisualStateActive(now.canBuyIncUpgrade);
        // The income one level further on, less the present one: 15 after 12 shows as +3.
        double gain = _economy.GetClickIncValue(levelsMore: 1).amount - now.incByTapPack.amount;
        GainText.Append("+").AppendShortNum(gain).Append(MenuTexts.Of(Loop).PerTap).End();
        CostText.AppendAmount(now.incUpgradeCost.amount).Append(" <sprite=0>").End();
        LevelText.AppendShortNum(now.incUpgradeLvlIndex + 1).End();
    }

    private void SetVisualStateActive(bool canBuy)
    {
        BuyButton.Interactable = canBuy;
        if (canBuy)
            BubbleAnim.Play();
        else
            BubbleAnim.ResetAnim();
    }

    private void OnClick()
    {
        if (_clicker.Value is not { } clicker)
        {
            Log.Error("_clickerService is null");
            return;
        }
        if (!clicker.TryBuyIncUpgrade(isFree: false))
            return;
        int level = _economy.GetCurrUpgradeClickIncLvlIndex();
        // The level is read after the purchase, so it is already the new one. From index 8 on the
        // pitch stays at 19: level index 12 also takes the last entry.
        Loop.TryGet<GameSounds>()?.Play(Effect.Coin, pitch: GameSounds.Higher(s_steps[Math.Min(level, s_steps.Length - 1)]));
        if (TextPrefab is { } number)
        {
            Rect rect = Object.Require<Rect>();
            var stage = Stage.Of(Loop);
            // Dividing by the stage's size and adding a half turns a position counted from the
            // middle into a share from 0 to 1: the middle of the stage becomes (0.5, 0.5).
            Vector2 place = stage.WindowToStage(rect.ToPixel(rect.Centre)) / stage.Size + new Vector2(0.5f);
            place.Y = MathF.Min(place.Y, HighestNumber);
            double income = _economy.GetClickIncValue().amount;
            UIEvents.SendData(MainMenu.MainMerge, new ShowFloatingNumber(number, place, income, showPlusBeforeText: false));
        }
        // Without waiting for the window's next update, the button shows the new price and whether
        // another level can be paid for.
        OnUpdate();
    }
}
