/*
 * Checks that an animation that throws is dropped with one line in the log, while those added
 * beside it run to their end.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Display;
using Toolkit.Lists;
using Xunit;

namespace Game.Tests.Screens;

public class AnimationSystemTests
{
    [Fact]
    public void One_that_fails_is_dropped_and_the_others_go_on()
    {
        _ = new GameLoop();
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var system = new AnimationSystem();
        var progress = new List<float>();
        int done = 0;
        system.Add(new AnimationData(9, _ => throw new InvalidOperationException()), UpdateMethod.Update);
        system.Add(new AnimationData(0.5f, progress.Add, () => done++), UpdateMethod.Update);
        system.Add(new AnimationData(0, progress.Add), UpdateMethod.Update);
        for (int i = 0; i < 4; i++)
            system.UpdateInternal(UpdateMethod.Update, 0.2f);
        // Steps of 0.2 over 0.5 seconds give 0.4, 0.8 and 1.2, so the last share is not cut to 1.
        // The animation of zero length reports its 1 in the first step, and the fourth step adds
        // nothing.
        Assert.Equal([0.4f, 1, 0.8f, 1.2f], progress.Select(share => MathF.Round(share, 3)));
        Assert.Equal((1, 0, 1), (done, system.GetList(UpdateMethod.Update).Count, log.Count));
    }
}
