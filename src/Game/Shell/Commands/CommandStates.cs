/*
 * The two states between which LiniarCommandManager works off its list. Adding a command moves
 * Idle to Executing, which tries the first command on entry and again each frame until it is done,
 * then returns to Idle. Idle goes straight back while commands remain.
 */
using Engine.Diagnostics;
using Toolkit.Observer;
using Toolkit.States;

namespace Game.Shell.Commands;

public abstract class ACommandState<T>(LiniarCommandManager<T> owner)
    : ABaseState<LiniarCommandManager<T>, ACommandState<T>, ICommandState>(owner),
        ICommandState
{
    public virtual void OnFrameUpdate() { }

    /// <summary>
    /// Does nothing unless overridden, so a command added during Executing waits its turn.
    /// </summary>
    public virtual void ExecuteNextCommand() { }

    protected override void Enabled(Pack pack) => Enabled();

    protected override void Disabled() { }
}

/// <summary>The line is empty.</summary>
public sealed class Idle<T>(LiniarCommandManager<T> owner) : ACommandState<T>(owner)
{
    public bool SelfDestroyOnEmpty { get; init; }

    public override void OnFrameUpdate()
    {
        // Reached only by a frame that still finds the manager idle.
        if (SelfDestroyOnEmpty)
            StateOwner.Release();
    }

    public override void ExecuteNextCommand() => GotoState<Executing<T>>();

    protected override void Enabled()
    {
        if (StateOwner.GetCommandsCount() > 0)
            GotoState<Executing<T>>();
    }
}

/// <summary>The first command is tried until it is done. One that breaks gives way to the next.</summary>
public sealed class Executing<T>(LiniarCommandManager<T> owner) : ACommandState<T>(owner)
{
    public override void OnFrameUpdate() => Enabled();

    protected override void Enabled()
    {
        if (StateOwner.GetCommandsCount() == 0)
        {
            GotoState<Idle<T>>();
            return;
        }
        ABaseCommand first = StateOwner.CommandsList[0];
        if (!IsDone(first))
            return;
        // Removes by reference, not by position: if the command emptied the list while it ran,
        // this does nothing.
        StateOwner.CommandsList.Remove(first);
        GotoState<Idle<T>>();
    }

    private static bool IsDone(ABaseCommand command)
    {
        try
        {
            return command.Execute();
        }
        catch (Exception e)
        {
            Log.Error($"{command.GetType().Name} failed and is left out.", e);
            // Counts as done, or the broken command would be retried each frame and block those
            // behind it.
            return true;
        }
    }
}
