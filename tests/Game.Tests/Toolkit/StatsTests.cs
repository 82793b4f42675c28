/*
 * Checks how layers of numbers, addressed by a kind and a stat, are summed and when the sums are
 * brought up to date. Sums adds up the layers it was given and then derives its Total; with
 * AutoRecalculate off it keeps the old sums until Recalculate is called.
 */
using Toolkit.Stats;

namespace Game.Tests.Toolkit;

public class StatsTests
{
    private enum Kind
    {
        Total = -1,
        Initial = 0,
        Percent = 1,
        Flat = 2,
    }

    private enum Stat
    {
        Health,
        Damage,
    }

    private sealed class Layer : StatsLayerBase<Kind, Stat>;

    private sealed class Sums : StatsComparerBase<Kind, Stat>
    {
        /// <summary>
        /// Flat and Percent must already be summed when this runs. Percent is a fraction on top of
        /// one, so 1 doubles the flat value.
        /// </summary>
        protected override void OnStatsRecalculated() =>
            this[Kind.Total, Stat.Damage] = this[Kind.Flat, Stat.Damage] * (1 + this[Kind.Percent, Stat.Damage]);
    }

    [Fact]
    public void Layers_add_up_address_by_address()
    {
        (Layer sword, Layer ring, Sums sums) = (new(), new(), new());
        sums.AddLayer(sword);
        sums.AddLayer(ring);
        sums.AddLayer(ring);
        sword[Kind.Flat, Stat.Damage] = 10;
        ring[Kind.Flat, Stat.Damage] = 5;
        ring[Kind.Percent, Stat.Damage] = 1;
        // The ring was added twice but counts once: 10 + 5 = 15 flat, and 15 * (1 + 1) = 30 in
        // total.
        Assert.Equal((15, 0, 30), (sums[Kind.Flat, Stat.Damage], sums[Kind.Initial, Stat.Damage], sums[Kind.Total, Stat.Damage]));
        sums.RemoveLayer(ring);
        ring[Kind.Flat, Stat.Damage] = 100;
        Assert.Equal(10, sums[Kind.Total, Stat.Damage]);
    }

    [Fact]
    public void Sums_wait_for_a_word_when_told_to()
    {
        (Layer layer, Sums sums) = (new(), new() { AutoRecalculate = false });
        int changes = 0;
        sums.OnStatsChanged += () => changes++;
        sums.AddLayer(layer);
        layer[Kind.Flat, Stat.Health] = 3;
        Assert.Equal((0, 0), (sums[Kind.Flat, Stat.Health], changes));
        sums.Recalculate(false);
        sums.Recalculate(false);
        Assert.Equal((3, 1), (sums[Kind.Flat, Stat.Health], changes));
        // Clearing leaves RequireRecalculate false, so the sum comes down to 0 through the forced
        // Recalculate(true).
        layer.Clear();
        Assert.False(sums.RequireRecalculate);
        sums.Recalculate(true);
        Assert.Equal((0, 2), (sums[Kind.Flat, Stat.Health], changes));
    }
}
