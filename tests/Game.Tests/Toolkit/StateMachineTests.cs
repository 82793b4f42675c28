/*
 * Checks the order in which a state machine creates, enters, updates and leaves its states, and
 * how the routines they start live and end. States write a line to a shared Diary for each event,
 * and the tests compare the lines in order. A test steers a state by storing an action in
 * Diary.Acts under the line that should trigger it. Tick advances the game clock and then the
 * machine. The last test does the same work through a scene component that owns its machine.
 */
using System.Collections;
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.States;

namespace Game.Tests.Toolkit;

public sealed class StateMachineTests : IDisposable
{
    private readonly GameLoop _loop = new();
    private readonly Diary _diary = new();
    private readonly StateMachineClass<StateMachineTests, Diary> _machine;

    public StateMachineTests() => _machine = new(this, _diary);

    public void Dispose() => _machine.Dispose();

    private sealed class Diary
    {
        public List<string> Lines { get; } = [];
        /// <summary>
        /// Keyed by the line that triggers the act, such as "A enter". An act runs once and must be
        /// stored again to run a second time.
        /// </summary>
        public Dictionary<string, Action<Noted>> Acts { get; } = [];
    }

    /// <summary>Writes down what happens to it and does what the test has prepared for that moment.</summary>
    private abstract class Noted : StateBase<StateMachineTests, Diary>
    {
        public override void OnCreated() => Note("created");

        public override void Enter() => Note("enter");

        public override void Execute() => Note("tick");

        public override void Exit() => Note("exit");

        /// <summary>
        /// The line is written before the base class disposes, so that it does not depend on what
        /// is left of Context afterwards.
        /// </summary>
        public override void Dispose()
        {
            Note("disposed");
            base.Dispose();
        }

        public void Go<T>()
            where T : Noted => GotoState<T>();

        public EnumeratorProcessor? Run(IEnumerator steps) => RunEnumerator(steps);

        public void Stop(EnumeratorProcessor? steps) => StopEnumerator(steps);

        public void Write(string line) => Context.Lines.Add(line);

        private void Note(string what)
        {
            // Uses the type at run time, so a C writes "C enter" although its code is inherited.
            string line = $"{GetType().Name} {what}";
            Write(line);
            // The act is removed before it runs. An act that leads back to the same moment
            // therefore does not call itself again, and it may store a new one under the same key.
            if (Context.Acts.Remove(line, out Action<Noted>? act))
                act(this);
        }
    }

    private sealed class A : Noted;

    /// <summary>
    /// Left open for C to inherit, so that tests can tell a check by base type from one by exact
    /// type.
    /// </summary>
    private class B : Noted;

    private sealed class C : B;

    /// <summary>
    /// The frame must come first: it moves the clock that waiting routines are measured by in
    /// DoUpdate.
    /// </summary>
    private void Tick(float seconds = 0.05f)
    {
        _loop.RunFrame(seconds);
        _machine.DoUpdate();
    }

    [Fact]
    public void States_come_into_being_when_they_are_first_gone_to()
    {
        _machine.GotoState<A>();
        // Going to the current state leaves and enters it again, but does not create it a second
        // time.
        _machine.GotoState<A>();
        Assert.Equal(["A created", "A enter", "A exit", "A enter"], _diary.Lines);
        Assert.True(_machine.IsPreviosState<A>());
        _machine.GotoState<C>();
        // IsCurrentState accepts a base type, so C counts as B. HasState wants the exact type, and
        // no B was made.
        Assert.True(_machine.IsCurrentState<B>());
        Assert.False(_machine.HasState<B>());
        _machine.Dispose();
        Assert.Equal(["A disposed", "C disposed"], _diary.Lines[^2..]);
    }

    [Fact]
    public void A_state_that_leaves_can_not_choose_where_to_go()
    {
        var lines = new List<LogLine>();
        using IDisposable capture = Log.Capture(lines);
        bool knows = false;
        // While A leaves, the machine already names B as current and A as previous. A is therefore
        // inactive, and its wish to go to C is refused with a message.
        _diary.Acts["A exit"] = a =>
        {
            knows = _machine.IsCurrentState<B>() && _machine.IsPreviosState<A>();
            a.Go<C>();
        };
        _machine.GotoState<A>();
        _machine.GotoState<B>();
        Assert.True(knows && _machine.IsCurrentState<B>());
        Assert.Equal("StateMachine - You can't run StateBase.GotoState() while state is inactive.", Assert.Single(lines).Text);
    }

