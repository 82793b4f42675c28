/*
 * Checks which aggregators a selector reaches, how often it fires, and how a channel spreads an
 * event among its members. The tests build aggregators on a Stand, let callbacks write words to
 * its Heard list, and compare that list, so the order of hearing is tested too. xUnit makes a new
 * instance of the class for each case, so nothing heard carries over.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Tests.Toolkit.LocalEvents;

public class SelectorTests
{
    private readonly Stand _stand = new();

    /// <summary>
    /// Words come from the top down: Parent from "hand" starts at arm and gives "arm hand". The
    /// hero has no parent, so Parent starts at the hero itself. OnlyChannel gives nothing, as
    /// nobody here has joined a channel.
    /// </summary>
    [Theory]
    [InlineData(EventLevel.Current, "hand", "hand")]
    [InlineData(EventLevel.Parent, "hand", "arm hand")]
    [InlineData(EventLevel.Root, "hand", "hero arm hand")]
    [InlineData(EventLevel.Parent, "hero", "hero arm hand")]
    [InlineData(EventLevel.Root, "hero", "hero arm hand")]
    [InlineData(EventLevel.Custom, "arm", "arm hand")]
    [InlineData(EventLevel.OnlyChannel, "hero", "")]
    public void A_selector_aims_at_its_level(EventLevel level, string from, string reached)
    {
        LESAggregator hero = _stand.Make("hero");
        LESAggregator arm = _stand.Make("arm", hero);
        LESAggregator hand = _stand.Make("hand", arm);
        LESAggregator[] all = [hero, arm, hand];
        foreach (LESAggregator each in all)
            _stand.Listen(each, Fight.Hit, each.name);
        // WaitTime is left unset and no frame is run, so this delayed selector has to fire within
        // the call.
        all.Single(each => each.name == from).Invoke(new LESDoDelayedEventSelector(Fight.Hit) { EventLevel = level });
        Assert.Equal(reached, string.Join(' ', _stand.Heard));
    }

    [Fact]
    public void A_selector_fires_once_a_frame_when_asked_to()
    {
        LESAggregator hero = _stand.Make("hero");
        _stand.Listen(hero, Fight.Hit, "hit");
        var selector = new LESDoEventSelector(Fight.Hit);
        selector.HashEventCode();
        selector.DoEventByHashCode(hero);
        selector.DoEventByHashCode(hero);
        Assert.Single(_stand.TakeHeard());
        // With oneCallPerFrame false, both calls count, even in a frame in which the selector has
        // already fired.
        selector.DoEvent(hero, oneCallPerFrame: false);
        selector.DoEvent(hero, oneCallPerFrame: false);
        Assert.Equal(2, _stand.TakeHeard().Length);
        // One frame passes, which lets the once-a-frame selector fire again.
        _stand.Run(0.02f);
        hero.Invoke(selector);
        Assert.Single(_stand.TakeHeard());
    }

    [Fact]
    public void A_channel_reaches_those_who_can_hear_and_lets_nobody_in_half_way()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var channel = new LESEventsChannel();
        LESAggregator ann = Join("ann");
        LESAggregator deaf = Join("deaf");
        deaf.Object.ActiveSelf = false;
        LESAggregator sleeper = _stand
            .Loop.Lasting.Create("sleeper")
            .Add<LESAggregator>(made =>
            {
                made.Enabled = false;
                made.AllowRecieveChannelEventsWhenDisabled = true;
                made.channels.Add(channel);
            });
        _stand.Listen(sleeper, Fight.Hit);
        _stand.Listen(sleeper, Fight.Death);
        // This one joins and is then destroyed, so the channel must pass over it.
        Join("gone").Object.Destroy();
        bool isFirst = true;
        ann.AddCallback(
            Fight.Hit,
            () =>
            {
                // Without this guard the second Hit would bring in another newcomer and throw
                // again.
                if (!isFirst)
                    return;
                isFirst = false;
                Join("newcomer");
                // The inner event must not open the door for the outer one.
                channel.Invoke(Fight.Death);
                throw new InvalidOperationException("ouch");
            }
        );
        channel.Invoke(Fight.Hit);
        // The inner Death runs to its end before the outer Hit gets to the sleeper. The sleeper
        // still hears Hit after ann's exception, which ends up as the one line in the log.
        Assert.Equal(["ann Hit", "ann Death", "sleeper Death", "sleeper Hit"], _stand.TakeHeard());
        channel.Invoke(Fight.Hit);
        Assert.Equal(["ann Hit", "sleeper Hit", "newcomer Hit"], _stand.TakeHeard());
        Assert.Single(log);

        LESAggregator Join(string name)
        {
            LESAggregator joined = _stand.Make(name);
            _stand.Listen(joined, Fight.Hit);
            _stand.Listen(joined, Fight.Death);
            joined.Channels.AddChannel(channel);
            return joined;
        }
    }
}
