using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks.Sounds;

namespace Game.Menu.Pass;

/// <summary>Shows over the ladder what was just taken, each kind summed up.</summary>
public sealed class UIBattlePassRewardWindow : Component
{
    private static readonly BattlePassRewardType[] s_types = Enum.GetValues<BattlePassRewardType>();

    private readonly Dictionary<BattlePassRewardType, double> _values = [];
    private Action<bool>? _onOpened;

    public SceneObject Content { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;

    /// <summary>One for each kind, in their order.</summary>
    public UIBattlePassRewardIco[] Icons { get; set; } = [];

    public void SetData(BattlePassRewardsAsset asset, BattlePassService.ItemRewardViewData data)
    {
        _onOpened = data.onOpened;
        SetReward(data.grants);
        ShowContent(asset);
    }

    public void Hide()
    {
        if (!Content.ActiveSelf)
            return;
        Content.ActiveSelf = false;
        _onOpened?.Invoke(false);
    }

    protected override void WhenCreated()
    {
        Content.ActiveSelf = false;
        CloseButton.Clicked.Add(Hide);
    }

    private void SetReward(IReadOnlyList<BattlePassService.Grant> grants)
    {
        if (grants.Count == 0)
            return;
        _values.Clear();
        foreach ((BattlePassReward reward, CurrencyPack pack) in grants)
        {
            // All coins lie in one heap, whatever they were reckoned by.
            BattlePassRewardType type = pack.amount > 0 ? BattlePassRewardType.SoftCurrency : reward.type;
            _values[type] = _values.GetValueOrDefault(type) + (pack.amount > 0 ? pack.amount : 1);
        }
    }

    private void ShowContent(BattlePassRewardsAsset asset)
    {
        foreach (BattlePassRewardType type in s_types)
        {
            UIBattlePassRewardIco icon = Icons[(int)type];
            icon.Object.ActiveSelf = _values.TryGetValue(type, out double value);
            if (icon.Object.ActiveSelf)
                // A single one needs no number.
                icon.Setup(asset.GetIcon(type), value > 1 ? value : null);
        }
        Content.ActiveSelf = true;
        Loop.TryGet<GameSounds>()?.Play(Effect.Unlock);
        _onOpened?.Invoke(true);
    }
}
