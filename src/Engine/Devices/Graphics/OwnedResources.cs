using System.Runtime.CompilerServices;

namespace Engine.Devices.Graphics;

/// <summary>
/// Things on the graphics card that belong to objects of the game. When the collector takes an owner, a later sweep frees its resource,
/// always on the drawing thread.
/// </summary>
internal sealed class OwnedResources<TOwner, TResource>(Func<TOwner, TResource> make) : IDisposable
    where TOwner : class
    where TResource : class, IDisposable
{
    private const int SweepEvery = 64;

    private readonly ConditionalWeakTable<TOwner, TResource> _byOwner = [];
    private readonly List<(WeakReference<TOwner> Owner, TResource Resource)> _all = [];
    private int _untilSweep = SweepEvery;

    public int Count => _all.Count;

    public TResource Get(TOwner owner)
    {
        if (_byOwner.TryGetValue(owner, out TResource? known))
            return known;
        TResource made = make(owner);
        _byOwner.Add(owner, made);
        _all.Add((new WeakReference<TOwner>(owner), made));
        return made;
    }

    /// <summary>Call once a frame.</summary>
    public void Sweep()
    {
        if (--_untilSweep > 0)
            return;
        _untilSweep = SweepEvery;
        for (int i = _all.Count - 1; i >= 0; i--)
        {
            if (_all[i].Owner.TryGetTarget(out _))
                continue;
            _all[i].Resource.Dispose();
            _all.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach ((_, TResource resource) in _all)
            resource.Dispose();
        _all.Clear();
        _byOwner.Clear();
    }
}
