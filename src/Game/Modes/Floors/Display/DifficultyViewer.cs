/*
 * Shows the win streak of the floor from the FloorsUIData that its window passes on. The bonuses
 * are initialised once at creation, and each message then decides whether the streak can be seen.
 */
using Engine.Scenes;
using Game.Profile.Streak;
using Game.Shell.Indicators;
using Toolkit.Windows;

namespace Game.Modes.Floors.Display;

public enum BonusStreakType
{
    Gold = 0,
    Damage = 1,
    Hp = 2,
    ExtraLife = 3,
}

/// <summary>The win streak that the floor is played with, and what helps against it.</summary>
public sealed class DifficultyViewer : Component, IWindowDataListener
{
    public UIWinStreakIndicator WinStreakIndicator { get; set; } = null!;
    public IReadOnlyList<BonusData> Bonuses { get; set; } = [];

    public readonly record struct BonusData(BonusStreakType BonusType, StreakBonus BonusObj);

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<FloorsUIData>(Show);

    protected override void WhenCreated()
    {
        // Bonuses that are put in the list after this moment are not initialised here.
        foreach (BonusData bonus in Bonuses)
            bonus.BonusObj.Init();
    }

    private void Show(FloorsUIData data)
    {
        // Zero counts as a streak and stays visible; a negative difficulty, such as -1, hides the
        // indicator and switches the bonuses off as well.
        WinStreakIndicator.Object.ActiveSelf = data.Difficulty >= 0;
        if (data.Difficulty >= 0)
            WinStreakIndicator.UpdateViewer(data.Difficulty, data.Difficulty);
        else
            foreach (BonusData bonus in Bonuses)
                bonus.BonusObj.Object.ActiveSelf = false;
    }
}
