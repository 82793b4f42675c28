/*
 * Covers two places where a hero meets the merging station. One test opens the station during a
 * run through the delegates in MergeConstructionShared, closes it by event or by switching off its
 * object, and checks the hero's parts, the light and the notices of closing. The other lets
 * objects with a TriggerBall meet a platform driven by states and checks that it takes in a single
 * hero.
 */
using BasicConstructionStates;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Station;
using Game.Merge.Board;
using Game.Shell.Lights;
using Game.Tests.Merge;
using Gloomhold;
using Roguelike.MergingConsrtuction;
using Toolkit.Events;

namespace Game.Tests.Menu;

public sealed class StationTests : IDisposable
{
    private readonly BoardGame _game = new();
    private readonly PlayerHero _hero;

    /// <summary>
    /// Dresses the hero in the skin of the current hero. Without a current hero there is no asset,
    /// and the constructor throws before a test begins.
    /// </summary>
    public StationTests()
    {
        _game.Heroes.TryGetCurrentHeroData(out HeroAsset? asset, out _, out _);
        _hero = _game.Loop.Lasting.Create("Hero").Add<PlayerHero>();
        _hero.Init(_game.Services.Resolve<IBodyPartsDB>());
        _hero.SetSkin(asset!.Data.fakeSkinPrefab, 1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_run_goes_on_with_the_parts_that_were_put_on_in_its_station()
    {
        _game.Controller.OnDeactivate();
        _game.Loop.Install(new LightManager(_game.Loop, EnvironmentLights.All, new(isMainMenu: false)));
        var shared = new MergeConstructionShared();
        // Counts both the OnClose callback and the closing event, so one closing adds 2. That is
        // why the total is 2 after two OnMergeClose events, the second of which must do nothing,
        // and 4 after the next closing.
        int closed = 0;
        // The station gets the board game's own controller, so the slots read from the board below
        // are those that dress the hero.
        MergeManager station = _game
            .Loop.Lasting.Create("Station")
            .Add<MergeManager>(made => (made.MergeController, made.IsMeta) = (_game.Controller, false));
        station.Construct(shared);
        shared.Init!(false);
        shared.OnClose = () => closed++;
        EventAggregator.AddListener<MergeConstructionEvent_onClose>(this, _ => closed++);

        shared.Open!(_hero, EnvType.Graveyard, 3, 1);
        Assert.True(station.IsOpen);
        PlayerItemCell slot = _game.Board.Slots.ItemCells.First(cell => cell.Item is not null);
        (PartType type, int level) = (slot.Item!.Type, slot.Item.Level);
        EventAggregator.Invoke(new OnMergeClose());
        EventAggregator.Invoke(new OnMergeClose());

        Assert.Equal((false, 2), (station.IsOpen, closed));
        Assert.Equal(level, _hero.BodyConstructorDirect.GetItemByType(type)?.Level);
        // After closing, the atmosphere has to be the light of the environment that was passed to
        // Open.
        Assert.Equal(
            EnvironmentLights.All.Data.First(entry => entry.Type == EnvType.Graveyard).Light,
            Visuals.Of(_game.Loop).Atmosphere
        );

        // It can be opened again, and gives way when its scene goes to sleep.
        shared.Open(_hero, EnvType.Graveyard, 4, 0);
        Assert.True(station.IsOpen);
        station.Object.ActiveSelf = false;
        Assert.Equal((false, 4), (station.IsOpen, closed));
    }

    [Fact]
    public void A_platform_takes_up_one_visitor()
    {
        SceneObject root = _game.Loop.Lasting.Create("Platform");
        MergingCtrl platform = root.Add<MergingCtrl>(made =>
            (made.PlayerContainer, made.Camera) = (root.AddChild("Top"), root.AddChild("Eye").Add<VirtualCamera>())
        );
        var idle = new Idle(platform)
        {
            AvailableStates = [new Builder(platform) { AvailableStates = [new Activated(platform)] }],
        };
        // Going from idle to itself starts the states. One frame later the platform's camera must
        // be off.
        idle.GotoState(idle);
        _game.Frame();
        Assert.False(platform.Camera.Object.ActiveSelf);

        // None of these objects is given a place, so all meet the platform where they are created.
        // This one is no hero and must be ignored; the second hero comes too late, as the place is
        // taken.
        _game.Loop.Lasting.Create("Thing").Add<TriggerBall>();
        _game.Run(0.1f);
        Assert.Empty(platform.PlayerContainer.Children);
        _hero.Object.Add<TriggerBall>();
        _game.Run(0.1f);
        _game.Loop.Lasting.Create("Second").Add<PlayerHero>().Object.Add<TriggerBall>();
        _game.Run(0.1f);
        Assert.Same(_hero.Object, Assert.Single(platform.PlayerContainer.Children));
        Assert.True(platform.Camera.Object.ActiveSelf);
    }
}
