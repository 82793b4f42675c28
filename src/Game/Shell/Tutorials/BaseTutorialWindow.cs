using Toolkit.States;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>What the steps of a lesson see of its window.</summary>
public interface ITutorialStateMachine
{
    /// <summary>The lesson breaks off, and comes again.</summary>
    void CloseWindow();

    void OnTutorialDone();
}

/// <summary>A lesson: one state for each step, and a context that they share.</summary>
public abstract class BaseTutorialWindow<T> : UIWindowBase, ITutorialStateMachine
    where T : class, new()
{
    private TutorialShowData _tutorialShowData;
    private bool _isDone;

    public T Context { get; } = new();

    public override bool IsRecieveDataBeforeOpen => true;

    protected StateMachineClass<ITutorialStateMachine, T> StateMachine { get; private set; } = null!;

    public override void OnCreated()
    {
        StateMachine = new StateMachineClass<ITutorialStateMachine, T>(this, Context);
        RegisterDataListener<TutorialShowData>(data => _tutorialShowData = data);
    }

    public override void OnOpening() => _isDone = false;

    public override void OnUpdate() => StateMachine.DoUpdate();

    public override void OnClosed()
    {
        if (!StateMachine.IsCurrentState<Null>())
            StateMachine.GotoState<Null>();
        Action<bool>? tell = _tutorialShowData.resultCallback;
        _tutorialShowData = default;
        tell?.Invoke(_isDone);
    }

    /// <summary>Told at once: the window's end may come in the next scene, or never.</summary>
    public void OnTutorialDone()
    {
        if (_isDone)
            return;
        StateMachine.GotoState<Null>();
        _isDone = true;
        _tutorialShowData.onComplete?.Invoke();
        CloseWindow();
    }

    public abstract class BaseTutorialState : StateBase<ITutorialStateMachine, T>
    {
        /// <summary>Takes from the screen what the steps have put there.</summary>
        protected virtual void Cleanup() { }
    }

    /// <summary>Nothing is being taught.</summary>
    public sealed class Null : BaseTutorialState
    {
        public override void Enter() => Cleanup();
    }

    public sealed class TutorialDone : BaseTutorialState
    {
        public override void Enter()
        {
            Cleanup();
            Owner.OnTutorialDone();
        }
    }
}
