/*
 * Checks promises of World and its pools that game code leans on: refs that stay valid, references
 * that are never alive by default, hooks that run when an entity is destroyed, and loops without
 * garbage. Each test works on a new world, disposed after it.
 */
using Engine.Diagnostics;
using Engine.Worlds;

namespace Engine.Tests.Worlds;

public sealed class WorldTests : IDisposable
{
    private readonly World _world = new();

    private struct Holder
    {
        public string? Held;
    }

    private struct Tag;

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_component_stays_in_place_while_others_come()
    {
        Pool<Holder> holders = _world.Pool<Holder>();
        ref Holder first = ref holders.Add(_world.Create());
        for (int count = 0; count < 5_000; count++)
            holders.Add(_world.Create());
        // If the pool had moved its components while growing, this would write to an abandoned
        // copy and Get would still show null. Get(0) relies on the first entity having id 0.
        first.Held = "written through the old ref";
        Assert.Equal("written through the old ref", holders.Get(0).Held);
    }

    [Fact]
    public void The_default_reference_is_never_alive()
    {
        // With an entity in the first place, a default reference could be mistaken for it.
        _world.Create();
        Assert.False(_world.IsAlive(Entity.None));
    }

    [Fact]
    public void What_a_component_held_is_given_back_even_when_one_hook_fails()
    {
        var log = new List<LogLine>();
        var givenBack = new List<string?>();
        // Adds a component to the entity that is being destroyed, which fails inside the hook. The
        // hook of Holder must run all the same.
        _world.Pool<Tag>().Removed = (int id, ref Tag _) => _world.Pool<Tag>().Add(id);
        _world.Pool<Holder>().Removed = (int _, ref Holder gone) => givenBack.Add(gone.Held);
        int doomed = _world.Create();
        _world.Pool<Tag>().Add(doomed);
        _world.Pool<Holder>().Add(doomed).Held = "view";

        using (Log.Capture(log))
        {
            _world.Destroy(doomed);
        }

        Assert.Equal(["view"], givenBack);
        Assert.Equal(LogLevel.Error, Assert.Single(log).Level); // it tried to hang a component on the dead
        // The refused Tag must not turn up on the next entity, whatever id that gets.
        Assert.False(_world.Pool<Tag>().Has(_world.Create()));
    }

    [Fact]
    public void Changing_and_looping_allocates_nothing_once_warm()
    {
        Pool<Tag> tags = _world.Pool<Tag>();
        Filter tagged = _world.Filter<Tag>().Build();
        Filter untagged = _world.Filter<Holder>().Without<Tag>().Build();
        for (int count = 0; count < 500; count++)
            _world.Pool<Holder>().Add(_world.Create());
        // Starts and ends with 500 entities that have a Holder and no Tag. The first loop tags
        // them all, the second destroys them and creates as many anew, so both filters change
        // while they are being walked.
        void Step()
        {
            foreach (int id in untagged)
                tags.Add(id);
            foreach (int id in tagged)
            {
                tags.Remove(id);
                _world.Destroy(id);
                _world.Pool<Holder>().Add(_world.Create());
            }
        }
        // The first rounds may allocate while storage grows to its full size. The number of
        // entities is the same in each round, so later ones need no more.
        for (int warm = 0; warm < 10; warm++)
            Step();
        long garbage = Garbage.Of(() =>
        {
            for (int step = 0; step < 20; step++)
                Step();
        });
        Assert.Equal(0, garbage);
    }
}
