using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Menu.Backpack;
using Game.Merge;
using Game.Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class BackpackTests
{
    private readonly GameLoop _loop = new();
    private readonly Window _window;
    private readonly Tab _tab;

    public BackpackTests()
    {
        Tweens.Install(_loop);
        SceneObject root = _loop.Lasting.Create("Window");
        root.Add<Rect>();
        _tab = new Tab { Place = root.AddChild("Tab").Add<Rect>().At(-300, 500) };
        var tabs = new BackpackTabs();
        tabs.Add(_tab);
        SceneObject flights = root.AddChild("Flights");
        flights.Add<Rect>();
        flights.Add<BackpackManager>().Construct(tabs);
        _window = root.Add<Window>();
        _window.Init();
        _window.Open();
    }

    private sealed class Window : UIWindowBase;

    private sealed class Tab : IBackpackTab
    {
        public CurrencyType Token => CurrencyType.TechToken;
        public Surface? Icon => null;
        public required Rect Place { get; init; }
        public bool IsLocked { get; set; } = true;
        public double InFlight { get; set; }
        public int Caught { get; private set; }

        public void OnItemCatch() => Caught++;
    }

    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f)
            _loop.RunFrame(0.05f);
    }

    [Theory]
    [InlineData(3, true, 3)]
    [InlineData(2.5, true, 3)]
    [InlineData(5000, true, 20)]
    [InlineData(5, false, 0)]
    public void Tokens_are_held_back_until_they_have_landed(double amount, bool isLocked, int flights)
    {
        _tab.IsLocked = isLocked;
        _window.RefreshData(new BackpackItemData(new CurrencyPack(CurrencyType.TechToken, amount)));
        Assert.Equal(isLocked ? amount : 0, _tab.InFlight);
        Run(3);
        Assert.Equal((0.0, flights), (_tab.InFlight, _tab.Caught));
    }

    [Fact]
    public void A_flight_that_is_broken_off_leaves_the_tab_with_the_truth()
    {
        _window.RefreshData(new BackpackItemData(new CurrencyPack(CurrencyType.TechToken, 30)));
        Run(1.2f);
        _window.CloseWindow();
        Assert.Equal(0, _tab.InFlight);
        Run(3);
        Assert.Equal(0, _tab.InFlight);
    }
}
