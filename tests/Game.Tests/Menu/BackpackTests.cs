/*
 * Checks that tokens thrown to a backpack tab are held back while they fly and released when they
 * land, wait or are broken off. A bare window is built with a fake Tab as target and a
 * BackpackManager for the flights; Throw sends data through the window, Run lets time pass, and
 * the tab's counters show which calls reached it.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Backpack;
using Game.Merge.Bar;
using Game.Merge.Board;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class BackpackTests
{
    private readonly GameLoop _loop = new();
    private readonly Window _window;
    private readonly Tab _tab;

    public BackpackTests()
    {
        // Tweens are installed and the whole tree is built before the window is initialized and
        // opened, so both calls find the tab and the manager in place.
        Tweens.Install(_loop);
        SceneObject root = _loop.Lasting.Create("Window");
        root.Add<Rect>();
        _tab = root.AddChild("Tab").Add<Tab>();
        _tab.Object.Add<Rect>().At(-300, 500);
        SceneObject flights = root.AddChild("Flights");
        flights.Add<Rect>();
        flights.Add<BackpackManager>();
        _window = root.Add<Window>();
        _window.Init();
        _window.Open();
    }

    private sealed class Window : UIWindowBase;

    private sealed class Tab : Component, IBackpackTab
    {
        public CurrencyType Token => CurrencyType.TechToken;
        public Rect Place => Object.Require<Rect>();
        public bool IsLocked { get; set; } = true;
        public int InFlight { get; private set; }
        public int Caught { get; private set; }

        /// <summary>
        /// While locked, the tab adds up the amounts it is given, so InFlight returns to 0 only if
        /// what was announced at the throw is taken back in full. Caught counts just the calls that
        /// carry the change event, and the answer tells the caller whether the tab is locked.
        /// </summary>
        public bool HandleBackpackThrowItem(int amount, bool animated, bool throwChangeEvent)
        {
            InFlight += IsLocked ? amount : 0;
            Caught += throwChangeEvent ? 1 : 0;
            return IsLocked;
        }
    }

    private void Throw(params int[] bundles)
    {
        // Each bundle is sent as a refresh of its own, with the amount negated.
        foreach (int bundle in bundles)
            _window.RefreshData(new BackpackItemData(null, -bundle, _tab.Place));
    }

    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f)
            _loop.RunFrame(0.05f);
    }

    /// <summary>
    /// A locked tab holds 1 + 1 + 4 = 6 tokens at once and catches three flights, one for each
    /// bundle. An unlocked tab holds nothing and gets no flight.
    /// </summary>
    [Theory]
    [InlineData(true, 6, 3)]
    [InlineData(false, 0, 0)]
    public void Tokens_are_held_back_until_they_have_landed(bool isLocked, int held, int flights)
    {
        _tab.IsLocked = isLocked;
        Throw(1, 1, 4);
        Assert.Equal(held, _tab.InFlight);
        Run(3);
        Assert.Equal((0, flights), (_tab.InFlight, _tab.Caught));
    }

    [Fact]
    public void Nothing_flies_while_the_menu_shows_something_by_itself()
    {
        EventAggregator.Invoke(new ProcessFunction(ProcessFunctionType.LockedItem, ProcessFunction.Begun));
        Throw(1);
        Run(5);
        // 5 seconds would be ample for a landing, as the 2 seconds after Over are enough, so the
        // throw really is waiting and is not lost.
        Assert.Equal(0, _tab.Caught);
        EventAggregator.Invoke(new ProcessFunction(ProcessFunctionType.LockedItem, ProcessFunction.Over));
        Run(2);
        Assert.Equal(1, _tab.Caught);
    }

    [Fact]
    public void A_flight_that_is_broken_off_leaves_the_tab_with_the_truth()
    {
        Throw(10, 10, 10);
        Run(1.2f);
        _window.CloseWindow();
        // Closing in mid-flight must clear the held 30 at once, without a catch being reported.
        Assert.Equal((0, 0), (_tab.InFlight, _tab.Caught));
        Run(3);
        // Run on past the usual landing: a flight that still came in would take its amount off
        // again and leave InFlight below 0.
        Assert.Equal(0, _tab.InFlight);
    }
}
