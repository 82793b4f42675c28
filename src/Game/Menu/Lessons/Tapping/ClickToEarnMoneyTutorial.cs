/*
 * Switches between two steps: one waits, the other points at the monster. Both read
 * Context.IsQuiet, which OnUpdate works out from the taps, the time since the last input and other
 * open lessons. Neither step leads to an end, so the lesson stays until it is closed.
 */
using Engine.Input;
using Engine.Scenes;
using Game.Merge.Taps;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons.Tapping;

/// <summary>A hand at the monster's side whenever the money is out and nothing else is left to do.</summary>
public sealed class ClickToEarnMoneyTutorial : MenuLesson
{
    private const int EnoughTaps = 20;
    private const float SilentSeconds = 4;

    private MergeClickerService? _clicker;
    private int _taps;
    private double _lastAction;

    protected override bool EndsWithFight => false;

    public override void OnUpdate()
    {
        // Time out of sight counts as action too, so the four seconds start anew when the menu is
        // back in view.
        if (Loop.TryGet<InputState>() is { Events.Count: > 0 } || !LessonContext.IsInSight)
            _lastAction = Clock.RealNow;
        // Set before the base update, so that whatever runs there reads this frame's value. From
        // the twentieth tap on it stays true until the lesson begins again.
        Context.IsQuiet = _taps >= EnoughTaps || Clock.RealNow - _lastAction < SilentSeconds || Context.IsLessonOpen;
        base.OnUpdate();
    }

    public override void OnClosing()
    {
        base.OnClosing();
        // Undoes the subscription made in Begin; otherwise taps after a reopening would count
        // twice.
        _clicker?.OnUserClick -= Count;
        _clicker = null;
    }

    protected override void Begin()
    {
        (_taps, _lastAction, Context.IsQuiet) = (0, Clock.RealNow, true);
        _clicker = Context.Clicker;
        _clicker?.OnUserClick += Count;
        StateMachine.GotoState<WaitForCondition>();
    }

    private void Count() => _taps++;

    public sealed class TapsAnim : Step<WaitForCondition>
    {
        protected override void OnExecute()
        {
            if (Context.IsQuiet || !Context.HasNothingToDo)
                GoToDefaultNextState();
            else
                Context.PointAt(TutorialConstants.Names.PlayerCenter);
        }
    }

    public sealed class WaitForCondition : Step<TapsAnim>
    {
        protected override void OnExecute()
        {
            if (!Context.IsQuiet && Context.HasNothingToDo)
                GoToDefaultNextState();
        }
    }
}
