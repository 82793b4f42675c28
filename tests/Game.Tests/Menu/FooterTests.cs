using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Game.Looks;
using Game.Menu;
using Game.Menu.Footer;
using Game.Profile.Records;
using Game.Shell.Phases;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Tests.Menu;

/// <summary>The real footer over four tabs whose windows take their time to come and go.</summary>
public sealed class FooterTests
{
    private static readonly MainMenu[] s_tabs =
    [
        MainMenu.SelectedItemInfo,
        MainMenu.HeroSelect,
        MainMenu.PVP,
        MainMenu.Customize,
    ];

    private readonly GameLoop _loop = new();
    private readonly DisabledMenuTags _disabled = new();
    private readonly UIMainMenuCtrl _menu;

    /// <summary>
    /// The loop gets its model library, here an empty one, and the tweens before the menu is
    /// created, so that both are in place when its components come to life.
    /// </summary>
    public FooterTests()
    {
        _loop.Install(new ModelLibrary([]));
        Tweens.Install(_loop);
        _menu = new Template(
            "Menu",
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>();
                root.Add<UIMainMenuCtrl>(menu =>
                {
                    menu.Prefabs.Add(new(MainMenu.DefaultOverlay, FooterLayout.Overlay, 100));
                    menu.Prefabs.AddRange(s_tabs.Select(tab => new WindowPrefab<MainMenu>(tab, Content)));
                });
            }
        ).Create(_loop.Lasting).Require<UIMainMenuCtrl>();
    }

    /// <summary>
    /// One template serves all four tabs. The body that pops gives each window an animation, so
    /// opening and closing take time and quick taps can overlap.
    /// </summary>
    private static Template Content { get; } =
        new(
            "Content",
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>();
                root.Add<Tab>(window => window.Pop(root.AddArea("Body", 100, 100).Object));
            }
        );

    private sealed class Tab : ATabableContent;

    /// <summary>
    /// Counts only windows that are fully open. One that is still coming or going is left out, so
    /// tests let time run before they compare.
    /// </summary>
    private List<MainMenu> OpenTabs => [.. s_tabs.Where(tab => StateOf(tab) == WindowState.Opened)];

    /// <summary>
    /// Asks without creating anything, so that looking at a tab can't change what is tested. It
    /// expects the window to exist already and throws otherwise.
    /// </summary>
    private WindowState StateOf(MainMenu tab) => _menu.GetOrCreateWindow(tab, allowInstantiate: false)!.State;

    /// <summary>
    /// Searches the whole menu for the tab's button. Single throws if there is none or more than
    /// one.
    /// </summary>
    private UIMenuFooterButton ButtonOf(MainMenu tab)
    {
        var found = new List<UIMenuFooterButton>();
        _menu.Object.Collect(found);
        return found.Single(button => button.ScreenType == tab);
    }

    private void Open(MainMenu focus = MainMenu.SelectedItemInfo) =>
        UIEvents.ShowWindow(
            MainMenu.DefaultOverlay,
            new MenuOverlayParams(_disabled, new NotificatedMenuTabs(), new Dictionary<MainMenu, string>(), focus)
        );

    /// <summary>
    /// Runs whole frames of 0.02 seconds until the time is reached: 0.03 gives two frames, zero
    /// gives none.
    /// </summary>
    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.02f)
            _loop.RunFrame(0.02f);
    }

    [Fact]
    public void However_fast_one_taps_the_last_tab_is_open_and_no_other()
    {
        Open();
        // The fixed seed repeats the same taps in every run, so a failure can be reproduced.
        var random = new Random(3);
        for (int round = 0; round < 40; round++)
        {
            MainMenu last = default;
            // One to eight taps, as the upper bound is exclusive, each followed by less than a
            // quarter of a second. The same tab may be hit twice in a row.
            for (int tap = random.Next(1, 9); tap > 0; tap--)
            {
                last = s_tabs[random.Next(s_tabs.Length)];
                ButtonOf(last).Button.Click();
                Run(random.NextSingle() * 0.25f);
            }
            // A second of rest lets the animations finish before window and button are both
            // checked against the last tap.
            Run(1);
            Assert.Equal([last], OpenTabs);
            Assert.Equal([last], s_tabs.Where(tab => ButtonOf(tab).IsActiveTab));
        }
    }

    [Fact]
    public void A_footer_that_was_put_away_comes_back_as_it_was()
    {
        Open();
        ButtonOf(MainMenu.PVP).Activate();
        UIEvents.SendData(MainMenu.DefaultOverlay, new MenuTabsAnimatedHideEvent(0.3f));
        Run(0.5f);
        // Hidden and shown again with no frame in between, and without parameters. The footer has
        // to remember the open tab by itself and still answer clicks afterwards.
        UIEvents.HideWindow(MainMenu.DefaultOverlay);
        UIEvents.ShowWindow(MainMenu.DefaultOverlay);
        Run(0.5f);
        Assert.Equal([MainMenu.PVP], OpenTabs);
        ButtonOf(MainMenu.HeroSelect).Button.Click();
        Run(0.5f);
        Assert.Equal([MainMenu.HeroSelect], OpenTabs);
    }

    /// <summary>
    /// The first two cases get the tab they ask for. In the others it is disabled, so the next one
    /// available opens: the heroes, or PVP when these are disabled too.
    /// </summary>
    [Theory]
    [InlineData(false, false, MainMenu.SelectedItemInfo, MainMenu.SelectedItemInfo)]
    [InlineData(false, false, MainMenu.PVP, MainMenu.PVP)]
    [InlineData(true, false, MainMenu.SelectedItemInfo, MainMenu.HeroSelect)]
    [InlineData(true, true, MainMenu.SelectedItemInfo, MainMenu.PVP)]
    public void The_menu_opens_with_the_tab_in_focus_or_the_first_there_is(
        bool noMerge,
        bool noHeroes,
        MainMenu focus,
        MainMenu expected
    )
    {
        (_disabled.Merge, _disabled.HeroSel) = (noMerge, noHeroes);
        Open(focus);
        Run(1);
        Assert.Equal([expected], OpenTabs);
    }

    [Fact]
    public void A_locked_tab_opens_nothing_and_an_earned_one_is_celebrated_before_its_icon_shows()
    {
        var asked = new List<MainMenu>();
        EventAggregator.AddListener<MenuTabLockedPressEvent>(this, press => asked.Add(press.tabType));
        Open();
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(MainMenu.PVP, Lock: true));
        ButtonOf(MainMenu.PVP).Button.Click();
        Run(1);
        // The press on a locked tab is reported as an event, and the tab that was open stays open.
        Assert.Equal([MainMenu.PVP], asked);
        Assert.Equal([MainMenu.SelectedItemInfo], OpenTabs);

        // Keeps the callback that ends the celebration, so that the test decides when it lands. No
        // frame runs before it is used, so the footer has to call the lambda within SendData.
        Action land = null!;
        UIEvents.SendData(
            MainMenu.DefaultOverlay,
            new FooterLocker(
                MainMenu.PVP,
                Lock: false,
                (_, _, _, start, done) =>
                {
                    start();
                    land = done;
                }
            )
        );
        UIMenuFooterButton tab = ButtonOf(MainMenu.PVP);
        // The icon is shrunk to nothing until the celebration has landed. Only then does it grow
        // to full size, and the notification shows.
        Assert.Equal(0, tab.DefaultIcon.Transform.LocalScale.X);
        land();
        Run(1);
        Assert.Equal(1, tab.DefaultIcon.Transform.LocalScale.X, 0.001f);
        Assert.True(tab.Notification.ActiveSelf);
    }
}
