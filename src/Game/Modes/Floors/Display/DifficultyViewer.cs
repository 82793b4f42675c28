using Engine.Scenes;
using Game.Toolkit.Windows;

namespace Game.Modes.Floors.Display;

/// <summary>The win streak that the floor is played with.</summary>
public sealed class DifficultyViewer : Component, IWindowDataListener
{
    public UIWinStreakIndicator WinStreak { get; set; } = null!;

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<FloorsUIData>(Show);

    private void Show(FloorsUIData data)
    {
        // Nobody needs to be told of a streak of none.
        WinStreak.Object.ActiveSelf = data.Difficulty > 0;
        if (data.Difficulty > 0)
            WinStreak.UpdateViewer(data.Difficulty, data.Difficulty);
    }
}
