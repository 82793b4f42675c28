/*
 * Pays out the quest rewards of one act's waves into the player's save. SetQRDataRef picks the act
 * and the key of its records, and AutoClaimAll then marks each wave as claimed, pays its rewards
 * and saves. Until an act with waves is set, there is nothing to claim.
 */
using Game.Battle.Waves;
using Game.Hero;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Game.Shell.Popups;

namespace Game.Merge;

/// <summary>Pays what an act promises for its waves, once the player has got there.</summary>
public sealed class QuestRewardsClaimerService(CurrenciesService currenciesService, SavesService savesService)
{
    private string _key = "";
    private IReadOnlyList<Wave> _waves = [];

    public bool HasUnclaimedRewards => _waves.Count > 0 && Player.HasUnclaimedQuestRewards(_key);

    /// <summary>
    /// Read through the service at each use, so a replaced save record is followed.
    /// </summary>
    private SurvivorUserData Player => savesService.ActualData.SurvivorData;

    /// <summary>Turns to another act.</summary>
    /// <param name="key">Under which the battle notes the waves that were reached.</param>
    public void SetQRDataRef(string key, ActData? act) => (_key, _waves) = (key, act?.Waves ?? []);

    public void AutoClaimAll()
    {
        if (!HasUnclaimedRewards)
            return;
        PopupsService.ShowAutoNotification("There are rewards to claim here.", 3);
        // The mark decides the payment: a wave whose marking returns false is skipped, and one
        // with three rewards is marked once and paid three times.
        for (int i = 0; i < _waves.Count; i++)
            if (Player.SetQuestRewardAsClaimed(_key, i))
                foreach (WaveQuestsRewardsData reward in _waves[i].QuestRewards)
                    Pay(reward.QuestRewardData);
        savesService.SaveCachedData();
    }

    private void Pay(IQuestReward reward)
    {
        // A new kind of reward needs its own case here, since an unmatched one pays nothing.
        switch (reward)
        {
            case MetaCurrency money:
                currenciesService.Transfer(CurrencyType.MetaSoft, money.Amount);
                Test_autoClaimQuestRewards.Instance.ClaimQuestRewardsINFO($"CLAIM: {money.Amount} meta currency");
                break;
            case Tickets tickets:
                currenciesService.Transfer(CurrencyType.TicketReward, tickets.Amount);
                break;
            case MetaWeapon { WeaponType: var part, Level: var level }:
                if (Player.Heroes.TryGetGridSaveForCurrentHero(part.ToComplectType(), out GridSave? grid))
                    grid.ReservItems.Add(new SurvivorUserData.CellItemSave(part, level, -1));
                break;
        }
    }
}
