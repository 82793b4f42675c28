/*
 * Runs commands through two managers that are driven by the loop's frames. The selective one tries
 * its commands in each frame and drops them according to their type; the linear one keeps the next
 * command back until the life time of the one before is over.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Shell.Commands;

namespace Game.Tests.Shell;

public sealed class CommandManagerTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void A_selective_command_runs_when_its_condition_holds_as_often_as_it_may()
    {
        var watch = new SelectiveCommandManager<CommandManagerTests>("watch", selfDestruct: false);
        bool isDue = false;
        int once = 0;
        int often = 0;
        int attempts = 0;
        Add(() => ++once > 0, SelectiveCommandExecutionType.SingleRun);
        Add(() => ++often > 0, SelectiveCommandExecutionType.MultipleRun);
        // Goes once it returns true, here at the third attempt, so five due frames count three.
        Add(() => ++attempts == 3, SelectiveCommandExecutionType.MultipleRunTillCommandEndThenRemoveCommand);
        // Dropped after it throws: of the four commands just the second is left at the end, hence
        // the count of 1.
        Add(() => throw new IOException("broken"), SelectiveCommandExecutionType.MultipleRun);
        _loop.RunFrame(0.1f);
        Assert.Equal(0, once + often + attempts);
        isDue = true;
        for (int i = 0; i < 5; i++)
            _loop.RunFrame(0.1f);
        Assert.Equal((1, 5, 3, 1), (once, often, attempts, watch.GetCommandsCount()));

        void Add(Func<bool> run, SelectiveCommandExecutionType type) =>
            watch.Add(new SelectiveCommand(() => isDue, new FuncCommand(run), type));
    }

    [Fact]
    public void A_command_may_end_the_watch_that_runs_it()
    {
        var watch = new SelectiveCommandManager<CommandManagerTests>("watch", selfDestruct: false);
        var log = new List<LogLine>();
        // The watch is released from within its own run over the commands; an empty log shows that
        // this broke nothing.
        watch.Add(new SelectiveCommand(() => true, null, SelectiveCommandExecutionType.SingleRun, watch.Release));
        using (Log.Capture(log))
            _loop.RunFrame(0.1f);
        Assert.Equal((0, 0), (watch.GetCommandsCount(), log.Count));
    }

    [Fact]
    public void Commands_with_a_life_time_come_one_after_the_other()
    {
        var line = new LiniarCommandManager<CommandManagerTests>("line", selfDestruct: false);
        var seen = new List<string>();
        line.Add(new ActionCommand(() => seen.Add("first"), 0.5f));
        // Held back by the 0.5 seconds of the first: not yet run after 0.4, run by 0.8.
        line.Add(new ActionCommand(() => seen.Add("second")));
        Assert.Equal(["first"], seen);
        for (int i = 0; i < 4; i++)
            _loop.RunFrame(0.1f);
        Assert.Equal(["first"], seen);
        for (int i = 0; i < 4; i++)
            _loop.RunFrame(0.1f);
        Assert.Equal(["first", "second"], seen);
    }
}
