using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Toolkit.Animations;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Merge.Purchase;

/// <summary>A gift on offer, and what its buttons do. The window leaves closing to them.</summary>
/// <param name="rewardItemsCount">An amount of money, or a number of parts.</param>
/// <param name="delay">Seconds until the player can decline.</param>
public sealed record ItemRewardData(Action? OnShow, Action? OnGetReward, Action? OnClose, double rewardItemsCount, float delay);

/// <summary>Offers the player something when the money for the next part is short.</summary>
public abstract class BattleShopRewardPopUp : UIWindowBase
{
    private const float DeclineFadeTime = 0.75f;

    private ItemRewardData? _rewardData;

    // Set by the layout.
    public Button GetButton { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;
    public Label CloseButtonText { get; set; } = null!;
    public Label Text { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<ItemRewardData>(Take);
        GetButton.Clicked.Add(() => _rewardData?.OnGetReward?.Invoke());
        CloseButton.Clicked.Add(() => _rewardData?.OnClose?.Invoke());
        CloseButtonText.FadeTo(0, 0);
    }

    public override void OnOpening()
    {
        if (_rewardData is not { } data)
        {
            Log.Warning("There is no data for a reward!");
            CloseWindow();
            return;
        }
        data.OnShow?.Invoke();
        CloseButton.Interactable = false;
        CloseButtonText
            .FadeTo(1, DeclineFadeTime)
            .With(Ease.Linear)
            .After(data.delay)
            .WhenDone(() => CloseButton.Interactable = true);
    }

    public override void OnClosed()
    {
        CloseButtonText.FadeTo(0, 0);
        _rewardData = null;
    }

    protected abstract void Write(double amount);

    private void Take(ItemRewardData data)
    {
        _rewardData = data;
        Write(data.rewardItemsCount);
    }
}

public sealed class BattleShopRewardCurrencyPopUp : BattleShopRewardPopUp
{
    protected override void Write(double amount) => Text.Append("+").AppendShortNum(amount).Append("<sprite=0>").End();
}

public sealed class BattleShopRewardItemsPopUp : BattleShopRewardPopUp
{
    protected override void Write(double amount) => Text.AppendFormat("x{0}", amount).End();
}
