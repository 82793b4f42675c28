using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Mediation;
using Toolkit.Features;

namespace Game.Modes.Floors.Chest;

/// <summary>Victories fill a chest, step by step; the one that fills it brings what is in it.</summary>
public sealed class CasinoChestRewardService : AScriptableObjectFeature
{
    /// <summary>Further kinds that are tried when one has nothing left to give.</summary>
    private const int MostTries = 21;

    // Resolved as they are needed: features are installed before much of this is there.
    private Container _container = null!;

    /// <summary>The victories that each chest takes; the last number holds for all further ones.</summary>
    public int[] winStepToOpen { get; init; } = [];
    public IReadOnlyList<ChestMagnitudeType> ChestMagnitudeRoster { get; init; } = [];
    public IReadOnlyList<RewardsType> RewardsRoster { get; init; } = [];
    public RewardTable? TableRewards { get; init; }
    public int TapsAmount { get; init; }
    public string GoldRewardTitle { get; init; } = "Coins";

    // The offer of more for an advertisement. Where presents cost nothing it would always be taken, and stays out of the way.
    public bool UseAdMultiplicator { get; init; } = true;
    public float GoldMultiplicator { get; init; } = 2;
    public string AcceptAdGoldOffer { get; init; } = "Take x{#}";
    public string DeclineAdGoldOffer { get; init; } = "Take {#}";
    public string AcceptAdBodyPartOffer { get; init; } = "A better one";
    public string DeclineAdBodyPartOffer { get; init; } = "This one";
    public char PointerIndicator { get; init; } = '#';

    private bool OffersMore => UseAdMultiplicator && AdsManager.ShowsAdvertisements;

    public override FeatureDependency[] Dependencies { get; init; } =
    [new(typeof(BodySkinsFeatureDataAsset), Relation.Optional), new(typeof(PetsFeatureDataAsset), Relation.Optional)];

    public override void Install(IDiProvider diProvider)
    {
        base.Install(diProvider);
        if (diProvider is InjectDiProvider { Container: { } container })
            _container = container;
    }

    /// <summary>
    /// Takes the victories since the last call into account. What a chest brings is the player's from here on, but for
    /// its gold, which is to be paid with the run's own.
    /// </summary>
    public CasinoChestRewardData NextChestProgressionStep()
    {
        int wins = _container.Resolve<SavesService>().ActualData.SurvivorData.ActWinLoseAmount.WinAmount;
        CasinoChestData saved = _container.Resolve<SavesServiceV2>().GetDataOrDefault<CasinoChestData>();
        // After a damaged save the player begins anew, or with an older copy: this is the first victory since.
        if (saved.StepAmount > wins)
            saved.StepAmount = wins - 1;
        int counted = FindFilled(saved.StepAmount, wins);
        (int current, int next, int length) = GetWinProgress(winStepToOpen, counted);
        bool isNew = saved.StepAmount < wins;
        saved.StepAmount = Math.Max(saved.StepAmount, counted);
        // Without a new victory a full bar is still full, but its chest has been opened.
        bool isFull = isNew && length > 0 && next == length;
        ARewardData? reward = isFull ? Open(GetRewardsCount(counted)) : null;
        return new CasinoChestRewardData(isNew ? current : next, next, length, reward ?? NoReward.Instance);
    }

    /// <summary>The chests opened by so many victories.</summary>
    public int GetRewardsCount(int winsAmount)
    {
        if (winStepToOpen.Length == 0 || winsAmount < 0)
            return 0;
        int sum = 0;
        for (int count = 0; count < winStepToOpen.Length - 1; count++)
        {
            sum += winStepToOpen[count];
            if (sum > winsAmount)
                return count;
        }
        return winStepToOpen.Length - 1 + (winsAmount - sum) / winStepToOpen[^1];
    }

    /// <summary>The chest is full when the next position is the sector's length.</summary>
    public static (int Current, int Next, int SectorLength) GetWinProgress(IReadOnlyList<int> stepsToOpen, int winCounter)
    {
        if (stepsToOpen.Count == 0)
            return default;
        if (winCounter == 0)
            return (0, 0, stepsToOpen[0]);
        int sector = 0;
        int before = 0;
        while (sector < stepsToOpen.Count - 1 && winCounter > before + stepsToOpen[sector])
            before += stepsToOpen[sector++];
        int current = (winCounter - before - 1) % stepsToOpen[sector];
        return (current, current + 1, stepsToOpen[sector]);
    }

