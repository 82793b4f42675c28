namespace Game.Shell.Commands;

/// <summary>A piece of work that may take several attempts.</summary>
public abstract class ABaseCommand
{
    /// <summary>True when the work is done.</summary>
    public abstract bool Execute();
}

/// <summary>Does a single thing, and is done.</summary>
public sealed class PrototypeActionCommand(Action action) : ABaseCommand
{
    public override bool Execute()
    {
        action();
        return true;
    }
}
