using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Chest;
using Game.Profile.Remote;
using Game.Shell.DebugTools;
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
        if (!luck.TryGetRandomUnlockPart(Data.Level, out Merge.BodyItem? item))
            return;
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

/// <param name="LuckyTaps">Of three.</param>
internal readonly record struct CasinoChestSimulateData(int LuckyTaps, RewardsType RewardType);

/// <summary>Opens a chest. Only a part is really given; the rest is for show.</summary>
internal sealed class CasinoChestSimulate(
    FeaturesService features,
    GameEconomyService economy,
    LuckyDropItemService luck,
    PartItemToInfoDB infos
) : AHotkeyable<CasinoChestSimulateData>
{
    private const int Taps = 3;

    public override CasinoChestSimulateData DefaultData => new(LuckyTaps: 0, RewardsType.Gold);
    public override HotFunctionType FuncType => HotFunctionType.CasinoChestSimulate;
    public override string Description => "симуляция выдачи награды казино-коробки";

    public override void Execute() => Open(Data);

    public void Open(CasinoChestSimulateData data)
    {
        if (!features.TryGetFeature(out CasinoChestRewardService? chest) || chest.TableRewards is not { } table)
            PopupsService.ShowNotification("Warning", "-CasinoChestRewardService- is disabled in -FeaturesCollection-");
        else if (Make(data, chest, table) is { } reward)
            UIEvents.ShowWindow(
                Screens3D.CasinoChestReward,
                reward with
                {
                    Taps = [.. Enumerable.Range(0, Taps).Select(tap => tap < data.LuckyTaps)],
                }
            );
    }

    private ARewardData? Make(CasinoChestSimulateData data, CasinoChestRewardService chest, RewardTable table)
    {
        var stars = (ChestMagnitudeType)(Math.Clamp(data.LuckyTaps, 0, Taps) + 1);
        switch (data.RewardType)
        {
            case RewardsType.Gold:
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
            case RewardsType.BodySkin when table.GetCellValue<BodySkinType[]>(stars, RewardsType.BodySkin) is [var skin, ..]:
                Log.Info($"NOTE: bodySkin: ({skin}) is not passed to user (only simulation)");
                return new BodySkin(skin);
            case RewardsType.Pet when table.GetCellValue<PetType[]>(stars, RewardsType.Pet) is [var pet, ..]:
                Log.Info($"NOTE: pet: ({pet}) is not passed to user (only simulation)");
                return new Pet(pet);
            default:
                Log.Info("Please, select other reward type!");
                return null;
        }
    }
}