    /// <summary>Victories in the arena count but show no chest: those that they have filled are opened after the next floors, one each.</summary>
    private int FindFilled(int before, int wins)
    {
        for (int win = before + 1; before > 0 && win < wins; win++)
            if (GetWinProgress(winStepToOpen, win) is var (_, next, length) && next == length)
                return win;
        return wins;
    }

    /// <param name="number">Of the chest, from 1.</param>
    private ARewardData? Open(int number)
    {
        if (TableRewards is not { } table || ChestMagnitudeRoster.Count == 0 || RewardsRoster.Count == 0)
            return null;
        ChestMagnitudeType magnitude = ChestMagnitudeRoster[(number - 1) % ChestMagnitudeRoster.Count];
        ARewardData? reward = null;
        for (int i = 0; i < MostTries && reward is null; i++)
            reward = Find(table, magnitude, RewardsRoster[(number - 1 + i) % RewardsRoster.Count]);
        if (reward is null)
            Log.Error("- Casino Chest roster is invalid -");
        return (reward ?? FindGold(table, magnitude)) with { Taps = DealTaps((int)magnitude - 1) };
    }

    private ARewardData? Find(RewardTable table, ChestMagnitudeType magnitude, RewardsType kind)
    {
        switch (kind)
        {
            case RewardsType.Gold:
                return FindGold(table, magnitude);
            case RewardsType.BodyItem:
                return FindPart(table.GetCellValue<int>(magnitude, kind));
            case RewardsType.BodySkin:
                BodySkinType worn = _container.Resolve<HeroCostume>().Source();
                return TryGive(table.GetCellValue<BodySkinType[]>(magnitude, kind), out BodySkinType skin, out string name)
                    ? new BodySkin(skin, worn) { Name = name }
                    : null;
            case RewardsType.Pet:
                PetItemData? friend = null;
                _container.TryResolve<PetsService>()?.TryGetFirstActivePet(out friend);
                return TryGive(table.GetCellValue<PetType[]>(magnitude, kind), out PetType pet, out name)
                    ? new Pet(pet, friend?.type ?? PetType.None) { Name = name }
                    : null;
            default:
                Log.Warning($"WARNING: implement {kind} into CasinoChest.");
                return null;
        }
    }

    private GoldReward FindGold(RewardTable table, ChestMagnitudeType magnitude)
    {
        float parts = table.GetCellValue<float>(magnitude, RewardsType.Gold);
        float factor = WinLoseConfig.Of(_container.Resolve<GameLoop>()).multiplyWin;
        CurrencyPack pack = _container.Resolve<GameEconomyService>().GetCharacterPartsCost(parts * factor, isMeta: true);
        return new GoldReward(pack with { amount = Math.Ceiling(pack.amount) })
        {
            Name = GoldRewardTitle,
            UseAdMultiplier = OffersMore,
            Multiplier = GoldMultiplicator,
            BtnMess_accept = AcceptAdGoldOffer,
            BtnMess_decline = DeclineAdGoldOffer,
            BtnMess_pointer = PointerIndicator,
        };
    }

    private BodyItem? FindPart(int level) =>
        _container.Resolve<LuckyDropItemService>().TryGetRandomUnlockPart(level, out Game.Merge.BodyItem? part)
            ? new BodyItem(part)
            {
                Name = _container.Resolve<PartItemToInfoDB>().GetInfo(part.Type).itemName ?? "",
                UseAdMultiplier = OffersMore,
                BtnMess_accept = AcceptAdBodyPartOffer,
                BtnMess_decline = DeclineAdBodyPartOffer,
                BtnMess_pointer = PointerIndicator,
            }
            : null;

    private bool TryGive<T>(T[]? candidates, out T given, out string name)
        where T : struct, Enum
    {
        (given, name) = (default, "");
        CustomizeService wardrobe = _container.Resolve<CustomizeService>();
        foreach (T candidate in candidates ?? [])
        {
            if (!wardrobe.TryGetItemData(candidate, out IItemData? item) || wardrobe.IsUnlocked(candidate))
                continue;
            wardrobe.SetUnlockState(candidate, isUnlocked: true);
            wardrobe.TrySelectItem(candidate);
            (given, name) = (candidate, item.Title);
            return true;
        }
        return false;
    }

    private bool[] DealTaps(int stars)
    {
        bool[] taps = [.. Enumerable.Range(0, TapsAmount).Select(tap => tap < stars)];
        _container.Resolve<GameLoop>().Chance.Shuffle(taps);
        return taps;
    }
}
