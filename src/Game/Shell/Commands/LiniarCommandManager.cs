using Toolkit.States;

namespace Game.Shell.Commands;

/// <summary>Carries out one command after the other. What is added to an empty line is tried at once.</summary>
/// <typeparam name="T">For whom it works.</typeparam>
public sealed class LiniarCommandManager<T> : ACommandManager<ABaseCommand>, IStateObject<ICommandState>
{
    /// <param name="selfDestruct">It goes as soon as it has nothing to do for a frame.</param>
    public LiniarCommandManager(string name, bool selfDestruct)
        : base(name)
    {
        var idle = new Idle<T>(this) { SelfDestroyOnEmpty = selfDestruct };
        var executing = new Executing<T>(this) { AvailableStates = [idle] };
        idle.AvailableStates = [executing];
        idle.GotoState(idle);
    }

    public ICommandState? CurrentState { get; set; }
    public ICommandState? PreviousState { get; set; }

    public void Add(ABaseCommand command)
    {
        CommandsList.Add(command);
        CurrentState?.ExecuteNextCommand();
    }

    protected override void Execute() => CurrentState?.OnFrameUpdate();
}

public interface ICommandState : IBaseState
{
    void OnFrameUpdate();

    void ExecuteNextCommand();
}
