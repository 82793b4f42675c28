using Game.Shell.Observer;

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
        bell.AddEventListener(Hear);
        bell.DispatchEvent(new ERespond(DispatchedType.Ping, 1));
        bell.RemoveEventListener(Hear);
        bell.DispatchEvent(new ERespond(DispatchedType.Ping, 2));

        Assert.Equal([1], heard);
    }

    [Fact]
    public void Those_who_hear_everything_come_first_and_each_subscription_counts()
    {
        var dispatcher = new EventDispatcher();
        string heard = "";
        void One(BaseEvent e) => heard += "1";
        dispatcher.AddEventListener(DispatchedType.Ping, One);
        dispatcher.AddEventListener(DispatchedType.Ping, One);
        dispatcher.AddGlobalListener(_ => heard += "*");

        dispatcher.DispatchEvent(new StreamEvent(DispatchedType.Ping, null));
        dispatcher.DispatchEvent(new StreamEvent(DispatchedType.PostData, null));
        dispatcher.RemoveEventListener(DispatchedType.Ping, One);

        Assert.Equal("*11*", heard);
        Assert.True(dispatcher.HasEventListener(DispatchedType.Ping));
        dispatcher.RemoveEventListener(DispatchedType.Ping, One);
        Assert.False(dispatcher.HasEventListener(DispatchedType.Ping));
    }
}
