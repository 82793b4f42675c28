/*
 * Makes rewards on demand: a random body item, or a casino chest with its window.
 * CasinoChestSimulate.Open either takes the next step of the real chest progression or builds a
 * reward from the table, by type and number of lucky taps. Chosen taps travel in
 * CasionChestSumulateTaps, which whoever changes them has to validate. Since menus don't follow
 * every reward by themselves, several paths end in a ReloadMainMenusData event, some of them put
 * off until a window closes.
 */
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Chest;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Features;
using Toolkit.Windows;

namespace Game.Tools.HotKeys;

internal readonly record struct BodyItemData(int Level);

internal sealed class GenerateRandomBodyItem(LuckyDropItemService luck) : AHotkeyable<BodyItemData>
{
    public override HotFunctionType FuncType => HotFunctionType.RandomBodyItem;
    public override string Description => "Создаст рандомный BodyItem заданного уровня на одной из разлоченых сетк";

    public override void Execute()
    {
        // With no part to be had for this level, the action ends without a popup.
        if (!luck.TryGetRandomUnlockPart(Data.Level, out Merge.BodyItem? item))
            return;
        // Both answers lead to Reload, so the menus are refreshed whichever button is pressed.
        PopupsService.ShowConfirmation(
            "BODY ITEM",
            $"Item {item.Type} with level: {item.Level} was created!",
            "Cool",
            "Nice",
            Reload,
            Reload
        );
    }

    private static void Reload() => EventAggregator.Invoke(new ReloadMainMenusData());
}

/// <summary>Which taps on a chest bring out a star.</summary>
internal sealed class CasionChestSumulateTaps
{
    public const int Fewest = 3;
    private const int MostLucky = 3;

    /// <summary>
    /// The last taps that passed ValidateTaps; before the first check, three without luck.
    /// </summary>
    private bool[] _tapsBackUp = new bool[Fewest];

    public bool[] Taps { get; set; } = new bool[Fewest];

    /// <summary>More luck than a chest has stars is taken back.</summary>
    public void ValidateTaps()
    {
        // Four lucky taps are refused and the backup comes back; three or fewer become the new
        // backup. Both ways copy the array, so a later write into Taps can't change the backup.
        if (Taps.Count(isLucky => isLucky) > MostLucky)
        {
            Log.Info("Не больше трех значений удачи!");
            Taps = [.. _tapsBackUp];
        }
        else
        {
            _tapsBackUp = [.. Taps];
        }
    }
}

/// <param name="RostersEmulation">The chest that is really next, as if another floor had been won. All else is ignored.</param>
internal readonly record struct CasinoChestSimulateData(
    bool RostersEmulation,
    CasionChestSumulateTaps? ChestTaps = null,
    RewardsType RewardType = RewardsType.None
);

