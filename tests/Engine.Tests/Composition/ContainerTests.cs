/*
 * Pins down how a Container creates services, passes them their arguments and calls them through a
 * GameLoop. The tests bind small private classes, call Build and then drive the loop by hand with
 * RunFrame and Quit. A shared list of lines is itself bound in the container; the services write
 * into it, so that its content shows who was called and in which order. Other tests look at error
 * messages, absent arguments, child containers and components made from templates.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Tests.Composition;

public class ContainerTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _lines = [];
    private readonly Container _container;

    public ContainerTests()
    {
        _container = new Container(_loop.Lasting);
        // Lets the container hand this very list to services that ask for a List<string>, so the
        // tests can read what they wrote.
        _container.BindInstance(_lines, Contracts.Self);
    }

    /// <summary>
    /// Writes a line for each call it gets. The name comes from the runtime type, so the derived
    /// classes need no code of their own.
    /// </summary>
    private abstract class Worker(List<string> lines) : IInitializable, ITickable, IFixedTickable, IDisposable
    {
        public virtual void Initialize() => lines.Add($"{GetType().Name} begins");

        public void Tick() => lines.Add($"{GetType().Name} ticks");

        public void FixedTick() => lines.Add($"{GetType().Name} steps");

        public void Dispose() => lines.Add($"{GetType().Name} ends");
    }

    private sealed class First(List<string> lines) : Worker(lines);

    private sealed class Second(List<string> lines) : Worker(lines);

    private sealed class Third(List<string> lines) : Worker(lines);

    [Fact]
    public void Services_take_their_turns_in_order_and_end_in_reverse()
    {
        // Orders are given before the bindings. A lower number goes first, an unnamed phase counts
        // as 0, and equal numbers keep the order of binding. Thus -5 puts Third ahead of First and
        // Second at the beginning.
        _container.Order<Third>(initialize: -5, fixedTick: 3);
        _container.Order<First>(tick: 1);
        _container.Bind<First>();
        _container.Bind<Second>();
        _container.Bind<Third>();
        _container.Build();
        Assert.Equal(["Third begins", "First begins", "Second begins"], _lines);
        _lines.Clear();
        // A frame of 0.02 s brings one fixed step, and the steps come before the ticks. Third
        // steps last with 3, and First ticks last with 1.
        _loop.RunFrame(0.02f);
        Assert.Equal(["First steps", "Second steps", "Third steps", "Second ticks", "Third ticks", "First ticks"], _lines);
        _lines.Clear();
        _loop.Quit();
        // The reverse of the order in which they began, not of the order in which they were bound.
        Assert.Equal(["Second ends", "First ends", "Third ends"], _lines);
        _loop.RunFrame(0.02f);
        // The list still has its three endings: after Quit a frame calls no service.
        Assert.Equal(3, _lines.Count);
    }

    private sealed class Installer(Container container, List<string> lines) : IInitializable
    {
        public void Initialize()
        {
            lines.Add("installs");
            container.Bind<First>();
            container.Bind<Second>();
            // Asking for Second makes it begin at once, between the two lines, although First was
            // bound earlier. First has to wait until the installer is done, yet still comes before
            // Third, which was bound before the installer ran.
            container.Resolve<Second>();
            lines.Add("installed");
        }
    }

    [Fact]
    public void What_is_bound_while_initialising_is_ready_at_once()
    {
        _container.Bind<Installer>();
        _container.Bind<Third>();
        _container.Build();
        Assert.Equal(["installs", "Second begins", "installed", "First begins", "Third begins"], _lines);
    }

    private sealed class Bad : IInitializable, ITickable, IDisposable
    {
        public void Initialize() => throw new InvalidOperationException();

        public void Tick() => throw new InvalidOperationException();

        public void Dispose() => throw new InvalidOperationException();
    }

    [Fact]
    public void A_throwing_service_does_not_stop_the_others()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        _container.Bind<Bad>();
        _container.Bind<First>();
        // Bound only as itself, this second Bad gets no calls from the loop. So the log holds
        // three failures and not six: one each for beginning, ticking and ending.
        _container.Bind<Bad>(Contracts.Self);
        _container.Build();
        // Even a frame that lasts no time makes the services tick.
        _loop.RunFrame(0);
        _loop.Quit();
        Assert.Equal(["First begins", "First ticks", "First ends"], _lines);
        Assert.Equal(3, log.Count);
        Assert.All(log, l => Assert.Equal("The service Bad failed.", l.Text));
    }

    private interface IStore;

    private sealed class Shop(IStore store)
    {
        public IStore Store => store;
    }

    private sealed class Street(Shop shop)
    {
        public Shop Shop => shop;
    }

    /// <summary>
    /// Egg and Hen need each other, but Hen asks for the interface, so the circle can be seen only
    /// by following the binding of IStore to Egg.
    /// </summary>
    private sealed class Egg(Hen hen) : IStore
    {
        public Hen Hen => hen;
    }

    private sealed class Hen(IStore egg)
    {
        public IStore Egg => egg;
    }

    [Fact]
    public void Whatever_is_missing_or_circular_names_all_who_asked()
    {
        _container.Bind<Street>();
        _container.Bind<Shop>();
        // Build itself fails, before anybody resolves a Street. The message follows the chain from
        // the one who asked first to what is missing.
        var missing = Assert.Throws<InvalidOperationException>(_container.Build);
        Assert.Equal("Street needs Shop needs IStore, which nothing provides.", missing.Message);

        // A container of its own, because the first one still holds the bindings that can't be
        // fulfilled.
        var other = new Container(_loop.Lasting);
        other.Bind<Hen>();
        other.Bind<Egg>();
        var circle = Assert.Throws<InvalidOperationException>(other.Build);
        Assert.Equal("Hen needs Egg needs Hen: they need each other in a circle.", circle.Message);
    }

    /// <summary>
    /// Four ways to do without a binding: a nullable type gives null, a default value is used as it
    /// stands, even for a type not marked nullable, and a params array comes out empty.
    /// </summary>
    private sealed class Choosy(IStore? store, Shop shop = null!, int count = 7, params IStore[] all)
    {
        public (IStore? Store, Shop? Shop, int Count, int All) Got => (store, shop, count, all.Length);
    }

    [Fact]
    public void Optional_arguments_may_be_absent()
    {
        _container.Bind<Choosy>();
        _container.Build();
        Assert.Equal((null, null, 7, 0), _container.Resolve<Choosy>().Got);
    }

    private sealed class Cellar : IStore;

    private sealed class Attic : IStore;

    [Fact]
    public void A_child_sees_its_parent_and_goes_with_its_scene()
    {
        _container.Bind<Cellar>();
        _container.Build();
        Container? child = null;
        // The child is built while its scene loads, and the scene then owns its end. The attempt
        // inside shows that a scene takes only one container.
        _loop.Scenes.Register(
            "house",
            scene =>
            {
                child = new Container(scene, _container);
                child.Bind<Attic>(Contracts.Interfaces);
                child.Bind<First>();
                child.Build();
                Assert.Throws<InvalidOperationException>(() => new Container(scene, _container));
            }
        );
        _loop.Scenes.Load("house");
        _loop.RunFrame(0);
        // Both containers provide an IStore. A single request gets the child's own, while
        // ResolveAll below gives the parent's first and then the child's.
        Assert.IsType<Attic>(child!.Resolve<IStore>());
        Assert.Same(_container.Resolve<Cellar>(), child.Resolve<Cellar>());
        Assert.Equal(["Cellar", "Attic"], child.ResolveAll<IStore>().Select(s => s.GetType().Name));
        // Attic was bound by its interfaces alone, so it can't be asked for by its own type. The
        // next line shows that a parent doesn't see what its child binds.
        Assert.False(child.HasBinding<Attic>());
        Assert.False(_container.HasBinding<First>());
        _loop.Scenes.Unload(_loop.Scenes.Open[0]);
        _loop.RunFrame(0);
        // Unloading the scene and running a frame disposes the child's services. First could write
        // this because its list came from the parent.
        Assert.Equal("First ends", _lines[^1]);
    }

    private class Window : Component, IStore
    {
        public List<string> Told { get; } = [];

        /// <summary>
        /// Injection by method: the container calls this and also the private Construct of the
        /// derived Popup, so neither needs to know of the other.
        /// </summary>
        protected void Construct(List<string> lines) => Told.Add($"lines {lines is not null}");

        protected override void WhenCreated() => Told.Add("created");
    }

    private sealed class Popup : Window
    {
        public Popup? Self { get; private set; }

        private void Construct(Popup self) => Self = self;
    }

    [Fact]
    public void Components_are_injected_before_their_first_hook()
    {
        // The component sits on an inner object, not on the root, so the container has to search
        // the template's children for it.
        var template = new Template("window", root => root.AddChild("inner").Add<Popup>());
        _container.BindTemplate<Popup>(template, "main");
        _container.Build();
        Popup popup = _container.Resolve<Popup>();
        // The list was passed in before the hook ran, and only once.
        Assert.Equal(["lines True", "created"], popup.Told);
        Assert.Same(popup, popup.Self);
        Assert.Same(popup, _container.Resolve<IStore>());
        // The name given with the binding goes to the created root, which is the parent of the
        // popup's object.
        Assert.Equal("main", popup.Object.Parent!.Name);
        // A template created directly, without going through the binding, is injected in the same
        // order.
        Assert.Equal(["lines True", "created"], _container.Create(template).GetInChildren<Popup>()!.Told);
    }
}
