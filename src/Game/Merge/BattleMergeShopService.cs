using System.Diagnostics.CodeAnalysis;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Merge.Board;
using Game.Shell.Saves;

namespace Game.Merge;

/// <summary>The shop inside a battle: it keeps the list of parts that may drop there, and sells nothing.</summary>
public sealed partial class BattleMergeShopService(SavesService savesService, IBodyPartsDB itemsDB) : IPartsShopService
{
    private readonly List<PartType> _currDropList = [];

    public event Action<PurchasedPartInfo> OnSuccessfulPurchase
    {
        add { }
        remove { }
    }

    private Data SaveData => savesService.ActualData.SurvivorData.mergeShopData;

    /// <summary>The same phase, chosen afresh, goes on to its next list of parts.</summary>
    public void Enter(int phaseIndex, bool isColdLaunch)
    {
        if (!isColdLaunch)
            return;
        if (SaveData.phaseIndex == phaseIndex)
            SaveData.listIndex++;
        (SaveData.phaseIndex, SaveData.partDropIndex) = (phaseIndex, 0);
    }

    public void AddPartToDropList(PartType part) => _currDropList.Add(part);

    public ItemData GetNextPartData()
    {
        if (_currDropList.Count == 0)
            return default;
        SaveData.partDropIndex %= _currDropList.Count;
        itemsDB.TryGetItemByQueue(_currDropList[SaveData.partDropIndex], 0, out ItemData data);
        return data;
    }

    public CurrencyPack GetNextPartCost() => new(CurrencyType.GameSoft, 0);

    public bool CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace) => enoughCurrency = enoughSpace = false;

    public bool TryBuyPart(PartPurchaseArgs args) => false;

    public bool TryBuyPart(PartPurchaseArgs args, [NotNullWhen(true)] out Cell? cell)
    {
        cell = null;
        return false;
    }
}
