using Engine.Scenes;
using Game.Hero;
using Game.Menu.Backdrop;
using Game.Menu.Backpack;
using Game.Menu.BossChests;
using Game.Merge;
using Game.Shell.Commands;
using Game.Shell.Composition;
using Game.Shell.Phases;
using Game.Shell.Texts;
using Game.Shell.WorldWindows;

namespace Game.Menu;

/// <summary>What the menu's scene needs beside its board.</summary>
internal sealed class SetupMenuInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        GameLoop loop = Container.Resolve<GameLoop>();
        BindFromInstance(MenuTexts.Of(loop));
        BindFromNew<MenuQueue>();
        BindFromNew<ChestManager>();
        BindFromNew<TabLocks>();
        BindFromNew<BackpackUnloader>();
        new HeroBuilderInstaller().InstallInto(Container);
        BindFromNewPrefab<UIOverlay3DCtrl>(WorldWindowLayouts.Manager);
        BindFromNew<ValidatorPhaseRevealedService>();
        foreach (GameMode mode in ModeList.Of(loop).All)
            mode.MenuServices(Container);
    }
}

/// <summary>An act that has ended, and the board and shop on show, are known before anything else in the menu starts.</summary>
internal sealed class SetupOrderInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        InitOrder<ValidatorPhaseRevealedService>(-1);
        InitOrder<MergeShopInject>(-1);
        InitOrder<BGTapFeedbacksModule>(10);
    }
}