    [Fact]
    public void A_state_may_go_on_while_it_is_entered()
    {
        _diary.Acts["A enter"] = a => a.Go<B>();
        _machine.GotoState<A>();
        // B is created before A exits. The change happens inside A's Enter, not at the next
        // update.
        Assert.Equal(["A created", "A enter", "B created", "A exit", "B enter"], _diary.Lines);
    }

    [Fact]
    public void An_owner_that_leads_on_while_a_state_leaves_enters_only_the_last()
    {
        _diary.Acts["A exit"] = _ => _machine.GotoState<C>();
        _machine.GotoState<A>();
        _machine.GotoState<B>();
        // B was created for the first change, but A's exit led on to C, so B is neither entered
        // nor left.
        Assert.Equal(["A created", "A enter", "B created", "A exit", "C created", "C enter"], _diary.Lines);
    }

    [Fact]
    public void A_missing_state_leaves_the_machine_where_it_is()
    {
        var lines = new List<LogLine>();
        using IDisposable capture = Log.Capture(lines);
        // With creation turned off, going to a missing state logs two lines and changes nothing.
        // Adding a state without a context, in contrast, throws.
        _machine.AutoCreateStates = false;
        _machine.GotoState<A>();
        Assert.Equal(
            [
                "[StateMachineTests] Can't create A, because AutoCreateStates is disabled.",
                "[StateMachineTests] None -x-> A. A is null.",
            ],
            lines.Select(l => l.Text)
        );
        Assert.Null(_machine.CurrentStateType);
        var bare = new StateMachineClass<StateMachineTests, Diary>(this, null);
        Assert.Equal(
            "[StateMachineTests].CreateState() Diary is null",
            Assert.Throws<InvalidOperationException>(() => bare.AddState<A>()).Message
        );
    }

    /// <summary>
    /// A tick lasts 0.05 seconds, so a wait of 0.25 takes five. At half speed only 0.025 pass and
    /// it takes ten. At scale 0 the scaled clock stands still, but the real one still needs five.
    /// </summary>
    [Theory]
    [InlineData(1, false, 5)]
    [InlineData(0.5f, false, 10)]
    [InlineData(0, true, 5)]
    public void Routines_wait_by_the_clock_they_name(float scale, bool isReal, int ticks)
    {
        _loop.Clock.Scale = scale;
        _machine.GotoState<A>();
        _diary.Acts["A tick"] = a => a.Run(Wait());
        // This first tick only starts the routine, from within Execute. The loop counts the ticks
        // after it, and checks before each one that the wait is not yet over.
        Tick();
        for (int i = 1; i <= ticks; i++)
        {
            Assert.DoesNotContain("over", _diary.Lines);
            Tick();
        }
        Assert.Contains("over", _diary.Lines);

        IEnumerator Wait()
        {
            yield return isReal ? new WaitRealSeconds(0.25f) : new WaitSeconds(0.25f);
            _diary.Lines.Add("over");
        }
    }

    [Fact]
    public void Nested_steps_run_once_a_tick_and_hand_back_within_the_same()
    {
        _diary.Acts["A enter"] = a => a.Run(Outer());
        _machine.GotoState<A>();
        Tick();
        Tick();
        // A routine runs to its first yield as soon as it is started, hence "inner 1" during
        // Enter. In the second tick Inner ends and Outer goes on at once, without losing a tick.
        // Routines run before Execute.
        Assert.Equal(["A created", "A enter", "inner 1", "inner 2", "A tick", "outer", "A tick"], _diary.Lines);

        IEnumerator Outer()
        {
            yield return Inner();
            _diary.Lines.Add("outer");
        }

        IEnumerator Inner()
        {
            _diary.Lines.Add("inner 1");
            yield return null;
            _diary.Lines.Add("inner 2");
            yield return null;
        }
    }

