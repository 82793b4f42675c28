using Engine.Composition;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Shell.Composition;
using Toolkit.Utils;

namespace Game.Merge;

/// <summary>The shop that fills a scene's merge board.</summary>
/// <param name="isMetaShop">The menu's; a run has its own.</param>
public sealed class MergeShopInstaller(MergeController mergeController, bool isMetaShop) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromNew<MergeShopInject>();
        BindFromInstance(mergeController);
        if (isMetaShop)
            BindFromNew<MetaMergeShopService>();
        else
            BindFromNew<BattleMergeShopService>();
    }
}

/// <summary>Tells those outside the scene which board and which shop it has.</summary>
public sealed class MergeShopInject(
    MergeGridProvider mergeGridProvider,
    MergeController mergeController,
    MergeGridsService mergeGridsService,
    PartsShopProvider shopProviderOld,
    DataProvider<IPartsShopService> shopProvider,
    IPartsShopService shop
) : IInitializable
{
    public void Initialize()
    {
        mergeGridProvider.Reconstruct(mergeController, mergeGridsService);
        shopProviderOld.Reconstruct(shop);
        shopProvider.SetValue(shop);
    }
}
