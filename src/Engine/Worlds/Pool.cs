using System.Runtime.CompilerServices;
using Engine.Diagnostics;

namespace Engine.Worlds;

/// <summary>Which entities have one component type, and which filters ask about it.</summary>
public abstract class Pool
{
    private readonly World _world;
    private Filter[] _wantedBy = [];
    private Filter[] _shunnedBy = [];
    private protected bool[] _present = [];

    private protected Pool(World world, int index) => (_world, Index) = (world, index);

    internal int Index { get; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Has(int id)
    {
        bool[] present = _present;
        return (uint)id < (uint)present.Length && present[id];
    }

    /// <summary>Takes the component off the entity, if it has one, and says whether it had.</summary>
    public abstract bool Remove(int id);

    internal void Watch(Filter filter, bool wanted)
    {
        ref Filter[] watchers = ref wanted ? ref _wantedBy : ref _shunnedBy;
        watchers = [.. watchers, filter];
    }

    private protected void SetPresent(int id, bool present)
    {
        _present[id] = present;
        foreach (Filter filter in present ? _shunnedBy : _wantedBy)
            filter.Leave(id);
        if (!_world.IsAlive(id))
            return; // it is being destroyed: losing an excluded component must not make it match
        foreach (Filter filter in present ? _wantedBy : _shunnedBy)
            filter.JoinIfMatching(id);
    }
}

/// <summary>
/// The components of one type, kept by entity id in pages that never move:
/// a ref from <see cref="Get"/> or <see cref="Add"/> stays good while other entities gain or lose components.
/// A struct without fields serves as a tag.
/// </summary>
public sealed class Pool<T> : Pool
    where T : struct
{
    private const int PageBits = 8;
    private const int PageSize = 1 << PageBits;

    private readonly World _world;
    private T[]?[] _pages = [];

    internal Pool(World world, int index)
        : base(world, index) => _world = world;

    public delegate void RemovedHandler(int id, ref T component);

    /// <summary>
    /// Runs whenever a component goes, by itself, with its entity or with the world: the place to give back what it holds.
    /// The component is no longer on the entity, but its values are still there.
    /// </summary>
    public RemovedHandler? Removed { get; set; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref T Get(int id)
    {
        if (!Has(id))
            ThrowMissing(id);
        return ref _pages[id >> PageBits]![id & (PageSize - 1)];
    }

    public ref T Add(int id)
    {
        _world.RequireAlive(id);
        if (Has(id))
            throw new InvalidOperationException($"Entity {id} already has {typeof(T).Name}.");
        int page = id >> PageBits;
        if (page >= _pages.Length)
        {
            int pages = Math.Max(page + 1, _pages.Length * 2);
            Array.Resize(ref _pages, pages);
            Array.Resize(ref _present, pages * PageSize);
        }
        ref T component = ref (_pages[page] ??= new T[PageSize])[id & (PageSize - 1)];
        component = default; // a ref kept past the removal may have written here
        SetPresent(id, true);
        return ref component;
    }

    public ref T GetOrAdd(int id)
    {
        if (Has(id))
            return ref Get(id);
        return ref Add(id);
    }

    /// <summary>Adds the component or overwrites the whole of it. Overwriting is no removal: <see cref="Removed"/> does not run.</summary>
    public void Set(int id, in T value) => GetOrAdd(id) = value;

    public override bool Remove(int id)
    {
        if (!Has(id))
            return false;
        ref T component = ref Get(id);
        T gone = component;
        component = default;
        SetPresent(id, false);
        if (Removed is { } removed)
        {
            try
            {
                removed(id, ref gone);
            }
#pragma warning disable CA1031 // whatever one component's hook does, the entity's others still have to go
            catch (Exception fault)
#pragma warning restore CA1031
            {
                Log.Error($"Removing {typeof(T).Name} from entity {id} failed.", fault);
            }
        }
        return true;
    }

    private static void ThrowMissing(int id) => throw new InvalidOperationException($"Entity {id} has no {typeof(T).Name}.");
}
