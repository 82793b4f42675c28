using Game.Kinds;
using Game.Looks.Sounds;
using Toolkit.Events;
using Toolkit.States;
using Toolkit.Windows;
using Context = Game.Menu.Heroes.LevelsViewStateMachine.Context;
using DragState = Game.Menu.Heroes.LevelsViewStateMachine.DragState;

namespace Game.Menu.Heroes.ViewStates;

/// <summary>A step in how the player looks through the heroes.</summary>
internal abstract class ViewState : StateBase<LevelsViewStateMachine, Context>
{
    protected ILevelsScrollView View => Context.scrollView;
    protected UIActiveLevelInfo Info => Context.selectedLevelInfo;
    protected LevelsSelectorService Selector => Context.levelsSelector;

    protected void ZoomIn(bool isAnimated)
    {
        (Context.isSelected, Context.isSelectAnimated) = (true, isAnimated);
        GotoState<ChangeSelectState>();
    }
}

/// <summary>The window is closed.</summary>
internal sealed class ClosedState : ViewState;

/// <summary>
/// The first look: all heroes side by side, and one button to draw near. It works for those too who can't be had yet, and
/// however the player leaves, the tabs come back.
/// </summary>
internal sealed class UnlockActAvailableState : ViewState
{
    public override void Enter()
    {
        View.SetZoomInMode(isZoomIn: false, useAnimation: false, onDone: null);
        View.ScrollToItem(Selector.SelectedPhase, playAnimation: false);
        if (Selector.SelectedPhase is { } phase)
            Info.Show(phase, UIActiveLevelInfo.State.NewActAvailable);
        Info.SetSelectPhaseCallback(Select, null, null);
        UIEvents.HideWindow(MainMenu.DefaultOverlay);
    }

    public override void Exit()
    {
        Info.SetSelectPhaseCallback(null, null, null);
        UIEvents.ShowWindow(MainMenu.DefaultOverlay);
        EventAggregator.Invoke(new OnActionDone(ActionType.UnlockedAct));
    }

    private void Select()
    {
        Selector.SelectPhase(View.SelectedPhase);
        ZoomIn(isAnimated: true);
    }
}

internal sealed class ChangeSelectState : ViewState
{
    public override void Enter()
    {
        if (Context.isSelectAnimated)
            Info.Hide();
        View.SetZoomInMode(Context.isSelected, Context.isSelectAnimated, GotoState<LevelSelectedState>);
    }
}

/// <summary>One hero stands in the middle, and the panel speaks of him.</summary>
internal sealed class LevelSelectedState : ViewState
{
    public override void Enter()
    {
        View.ScrollToItem(Selector.SelectedPhase, playAnimation: false);
        Info.SetSelectPhaseCallback(
            null,
            Selector.CanGetPrevPhase ? () => Selector.SelectPrevPhase() : null,
            Selector.CanGetNextPhase ? () => Selector.SelectNextPhase() : null
        );
        if (Selector.SelectedPhase is { } phase)
            Info.Show(phase, UIActiveLevelInfo.State.Selected);
        Selector.OnSelectedPhaseChanged += Follow;
    }

    public override void Execute()
    {
        if (Context.dragState == DragState.Started)
            GotoState<UserScrollState>();
    }

    public override void Exit()
    {
        Selector.OnSelectedPhaseChanged -= Follow;
        Info.SetSelectPhaseCallback(null, null, null);
    }

    /// <summary>An arrow has chosen, or somebody else, such as the strip of faces.</summary>
    private void Follow(PhaseInfo phase)
    {
        if (phase == View.SelectedPhase)
            return;
        Context.scrollToPhase = phase;
        GotoState<ScrollToPhase>();
    }
}

/// <summary>The row hangs on a finger.</summary>
internal sealed class UserScrollState : ViewState
{
    public override void Enter()
    {
        // Whatever still glides stands still.
        View.ManualScroll(0);
        Info.Hide();
    }

    public override void Execute()
    {
        if (Context.dragState == DragState.End)
            GotoState<SnapToLevelState>();
        else if (Context.dragState == DragState.Active)
            View.ManualScroll(Context.rawDragDelta.X / View.ReferenceScreenSize * Context.scrollSensivity);
    }
}

internal sealed class SnapToLevelState : ViewState
{
    public override void Enter() => View.SnapScrollTo(Context.snapType, Choose);

    public override void Execute()
    {
        if (Context.dragState == DragState.Started)
            GotoState<UserScrollState>();
    }

    private void Choose()
    {
        if (Selector.SelectedPhase != View.SelectedPhase)
            Owner.Loop.TryGet<GameSounds>()?.Play(Effect.Switch);
        Selector.SelectPhase(View.SelectedPhase);
        GotoState<LevelSelectedState>();
    }
}

/// <summary>On the way to a hero that was asked for.</summary>
internal sealed class ScrollToPhase : ViewState
{
    public override void Enter()
    {
        if (Context.scrollToPhase is not { } target)
        {
            ZoomIn(isAnimated: true);
            return;
        }
        Selector.OnSelectedPhaseChanged += Turn;
        Info.Show(target, UIActiveLevelInfo.State.Scroll);
        Owner.Loop.TryGet<GameSounds>()?.Play(Effect.Switch);
        View.ScrollToItem(
            target,
            playAnimation: true,
            () =>
            {
                Selector.SelectPhase(target);
                ZoomIn(isAnimated: false);
            }
        );
    }

    public override void Exit() => Selector.OnSelectedPhaseChanged -= Turn;

    /// <summary>Somebody has thought better of it on the way.</summary>
    private void Turn(PhaseInfo phase)
    {
        if (phase == Context.scrollToPhase)
            return;
        Context.scrollToPhase = phase;
        GotoState<ScrollToPhase>();
    }
}
