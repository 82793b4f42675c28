/*
 * Pairs a block of stats with a mask that says which of its floats count, and adds it to another
 * block or writes it over one. The bits of the mask follow the order of the floats, so StatType
 * and the stat blocks must change together.
 */
using Toolkit.Utils;

namespace Game.Battle.Stats;

/// <summary>What an effect adds to the multipliers it names.</summary>
public struct AddToBaseMult
{
    public StatType statsMask;
    public StatsBase stats;
}

/// <summary>New values for the stats it names.</summary>
public struct SetToStats
{
    public StatType statsMask;
    public StatsBase stats;
}

public static class StatsBaseMultExtentions
{
    public static void SetOne(this ref StatsBaseMult block) => UnsafeUtils.FillMemoryByFloats(ref block, 1);

    public static void SetZero(this ref StatsBaseMult block) => block = default;
}

public static class AddToBaseMultExtentions
{
    public static void AddTo(this in AddToBaseMult added, ref StatsBaseMult block) =>
        block = UnsafeUtils.AddWithMask<StatsBase, StatsBaseMult, StatsBaseMult>((int)added.statsMask, added.stats, block);

    /// <summary>
    /// The mask stays as it is and only the amounts scale: a moveSpeed of 0.4 with factor 0.5
    /// becomes 0.2.
    /// </summary>
    public static AddToBaseMult MultWith(this in AddToBaseMult added, float factor) =>
        new() { statsMask = added.statsMask, stats = UnsafeUtils.Mult(added.stats, factor) };
}

public static class SetToStatsExtentions
{
    public static void SetTo<T>(this in SetToStats set, ref T block)
        where T : unmanaged => block = UnsafeUtils.SetWithMask<StatsBase, T, T>((int)set.statsMask, set.stats, block);
}
