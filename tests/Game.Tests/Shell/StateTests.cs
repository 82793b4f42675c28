using Toolkit.Observer;
using Toolkit.States;

namespace Game.Tests.Shell;

public sealed class StateTests
{
    private sealed class Walker : IStateObject<IBaseState>
    {
        public string Heard { get; set; } = "";
        public IBaseState? CurrentState { get; set; }
        public IBaseState? PreviousState { get; set; }
    }

    private abstract class Step(Walker owner) : ABaseState<Walker, Step, IBaseState>(owner)
    {
        protected override void Enabled() => StateOwner.Heard += $"+{GetType().Name}";

        protected override void Enabled(Pack pack) => StateOwner.Heard += $"+{GetType().Name}({pack.Parameters[0]})";

        protected override void Disabled() => StateOwner.Heard += $"-{GetType().Name}";
    }

    private sealed class Idle(Walker owner) : Step(owner);

    private sealed class Run(Walker owner) : Step(owner);

    [Fact]
    public void A_state_goes_where_it_may_and_stays_where_it_is_otherwise()
    {
        var walker = new Walker();
        var run = new Run(walker);
        var idle = new Idle(walker) { AvailableStates = [run] };
        idle.GotoState(idle);
        Assert.Null(walker.PreviousState);

        idle.GotoState<Run>(new Pack(3));
        Assert.Equal("+Idle-Idle+Run(3)", walker.Heard);
        Assert.Throws<InvalidOperationException>(run.GotoState<Idle>);
        Assert.Equal("+Idle-Idle+Run(3)", walker.Heard);
        Assert.Equal((run, idle), (walker.CurrentState, walker.PreviousState));
    }
}
