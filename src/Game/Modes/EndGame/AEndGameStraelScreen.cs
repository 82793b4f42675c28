using Engine.Diagnostics;
using Game.Kinds;
using Game.Shell.Covers;
using Toolkit.Windows;

namespace Game.Modes.EndGame;

/// <summary>
/// Stands for a battle's end screen towards the phase framework. The window that fits the result shows it, and
/// deactivates this one when the player is done.
/// </summary>
public abstract class AEndGameStraelScreen : AGameScreen
{
    public abstract GameScreen EndGameSpeenType { get; }

    public override void Activate(object?[] data)
    {
        if (data is not { Length: > 0 })
            Log.Error("No addtional data's");
        if (data is [IEndResult result, ..])
            result.ShowOn(this);
        else
            Open(EndGameSpeenType, window => UIEvents.ShowWindow(window, this));
    }

    /// <summary>A window listens for its own kind of result, so each goes out as what it is.</summary>
    internal void Open<T>(GameScreen window, T result) => Open(window, id => UIEvents.ShowWindow(id, this, result));

    /// <summary>Without a window nobody could ever leave the battle.</summary>
    private void Open(GameScreen window, Action<GameScreen> show)
    {
        show(window);
        if (UIEvents.IsWindowOpen(window))
            return;
        Log.Warning($"No window {window} shows the result; the battle is left at once.");
        OnDeactivate();
    }
}

public sealed class UIGameWinStraelProxy : AEndGameStraelScreen
{
    public override GameScreen EndGameSpeenType => GameScreen.Win;
}

public sealed class UIGameLoseStraelProxy : AEndGameStraelScreen
{
    public override GameScreen EndGameSpeenType => GameScreen.Lose;
}
