using Engine.Diagnostics;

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
public sealed class SelectiveCommandManager<T>(string name, bool selfDestruct) : ACommandManager<SelectiveCommand>(name)
{
    public void Add(SelectiveCommand command)
    {
        if (command.Command is not null)
            CommandsList.Add(command with { CommandAction = null });
        if (command.CommandAction is not { } action)
            return;
        bool isOnce = command.ExecutionType == SelectiveCommandExecutionType.SingleRun;
        CommandsList.Add(
            new SelectiveCommand(
                command.ConditionToExecute,
                new PrototypeActionCommand(action),
                isOnce ? SelectiveCommandExecutionType.SingleRun : SelectiveCommandExecutionType.MultipleRun
            )
        );
    }

    public int GetCommandsCountByType(SelectiveCommandExecutionType type) =>
        CommandsList.Count(command => command.ExecutionType == type);

    protected override void Execute()
    {
        // What runs may add others, or release them all.
        for (int i = 0; i < CommandsList.Count; )
        {
            if (!IsFinished(CommandsList[i]))
                i++;
            else if (CommandsList.Count > 0)
                CommandsList.RemoveAt(i);
        }
        if (CommandsList.Count == 0 && selfDestruct)
            Release();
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
