/*
 * Checks callbacks and events that depend on time: one-shots with a time-out, questions that wait
 * for an answer, and selectors with a delay. Each test works on the hero aggregator made in the
 * constructor and moves time by running frames of 0.02 seconds, so waiting times are chosen to
 * fall between two frames. What ran is read from the stand's Heard list.
 */
using Engine.Diagnostics;
using Toolkit.LocalEvents;

namespace Game.Tests.Toolkit.LocalEvents;

public class TimedEventTests
{
    private readonly Stand _stand = new();
    private readonly LESAggregator _hero;

    public TimedEventTests() => _hero = _stand.Make("hero");

    /// <summary>
    /// Waits for Death on the hero or for the time-out in seconds, whichever comes first. The word
    /// is noted before the follow-up, so it is heard even when that throws.
    /// </summary>
    private void Wait(string word, float timeout, Action? then = null) =>
        _hero.AddOneShotCallback(
            Fight.Death,
            timeout,
            () =>
            {
                _stand.Heard.Add(word);
                then?.Invoke();
            }
        );

    [Fact]
    public void A_one_shot_runs_once_at_its_event_or_its_time_out()
    {
        // "next" is added while Death is being raised, so that same Death must not run it.
        Wait("patient", 10, () => Wait("next", 10));
        // 0.03 lies between the first frame, at 0.02, and the second, at 0.04.
        Wait("hasty", 0.03f);
        _stand.Run(0.02f);
        Assert.Empty(_stand.Heard);
        _stand.Run(0.02f);
        Assert.Equal(["hasty"], _stand.TakeHeard());
        _hero.Invoke(Fight.Death);
        Assert.Equal(["patient"], _stand.TakeHeard());
        _hero.RemoveOneShotCallbacksByEventType(Fight.Death);
        _hero.Invoke(Fight.Death);
        // Longer than the 10 seconds of "next", so a time-out that outlived its removal would
        // show.
        _stand.Run(11);
        Assert.Empty(_stand.Heard);
    }

    [Fact]
    public void A_time_out_that_raises_the_event_of_others_runs_each_of_them_once()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        // All three are due at once. The first raises Death, which runs the other two early, and
        // their own time-outs must not run them again. The exception of the second is logged and
        // does not keep the third from running.
        Wait("first", 0, () => _hero.Invoke(Fight.Death));
        Wait("second", 0, () => throw new InvalidOperationException("ouch"));
        Wait("third", 0);
        _stand.Run(0.1f);
        Assert.Equal(["first", "second", "third"], _stand.TakeHeard());
        Assert.Single(log);
    }

    [Fact]
    public void Asking_where_nobody_listens_answers_at_once()
    {
        Assert.False(_hero.InvokeWithCallback(Fight.Death, Fight.Reborn, 9, () => _stand.Heard.Add("alone")).IsAlive);
        Assert.Equal(["alone"], _stand.TakeHeard());
        _stand.Listen(_hero, Fight.Death);
        // Now Death has a listener, so the handle stays alive and the callback waits for Reborn.
        Assert.True(_hero.InvokeWithCallback(Fight.Death, Fight.Reborn, 9, () => _stand.Heard.Add("answered")).IsAlive);
        Assert.Equal(["hero Death"], _stand.TakeHeard());
        _hero.Invoke(Fight.Reborn);
        Assert.Equal(["answered"], _stand.TakeHeard());
    }

    [Fact]
    public void A_delayed_event_counts_steps_and_stands_still_with_the_game()
    {
        _stand.Listen(_hero, Fight.Hit);
        var late = new LESDoDelayedEventSelector(Fight.Hit) { WaitTime = 0.05f };
        late.DoEvent(_hero, oneCallPerFrame: true);
        // Falls in the same frame as the call before, so only one Hit may come of the two.
        late.DoEvent(_hero, oneCallPerFrame: true);
        _stand.Run(0.04f);
        _stand.Loop.Clock.Scale = 0;
        // At scale 0 these 50 frames add nothing to the 0.04 seconds already counted. The next
        // frame at scale 1 brings 0.06, past the 0.05 asked for.
        _stand.Run(1);
        Assert.Empty(_stand.Heard);
        _stand.Loop.Clock.Scale = 1;
        _stand.Run(0.02f);
        Assert.Equal(["hero Hit"], _stand.TakeHeard());
        _stand.Run(1);
        // Without a wait the event is raised inside the call, before another frame runs.
        late.WaitTime = 0;
        late.DoEvent(_hero, oneCallPerFrame: true);
        Assert.Equal(["hero Hit"], _stand.TakeHeard());
    }

    [Fact]
    public void A_delayed_event_of_a_destroyed_aggregator_reaches_nobody_above_it()
    {
        LESAggregator hand = _stand.Make("hand", _stand.Make("arm", _hero));
        _stand.Listen(_hero, Fight.Hit);
        var late = new LESDoDelayedEventSelector(Fight.Hit) { WaitTime = 0.05f, EventLevel = EventLevel.Root };
        late.DoEvent(hand, oneCallPerFrame: false);
        // Destroyed before the 0.05 seconds are over. Level Root would otherwise have carried the
        // Hit up to the hero.
        hand.Object.Destroy();
        _stand.Run(0.2f);
        Assert.Empty(_stand.Heard);
    }
}
