using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.States.Triggers;

namespace Game.Tests.Toolkit;

public class FSMStatelessTests
{
    private readonly List<string> _lines = [];
    private readonly List<LogLine> _log = [];

    public FSMStatelessTests() => _ = new GameLoop();

    private enum Spell
    {
        Resting,
        Casting,
        Broken,
    }

    private enum Beat
    {
        Tick,
        Hit,
    }

    private Action Say(string line) => () => _lines.Add(line);

    [Fact]
    public void A_timed_spell_rests_casts_and_rests_again()
    {
        float left = 0;
        FSMStateless<Spell> spell = FSMBuilder
            .GetNew(Spell.Resting)
            .State(Spell.Resting)
            .OnEnter(() => left = 0.5f)
            .On(Beat.Tick)
            .Do((float seconds) => left -= seconds)
            .If(() => left <= 0)
            .JumpTo(Spell.Casting)
            .State(Spell.Casting)
            .OnEnter(Say("cast"))
            .OnEnter()
            .JumpTo(Spell.Resting)
            .OnExit(Say("done"))
            .Build();
        Assert.Equal(0.5f, left);
        for (int i = 0; i < 6; i++)
            spell.Trigger(Beat.Tick, 0.25f);
        Assert.Equal(["cast", "done", "cast", "done", "cast", "done"], _lines);
        Assert.Equal((Spell.Resting, Spell.Casting), (spell.CurrentState, spell.PreviosState));
    }

    [Fact]
    public void Triggers_answer_only_to_what_they_were_declared_for()
    {
        using IDisposable capture = Log.Capture(_log);
        FSMStateless<Spell> machine = FSMBuilder
            .GetNew(Spell.Resting)
            .On(Beat.Hit)
            .Do(Say("before any state"))
            .State(Spell.Resting)
            .On(Beat.Hit)
            .If(() => throw new InvalidOperationException("on purpose"))
            .Do(Say("after a failing condition"))
            .On(Beat.Hit)
            .If((int force) => force > 1)
            .Do(Say("hard"))
            .On(Beat.Hit)
            .Do(m => _lines.Add($"{m.CurrentState}"))
            .On<Beat>()
            .Do(Say("any beat"))
            .On(Beat.Hit)
            .JumpTo(Spell.Broken)
            .On(Beat.Hit)
            .Do(Say("after the jump"))
            .State(Spell.Broken)
            .Build();
        machine.Trigger<Beat>();
        machine.Trigger(Beat.Tick);
        Assert.Equal(["any beat"], _lines);
        _lines.Clear();
        machine.Trigger(Beat.Hit);
        machine.JumpTo(Spell.Casting);
        Assert.Equal((Spell.Broken, "Resting"), (machine.CurrentState, Assert.Single(_lines)));
        machine.JumpTo(Spell.Resting);
        machine.Trigger(Beat.Hit, 2);
        Assert.Equal(["Resting", "hard", "Resting"], _lines);
        Assert.Equal(2, _log.Count);
    }

    [Fact]
    public void Jumps_in_a_circle_and_out_of_an_exit_are_refused()
    {
        using IDisposable capture = Log.Capture(_log);
        FSMStateless<Spell> machine = FSMBuilder
            .GetNew(Spell.Broken)
            .State(Spell.Broken)
            .OnExit()
            .Do(m => m.JumpTo(Spell.Broken))
            .State(Spell.Resting)
            .OnEnter(Say("enter"))
            .OnEnter()
            .JumpTo(Spell.Casting)
            .State(Spell.Casting)
            .OnEnter(Say("enter"))
            .OnEnter()
            .JumpTo(Spell.Resting)
            .Build();
        machine.JumpTo(Spell.Resting);
        Assert.Equal(21, _lines.Count);
        Assert.Equal(Spell.Resting, machine.CurrentState);
        Assert.Equal(
            ["Call JumpTo() inside OnExit() is not allowed", "JumpTo() loop detected! Return"],
            _log.Select(l => l.Text)
        );
        machine.JumpTo(Spell.Broken);
        Assert.Equal(Spell.Broken, machine.CurrentState);
    }

    [Fact]
    public void Nothing_can_be_declared_after_building()
    {
        IFSMBuilder<Spell> builder = FSMBuilder.GetNew(Spell.Resting).State(Spell.Resting);
        builder.Build();
        Assert.Throws<InvalidOperationException>(() => builder.State(Spell.Casting));
        Assert.Throws<InvalidOperationException>(() => builder.Build());
    }
}
