/*
 * Adds up a batch of grants by kind and shows one picture with its total for each kind. SetData
 * keeps the callback, lets SetReward gather the sums in _values and then has ShowContent draw
 * them, in that order. The callback hears true once the content is up and false when Hide takes it
 * down.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks.Sounds;

namespace Game.Menu.Pass;

/// <summary>Shows over the ladder what was just taken, each kind summed up.</summary>
public sealed class UIBattlePassRewardWindow : Component
{
    private static readonly BattlePassRewardType[] s_types = Enum.GetValues<BattlePassRewardType>();

    private readonly Dictionary<BattlePassRewardType, (double Value, BattlePassReward Reward)> _values = [];
    private Action<bool>? _onOpened;

    public SceneObject Content { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;

    /// <summary>One for each kind, in their order.</summary>
    public UIBattlePassRewardIco[] Icons { get; set; } = [];

    /// <param name="getIcon">Each skin has its own.</param>
    public void SetData(Func<BattlePassReward, Surface?> getIcon, BattlePassService.ItemRewardViewData data)
    {
        _onOpened = data.onOpened;
        SetReward(data.grants);
        ShowContent(getIcon);
    }

    public void Hide()
    {
        // Both the button and the closing of the ladder call this, so a second call must not
        // report false again.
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
            // A grant without coins counts as one: packs of 50 and 30 coins make 80 under
            // SoftCurrency, two grants of another kind make 2. The reward kept for the picture is
            // the latest of its kind.
            _values[type] = (_values.GetValueOrDefault(type).Value + (pack.amount > 0 ? pack.amount : 1), reward);
        }
    }

    private void ShowContent(Func<BattlePassReward, Surface?> getIcon)
    {
        foreach (BattlePassRewardType type in s_types)
        {
            // The value of the kind is the index, so Icons needs a place for each one.
            UIBattlePassRewardIco icon = Icons[(int)type];
            icon.Object.ActiveSelf = _values.TryGetValue(type, out (double Value, BattlePassReward Reward) sum);
            if (icon.Object.ActiveSelf)
                // A single one needs no number.
                icon.Setup(getIcon(sum.Reward), sum.Value > 1 ? sum.Value : null);
        }
        Content.ActiveSelf = true;
        Loop.TryGet<GameSounds>()?.Play(Effect.Unlock);
        _onOpened?.Invoke(true);
    }
}
