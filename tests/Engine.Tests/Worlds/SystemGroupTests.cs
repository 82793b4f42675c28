/*
 * Runs three noting systems through a SystemGroup and compares the order of all their calls. The
 * middle one throws on each run, which must neither keep the last from its turn nor fill the log.
 */
using Engine.Diagnostics;
using Engine.Worlds;

namespace Engine.Tests.Worlds;

public sealed class SystemGroupTests
{
    [Fact]
    public void A_broken_system_is_told_once_and_stops_no_other()
    {
        var calls = new List<string>();
        var log = new List<LogLine>();
        var group = new SystemGroup("Step");
        group.Add(new Noting("first", calls, fails: false));
        group.Add(new Noting("broken", calls, fails: true));
        group.Add(new Noting("last", calls, fails: false));

        using (Log.Capture(log))
        {
            group.Init();
            group.Run();
            // A paused group calls no system, so three calls of Run give only two rounds.
            group.IsActive = false;
            group.Run();
            group.IsActive = true;
            group.Run();
            group.Destroy();
        }

        string[] Each(string call) => [$"{call} first", $"{call} broken", $"{call} last"];
        Assert.Equal([.. Each("init"), .. Each("run"), .. Each("run"), .. Each("destroy")], calls);
        // The system failed in both rounds, yet one line is logged, and it names the type and the
        // method.
        Assert.Contains("Noting.Run", Assert.Single(log).Text, StringComparison.Ordinal);
    }

    private sealed class Noting(string name, List<string> calls, bool fails) : ISystem
    {
        public void Init() => calls.Add("init " + name);

        public void Run()
        {
            // Noted before the throw, so the failing call is counted as well.
            calls.Add("run " + name);
            if (fails)
                throw new InvalidOperationException("no target");
        }

        public void Destroy() => calls.Add("destroy " + name);
    }
}
