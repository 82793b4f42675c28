/*
 * Makes both tapping bonuses free and then points at their buttons one after the other, first
 * faster clicks, then double income. The shared base step watches the bonus itself and not the
 * button, so it moves on as soon as the bonus runs. After the second one the lesson is over.
 */
using Game.Kinds;
using Game.Menu.Tapping;
using Game.Merge.Taps;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Game.Menu.Lessons.Tapping;

/// <summary>Both bonuses of tapping, each once as a present.</summary>
public sealed class ClickerRewards_Window : MenuLesson
{
    protected override void Begin()
    {
        // Before a button is pointed at, or its first click would cost something.
        UIEvents.SendData(MainMenu.MainMerge, new SetFreeReward(BonusesModule.BonusType.SpeedUpAutoClicks));
        UIEvents.SendData(MainMenu.MainMerge, new SetFreeReward(BonusesModule.BonusType.MultiplyIncome));
        StateMachine.GotoState<ActivateBonus_SpeedUp>();
    }

    /// <summary>
    /// What both steps have in common; a subclass names the bonus, its button and the way on.
    /// </summary>
    public abstract class ClickOnBonusBase : Step
    {
        protected abstract BonusesModule.BonusType TARGET_BONUS { get; }

        protected abstract string Button { get; }

        protected abstract void GotoNextState();

        protected override void OnExecute()
        {
            // The clicker is asked for anew each time, and without one the lesson closes, as no
            // bonus could be seen to start.
            if (Context.Clicker is not { } clicker)
                Owner.CloseWindow();
            else if (clicker.BonusesModule.IsBonusActive(TARGET_BONUS))
                GotoNextState();
            else
                Context.PointAt(Button);
        }
    }

    /// <summary>
    /// If the bonus is running already, the step goes on without pointing at anything.
    /// </summary>
    public sealed class ActivateBonus_SpeedUp : ClickOnBonusBase
    {
        protected override int StepIndex => 0;
        protected override BonusesModule.BonusType TARGET_BONUS => BonusesModule.BonusType.SpeedUpAutoClicks;
        protected override string Button => TutorialConstants.Names.InMenuFasterClicks;

        protected override void GotoNextState() => GotoState<ActivateBonus_X2Income>();
    }

    public sealed class ActivateBonus_X2Income : ClickOnBonusBase
    {
        protected override int StepIndex => 1;
        protected override BonusesModule.BonusType TARGET_BONUS => BonusesModule.BonusType.MultiplyIncome;
        protected override string Button => TutorialConstants.Names.InMenuDoubleCoins;

        /// <summary>
        /// The base is the plain Step, whose default way on is TutorialDone, so this ends the
        /// lesson.
        /// </summary>
        protected override void GotoNextState() => GoToDefaultNextState();
    }
}
