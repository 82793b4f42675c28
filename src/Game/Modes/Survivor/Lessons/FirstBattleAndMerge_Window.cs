using System.Collections;
using Game.Kinds;
using Game.Menu.Arena;
using Game.Menu.Lessons;
using Game.Menu.Station;
using Game.Profile.Saves;
using Game.Shell.Tutorials;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Lessons;

/// <summary>
/// Leads through the arena's door and, in the run, through the first choice. It lives through the change of scenes; a run that
/// ends before the first choice teaches nothing, so it comes once more then.
/// </summary>
public sealed class FirstBattleAndMerge_Window : MenuLesson
{
    /// <summary>Whoever is on his way to the next floor already hardly notices it.</summary>
    private const float TimeToNotice = 1.5f;

    private bool _hasLeft;

    public override bool OutlivesScene => _hasLeft;
    protected override bool EndsWithFight => TimeInSight > TimeToNotice;
    protected override bool IsInPlace =>
        _hasLeft || (Context.IsMergeTab && !Context.service_MergeGrid.IsDressingForgottenAnywhere);

    public override void OnClosing()
    {
        base.OnClosing();
        EventAggregator.RemoveListener<ArenaRun>(this);
        _hasLeft = false;
    }

    protected override void Begin()
    {
        _hasLeft = false;
        EventAggregator.AddListener<ArenaRun>(
            this,
            _ =>
            {
                _hasLeft = true;
                StateMachine.GotoState<MoveToPartsMergeCircle>();
            }
        );
        StateMachine.GotoState<TapToPlay>();
    }

    public sealed class TapToPlay : Step
    {
        protected override int StepIndex => 0;

        // Nothing else is dimmed: whoever has coins left or a new part does well to use them first.
        protected override void OnExecute() => Context.PointAt(TutorialConstants.Names.InMenuArenaButton);
    }

    /// <summary>A step of the run: it begins in the menu still, and ends with the run.</summary>
    public abstract class RunStep : Step
    {
        private bool _hasBegun;

        /// <summary>A level brings a part or a skill.</summary>
        protected static bool IsChoosing =>
            UIEvents.IsWindowOpen(GameScreen.ChoiseBodyPart) || UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill);

        protected override ValidateState GetStateValidity()
        {
            _hasBegun |= Context.Mode == Gamemode.Survivor;
            return _hasBegun && Context.Mode != Gamemode.Survivor ? ValidateState.ForceClose : ValidateState.OK;
        }

        protected override void OnExit() => _hasBegun = false;
    }

    public sealed class MoveToPartsMergeCircle : RunStep
    {
        protected override void GoToDefaultNextState() => GotoState<WaitingPartPointShopClose>();

        protected override void OnEnter() => RunEnumerator(Wait());

        private IEnumerator Wait()
        {
            yield return TutorialYielders.WaitUntil(() => Context.Mode == Gamemode.Survivor);
            yield return TutorialYielders.WaitForScreenState(GameScreen.Default, isOpen: true);
            DataPhaseMediator.Instance.Tutorial_PartShop = true;
            yield return TutorialYielders.WaitUntil(() => IsChoosing);
            GoToDefaultNextState();
        }
    }

    /// <summary>The choice speaks for itself.</summary>
    public sealed class WaitingPartPointShopClose : RunStep
    {
        protected override void GoToDefaultNextState() => GotoState<MoveToMergeCircle>();

        protected override void OnEnter() => RunEnumerator(Wait());

        protected override void OnExit()
        {
            base.OnExit();
            DataPhaseMediator.Instance.Tutorial_PartShop = false;
        }

        private IEnumerator Wait()
        {
            yield return TutorialYielders.WaitUntil(() => !IsChoosing);
            GoToDefaultNextState();
        }
    }

    /// <summary>Where a run has a station, the hero goes there next; it explains itself when it opens.</summary>
    public sealed class MoveToMergeCircle : RunStep
    {
        protected override void OnEnter()
        {
            if (TutorialWorldObject.TryGetWObject(TutorialConstants.Names.InGameMergeEnter, out _, out _))
                RunEnumerator(Wait());
            else
                GoToDefaultNextState();
        }

        protected override void OnExit()
        {
            base.OnExit();
            TutorialYielders.StopWaiting<OnMergeOpen>();
        }

        private IEnumerator Wait()
        {
            yield return TutorialYielders.WaitForEvent<OnMergeOpen>();
            GoToDefaultNextState();
        }
    }
}
