using Game.Kinds;
using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Menu.Pass;

public sealed partial class BattlePassService
{
    public enum ItemState
    {
        Locked = 0,
        ReadyToClaim = 1,
        Claimed = 2,
    }

    [Serializable]
    [Save("BattlePass", SaveFileNames.MainMenu)]
    public sealed class SaveData
    {
        public HashSet<int>? m_claimedItems { get; set; }

        /// <summary>How far the player had come when he last took one. Older records don't tell; it was further than nowhere.</summary>
        public double m_reached { get; set; } = 1;

        public void Claim(int id)
        {
            Validate();
            m_claimedItems!.Add(id);
        }

        public void Forget(Predicate<int> isToForget) => m_claimedItems?.RemoveWhere(isToForget);

        public bool IsClaimed(int id) => m_claimedItems?.Contains(id) == true;

        /// <summary>A file may say that there is none.</summary>
        public void Validate() => m_claimedItems ??= [];
    }

    /// <summary>All that the window shows and does comes through this. It is sent anew whenever the menu begins.</summary>
    /// <param name="refreshOnlyAsset">Only the ladder has changed.</param>
    public sealed record ViewData(
        BattlePassRewardsAsset rewardsAsset,
        bool refreshOnlyAsset,
        Func<bool> isServiceAlive,
        Action onWindowClosed,
        Func<BattlePassReward, CurrencyPack> getRewardCPack,
        Func<int, CurrencyPack> getItemCost,
        Func<int, ItemState> getItemState,
        Func<int> getAvailableItems,
        Func<int, bool> claimItem,
        Func<bool> claimAllItems
    );

    /// <summary>What was really paid: prices may have changed by the time it is shown.</summary>
    public readonly record struct Grant(BattlePassReward reward, CurrencyPack pack);

    public sealed record ItemRewardViewData(IReadOnlyList<int> itemIdes, IReadOnlyList<Grant> grants, Action<bool> onOpened);
}
