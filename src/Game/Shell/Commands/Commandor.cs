using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Shell.Commands;

/// <summary>Holds those who carry out commands, each on an object below its own, and stops them all at once.</summary>
public sealed class Commandor : SingletonBehavior<Commandor>
{
    protected override void WhenStarted() => Object.Name = "[Commandor]";

    public void PauseAll(bool pause) => Tell(runner => pause ? runner.Pause : runner.UnPause);

    public void ReleaseAll() => Tell(runner => runner.Release);

    private void Tell(Func<HelperExecutionRunner, Action?> what)
    {
        foreach (SceneObject child in Object.Children)
            if (child.Get<HelperExecutionRunner>() is { } runner)
                what(runner)?.Invoke();
    }
}

/// <summary>Lends a frame to someone who has no component of his own.</summary>
public class HelperExecutionRunner : Component
{
    public Action? Pause { get; set; }
    public Action? UnPause { get; set; }
    public Action? Release { get; set; }
    public Action? UpdateAction { get; set; }

    protected override void EveryFrame() => UpdateAction?.Invoke();
}

/// <summary>A runner for commands that belong to no manager.</summary>
public sealed class CommandHelper : HelperExecutionRunner;
