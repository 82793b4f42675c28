using Engine.Scenes;
using Toolkit.States;

namespace Game.Shell.Commands;

/// <summary>Carries out one command after the other. What is added to an empty line is tried at once.</summary>
/// <typeparam name="T">For whom it works.</typeparam>
public sealed class LiniarCommandManager<T> : IStateObject<ICommandState>
{
    private readonly SceneObject _goCommand;
    private bool _paused;

    /// <param name="selfDestruct">It goes as soon as it has nothing to do for a frame.</param>
    public LiniarCommandManager(string name, bool selfDestruct)
    {
        _goCommand = Commandor.Instance.Object.AddChild($"[CommandsManager] {name}");
        _goCommand.Add<HelperExecutionRunner>(runner =>
        {
            (runner.UpdateAction, runner.Release) = (UpdateFrame, Release);
            (runner.Pause, runner.UnPause) = (() => _paused = true, () => _paused = false);
        });
        var idle = new Idle<T>(this) { SelfDestroyOnEmpty = selfDestruct };
        var executing = new Executing<T>(this) { AvailableStates = [idle] };
        idle.AvailableStates = [executing];
        idle.GotoState(idle);
    }

    public List<ABaseCommand> CommandsList { get; } = [];
    public ICommandState? CurrentState { get; set; }
    public ICommandState? PreviousState { get; set; }

    public bool Pause
    {
        set => _paused = value;
    }

    public void Add(ABaseCommand command)
    {
        CommandsList.Add(command);
        CurrentState?.ExecuteNextCommand();
    }

    public int GetCommandsCount() => CommandsList.Count;

    public void UpdateFrame()
    {
        if (!_paused)
            CurrentState?.OnFrameUpdate();
    }

    public void Release()
    {
        CommandsList.Clear();
        _goCommand.Destroy();
    }
}

public interface ICommandState : IBaseState
{
    void OnFrameUpdate();

    void ExecuteNextCommand();
}
