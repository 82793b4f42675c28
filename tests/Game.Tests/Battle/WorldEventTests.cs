/*
 * Checks how named world events reach the entities that listen for them, and how long a killed
 * listener stays on the lists. Tests add listener requests and event calls, then step the battle,
 * which registers the listeners and delivers the calls; what an entity heard is read from its
 * WEventsListener.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Signals;

namespace Game.Tests.Battle;

public class WorldEventTests
{
    private readonly TestBattle _battle = new();

    [Fact]
    public void Everyone_who_listens_hears_each_call_once()
    {
        // Naming the bell twice must not double what is heard. The two bells expected below come
        // from two separate calls, one through CallWEvent as an event and one through the method
        // of that name.
        int one = Listen("bell", "horn", "bell");
        int other = Listen("bell");
        // A second request on the same entity counts as well.
        _battle.Pool<CreateWEventListenerRequest>().Add(other).eventID = new TextIDProperty("horn");
        _battle.Events.New<CallWEvent>().id = new TextIDProperty("bell");
        // A name without listeners and an empty name stand beside a good one, which must still be
        // delivered.
        _battle.Events.New<CallWEvents>().ids = [new("horn"), new("nobody hears this"), new("")];
        _battle.Events.CallWEvent("bell", default);
        _battle.Step();
        Assert.Equal(["bell", "bell", "horn"], Heard(one));
        Assert.Equal(["bell", "bell", "horn"], Heard(other));
        // What was heard lasts for one frame: a step without calls leaves the list empty and the
        // changed tag gone.
        _battle.Step();
        Assert.Empty(Heard(one));
        Assert.False(_battle.Pool<WEventsListenerChangedTag>().Has(one));
    }

    [Fact]
    public void The_dead_are_forgotten_after_a_while()
    {
        // This listener stays alive, so the bell's list still exists at the end and holds exactly
        // one entity.
        Listen("bell");
        int listener = Listen("bell");
        _battle.Step();
        Entity kept = _battle.World.Pack(listener);
        _battle.Get<DestroyAspect>().SoftKill(listener);
        _battle.Step();
        var listeners = _battle.Get<WEventsService>();
        ulong bell = new TextIDProperty("bell").value;
        Assert.Contains(kept, listeners.GetListeners(bell)!);
        // 10 / 0.02 makes 500 steps, and one more passes the limit. The check before it shows that
        // the killed entity is still listed after a single step.
        _battle.Step((int)(10 / TestBattle.Delta) + 1);
        Assert.DoesNotContain(kept, listeners.GetListeners(bell)!);
        Assert.Single(listeners.GetListeners(bell)!);
    }

    private int Listen(params string[] names) =>
        _battle.Create(new CreateWEventsListenerRequest { events = [.. names.Select(name => new TextIDProperty(name))] });

    /// <summary>
    /// Turns ids back into names by hashing the known names and comparing. Single throws on an id
    /// that fits neither, so an unexpected event fails the test. The order of arrival is kept.
    /// </summary>
    private string[] Heard(int entity)
    {
        string[] names = ["bell", "horn"];
        return
        [
            .. _battle
                .Pool<WEventsListener>()
                .Get(entity)
                .recievedEventsInFrame!.Select(heard => names.Single(name => new TextIDProperty(name).value == heard.id)),
        ];
    }
}
