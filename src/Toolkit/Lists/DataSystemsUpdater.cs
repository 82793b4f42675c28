/*
 * Ticks registered data systems from one component on an object in the loop's lasting scene. The
 * static members go through Instance, which finds the living updater or creates one. The engine
 * callbacks pass a tick kind and its delta to Run, which calls the systems unless IsUpdate is off.
 * The dictionary finds a system by type, the list keeps the tick order, and AddSystem fills both
 * together.
 */
using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Lists;

/// <summary>Keeps the one instance of every data system and ticks them all, in the order they came, through all scenes.</summary>
public sealed class DataSystemsUpdater : Component
{
    private readonly Dictionary<Type, IDataSystem> _byType = [];
    private readonly List<IDataSystem> _systems = [];
    private double _lastRealtimeUpdate;
    private bool _isUpdate = true;

    public static DataSystemsUpdater Instance
    {
        get
        {
            GameLoop loop = GameLoop.Current;
            return loop.TryGet<DataSystemsUpdater>() is { IsDestroyed: false } existing
                ? existing
                : loop.Lasting.Create(nameof(DataSystemsUpdater)).Add<DataSystemsUpdater>();
        }
    }

    /// <summary>False holds all systems still.</summary>
    public static bool IsUpdate
    {
        get => Instance._isUpdate;
        set => Instance._isUpdate = value;
    }

    public static void AddSystem(IDataSystem system)
    {
        DataSystemsUpdater updater = Instance;
        // The key is the runtime type, so a second object of the same type is dropped with a
        // warning and the first stays.
        if (updater._byType.TryAdd(system.GetType(), system))
            updater._systems.Add(system);
        else
            Log.Warning($"Can't add {system.GetType()} system twice!");
    }

    /// <summary>
    /// Looks up the exact type: a system registered as a derived class isn't found by its base
    /// class, and the result is null.
    /// </summary>
    public static T? GetSystem<T>()
        where T : class, IDataSystem => (T?)Instance._byType.GetValueOrDefault(typeof(T));

    public static T GetOrCreateSystem<T>()
        where T : class, IDataSystem, new()
    {
        if (GetSystem<T>() is { } existing)
            return existing;
        var created = new T();
        AddSystem(created);
        return created;
    }

    public static void ClearAll()
    {
        foreach (IDataSystem system in Instance._systems)
            system.Clear();
    }

    protected override void WhenCreated()
    {
        if (Loop.TryGet<DataSystemsUpdater>() is { IsDestroyed: false } existing)
        {
            if (existing.Object == Object)
                return;
            Log.Warning("duplicate of DataSystemsUpdater destroyed.");
            Object.Destroy();
            return;
        }
        Loop.Install(this);
        // Sets the mark now, so that the first real delta doesn't span the time before this
        // updater existed.
        _lastRealtimeUpdate = Clock.RealNow;
        if (Object.Scene != Loop.Lasting)
            Object.MoveTo(Loop.Lasting);
    }

    protected override void EveryFrame()
    {
        // The mark moves on while the systems rest, so that they don't leap when they go on.
        float realDelta = (float)(Clock.RealNow - _lastRealtimeUpdate);
        _lastRealtimeUpdate = Clock.RealNow;
        Run(UpdateMethod.RealtimeUpdate, realDelta);
        Run(UpdateMethod.Update, Clock.Delta);
    }

    protected override void EveryFrameLate() => Run(UpdateMethod.LateUpdate, Clock.Delta);

    protected override void EveryStep() => Run(UpdateMethod.FixedUpdate, Clock.FixedDelta);

    private void Run(UpdateMethod updateType, float deltaTime)
    {
        if (!_isUpdate)
            return;
        // Read once before the loop, so a system added during a tick first runs with the next
        // call. Nothing leaves the list, so the indexes stay valid.
        int count = _systems.Count;
        for (int i = 0; i < count; i++)
        {
            IDataSystem system = _systems[i];
            // Caught per system, so that those behind a failing one still run.
            try
            {
                system.UpdateInternal(updateType, deltaTime);
            }
            catch (Exception e)
            {
                Faults.Report(system, $"The data system {system.GetType().Name} failed.", e);
            }
        }
    }
}
