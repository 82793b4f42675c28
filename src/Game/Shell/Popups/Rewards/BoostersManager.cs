/*
 * Offers boosters as cards and lets one be taken before the battle starts. ApplyData replaces the
 * old cards with new ones and listens to each; a taken card reports through Claimed, and
 * LockOthers then closes the choice. The start button takes a free card if nothing was taken, and
 * closes the view. Close tells the popup first and then whoever made the offer.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks.Sounds;
using Game.Shell.Indicators;

namespace Game.Shell.Popups.Rewards;

/// <summary>Three cards, of which the player may take one; then the fight begins.</summary>
public sealed class BoostersManager : ARewardable
{
    /// <summary>
    /// The cards of the latest offer; they outlive Close and go when the next one is applied.
    /// </summary>
    private readonly List<BoosterItem> _items = [];
    private Action? _onClose;

    public Template BoosterItemPrefab { get; set; } = null!;
    public SceneObject ItemsContainer { get; set; } = null!;
    public Button StartBattleBtn { get; set; } = null!;
    public Label StartBattleField { get; set; } = null!;
    public UIWinStreakIndicator WinStreakIndicator { get; set; } = null!;
    public Label StreakReward { get; set; } = null!;

    public override void OnCreated()
    {
        base.OnCreated();
        // Taking one free card runs LockOthers, which empties the offers of the rest, so a second
        // free card is not taken as well.
        StartBattleBtn.Clicked.Add(() =>
        {
            // Golden as it is, the free one looks chosen before it is.
            foreach (BoosterItem item in _items)
                item.TakeFree();
            Close();
        });
    }

    public override void ApplyData(in RewardsData data)
    {
        base.ApplyData(data);
        StartBattleField.Text = data.acceptTitle;
        ClearBoostersContainer();
        if (data.DataReward is not BoostersData boosters)
        {
            // The base has already made the view active, so it must be closed again for the popup
            // to hear that it is done.
            Close();
            return;
        }
        _onClose = boosters.OnBoosterWindowClose;
        Loop.TryGet<GameSounds>()?.Play(Effect.Choice);
        foreach (BoosterItemData booster in boosters.Boosters)
        {
            BoosterItem item = CreateBoosterItem();
            item.Build(booster);
            // The card is already in the list, so the first gets 1, the second 2 and so on.
            item.Object.Add(new NumberKey(_items.Count));
            // Whoever only says yes takes the free one, and goes with the next yes.
            if (booster.IsFree)
                item.Object.Add<ConfirmKey>();
        }
        // Set for each offer, since LockOthers leaves it enabled. A free card holds the confirm
        // key until something is taken.
        StartBattleBtn.Object.Require<ConfirmKey>().Enabled = !boosters.Boosters.Any(static booster => booster.IsFree);
        WinStreakIndicator.UpdateViewer(boosters.StreakLevel, boosters.StreakLevel);
        StreakReward.Text = boosters.RewardStreak > 0 ? $"+{boosters.RewardStreak}% coins" : "";
    }

    /// <summary>
    /// The callback is cleared before it is called, so each offer reports its end once, even if
    /// Close comes again from within.
    /// </summary>
    public override void Close()
    {
        Action? onClose = _onClose;
        _onClose = null;
        base.Close();
        onClose?.Invoke();
    }

    public BoosterItem CreateBoosterItem()
    {
        BoosterItem item = BoosterItemPrefab.AddTo(ItemsContainer).Require<BoosterItem>();
        item.Claimed += LockOthers;
        _items.Add(item);
        return item;
    }

    public void ClearBoostersContainer()
    {
        foreach (BoosterItem item in _items)
            item.Object.Destroy();
        _items.Clear();
    }

    /// <summary>
    /// Runs for the taken card too; its tick is already set, which is how DeactivateButtons knows
    /// to keep its colours.
    /// </summary>
    private void LockOthers(BoosterItem taken)
    {
        Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
        foreach (BoosterItem item in _items)
        {
            item.DeactivateButtons();
            item.Object.Get<ConfirmKey>()?.Enabled = false;
        }
        StartBattleBtn.Object.Require<ConfirmKey>().Enabled = true;
    }
}
