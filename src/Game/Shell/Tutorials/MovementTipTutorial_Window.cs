/*
 * Shows a hint for a few seconds and then reports the lesson as done. OnCreated hands the shared
 * context its clock, OnOpening starts TimerToClose, and that state counts down until it calls its
 * owner.
 */
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>Stays for a moment. While the battle is paused nobody sees it, and its time stands still.</summary>
public sealed class MovementTipTutorial_Window : BaseTutorialWindow<MovementTipTutorial_Window.SharedContext>
{
    public override void OnOpening()
    {
        // The base clears the done mark; without that, a second showing would ignore
        // OnTutorialDone and stay open.
        base.OnOpening();
        StateMachine.GotoState<TimerToClose>();
    }

    public sealed class SharedContext
    {
        public float timeOnScreen { get; set; } = 4;
        public Func<float> SecondsPassed { get; set; } = static () => 0;
    }

    public override void OnCreated()
    {
        // The base creates the state machine that OnOpening needs.
        base.OnCreated();
        Context.SecondsPassed = () => UIEvents.IsWindowOpen(GameScreen.Pause) ? 0 : Clock.RealDelta;
    }

    public sealed class TimerToClose : BaseTutorialState
    {
        private float _timeLeft;

        public override void Enter() => _timeLeft = Context.timeOnScreen;

        public override void Execute()
        {
            _timeLeft -= Context.SecondsPassed();
            if (_timeLeft <= 0)
                Owner.OnTutorialDone();
        }
    }
}
