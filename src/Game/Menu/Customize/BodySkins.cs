/*
 * Makes body skins a kind of items, with a service that links the saved choice to the hero's
 * costume. Initialization gives the costume a getter, and activating an item only asks it to
 * change.
 */
using Game.Hero;
using Game.Kinds;
using Game.Shell.Mediation;
using Toolkit.Utils;

namespace Game.Menu.Customize;

public sealed record BodySkinItemData : AItemData<BodySkinType>;

/// <summary>The skins there are.</summary>
public sealed class BodySkinsFeatureDataAsset
    : ACustomizeDataAsset<BodySkinType, BodySkinItemData, BodySkinsService, BodySkinsFeatureDataAsset>
{
    public override string AdsUnlockRewardId => AdConstants.CUSTOMIZE_BODY_UNLOCK;
}

/// <summary>Knows which skins the player owns, and has every hero of his wear the chosen one.</summary>
public sealed class BodySkinsService(
    BodySkinsFeatureDataAsset dataAsset,
    CustomizeService rootService,
    HeroCostume? costume = null,
    DataProvider<CurrentGamemode>? gamemode = null
) : ACustomizeService<BodySkinsFeatureDataAsset>(dataAsset, rootService, gamemode)
{
    public override void OnItemActivated(IItemData item) => costume?.Change();

    protected override void OnInitialize()
    {
        OfferNone(BodySkinType.None);
        // The getter searches the saved states on each call, and gives None if no skin is both
        // unlocked and enabled.
        costume?.Source = () => FindChosen<BodySkinItemData>()?.type ?? BodySkinType.None;
    }
}
