/*
 * Runs a lesson as a row of states, each of which may show the scene objects listed under its step
 * number in the shared context. Entering a state checks it, hides the objects of all steps, shows
 * its own, then calls OnEnter and a first Execute. Execute checks again before OnExecute, and a
 * state that isn't OK closes the whole window. Closing the window hides whatever a step has left
 * on show.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Shell.Tutorials;

/// <summary>What each step shows, by its number.</summary>
public class SharedContextWithStates
{
    public List<StateData> states { get; } = [];

    public sealed record StateData(params SceneObject?[] gameObjects);
}

/// <summary>A lesson whose steps have their own things to show, and services in their context.</summary>
public abstract class TutorialWithStatesWindow<T> : BaseTutorialWindow<T>
    where T : SharedContextWithStates, new()
{
    public void Construct(Container container) => container.Inject(Context);

    public override void OnClosed()
    {
        base.OnClosed();
        HideSteps(Context);
    }

    private static void HideSteps(SharedContextWithStates context)
    {
        foreach (SharedContextWithStates.StateData step in context.states)
            SetActive(step.gameObjects, isActive: false);
    }

    private static void SetActive(SceneObject?[] things, bool isActive)
    {
        foreach (SceneObject? thing in things)
            thing?.ActiveSelf = isActive;
    }

    public abstract class BaseTutorialStateWithStates : BaseTutorialState
    {
        protected enum ValidateState
        {
            Undefined = 0,
            OK = 1,
            ForceClose = 2,
            Error = 3,
        }

        /// <summary>Below 0 it shows nothing.</summary>
        protected virtual int StepIndex => -1;

        /// <summary>A step may lead on to the next one while it begins.</summary>
        protected bool IsCurrent { get; private set; }

        public override void Enter()
        {
            if (!TryValidateState())
                return;
            IsCurrent = true;
            // Hiding comes before showing, so an object listed under both the last step and this
            // one ends up visible.
            Cleanup();
            SetObjectsActive(StepIndex, isActive: true);
            OnEnter();
            // If Exit ran during OnEnter, IsCurrent is false by now and this does nothing.
            Execute();
        }

        public override void Execute()
        {
            if (IsCurrent && TryValidateState())
                OnExecute();
        }

        /// <summary>
        /// Leaves the step's objects on show: the next Enter or the closing of the window hides
        /// them.
        /// </summary>
        public override void Exit()
        {
            IsCurrent = false;
            OnExit();
        }

        protected override void Cleanup() => HideSteps(Context);

        protected virtual void OnEnter() { }

        protected virtual void OnExecute() { }

        protected virtual void OnExit() { }

        /// <summary>Where the lesson goes on once the player has done what is shown.</summary>
        protected abstract void GoToDefaultNextState();

        protected virtual ValidateState GetStateValidity() => ValidateState.OK;

        protected void SetObjectsActive(int stepIndex, bool isActive)
        {
            // With three steps listed, 0 to 2 work; -1 and 3 are passed over silently.
            if (stepIndex >= 0 && stepIndex < Context.states.Count)
                SetActive(Context.states[stepIndex].gameObjects, isActive);
        }

        private bool TryValidateState()
        {
            ValidateState validity = GetStateValidity();
            if (validity == ValidateState.OK)
                return true;
            // ForceClose is an expected end and stays out of the log; Undefined and Error are
            // reported before the window closes.
            if (validity != ValidateState.ForceClose)
                Log.Error(
                    $"Tutorial {Owner.GetType().Name} -> {GetType().Name} with step index {StepIndex}. ValidateState() returns {validity} state"
                );
            Owner.CloseWindow();
            return false;
        }
    }
}
