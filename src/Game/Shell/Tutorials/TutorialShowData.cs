namespace Game.Shell.Tutorials;

/// <summary>What a lesson's window is opened with.</summary>
/// <param name="onComplete">Called the moment the player has done it.</param>
/// <param name="resultCallback">Called when the window has gone; tells whether the player has done it.</param>
public readonly record struct TutorialShowData(Action? onComplete, Action<bool>? resultCallback);
