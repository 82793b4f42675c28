/*
 * Raises small events on an EventBus and checks which pass handles them and in what order. New
 * gives a ref to an event that is filled in place, and Take hands the waiting ones out by ref and
 * uses them up as the loop goes on. Single works apart from that queue, with one event that stays
 * raised until ClearAll.
 */
using Engine.Worlds;

namespace Engine.Tests.Worlds;

public sealed class EventBusTests
{
    private readonly EventBus _events = new();

    private struct Hit
    {
        public int Damage;
    }

    [Fact]
    public void An_event_raised_during_its_own_pass_waits_for_the_next()
    {
        _events.New<Hit>().Damage = 1;
        _events.New<Hit>().Damage = 2;
        var passes = new List<List<int>>();
        while (_events.Has<Hit>())
        {
            var handled = new List<int>();
            foreach (ref Hit hit in _events.Take<Hit>())
            {
                // The condition reads the event again after each New, so the ref must still show 1
                // once the storage has grown.
                for (int echo = 0; echo < 40 && hit.Damage == 1; echo++) // enough to make the queue grow under the ref
                {
                    _events.New<Hit>().Damage = 10 + echo;
                }
                handled.Add(hit.Damage);
            }
            passes.Add(handled);
        }
        // The echoes, 10 to 49, form a second pass of their own. None of them equals 1, so they
        // raise nothing and the outer loop ends.
        Assert.Equal(
            [
                [1, 2],
                Enumerable.Range(10, 40),
            ],
            passes
        );
    }

    [Fact]
    public void A_pass_that_stops_early_leaves_the_rest_in_order()
    {
        for (int damage = 0; damage < 4; damage++)
            _events.New<Hit>().Damage = damage;
        foreach (ref Hit hit in _events.Take<Hit>())
        {
            // The event at which the loop stops counts as handled, so 0 and 1 are gone and 2 and 3
            // stay ahead of the new 4.
            if (hit.Damage == 1)
                break;
        }
        _events.New<Hit>().Damage = 4;
        var left = new List<int>();
        foreach (ref Hit hit in _events.Take<Hit>())
            left.Add(hit.Damage);
        Assert.Equal([2, 3, 4], left);
        Assert.False(_events.Has<Hit>());
    }

    [Fact]
    public void Nested_passes_handle_each_event_once()
    {
        for (int damage = 0; damage < 4; damage++)
            _events.New<Hit>().Damage = damage;
        var handled = new List<int>();
        foreach (ref Hit outer in _events.Take<Hit>())
        {
            handled.Add(outer.Damage);
            // The inner pass takes 1, 2 and 3 while the outer one holds 0, so the outer loop then
            // finds nothing left.
            foreach (ref Hit inner in _events.Take<Hit>())
                handled.Add(inner.Damage);
        }
        Assert.Equal([0, 1, 2, 3], handled);
    }

    [Fact]
    public void A_single_event_is_there_once_until_cleared()
    {
        SingleEvent<Hit> single = _events.Single<Hit>();
        single.Raise().Damage = 7;
        // Raising it again gives the same event and doesn't reset its 7.
        single.Raise();
        Assert.Equal(7, _events.Single<Hit>().Value.Damage);
        _events.ClearAll();
        Assert.False(single.IsRaised);
        // The handle from before ClearAll still works, and the event starts again from its
        // default.
        Assert.Equal(0, single.Raise().Damage);
    }
}
