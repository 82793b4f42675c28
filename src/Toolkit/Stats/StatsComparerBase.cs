using Engine.Diagnostics;
using Toolkit.Utils;

namespace Toolkit.Stats;

/// <summary>
/// Adds up what its layers hold at the same address. What the kinds of layers make together (a total of base, flat and
/// percent) is for <see cref="OnStatsRecalculated"/> to work out and write beside the sums.
/// </summary>
public abstract class StatsComparerBase<TLayers, TStats> : IStatsLayer<TLayers, TStats>
    where TLayers : unmanaged, Enum
    where TStats : unmanaged, Enum
{
    private readonly HashSet<IStatsLayer<TLayers, TStats>> _layers = [];
    private readonly Dictionary<long, float> _stats = [];

    public event Action? OnStatsChanged;

    /// <summary>False leaves the old sums standing until someone calls <see cref="Recalculate"/>.</summary>
    public bool AutoRecalculate { get; set; } = true;

    /// <summary>The sums are out of date.</summary>
    public bool RequireRecalculate { get; set; }

    public IReadOnlyDictionary<long, float> StatsInternal => _stats;

    public float this[TLayers layer, TStats stat]
    {
        get => _stats.GetValueOrDefault(HashCodeUtils.CombineTwoInts(layer, stat));
        protected set => _stats[HashCodeUtils.CombineTwoInts(layer, stat)] = value;
    }

    float IStatsLayer<TLayers, TStats>.this[TLayers layer, TStats stat]
    {
        get => this[layer, stat];
        set => throw new NotImplementedException("Sums are not written; write to one of the layers.");
    }

    public void AddLayer(IStatsLayer<TLayers, TStats> layer)
    {
        if (!_layers.Add(layer))
            return;
        layer.OnStatsChanged += MarkStatsChanged;
        layer.Init();
        MarkStatsChanged();
    }

    public void RemoveLayer(IStatsLayer<TLayers, TStats> layer)
    {
        if (!_layers.Remove(layer))
            return;
        layer.OnStatsChanged -= MarkStatsChanged;
        MarkStatsChanged();
    }

    public void MarkStatsChanged()
    {
        RequireRecalculate = true;
        if (AutoRecalculate)
            Recalculate(forceRecalculate: false);
    }

    public void Recalculate(bool forceRecalculate)
    {
        if (!forceRecalculate && !RequireRecalculate)
            return;
        _stats.Clear();
        foreach (IStatsLayer<TLayers, TStats> layer in _layers)
        foreach ((long key, float value) in layer.StatsInternal)
            _stats[key] = _stats.GetValueOrDefault(key) + value;
        RequireRecalculate = false;
        OnStatsRecalculated();
        Faults.CallEach(OnStatsChanged);
    }

    /// <summary>Empties the sums alone; the layers stay.</summary>
    public virtual void Clear() => _stats.Clear();

    void IStatsLayer<TLayers, TStats>.Init() { }

    protected abstract void OnStatsRecalculated();
}