/// <summary>Opens a chest. Of one that isn't next only a part is really given; the rest is for show.</summary>
internal sealed class CasinoChestSimulate(
    Master master,
    SavesService saves,
    FeaturesService features,
    GameEconomyService economy,
    CurrenciesService currencies,
    LuckyDropItemService luck,
    PartItemToInfoDB infos
) : AHotkeyable<CasinoChestSimulateData>
{
    private const int MostStars = 3;

    public override CasinoChestSimulateData DefaultData => new(RostersEmulation: false, RewardType: RewardsType.Gold);
    public override HotFunctionType FuncType => HotFunctionType.CasinoChestSimulate;
    public override string Description => "симуляция выдачи награды казино-коробки";

    /// <summary>
    /// Tells whether the current phase is among those that can hold a battle. Open refuses the real
    /// next chest there, and OpenAny leaves out the menu reload.
    /// </summary>
    private bool IsInBattle => master.GetAllBattleablePhaseIndexes().Contains(master.GetCurrentPhaseIndex());

    public override void Execute() => Open(Data);

    /// <summary>
    /// The checks run from the outside in: first the phase, then the chest feature with its reward
    /// table. OpenNext and OpenAny may therefore rely on both being there. The data's taps and type
    /// matter to OpenAny alone.
    /// </summary>
    public void Open(CasinoChestSimulateData data)
    {
        if (data.RostersEmulation && IsInBattle)
            PopupsService.ShowAutoNotification("CasinoChestSimulate can only by used outside battle phase", 3);
        else if (!features.TryGetFeature(out CasinoChestRewardService? chest) || chest.TableRewards is not { } table)
            PopupsService.ShowNotification("Warning", "-CasinoChestRewardService- is disabled in -FeaturesCollection-");
        else if (data.RostersEmulation)
            OpenNext(chest);
        else
            OpenAny(data, chest, table);
    }

    private void OpenNext(CasinoChestRewardService chest)
    {
        // Raised before the step is asked for, so that the progression counts one more won floor.
        // It stays raised even when this step brings no reward.
        saves.ActualData.SurvivorData.ActWinLoseAmount.WinAmount++;
        CasinoChestRewardData step = chest.NextChestProgressionStep();
        // A missing reward and one of type None are treated alike: a short notice shows how far
        // the sector has come, and no window opens.
        if (step.Reward is not { RewardType: not RewardsType.None } reward)
        {
            PopupsService.ShowAutoNotification($"progress: {step.nextPos}/{step.sectorLength}", 1);
            return;
        }
        // Gold is paid into the currencies here at once. For other rewards the user is asked,
        // after the window closes, whether to reload.
        if (reward is GoldReward gold)
            currencies.Transfer(gold.RewardCurrencyPack);
        else
            WhenClosed(() =>
                PopupsService.ShowConfirmation("RELOAD SCENE", "To see rewards need to refresh scene", "Reload", "No", Reload)
            );
        UIEvents.ShowWindow(Screens3D.CasinoChestReward, reward);
    }

    private void OpenAny(CasinoChestSimulateData data, CasinoChestRewardService chest, RewardTable table)
    {
        // Without given taps, three unlucky ones stand in, which lead to the lowest chest.
        bool[] taps = data.ChestTaps?.Taps ?? new bool[CasionChestSumulateTaps.Fewest];
        // The magnitude starts at 1 for no luck and rises by one for each lucky tap: two give 1 +
        // 2 = 3. Min caps the count, so more than three lucky taps still give 4.
        var stars = (ChestMagnitudeType)(1 + Math.Min(MostStars, taps.Count(isLucky => isLucky)));
        if (Make(data.RewardType, stars, chest, table) is not { } reward)
            return;
        // The reload waits for the window to close, and is left out in battle. The listener is
        // added before the window is shown, so its closing can't be missed.
        if (reward is Modes.Floors.Chest.BodyItem && !IsInBattle)
            WhenClosed(Reload);
        UIEvents.ShowWindow(Screens3D.CasinoChestReward, reward with { Taps = taps });
    }

    /// <summary>
    /// Runs the action once, at the next CloseWindowData, whichever window that comes from. The
    /// listener is removed before the action runs, so a popup opened by it can't set it off again
    /// by closing.
    /// </summary>
    private void WhenClosed(Action act) =>
        EventAggregator.AddListener<CloseWindowData>(
            this,
            _ =>
            {
                EventAggregator.RemoveListener<CloseWindowData>(this);
                act();
            }
        );

    private static void Reload() => EventAggregator.Invoke(new ReloadMainMenusData());

    /// <summary>
    /// Null means there is nothing to show, and OpenAny then opens no window. Gold and body items
    /// carry the chest's offer settings; skins and pets are built from their type alone.
    /// </summary>
    private ARewardData? Make(RewardsType type, ChestMagnitudeType stars, CasinoChestRewardService chest, RewardTable table)
    {
        switch (type)
        {
            case RewardsType.Gold:
                // The table cell gives an amount in parts, scaled by the win multiplier from the
                // remote config; the economy service then turns it into a price in gold.
                float parts =
                    table.GetCellValue<float>(stars, RewardsType.Gold) * SurvRemoteData.Configs.winLoseConfig.multiplyWin;
                return new GoldReward(economy.GetCharacterPartsCost(parts, isMeta: true))
                {
                    Name = "Gold",
                    UseAdMultiplier = chest.UseAdMultiplicator,
                    Multiplier = chest.GoldMultiplicator,
                    BtnMess_accept = chest.AcceptAdGoldOffer,
                    BtnMess_decline = chest.DeclineAdGoldOffer,
                    BtnMess_pointer = chest.PointerIndicator,
                };
            case RewardsType.BodyItem:
                int level = table.GetCellValue<int>(stars, RewardsType.BodyItem);
                // Drawn from the luck service for the level in the table. If it has none to give,
                // the chest stays shut.
                if (!luck.TryGetRandomUnlockPart(level, out Merge.BodyItem? item))
                    return null;
                Log.Info($"NOTE: body item ({item.Type}), level: {item.Level} is passed to user.");
                return new Modes.Floors.Chest.BodyItem(item)
                {
                    Name = infos.GetInfo(item.Type).itemName ?? "",
                    UseAdMultiplier = chest.UseAdMultiplicator,
                    Multiplier = -1,
                    BtnMess_accept = chest.AcceptAdBodyPartOffer,
                    BtnMess_decline = chest.DeclineAdBodyPartOffer,
                    BtnMess_pointer = chest.PointerIndicator,
                };
            // Takes the first skin of the cell. An empty array fails the pattern and falls through
            // to the default case, as it does for pets.
            case RewardsType.BodySkin when table.GetCellValue<BodySkinType[]>(stars, RewardsType.BodySkin) is [var skin, ..]:
                Log.Info($"NOTE: bodySkin: ({skin}) is not passed to user (only simulation)");
                return new BodySkin(skin);
            case RewardsType.Pet when table.GetCellValue<PetType[]>(stars, RewardsType.Pet) is [var pet, ..]:
                Log.Info($"NOTE: pet: ({pet}) is not passed to user (only simulation)");
                return new Pet(pet);
            // Reached by types without a case, None among them, and by skins or pets whose table
            // cell is empty.
            default:
                Log.Info("Please, select other reward type!");
                return null;
        }
    }
}
