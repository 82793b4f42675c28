using Engine.Sculpting;
using Game.Looks;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Orix.Saves;
using Toolkit.Utils;

namespace Game.Merge.Offers;

/// <summary>
/// A few parts for nothing, for whoever comes back beaten and has spent the last coin. Once a defeat: without that limit
/// nobody would have to fight for parts.
/// </summary>
public sealed class RewardBattleMergeButton : ABoardOffer
{
    private IPartsShopService _partsShopService = null!;
    private ISavesHelper _records = null!;
    private SavesService _saves = null!;

    public int FreePartsCount { get; set; } = 2;

    private FreePartsOffer Record => _records.GetDataOrDefault<FreePartsOffer>();

    public void Construct(
        IPartsShopService partsShopService,
        ISavesHelper records,
        SavesService saves,
        PopupsService popups,
        TutorialsService? tutorials = null,
        DataProvider<MenuQueue>? queue = null
    )
    {
        (_partsShopService, _records, _saves) = (partsShopService, records, saves);
        SetUp(saves, popups, tutorials, queue);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Bubble.Tapped += () => GetReward(AdConstants.BATTLE_PURCHASE_BUTTON, Give);
        WinLoseCounterData now = _saves.ActualData.SurvivorData.ActWinLoseAmount;
        FreePartsOffer last = Record;
        if (now.WinAmount != last.Wins)
            last.Left = 0;
        else if (now.LoseAmount > last.Defeats)
            last.Left = FreePartsCount;
        (last.Wins, last.Defeats) = (now.WinAmount, now.LoseAmount);
    }

    protected override void EveryFrame()
    {
        if (Record.Left == 0 || IsShown || !MayCome)
            return;
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out _);
        if (enoughCurrency || !TryFindPlace(out Cell? cell))
            return;
        AdsManager.trackRewardedOffer(AdConstants.BATTLE_PURCHASE_BUTTON);
        Place(cell, float.PositiveInfinity, PartPictures.Of(Loop).Get(new ModelKey("gift")));
    }

    /// <summary>What the board has no room for comes again with the next free cell.</summary>
    private void Give()
    {
        Bubble.Hide();
        while (Record.Left > 0 && _partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree: true)))
            Record.Left--;
    }
}
