using Engine.Diagnostics;
using Toolkit.Utils;

namespace Toolkit.Stats;

/// <summary>One source of stats: a piece of armour, a blessing, the hero's own strength.</summary>
public abstract class StatsLayerBase<TLayers, TStats> : IStatsLayer<TLayers, TStats>
    where TLayers : unmanaged, Enum
    where TStats : unmanaged, Enum
{
    private readonly Dictionary<long, float> _stats = [];

    public event Action? OnStatsChanged;

    public IReadOnlyDictionary<long, float> StatsInternal => _stats;

    /// <summary>0 where nothing was written. Writing tells the listeners.</summary>
    public float this[TLayers layer, TStats stat]
    {
        get => _stats.GetValueOrDefault(HashCodeUtils.CombineTwoInts(layer, stat));
        set
        {
            _stats[HashCodeUtils.CombineTwoInts(layer, stat)] = value;
            InvokeStatsChanged();
        }
    }

    /// <summary>For many changes that were made without a word.</summary>
    public void InvokeStatsChanged() => Faults.CallEach(OnStatsChanged);

    /// <summary>Tells nobody.</summary>
    public virtual void Clear() => _stats.Clear();

    void IStatsLayer<TLayers, TStats>.Init() => OnInit();

    protected virtual void OnInit() { }
}
