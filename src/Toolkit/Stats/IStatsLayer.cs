namespace Toolkit.Stats;

/// <summary>Values addressed by a kind of layer (base, flat, percent) and a kind of stat.</summary>
public interface IStatsLayer<TLayers, TStats>
    where TLayers : unmanaged, Enum
    where TStats : unmanaged, Enum
{
    event Action? OnStatsChanged;

    /// <summary>The values as they are kept, by <see cref="Toolkit.Utils.HashCodeUtils.CombineTwoInts(int, int)"/> of the address.</summary>
    IReadOnlyDictionary<long, float> StatsInternal { get; }

    float this[TLayers layer, TStats stat] { get; set; }

    void Clear();

    /// <summary>Called when a comparer takes the layer in.</summary>
    void Init();
}
