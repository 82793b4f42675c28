using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Merge.Infos;
using Game.Shell.Composition;

namespace Game.Merge;

/// <summary>Money, prices, heroes and parts, for as long as the game runs.</summary>
public sealed class EconomyInstaller(GameLoop loop) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        new BodyPartsDBInstaller { dbOrigin = PartsContent.Of(loop) }.InstallInto(Container);
        BindFromInstance(StylesContent.Of(loop));
        BindFromInstance(HeroesCollectionData.Of(loop));
        BindFromInstance(PartInfosContent.Of(loop));
        BindFromInstance(CurrencyInfoSO.Create());
        BindFromNew<GameEconomyService>();
        BindFromNew<HeroesService>();
        BindFromNew<CurrenciesService>();
        new PartsRosterInstaller().InstallInto(Container);
    }
}

/// <summary>The merge board of a scene, and the shop that fills it.</summary>
public sealed class MergeBoardInstaller(MergeBoard board) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        new MergeGridsInstaller(board.Grid).InstallInto(Container);
        new MergeShopInstaller(board.Controller, isMetaShop: true).InstallInto(Container);
    }
}
