/*
 * Lets a derived class tie key codes to actions. On adds a command whose condition searches the
 * input events for that key going down, and the command manager runs the action whenever it holds.
 */
using Engine.Input;
using Engine.Scenes;
using Game.Shell.Commands;

namespace Game.Shell.DebugTools;

/// <summary>Keys that only tests have. What belongs to one happens each time it goes down.</summary>
internal abstract class TestKeys : Component
{
    private SelectiveCommandManager<TestKeys>? _commands;

    /// <summary>
    /// There is no manager if On was never called.
    /// </summary>
    protected override void WhenDestroyed() => _commands?.Release();

    protected void On(string key, Action action)
    {
        _commands ??= new SelectiveCommandManager<TestKeys>(GetType().Name, selfDestruct: false);
        _commands.Add(new(() => IsDown(key), null, SelectiveCommandExecutionType.MultipleRun, action));
    }

    private bool IsDown(string key)
    {
        foreach (InputEvent happened in Loop.Get<InputState>().Events)
            if (happened.Kind == InputKind.KeyDown && happened.Code == key)
                return true;
        return false;
    }
}
