using Engine.Composition;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Backdrop;
using Game.Menu.Station;
using Game.Menu.Torso;
using Game.Merge.Taps;
using Game.Profile.Saves;
using Game.Tests.Merge;
using Roguelike.MergingConsrtuction;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class TorsoSelectorTests : IDisposable
{
    private readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_skin_is_worn_once_it_was_earned()
    {
        SkinWindow window = AddWindow();
        PlayerHero hero = AddHero();
        var services = new Container(_game.Loop.Lasting, _game.Services);
        services.BindInstance(new TorsoMenuData([]));
        services.BindInstance(new DataProvider<MergeClickerService>());
        services.Bind<TappingDoors>();
        services.Bind<SavesServiceV2>();
        new MergeGridInstaller(
            _game.Loop.Lasting.Create("Station").Add<MergeManager>(station => station.MergeController = _game.Controller)
        ).InstallInto(services);
        new TorsoSelectorInstaller(hero).InstallInto(services);
        services.Build();
        TorsoButtonData asked = window.Data!;
        Assert.False(asked.onEquip(BodySkinType.Doll));

        TorsoSelectorService service = services.Resolve<TorsoSelectorService>();
        service.SaveData = new();
        asked.onWatchReward(BodySkinType.Doll);
        Assert.Equal((1, false), (asked.getRewardCount(BodySkinType.Doll), asked.onEquip(BodySkinType.Doll)));
        asked.onSkinAvailable(BodySkinType.Doll);
        Assert.True(asked.checkAvailable(BodySkinType.Doll) && asked.onEquip(BodySkinType.Doll));
        Assert.Equal(BodySkinType.Doll, asked.currentSkin());
        Assert.NotNull(hero.BodyConstructor!.GetItemByType(PartType.Torso_Doll));

        BGTapFeedbacksModule feedback = services.Resolve<BGTapFeedbacksModule>();
        service.ShowMenu();
        Assert.Equal((true, false), (UIEvents.IsWindowOpen(MainMenu.TorsoSelection), feedback.IsEnabled));
        asked.onClose();
        Assert.True(feedback.IsEnabled);
    }

    private PlayerHero AddHero()
    {
        _game.Heroes.TryGetCurrentHeroData(out HeroAsset? asset, out _, out _);
        PlayerHero hero = _game.Loop.Lasting.Create("Hero").Add<PlayerHero>();
        hero.Init(_game.Services.Resolve<IBodyPartsDB>());
        hero.SetSkin(asset!.Data.fakeSkinPrefab, 1);
        return hero;
    }

    private SkinWindow AddWindow()
    {
        var look = new Template(
            "Skins",
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>();
                root.Add<SkinWindow>();
            }
        );
        UIMainMenuCtrl windows = _game
            .Loop.Lasting.Create("Windows")
            .Add<UIMainMenuCtrl>(made => made.Prefabs.Add(new(MainMenu.TorsoSelection, look, 0, PreCreate: true)));
        windows.Initialize();
        Assert.True(windows.TryGetWindow(MainMenu.TorsoSelection, out UIWindowBase? window));
        return (SkinWindow)window;
    }

    private sealed class SkinWindow : UIWindowBase
    {
        public TorsoButtonData? Data { get; private set; }

        public override void OnCreated() => RegisterDataListener<TorsoButtonData>(data => Data = data);
    }
}
