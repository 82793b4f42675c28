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
    private int _left;

    public int FreePartsCount { get; set; } = 2;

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
        FreePartsOffer last = _records.GetDataOrDefault<FreePartsOffer>();
        _left = now.LoseAmount > last.Defeats && now.WinAmount == last.Wins ? FreePartsCount : 0;
        // Whoever goes before he has taken them finds them again.
        if (_left == 0)
            Note();
    }

    private void Note()
    {
        WinLoseCounterData now = _saves.ActualData.SurvivorData.ActWinLoseAmount;
        FreePartsOffer last = _records.GetDataOrDefault<FreePartsOffer>();
        (last.Wins, last.Defeats) = (now.WinAmount, now.LoseAmount);
    }

    protected override void EveryFrame()
    {
        if (_left == 0 || IsShown || !MayCome)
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
        Note();
        while (_left > 0 && _partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree: true)))
            _left--;
    }
}
