/*
 * Checks the rules for listeners on EBehaviour and EventDispatcher, and how Commandor passes pause
 * and release on to its runners. Each test gathers what it hears in a list or a string and
 * compares the whole, which settles order and number at once. The two kinds of listening differ:
 * EBehaviour takes a listener once, EventDispatcher as often as it subscribes.
 */
using Engine.Scenes;
using Game.Shell.Commands;
using Toolkit.Observer;

namespace Game.Tests.Shell;

public sealed class ObserverTests
{
    private sealed class Bell : EBehaviour;

    [Fact]
    public void An_observer_is_called_once_however_often_it_subscribes()
    {
        var bell = new Bell();
        var heard = new List<object?>();
        void Hear(object sender, ERespond e) => heard.Add(e.Data);

        bell.AddEventListener(Hear);
        // Each mention of Hear makes a delegate that equals the others, so the second subscription
        // can be recognised and a single removal ends the listening.
        bell.AddEventListener(Hear);
        bell.DispatchEvent(new ERespond(DispatchedType.Ping, 1));
        bell.RemoveEventListener(Hear);
        bell.DispatchEvent(new ERespond(DispatchedType.Ping, 2));

        Assert.Equal([1], heard);
    }

    [Fact]
    public void Those_who_carry_out_commands_are_stopped_together()
    {
        var loop = new GameLoop();
        string heard = "";
        Commandor all = Commandor.Instance;
        // A child without a runner has to be passed over by PauseAll and ReleaseAll.
        all.Object.AddChild("No runner");
        all.Object.AddChild("Runner")
            .Add<HelperExecutionRunner>(runner =>
            {
                runner.Pause = () => heard += "pause ";
                runner.UnPause = () => heard += "on ";
                runner.UpdateAction = () => heard += "frame ";
                // Release destroys the runner's object, which is why the last RunFrame adds no
                // second "frame ".
                runner.Release = runner.Object.Destroy;
            });

        all.PauseAll(true);
        all.PauseAll(false);
        loop.RunFrame(0.1f);
        all.ReleaseAll();
        loop.RunFrame(0.1f);

        Assert.Equal("pause on frame ", heard);
        Assert.Equal("[Commandor]", all.Object.Name);
    }

    [Fact]
    public void Those_who_hear_everything_come_first_and_each_subscription_counts()
    {
        var dispatcher = new EventDispatcher();
        string heard = "";
        void One(BaseEvent e) => heard += "1";
        dispatcher.AddEventListener(DispatchedType.Ping, One);
        dispatcher.AddEventListener(DispatchedType.Ping, One);
        // Subscribed last but heard first. Ping gives "*11" and PostData, which has no listener of
        // its own, gives "*".
        dispatcher.AddGlobalListener(_ => heard += "*");

        dispatcher.DispatchEvent(new StreamEvent(DispatchedType.Ping, null));
        dispatcher.DispatchEvent(new StreamEvent(DispatchedType.PostData, null));
        // Takes away one of two equal subscriptions, so Ping still has a listener until the second
        // removal.
        dispatcher.RemoveEventListener(DispatchedType.Ping, One);

        Assert.Equal("*11*", heard);
        Assert.True(dispatcher.HasEventListener(DispatchedType.Ping));
        dispatcher.RemoveEventListener(DispatchedType.Ping, One);
        Assert.False(dispatcher.HasEventListener(DispatchedType.Ping));
    }
}
