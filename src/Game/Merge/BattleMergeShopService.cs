using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Saves;
using Game.Shell.Phases;

namespace Game.Merge;

/// <summary>The shop inside a battle: it keeps the list of parts that may drop there, and sells nothing.</summary>
public sealed partial class BattleMergeShopService(
    MergeGridProvider mergeGridProvider,
    GameEconomyService gameEconomy,
    CurrenciesService currencies,
    SavesService savesService,
    IBodyPartsDB itemsDB,
    StraelSceneModuleRunner moduleRunner
) : IPartsShopService, IInitializable
{
    private readonly List<PartType> _currDropList = [];
    private PhaseItemsDropDB? _phaseItemsDrop;

    public event Action<PurchasedPartInfo> OnSuccessfulPurchase
    {
        add { }
        remove { }
    }

    private Data SaveData => savesService.ActualData.SurvivorData.mergeShopData;

    /// <summary>What may be chosen from for the drops of this visit.</summary>
    public IReadOnlyList<PartItem> PartsToChooseFrom => _phaseItemsDrop?.GetPartsList(SaveData.listIndex) ?? [];

    public void Initialize() =>
        Enter(moduleRunner.PhaseIndex, moduleRunner.PhaseData, DataPhaseMediator.Instance.LocationData.ColdLaunch);

    /// <summary>The same phase, chosen afresh, goes on to its next list of parts.</summary>
    public void Enter(int phaseIndex, ABasePhaseData phase, bool isColdLaunch)
    {
        if (phase is not SurvivorGameData survivor)
        {
            Log.Error($"Phase with index {phaseIndex} not GamePhase");
            return;
        }
        if (isColdLaunch)
        {
            if (SaveData.phaseIndex == phaseIndex)
                SaveData.listIndex++;
            (SaveData.phaseIndex, SaveData.partDropIndex) = (phaseIndex, 0);
        }
        _phaseItemsDrop = survivor.partsDropDB;
        if (_phaseItemsDrop is null)
            Log.Error($"PhaseItemsDropDB is null. Phase with index {phaseIndex}.");
    }

    public void AddPartToDropList(PartType part) => _currDropList.Add(part);

    /// <summary>What drops next, whichever part is asked for.</summary>
    public ItemData GetNextPartData(PartType part)
    {
        if (_currDropList.Count == 0)
            return default;
        SaveData.partDropIndex %= _currDropList.Count;
        itemsDB.TryGetItemByQueue(_currDropList[SaveData.partDropIndex], 0, out ItemData data);
        return data;
    }

    public CurrencyPack GetNextPartCost(PartType part) => gameEconomy.GetCharacterPartsCost(1, isMeta: false);

    public bool CanBuyNextPart(PartType part, out bool enoughCurrency, out bool enoughSpace) =>
        IPartsShopService.CanBuy(mergeGridProvider, currencies, GetNextPartCost(part), out enoughCurrency, out enoughSpace);

    // To the buttons that sell parts it is a shop with nothing on offer.
    public ItemData GetNextPartData() => default;

    public CurrencyPack GetNextPartCost() => new(CurrencyType.GameSoft, 0);

    public bool CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace) => enoughCurrency = enoughSpace = false;

    public bool TryBuyPart(PartPurchaseArgs args) => false;

    public bool TryBuyPart(PartPurchaseArgs args, [NotNullWhen(true)] out Cell? cell)
    {
        cell = null;
        return false;
    }
}
