using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Tests.Toolkit.LocalEvents;

public class AggregatorTests
{
    private readonly Stand _stand = new();

    [Fact]
    public void An_event_travels_down_the_tree_and_never_up()
    {
        LESAggregator hero = _stand.Make("hero");
        LESAggregator arm = _stand.Make("arm", hero);
        LESAggregator hand = _stand.Make("hand", arm);
        LESAggregator leg = _stand.Make("leg", hero);
        foreach (LESAggregator each in new[] { leg, hand, arm, hero })
            _stand.Listen(each, Fight.Hit);
        _stand.Listen(hero, Feast.Bite);
        arm.Object.ActiveSelf = false;
        hand.AddCodeEventListener<Fight>(this, value => _stand.Heard.Add($"code {value}"));

        hero.Invoke(Fight.Hit);
        Assert.Equal(["hero Hit", "arm Hit", "code Hit", "hand Hit", "leg Hit"], _stand.TakeHeard());
        hand.Invoke(Fight.Hit);
        Assert.Equal(["code Hit", "hand Hit"], _stand.TakeHeard());
        arm.AllowReceiveParentEvents = false;
        hero.Invoke(Fight.Hit);
        Assert.Equal(["hero Hit", "leg Hit"], _stand.TakeHeard());
        Assert.Same(hero, hand.RootEventService);
    }

    [Fact]
    public void Listeners_may_throw_come_go_and_destroy_their_object_while_an_event_runs()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        LESAggregator hero = _stand.Make("hero");
        ILESCallback? second = null;
        _stand.Listen(hero, Fight.Hit, "first", () => hero.RemoveCallback(second));
        second = _stand.Listen(hero, Fight.Hit, "second", () => throw new InvalidOperationException("ouch"));
        _stand.Listen(hero, Fight.Hit, "third", () => _stand.Listen(hero, Fight.Hit, "newcomer"));
        _stand.Listen(hero, Fight.Hit, "last", hero.Object.DestroyNow);

        hero.Invoke(Fight.Hit);
        Assert.Equal(["first", "second", "third", "last"], _stand.TakeHeard());
        Assert.IsType<InvalidOperationException>(Assert.Single(log).Cause);
        hero.Invoke(Fight.Hit);
        Assert.Empty(_stand.Heard);
    }

    [Fact]
    public void A_listener_that_always_fails_is_logged_once()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        LESAggregator hero = _stand.Make("hero");
        hero.AddCallback(Fight.Hit, () => throw new InvalidOperationException("ouch"));
        _stand.Listen(hero, Fight.Hit);
        hero.Invoke(Fight.Hit);
        hero.Invoke(Fight.Hit);
        Assert.Equal(2, _stand.Heard.Count);
        Assert.Single(log);
    }

    [Fact]
    public void A_whole_template_sets_up_in_the_order_its_listeners_ask_for()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var template = new Template(
            "hero",
            root =>
            {
                root.Add<LESAggregator>(a => a.AutoCollectListenersOnInit = true);
                root.Add(Ear.For(_stand, "five", 5));
                SceneObject arm = root.AddChild("arm");
                arm.Add<LESAggregator>(a => a.AutoCollectListenersOnInit = true);
                arm.Add(Ear.For(_stand, "broken", 2, Fight.Hit, () => throw new InvalidOperationException("ouch")));
                arm.AddChild("hand").Add(Ear.For(_stand, "zero", 0, Fight.Hit));
                root.AddChild("leg").Add(Ear.For(_stand, "late five", 5));
            }
        );
        SceneObject hero = template.Create(_stand.Loop.Lasting);
        Assert.Equal(["zero set up", "broken set up", "late five set up", "five set up"], _stand.TakeHeard());
        Assert.Single(log);
        hero.Require<LESAggregator>().Invoke(Fight.Hit);
        Assert.Equal(["broken heard Hit", "zero heard Hit"], _stand.TakeHeard());
    }

    [Fact]
    public void What_comes_later_or_is_left_out_above_is_set_up_too()
    {
        LESAggregator hero = _stand.Make("hero");
        hero.AddComponent(hero.Object.Add(Ear.For(_stand, "late")));
        var hat = new Template(
            "hat",
            root =>
            {
                // Nobody takes the inner one in, neither the hero nor the hat.
                root.Add<LESAggregator>();
                SceneObject feather = root.AddChild("feather");
                LESAggregator inner = feather.Add<LESAggregator>();
                inner.OnActiveteAddComponentsList.Add(feather.Add(Ear.For(_stand, "feather")));
            }
        );
        hat.Create(_stand.Loop.Lasting, hero.Object);
        Assert.Equal(["late set up", "feather set up"], _stand.TakeHeard());
    }

    [Fact]
    public void A_component_is_held_once_and_destroyed_parts_leave_the_tree()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        LESAggregator hero = _stand.Make("hero");
        LESAggregator arm = _stand.Make("arm", hero);
        hero.AddComponent(arm);
        hero.AddComponent(hero);
        hero.AddComponent(null);
        Assert.Equal(
            ["Can't add same component twice arm to hero", "Can't add self to self hero to hero", "Can't add null to hero"],
            log.Select(line => line.Text)
        );
        Assert.Equal(1, hero.AggregatorsCount);
        arm.Object.Destroy();
        _stand.Run(0.02f);
        Assert.Equal((0, 0), (hero.AggregatorsCount, hero.ComponentsCount));
    }

    [Fact]
    public void A_connector_takes_its_listeners_out_of_every_aggregator_when_it_goes()
    {
        LESAggregator[] heroes = [_stand.Make("ann"), _stand.Make("bob")];
        SceneObject bomb = _stand.Loop.Lasting.Create("bomb");
        bomb.Add(Ear.For(_stand, "bomb", 0, Fight.Death));
        LESConnector connector = bomb.Add<LESConnector>(c => c.AutoCollectListenersOnAwake = true);
        foreach (LESAggregator hero in heroes)
            connector.ConnectTo(hero);
        heroes[0].Invoke(Fight.Death);
        heroes[1].Invoke(Fight.Death);
        Assert.Equal(["bomb set up", "bomb heard Death", "bomb heard Death"], _stand.TakeHeard());
        bomb.DestroyNow();
        Assert.All(heroes, hero => Assert.Equal(0, hero.ComponentsCount));
    }
}
