/*
 * Checks the life of windows and of the managers that create them from templates, open and close
 * them, and pass data to them. The helpers Window, Manage and Single build a manager with test
 * windows in _loop, and Run moves time on in fixed frames. TestWindow and Part write what they are
 * told into one shared list, so tests compare the exact order of events, and a Reaction lets a
 * test act from inside a callback. Other tests reach the managers through the static UIEvents
 * channel, which finds a manager by its enumeration type.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Kinds;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Toolkit;

public class WindowTests
{
    /// <summary>
    /// Seconds per frame. The animations below last 0.05 s, so they end in the third frame, and the
    /// five frames of a wait cover them.
    /// </summary>
    private const float Frame = 0.02f;
    private readonly GameLoop _loop = new();
    private readonly List<string> _heard = [];

    private enum Place
    {
        Shop = 1,
        Bag = 2,
        Map = 4,
    }

    private sealed class Manager : UIManagerInjectBase<Place>;

    /// <summary>
    /// Records its callbacks and hands each one to Reaction, through which a test can close,
    /// destroy or break the window in the middle of a step.
    /// </summary>
    private sealed class TestWindow : UIWindowBase
    {
        public List<string> Heard { get; set; } = [];
        public Action<string, TestWindow>? Reaction { get; set; }
        public bool TakesDataFirst { get; set; }

        public override bool IsRecieveDataBeforeOpen => TakesDataFirst;

        public override void OnCreated()
        {
            // Listeners are chosen by the declared type of the data, so the one for object is not
            // a catch-all for other types.
            RegisterDataListener<int>(number => Hear($"number {number}"));
            RegisterDataListener<object>(thing => Hear($"thing {thing}"));
        }

        public override void OnOpening() => Hear("opening");

        public override void OnOpened() => Hear("opened");

        public override void OnClosing() => Hear("closing");

        public override void OnClosed() => Hear("closed");

        /// <summary>
        /// Updates go to Reaction but not into Heard, where they would fill the list with an entry
        /// per frame.
        /// </summary>
        public override void OnUpdate() => Reaction?.Invoke("update", this);

        private void Hear(string what)
        {
            // The entry is written before the reaction runs, so whatever the reaction causes
            // follows it in the list.
            Heard.Add(what);
            Reaction?.Invoke(what, this);
        }
    }

    private sealed class Part : Component, IWindowOpeningHandler, IWindowClosedHandler, IWindowUpdateHandler
    {
        public List<string> Heard { get; set; } = [];

        public void OnOpening() => Heard.Add("part opening");

        public void OnClosed() => Heard.Add("part closed");

        public void OnUpdate() => Heard.Add("part update");
    }

    /// <summary>
    /// Builds a window with a canvas, a group and one child part. setUp runs after the defaults are
    /// set, so a test can override them.
    /// </summary>
    private Template Window(bool isAnimated = false, Action<TestWindow>? setUp = null) =>
        new(
            "window",
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>();
                root.Add<CanvasGroup>();
                // Each call adds a new child, so opening and closing have an animation of their
                // own; without animation both are null.
                CoroutineAnimation? Animation() =>
                    isAnimated ? root.AddChild("animation").Add<CoroutineAnimation>(a => a.DefaultDuration = 0.05f) : null;
                root.Add<TestWindow>(window =>
                {
                    window.Heard = _heard;
                    (window.UseOpenAnimation, window.UseCloseAnimation) = (isAnimated, isAnimated);
                    (window.OpenAnimation, window.CloseAnimation) = (Animation(), Animation());
                    setUp?.Invoke(window);
                });
                // The part is disabled on purpose: it must still hear of opening and closing,
                // while "part update" must not turn up in the expected lists.
                root.AddChild("part").Add<Part>(part => part.Heard = _heard).Enabled = false;
            }
        );

    /// <summary>
    /// The manager creates its windows while it is being added, so the prefabs have to be filled in
    /// inside this callback; afterwards would be too late.
    /// </summary>
    private Manager Manage(params WindowPrefab<Place>[] prefabs) =>
        _loop.Lasting.Create("windows").Add<Manager>(manager => manager.Prefabs.AddRange(prefabs));

    private TestWindow Single(Template template) =>
        (TestWindow)Manage(new WindowPrefab<Place>(Place.Shop, template)).GetOrCreateWindow(Place.Shop, false)!;

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            _loop.RunFrame(Frame);
    }

    // o open, c close, f force shut, s shut silently, w wait for the end of any animation.
    [Theory]
    [InlineData(false, "oo", "opening, part opening, opened", WindowState.Opened)]
    [InlineData(false, "occ", "opening, part opening, opened, closing, closed, part closed", WindowState.Closed)]
    [InlineData(true, "o", "opening, part opening", WindowState.Opening)]
    [InlineData(true, "oow", "opening, part opening, opened", WindowState.Opened)]
    [InlineData(true, "owc", "opening, part opening, opened, closing", WindowState.Closing)]
    [InlineData(true, "owcw", "opening, part opening, opened, closing, closed, part closed", WindowState.Closed)]
    [InlineData(true, "ofw", "opening, part opening, closing, closed, part closed", WindowState.Closed)]
    [InlineData(true, "ocw", "opening, part opening, closing, closed, part closed", WindowState.Closed)]
    [InlineData(true, "owcow", "opening, part opening, opened, closing, opening, part opening, opened", WindowState.Opened)]
    [InlineData(true, "osw", "opening, part opening", WindowState.Closed)]
    public void A_window_tells_its_parts_of_every_step(bool isAnimated, string actions, string expected, WindowState end)
    {
        // The rows to watch are the interrupted ones. Closing during an opening skips "opened",
        // opening again during a closing skips "closed", and a silent close ends in Closed without
        // a word. A second open or close in a row adds nothing.
        TestWindow window = Single(Window(isAnimated));
        Assert.Empty(_heard);
        foreach (char action in actions)
        {
            if (action == 'o')
                window.Open();
            else if (action == 'w')
                Run(5);
            else if (action == 's')
                window.Close(callInternalMethod: false, force: true);
            else
                window.CloseWindow(forceClose: action == 'f');
        }
        Assert.Equal(expected, string.Join(", ", _heard));
        Assert.Equal(end, window.State);
        // A closed window is hidden by switching off its canvas. Its object and component stay
        // active, as the next line checks.
        Assert.Equal(end != WindowState.Closed, window.Object.Require<Canvas>().Enabled);
        Assert.True(window.IsActiveAndEnabled);
    }

    [Fact]
    public void The_late_end_of_an_opening_does_not_cut_the_closing_short()
    {
        // An opening of zero length is still unfinished when CloseWindow is called, and its end
        // falls into the next frame. That end must not touch the closing, which after 0.02 of its
        // 0.05 s is still running.
        TestWindow window = Single(Window(isAnimated: true, w => w.OpenAnimation!.DefaultDuration = 0));
        window.Open();
        window.CloseWindow();
        Run(1);
        Assert.Equal(WindowState.Closing, window.State);
        Run(5);
        Assert.Equal(WindowState.Closed, window.State);
    }

    /// <summary>
    /// In the first case the animation is switched off and nothing is logged. In the second it is
    /// wanted but there is no CanvasGroup to fade, so the window warns once and opens without it.
    /// Neither case runs a frame.
    /// </summary>
    [Theory]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 1)]
    public void A_window_opens_at_once_when_its_animation_is_off_or_has_no_group_to_work_on(
        bool uses,
        bool hasGroup,
        int warnings
    )
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var template = new Template(
            "plain",
            root =>
            {
                CoroutineAnimation animation = root.Add<CoroutineAnimation>();
                if (hasGroup)
                    root.Add<CanvasGroup>();
                root.Add<TestWindow>(w => (w.UseOpenAnimation, w.OpenAnimation) = (uses, animation));
            }
        );
        TestWindow window = Single(template);
        window.Open();
        Assert.Equal(WindowState.Opened, window.State);
        Assert.Equal(warnings, log.Count(line => line.Text == "plain - You can't use animations without canvas group :("));
    }

    /// <summary>
    /// Closing from within "opening" stops the rest of that step: the part is not told of the
    /// opening and "opened" does not come, yet the part still hears the close.
    /// </summary>
    [Theory]
    [InlineData("opening", "opening, closing, closed, part closed")]
    [InlineData("opened", "opening, part opening, opened, closing, closed, part closed")]
    [InlineData("update", "opening, part opening, opened, closing, closed, part closed")]
    public void A_window_may_close_itself_at_any_step(string step, string expected)
    {
        TestWindow window = Single(
            Window(setUp: w =>
                w.Reaction = (now, self) =>
                {
                    if (now == step)
                        self.CloseWindow();
                }
            )
        );
        window.Open();
        // The "update" case needs a frame to reach its step; the second frame shows that the
        // closing is not repeated.
        Run(2);
        Assert.Equal(expected, string.Join(", ", _heard));
        Assert.Equal(WindowState.Closed, window.State);
        Assert.False(window.Object.Require<Canvas>().Enabled);
    }

    [Fact]
    public void A_window_that_fails_or_goes_stops_no_other_and_is_logged_once()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        // This window throws from each callback that reaches Reaction, the next one destroys its
        // own object, and the third counts the updates it gets despite its neighbours.
        Template failing = Window(setUp: w => w.Reaction = (_, _) => throw new InvalidOperationException());
        Template going = Window(setUp: w => w.Reaction = (_, self) => self.Object.Destroy());
        int updates = 0;
        Template sound = Window(setUp: w => w.Reaction = (now, _) => updates += now == "update" ? 1 : 0);
        Manager manager = Manage(new(Place.Shop, failing), new(Place.Bag, going), new(Place.Map, sound));
        manager.OpenWindow(Place.Shop);
        manager.OpenWindow(Place.Bag);
        manager.OpenWindow(Place.Map);
        Run(5);
        Assert.Equal(5, updates);
        // Throwing while opening does not undo the opening, whereas a destroyed window counts as
        // not open.
        Assert.True(manager.IsWindowOpen(Place.Shop));
        Assert.False(manager.IsWindowOpen(Place.Bag));
        // Five frames ran but three lines were written in all, so a window that fails frame after
        // frame does not log each time.
        Assert.Equal(3, log.Count);
    }

    [Theory]
    [InlineData(true, "number 7, thing cap, opening, part opening, opened")]
    [InlineData(false, "opening, part opening, opened, number 7, thing cap")]
    public void Data_comes_by_its_declared_type_before_or_after_the_opening(bool isFirst, string expected)
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        Manage(new WindowPrefab<Place>(Place.Shop, Window(setUp: w => w.TakesDataFirst = isFirst)));
        // The types are spelled out so that "cap" travels as object and reaches the listener for
        // object.
        UIEvents.ShowWindow<Place, int, object>(Place.Shop, 7, "cap");
        Assert.Equal(expected, string.Join(", ", _heard));
        UIEvents.HideWindow(Place.Shop);
        // Drops the entries of the closing, so that what follows is data alone.
        _heard.Clear();
        UIEvents.SendData(Place.Shop, 8);
        // Here the type is inferred as string, which has no listener, so a line is logged and the
        // listener for object stays silent. The closed window did take the 8, and data for Bag,
        // which has no window, is dropped without a line.
        UIEvents.SendData(Place.Shop, "cap");
        UIEvents.SendData(Place.Bag, 9);
        Assert.Equal(["number 8"], _heard);
        Assert.Equal("Window TestWindow dont have reciever for String data type", Assert.Single(log).Text);
    }

    [Fact]
    public void Windows_are_made_in_advance_on_demand_or_not_at_all()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        // The entries cover the special cases: a duplicate, a null template, a value outside the
        // enumeration, and a window not to be made in advance. The first two are logged; the third
        // leaves neither a line nor a window.
        Manager manager = Manage(
            new(Place.Shop, Window(), Order: 3),
            new(Place.Shop, Window(), Order: 5),
            new(Place.Map, null),
            new((Place)99, Window()),
            new(Place.Bag, Window(), PreCreate: false)
        );
        Assert.Equal(
            ["UIManager contains two or more items with type Shop.", "UIManager contains null prefab with type Map."],
            log.Select(line => line.Text)
        );
        // One window was made, and its order of 3 shows that the first of the two Shop entries
        // won.
        Assert.Equal(3, Assert.Single(manager.Object.Children).Require<Canvas>().Order);
        manager.OpenWindow(Place.Bag);
        Assert.False(manager.IsWindowOpen(Place.Bag));
        Assert.Contains("auto instantiate is not allowed", log[^1].Text, StringComparison.Ordinal);
        // A window that was not made in advance can be opened only once this is allowed; before
        // that, the attempt is logged and nothing opens.
        manager.AllowAutoInstantiateWindows = true;
        manager.OpenWindow(Place.Bag);
        Assert.True(UIEvents.IsAnyWindowOpen<Place>() && manager.IsWindowOpen(Place.Bag));
        // A null template is refused with a line of its own even when windows may be made on
        // demand.
        manager.OpenWindow(Place.Map);
        Assert.Equal("Manager: Can't create Map window, because prefab is null.", log[^1].Text);
        UIEvents.HideAllWindows();
        Assert.False(manager.IsAnyWindowOpen());
    }

    [Fact]
    public void A_window_that_asks_for_itself_as_it_begins_is_made_once()
    {
        Template eager = new(
            "eager",
            root =>
            {
                root.Add<Canvas>();
                root.Add<TestWindow>();
                root.Add<Opener>();
            }
        );
        Manager manager = _loop
            .Lasting.Create("windows")
            .Add<Manager>(made =>
            {
                // Needed for the test to mean anything: without it a request for an unknown window
                // could not create a second one.
                made.AllowAutoInstantiateWindows = true;
                made.Prefabs.Add(new(Place.Shop, eager));
            });
        Assert.Single(manager.Object.Children);
        // The request arrives while the window is still being made; it neither creates another nor
        // opens this one later.
        Assert.False(manager.IsWindowOpen(Place.Shop));
    }

    private sealed class Opener : Component, IWindowCreatedHandler
    {
        /// <summary>
        /// Called in the middle of the window's creation, when the manager has not yet finished
        /// with it.
        /// </summary>
        public void OnCreated() => UIEvents.ShowWindow(Place.Shop);
    }

    [Fact]
    public void A_manager_that_goes_after_its_successor_came_leaves_the_channel_to_it()
    {
        Manager old = Manage(new WindowPrefab<Place>(Place.Shop, Window()));
        // The second manager takes over the channel for Place while the first is still there.
        Manager next = Manage(new WindowPrefab<Place>(Place.Shop, Window()));
        old.Object.Destroy();
        Run(1);
        // The old manager's leaving must not have cut off its successor, or this call would reach
        // nobody.
        UIEvents.ShowWindow(Place.Shop);
        Assert.True(next.IsWindowOpen(Place.Shop));
        next.Object.Destroy();
        Run(1);
        // With no manager left, the question is still answered, with false.
        Assert.False(UIEvents.IsWindowOpen(Place.Shop));
    }

    [Fact]
    public void A_layer_keeps_its_clicks_until_its_fade_is_over()
    {
        Manager manager = _loop.Lasting.Create("layer").AddChild("windows").Add<Manager>(m => m.Object.Add<CanvasGroup>());
        CanvasGroup group = manager.Object.Require<CanvasGroup>();
        manager.HideCanvasGroup(0.1f);
        // Four frames are 0.08 of 0.1 s, so the alpha is 1 - 0.8 = 0.2. The group goes on blocking
        // clicks until the fade has ended, two frames later.
        Run(4);
        Assert.Equal(0.2f, manager.CurrAlpha, 3);
        Assert.True(group.BlocksPointer);
        Run(2);
        Assert.Equal((0, false, false), (group.Alpha, group.BlocksPointer, group.Interactable));
        manager.ShowCanvasGroup(0.1f);
        // The fade follows the game clock, so with the clock stopped ten frames bring it no
        // further.
        _loop.Clock.Scale = 0;
        Run(10);
        Assert.Equal((0, false), (group.Alpha, group.Interactable));
        // A duration of zero is applied within the call and needs no running clock.
        manager.ShowCanvasGroup(0);
        Assert.Equal((1, true), (group.Alpha, group.Interactable));
    }

    private sealed class Purse;

    private sealed class Payer : Component, IWindowCreatedHandler
    {
        private Purse? _purse;
        public bool HadPurse { get; private set; }

        /// <summary>
        /// The container calls this with the bound Purse; nothing in the test calls it by hand.
        /// </summary>
        public void Construct(Purse purse) => _purse = purse;

        /// <summary>
        /// Notes whether the service was there at this very moment, since one that came later would
        /// look the same from outside.
        /// </summary>
        public void OnCreated() => HadPurse = _purse is not null;
    }

    [Fact]
    public void A_container_gives_windows_their_services_before_they_begin()
    {
        var container = new Container(_loop.Lasting);
        container.Bind<Purse>();
        // The manager's own Construct asks for a camera provider, so one must be bound before
        // Build, even if it holds no camera.
        container.BindInstance(new DataProvider<Camera>());
        var window = new Template(
            "window",
            root =>
            {
                root.Add<TestWindow>();
                root.AddChild("payer").Add<Payer>();
            }
        );
        container.BindTemplate<Manager>(
            new Template("windows", root => root.Add<Manager>(m => m.Prefabs.Add(new WindowPrefab<Place>(Place.Shop, window))))
        );
        container.Build();
        Manager manager = container.Resolve<Manager>();
        // The payer sits on a child of the window, so services must reach the whole tree before
        // OnCreated runs.
        Assert.True(manager.Object.GetInChildren<Payer>()!.HadPurse);
        // This template has no canvas to switch, and the closed window's object is inactive until
        // it is opened.
        Assert.False(manager.Object.Children[0].ActiveSelf);
        manager.OpenWindow(Place.Shop);
        Assert.True(manager.Object.Children[0].ActiveInHierarchy);
    }

    private sealed class Tutorials : UIManagerInjectBase<TutorialScreen>
    {
        /// <summary>
        /// Makes the manager hand the provided camera to the canvas on its object, which the end of
        /// the test checks.
        /// </summary>
        public override bool AutoInjectMainCamera => true;
    }

    [Fact]
    public void The_overlay_clears_the_screen_but_for_chosen_tutorials()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var sticks = new List<string>();
        UIEventServices.OnHideJoystick += () => sticks.Add("hidden");
        // No manager for tutorials exists yet: the call logs that and still hides the joystick,
        // which is the first of the two entries in sticks.
        UIEventsEx.SetOverlayWindowsVisible(false, 0, [TutorialScreen.Menu_FirstEnter], isTutorExcludeList: true);
        Assert.Equal("TutorialsCtrl is not assigned", Assert.Single(log).Text);

        var camera = new DataProvider<Camera>();
        Tutorials manager = _loop
            .Lasting.Create("tutorials")
            .Add<Tutorials>(tutorials =>
            {
                // No container builds this manager, so its services are handed over by hand,
                // inside the callback and before it begins.
                tutorials.Construct(new Container(_loop.Lasting), camera);
                tutorials.Prefabs.Add(new(TutorialScreen.Menu_FirstEnter, Window()));
                tutorials.Prefabs.Add(new(TutorialScreen.Menu_UnlockGrid, Window()));
            });
        UIEventsEx.SetOverlayWindowsVisible(false, 0, [TutorialScreen.Menu_FirstEnter], isTutorExcludeList: true);
        // The listed tutorial is the exception and keeps its alpha of 1, while the other goes to
        // 0. With a duration of 0 this needs no frame.
        Assert.Equal([1, 0], manager.Object.Children.Select(window => window.Require<CanvasGroup>().Alpha));
        Assert.Equal(["hidden", "hidden"], sticks);

        Canvas canvas = manager.Object.Add<Canvas>();
        // The camera arrives after the manager and its canvas were made, and must still reach the
        // canvas.
        camera.SetValue(_loop.Lasting.Create("camera").Add<Camera>());
        Assert.Equal(camera.Value, canvas.RenderCamera);
    }
}
