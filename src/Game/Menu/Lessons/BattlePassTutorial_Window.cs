/*
 * Leads the player from the menu to a claimed battle pass reward and out again. Begin starts the
 * chain only when a reward is ready; GoToBattlePass, ClaimReward, WaitForCollectRewads and
 * ExitFromBattlePass then follow one another, with a way back from ClaimReward if the window is
 * closed too early. The steps read the pass service and the open windows anew on each run and keep
 * nothing but the reward count in ClaimReward.
 */
using Game.Kinds;
using Game.Menu.Pass;
using Game.Shell.Tutorials;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>The first reward of the battle pass waits to be taken.</summary>
public sealed class BattlePassTutorial_Window : MenuLesson
{
    protected override bool EndsWithFight => false;
    protected override bool IsInPlace => Context.IsMergeTab || UIEvents.IsWindowOpen(MainMenu.BattlePass);

    public void Construct(DataProvider<BattlePassService> pass) => Context.service_BattlePass = pass;

    protected override void Begin()
    {
        // The pattern fails on a null Value too, so a missing service closes the lesson just as a
        // dead one or a count of 0 does.
        if (Context.service_BattlePass.Value is { IsServiceAlive: true, AvailableRewardItems: > 0 })
            StateMachine.GotoState<GoToBattlePass>();
        else
            CloseWindow();
    }

    public abstract class PassStep : Step
    {
        /// <summary>
        /// The steps below read Value with !, which holds only while this answers OK. Leaving the
        /// menu is tested first, so it closes the lesson even when the service is gone as well.
        /// </summary>
        protected override ValidateState GetStateValidity() =>
            !Context.IsInMenu ? ValidateState.ForceClose
            : Context.service_BattlePass.Value is { IsServiceAlive: true } ? ValidateState.OK
            : ValidateState.Error;
    }

    public sealed class GoToBattlePass : PassStep
    {
        protected override void GoToDefaultNextState() => GotoState<ClaimReward>();

        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (UIEvents.IsWindowOpen(MainMenu.BattlePass))
                GoToDefaultNextState();
            else
                Context.PointOut(TutorialConstants.Names.InMenuBattlePass);
        }
    }

    /// <summary>Any reward will do: the first may have been taken before.</summary>
    public sealed class ClaimReward : PassStep
    {
        protected override void GoToDefaultNextState() => GotoState<WaitForCollectRewads>();

        private int _ready;

        protected override int StepIndex => 1;

        protected override void OnEnter() => _ready = Context.service_BattlePass.Value!.AvailableRewardItems;

        protected override void OnExecute()
        {
            // Comes before the window test, so a reward taken just before the window closes still
            // counts. With 3 ready on entry, taking one leaves 2 and the lesson goes on; at 3, a
            // closed window leads back to GoToBattlePass, and the next entry counts afresh.
            if (Context.service_BattlePass.Value!.AvailableRewardItems < _ready)
                GoToDefaultNextState();
            else if (!UIEvents.IsWindowOpen(MainMenu.BattlePass))
                GotoState<GoToBattlePass>();
            else
                Context.PointAt(TutorialConstants.Names.InMenuTakeRewards);
        }
    }

    public sealed class WaitForCollectRewads : PassStep
    {
        protected override void GoToDefaultNextState() => GotoState<ExitFromBattlePass>();

        protected override void OnExecute()
        {
            if (!Context.service_BattlePass.Value!.IsOpenedCollectableRewardWindow)
                GoToDefaultNextState();
        }
    }

    public sealed class ExitFromBattlePass : PassStep
    {
        protected override int StepIndex => 2;

        protected override void OnExecute()
        {
            // The hand stays away while the reward window is up. After that it shows the next
            // reward as long as one is left, and the close button at 0.
            if (!UIEvents.IsWindowOpen(MainMenu.BattlePass))
                GoToDefaultNextState();
            else if (!Context.service_BattlePass.Value!.IsOpenedCollectableRewardWindow)
                Context.PointAt(
                    Context.service_BattlePass.Value.AvailableRewardItems > 0
                        ? TutorialConstants.Names.InMenuTakeRewards
                        : TutorialConstants.Names.InMenuCloseBattlePass
                );
        }
    }
}
