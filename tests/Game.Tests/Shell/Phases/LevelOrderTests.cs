/*
 * Checks how LevelOrder turns a running number into a place in the list of phases, first in the
 * plain order and then shuffled. Levels makes the list from a string in which 'r' stands for a
 * reusable phase and any other sign for one played once. Places are compared as strings of digits.
 */
using Game.Shell.Phases;

namespace Game.Tests.Shell.Phases;

public sealed class LevelOrderTests
{
    private sealed class Entry : ABasePhaseData
    {
        public override string __GameScene => "";
    }

    private static ABasePhaseData[] Levels(string kinds) =>
        [.. kinds.Select(kind => new Entry { Type = kind == 'r' ? PhaseType.Reusable : PhaseType.OneTimePlay })];

    [Theory]
    [InlineData("1r1rr", "", "01234134134")]
    [InlineData("111", "", "012222")]
    [InlineData("r1r", "[2,0,2,9,-1]", "010101")]
    public void Reusable_phases_come_round_again(string kinds, string order, string places)
    {
        // With "1r1rr" all five come once, then places 1, 3 and 4 go round. With "111" nothing can
        // be reused, so the last place stays.
        string remote = order.Length > 0 ? $$"""{"Indexes":{{order}}}""" : """{"Indexes":[]}""";
        var levels = new LevelOrder(Levels(kinds), useRandomizer: false, remote);
        Assert.Equal(places, string.Concat(Enumerable.Range(0, places.Length).Select(levels.PlaceOf)));
    }

    [Fact]
    public void A_shuffled_round_plays_everything_once_ends_alike_and_stands_still_when_a_level_is_repeated()
    {
        var levels = new LevelOrder(Levels("rrrrr"), useRandomizer: true, "not even JSON");
        var rounds = new HashSet<string>();
        for (int round = 1; round <= 4; round++)
        {
            // Round r covers the numbers 5r to 5r + 4. Asking twice for the same number must not
            // shuffle again.
            int first = levels.PlaceOf(round * 5);
            Assert.Equal(first, levels.PlaceOf(round * 5));
            int[] played = [.. Enumerable.Range(round * 5, 5).Select(levels.PlaceOf)];
            Assert.Equal([0, 1, 2, 3, 4], played.Order());
            Assert.Equal(4, played[^1]);
            rounds.Add(string.Concat(played));
        }
        Assert.True(rounds.Count > 1);
    }
}
