/*
 * Ties a list of commands to a HelperExecutionRunner on a child of Commandor: its frame calls
 * UpdateFrame, which runs the subclass's Execute unless paused.
 */
using Engine.Scenes;

namespace Game.Shell.Commands;

/// <summary>Keeps commands, and goes through them each frame with a runner of its own.</summary>
public abstract class ACommandManager<TCommand>
{
    private readonly SceneObject _runner;

    protected ACommandManager(string name)
    {
        _runner = Commandor.Instance.Object.AddChild($"[CommandsManager] {name}");
        // These delegates let Commandor pause or release a manager without knowing its TCommand.
        _runner.Add<HelperExecutionRunner>(runner =>
        {
            (runner.UpdateAction, runner.Release) = (UpdateFrame, Release);
            (runner.Pause, runner.UnPause) = (() => Pause = true, () => Pause = false);
        });
    }

    public List<TCommand> CommandsList { get; } = [];

    public bool Pause { get; set; }

    public int GetCommandsCount() => CommandsList.Count;

    public void UpdateFrame()
    {
        if (!Pause)
            Execute();
    }

    /// <summary>
    /// Drops waiting commands unexecuted; once the runner is gone, no frame reaches this manager.
    /// </summary>
    public void Release()
    {
        CommandsList.Clear();
        _runner.Destroy();
    }

    protected abstract void Execute();
}
