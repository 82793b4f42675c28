using Game.Battle.Passives;
using Game.Battle.Players;
using Game.Hero.Roster;
using Game.Modes.Floors.Levels;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell.Popups;
using Game.Shell.Popups.Rewards;
using Toolkit.Features;

namespace Game.Modes.Floors.Boosters;

/// <summary>Before a hard floor the player takes one of three abilities along. Where there is nothing to offer, it is done at once.</summary>
public sealed class UIBoosterService(
    FeaturesService features,
    HeroesService heroes,
    SavesServiceV2 saveServiceV2,
    PopupsService popupsService,
    PassiveAbilitiesService passiveAbilitiesService,
    Joystick joystick,
    FloorsLevelCtrl levelCtrl,
    WinStreakService? winStreakService = null
)
{
    private const int Free = 1;
    private const int Rewarded = 2;

    /// <summary>
    /// Help comes before a boss and where the player has failed before; anywhere else it would only stand in the way. To be
    /// asked once as a floor begins: it remembers the floor.
    /// </summary>
    public bool IsHelpDue()
    {
        UIBoosterSaveData saved = saveServiceV2.GetDataOrDefault<UIBoosterSaveData>();
        int before = saved.Begun;
        saved.Begun = heroes.TotalFloorsCompleteByAllHeroes + 1;
        return levelCtrl.HasBoss || saved.Begun == before;
    }

    /// <param name="onCloseBoosterWindow">The battle waits for it.</param>
    public void GiveBoosters(Action onCloseBoosterWindow)
    {
        // Where a boss has brought his people, what helps against crowds is of use too.
        passiveAbilitiesService.Wanted = levelCtrl.IsBossFight ? UsefulFor.Boss : UsefulFor.Waves;
        var abilities = new List<IPassiveAbilityComponentProvider>();
        if (
            !features.TryGetFeature(out UIBoosterAsset? asset)
            || passiveAbilitiesService.GetRandomAbilities(abilities, Free, Rewarded) == 0
        )
        {
            onCloseBoosterWindow();
            return;
        }
        UIBoosterSaveData saved = saveServiceV2.GetDataOrDefault<UIBoosterSaveData>();
        int free = abilities.FindIndex(ability => ability.Metadata.redeemType == RedeemType.Free);
        SwapElements(abilities, free, asset.FreePosBoosterRoster.GetNextFreeBoosterIndex(saved.CounterOffer));
        saved.CounterOffer++;

        // A first step would begin the run behind the offer.
        joystick.IsActive = false;
        bool isShown = popupsService.ShowReward(
            RewardPreset.Boosters,
            new BoostersData
            {
                Boosters = [.. abilities.Select(Describe)],
                StreakLevel = winStreakService?.GetCurrentWinStreakLevel() ?? 0,
                RewardStreak = winStreakService?.RewardStreak ?? 0,
                OnBoosterWindowClose = GoOn,
            }
        );
        if (!isShown)
            GoOn();

        void GoOn()
        {
            joystick.IsActive = true;
            onCloseBoosterWindow();
        }
    }

    public static bool SwapElements<T>(IList<T>? list, int fromPos, int toPos)
    {
        if (list is null || (uint)fromPos >= (uint)list.Count || (uint)toPos >= (uint)list.Count)
            return false;
        (list[fromPos], list[toPos]) = (list[toPos], list[fromPos]);
        return true;
    }

    private BoosterItemData Describe(IPassiveAbilityComponentProvider ability) =>
        new(
            ability.VisualInfo.name,
            ability.VisualInfo.desc,
            ability.VisualInfo.icon,
            ability.Metadata.redeemType == RedeemType.Free,
            () => passiveAbilitiesService.ApplyAbilityToPlayer(ability)
        );
}
