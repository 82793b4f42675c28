namespace Game.Shell.Commands;

/// <summary>Asks the same question until the answer is yes.</summary>
public sealed class FuncCommand(Func<bool> isDone) : ABaseCommand
{
    public override bool Execute() => isDone();
}
