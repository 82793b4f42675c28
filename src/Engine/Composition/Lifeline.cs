/*
 * Carries a container's services from initialisation through ticking to disposal. The container
 * adds each service once it is made, calls Begin when the scene has loaded and End when it goes.
 * Before Begin a service is only filed under the interfaces it implements; afterwards Add also
 * initialises it at once.
 */
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Composition;

/// <summary>
/// Initialises, ticks and disposes the services of one container in their orders.
/// One that throws is logged and doesn't keep the others from their turn.
/// </summary>
internal sealed class Lifeline(GameLoop loop)
{
    private readonly ServiceOrders<IInitializable> _initializables = new();
    private readonly ServiceOrders<ITickable> _tickables = new();
    private readonly ServiceOrders<IFixedTickable> _fixedTickables = new();
    private readonly ServiceOrders<IDisposable> _disposables = new();
    /// <summary>
    /// Compared by reference, so services that call themselves equal stay apart, while one instance
    /// bound twice is taken in once, with the place it came with first.
    /// </summary>
    private readonly HashSet<object> _known = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<object> _initialized = new(ReferenceEqualityComparer.Instance);
    private readonly List<IDisposable> _hooks = [];

    /// <summary>From here on newcomers are initialised as they come.</summary>
    public bool HasBegun { get; private set; }

    public void SetOrder(Type type, int? initialize, int? tick, int? fixedTick)
    {
        if (initialize is { } first)
        {
            _initializables.SetOrder(type, first);
            // Disposal shares the initialising order and walks it backwards: services at -1, 0 and
            // 5 are disposed as 5, 0, -1.
            _disposables.SetOrder(type, first);
        }
        if (tick is { } frame)
            _tickables.SetOrder(type, frame);
        if (fixedTick is { } step)
            _fixedTickables.SetOrder(type, step);
    }

    public void Add(object service, int place)
    {
        if (!_known.Add(service))
            return;
        if (service is ITickable tickable)
            _tickables.Add(tickable, place);
        if (service is IFixedTickable fixedTickable)
            _fixedTickables.Add(fixedTickable, place);
        if (service is IDisposable disposable)
            _disposables.Add(disposable, place);
        if (service is not IInitializable initializable)
            return;
        _initializables.Add(initializable, place);
        if (HasBegun)
            Initialize(initializable);
    }

    /// <summary>Initialises all, and lets <paramref name="afterEach"/> build what one of them has bound.</summary>
    public void Begin(Action afterEach)
    {
        // Set before the loop, so that what a service binds during its turn is initialised by Add
        // as soon as it is built.
        HasBegun = true;
        foreach (IInitializable service in _initializables.Services)
        {
            Initialize(service);
            afterEach();
        }
        // Hooked only after the loop, so no service ticks while others still wait for their first
        // initialisation.
        _hooks.Add(loop.Hook(GameLoop.Phase.BeforeFrame, 0, () => Run(_tickables.Services, static s => s.Tick())));
        _hooks.Add(loop.Hook(GameLoop.Phase.BeforeStep, 0, () => Run(_fixedTickables.Services, static s => s.FixedTick())));
    }

    public void End()
    {
        // The hooks go first, so that no tick reaches a disposed service. Services are disposed
        // even if Begin never ran.
        foreach (IDisposable hook in _hooks)
            hook.Dispose();
        _hooks.Clear();
        IDisposable[] services = _disposables.Services;
        for (int i = services.Length - 1; i >= 0; i--)
            Try(services[i], static s => s.Dispose());
    }

    private void Initialize(IInitializable service)
    {
        // Marked before the call, so a service that throws here isn't tried again, though it still
        // ticks and is disposed.
        if (_initialized.Add(service))
            Try(service, static s => s.Initialize());
    }

    private static void Run<T>(T[] services, Action<T> call)
        where T : class
    {
        foreach (T service in services)
            if (service is not Component { IsDestroyed: true })
                Try(service, call);
    }

    private static void Try<T>(T service, Action<T> call)
        where T : class
    {
        try
        {
            call(service);
        }
        catch (Exception e)
        {
            Log.Error($"The service {service.GetType().Name} failed.", e);
        }
    }
}