    [Fact]
    public void Routines_end_with_their_state_even_when_one_of_them_ends_it()
    {
        _diary.Acts["A enter"] = a =>
        {
            a.Run(Leave(a));
            a.Run(Say("A's second"));
        };
        _diary.Acts["B enter"] = b => b.Run(Say("B's"));
        _machine.GotoState<A>();
        _diary.Lines.Clear();
        Tick();
        Tick();
        // B's routine starts inside its Enter, so "B's" comes before "tidied": Leave is still
        // running and can only be ended once it yields again. A's second routine gets no further
        // turn, yet this update still finishes with A's Execute. B's first update is the next one.
        Assert.Equal(["B created", "A exit", "B enter", "B's", "tidied", "A tick", "B's", "B tick"], _diary.Lines);

        IEnumerator Leave(Noted a)
        {
            try
            {
                yield return null;
                a.Go<B>();
                yield return null;
                _diary.Lines.Add("never");
            }
            finally
            {
                // Shows that an ended routine is disposed and not just dropped, since its finally
                // block runs.
                _diary.Lines.Add("tidied");
            }
        }

        IEnumerator Say(string what)
        {
            while (true)
            {
                _diary.Lines.Add(what);
                yield return null;
            }
        }
    }

    [Fact]
    public void A_state_that_starts_itself_anew_keeps_its_new_routine()
    {
        void Begin(Noted a) => a.Run(Again(a));
        _diary.Acts["A enter"] = Begin;
        _machine.GotoState<A>();
        for (int i = 0; i < 4; i++)
            Tick();
        Assert.Equal(2, _diary.Lines.Count(line => line == "A enter"));
        // The first of the four ticks restarts A, and Stay then waits at its first yield. The
        // other three ticks write one line each, so the new routine neither runs twice in one tick
        // nor ends with the old visit.
        Assert.Equal(3, _diary.Lines.Count(line => line == "still here"));

        IEnumerator Again(Noted a)
        {
            yield return null;
            // Replaces Begin for the second Enter. With Begin again, A would keep restarting
            // itself.
            _diary.Acts["A enter"] = again => again.Run(Stay());
            a.Go<A>();
        }

        IEnumerator Stay()
        {
            yield return null;
            while (true)
            {
                _diary.Lines.Add("still here");
                yield return null;
            }
        }
    }

    [Fact]
    public void A_routine_that_ends_or_is_stopped_keeps_no_other_from_its_turn()
    {
        EnumeratorProcessor? first = null;
        _diary.Acts["A enter"] = a =>
        {
            first = a.Run(Steps("first", 9));
            // Second ends in the first tick and stops first, which has already had its turn. Third
            // must still run in that same tick, though the set of routines changed twice before
            // it.
            a.Run(Steps("second", 1, () => a.Stop(first)));
            a.Run(Steps("third", 9));
        };
        _machine.GotoState<A>();
        _diary.Lines.Clear();
        Tick();
        Tick();
        Assert.Equal(["first", "second", "third", "A tick", "third", "A tick"], _diary.Lines);

        IEnumerator Steps(string name, int count, Action? atEnd = null)
        {
            for (int i = 0; i < count; i++)
            {
                yield return null;
                _diary.Lines.Add(name);
            }
            atEnd?.Invoke();
        }
    }

    private sealed class Walker : StateMachineScene<Walker, Diary>;

    private sealed class Walking : StateBase<Walker, Diary>
    {
        public override void Enter() => Context.Lines.Add(Owner.Object.Name);
    }

    [Fact]
    public void A_component_owns_its_machine_and_can_be_used_as_one()
    {
        Walker walker = _loop.Lasting.Create("walker").Add<Walker>();
        // The machine exists only after InitializeStateMachine, and asking for it earlier throws.
        Assert.Throws<InvalidOperationException>(() => walker.StateMachine);
        // Set before the machine exists, and handed on to it when it is made.
        walker.EnableLog = true;
        walker.InitializeStateMachine(_diary);
        // A second call changes nothing: DefaultContext is still the diary below, not null.
        walker.InitializeStateMachine(null);
        // Through the interface the component itself serves as the machine, and AddState returns a
        // machine, so calls can be chained.
        IStateMachine<Walker, Diary> machine = walker;
        machine.AddState<Walking>().GotoState<Walking>();
        Assert.True(machine.IsCurrentState<Walking>());
        Assert.Equal((true, true, _diary), (machine.EnableLog, walker.StateMachine.EnableLog, machine.DefaultContext));
        Assert.Equal(["walker"], _diary.Lines);
    }
}
