using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Shell.Commands;

public enum SelectiveCommandExecutionType
{
    SingleRun = 0,
    MultipleRun = 1,
    MultipleRunTillCommandEndThenRemoveCommand = 2,
}

/// <summary>Something to do whenever, or as soon as, a condition holds. An action counts as a command of its own.</summary>
public readonly record struct SelectiveCommand(
    Func<bool> ConditionToExecute,
    ABaseCommand? Command,
    SelectiveCommandExecutionType ExecutionType,
    Action? CommandAction = null
);

/// <summary>Watches over conditions, and does what belongs to those that hold, in order.</summary>
/// <typeparam name="T">For whom it works.</typeparam>
public sealed class SelectiveCommandManager<T>
{
    private readonly List<SelectiveCommand> _commandList = [];
    private readonly SceneObject _goHelper;
    private readonly bool _selfDestruct;
    private bool _paused;

    public SelectiveCommandManager(string name, bool selfDestruct)
    {
        _selfDestruct = selfDestruct;
        _goHelper = Commandor.Instance.Object.AddChild($"[CommandsManager] {name}");
        _goHelper.Add<HelperExecutionRunner>(runner =>
        {
            (runner.UpdateAction, runner.Release) = (UpdateFrame, Release);
            (runner.Pause, runner.UnPause) = (() => _paused = true, () => _paused = false);
        });
    }

    public bool Pause
    {
        set => _paused = value;
    }

    public void Add(SelectiveCommand command)
    {
        if (command.Command is not null)
            _commandList.Add(command with { CommandAction = null });
        if (command.CommandAction is not { } action)
            return;
        bool isOnce = command.ExecutionType == SelectiveCommandExecutionType.SingleRun;
        _commandList.Add(
            new SelectiveCommand(
                command.ConditionToExecute,
                new PrototypeActionCommand(action),
                isOnce ? SelectiveCommandExecutionType.SingleRun : SelectiveCommandExecutionType.MultipleRun
            )
        );
    }

    public int GetCommandsCount() => _commandList.Count;

    public int GetCommandsCountByType(SelectiveCommandExecutionType type)
    {
        int count = 0;
        foreach (SelectiveCommand command in _commandList)
            count += command.ExecutionType == type ? 1 : 0;
        return count;
    }

    public void UpdateFrame()
    {
        if (_paused)
            return;
        for (int i = 0; i < _commandList.Count; )
        {
            if (IsFinished(_commandList[i]))
                _commandList.RemoveAt(i);
            else
                i++;
        }
        if (_commandList.Count == 0 && _selfDestruct)
            Release();
    }

    public void Release()
    {
        _commandList.Clear();
        _goHelper.Destroy();
    }

    /// <summary>One that breaks is left out from then on.</summary>
    private static bool IsFinished(SelectiveCommand command)
    {
        try
        {
            if (!command.ConditionToExecute())
                return false;
            bool isDone = command.Command!.Execute();
            return command.ExecutionType switch
            {
                SelectiveCommandExecutionType.SingleRun => true,
                SelectiveCommandExecutionType.MultipleRun => false,
                _ => isDone,
            };
        }
        catch (Exception e)
        {
            Log.Error($"{command.Command?.GetType().Name} failed and is left out.", e);
            return true;
        }
    }
}
