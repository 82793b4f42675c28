namespace Game.Shell.DebugTools;

/// <summary>
/// Where the running mode leaves what a panel for testers may do to it. A build with such a panel binds one; without it
/// nobody sets or calls anything.
/// </summary>
public interface IDebugHotButtons
{
    Action? OnWinCall { get; set; }
    Action? OnLoseCall { get; set; }
    Action? OnSkipCall { get; set; }
    Action? OnSimulateCall { get; set; }

    /// <summary>The player is busy with something that a button would break.</summary>
    void HidePinnedButtons();

    void ShowPinnedButtons();

    void SkipBattleHandler();

    void SimulateBattleHandler();
}

public sealed class DebugHotButtons : IDebugHotButtons
{
    public Action? OnWinCall { get; set; }
    public Action? OnLoseCall { get; set; }
    public Action? OnSkipCall { get; set; }
    public Action? OnSimulateCall { get; set; }

    /// <summary>For the panel.</summary>
    public bool ArePinnedButtonsShown { get; private set; }

    public void HidePinnedButtons() => ArePinnedButtonsShown = false;

    public void ShowPinnedButtons() => ArePinnedButtonsShown = true;

    public void SkipBattleHandler() => OnSkipCall?.Invoke();

    public void SimulateBattleHandler() => OnSimulateCall?.Invoke();
}

/// <summary>Something was changed behind the menu's back: it has to start again.</summary>
public readonly record struct ReloadMainMenusData;
