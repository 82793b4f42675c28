using System.Globalization;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Merge.Shows;

/// <summary>A line that tells what a part gains at a level; pale while that level is still to come.</summary>
public class ItemUpgradeView : Component
{
    public CanvasGroup CanvasGroup { get; set; } = null!;
    public Panel LevelNumBGImage { get; set; } = null!;
    public Label LevelNumText { get; set; } = null!;
    public Label DescriptionText { get; set; } = null!;

    /// <summary>By the line's place in the list; the last one holds for all lines after it.</summary>
    public IReadOnlyList<Colour> LevelColors { get; set; } = [];
    public float ActiveAlpha { get; set; } = 1;
    public float InactiveAlpha { get; set; } = 0.4f;

    public void Refresh(int level, int rowIndex, string description, bool isUnlocked)
    {
        Fill(level, rowIndex, description);
        CanvasGroup.Alpha = isUnlocked ? ActiveAlpha : InactiveAlpha;
    }

    public void SetGOActive(bool isActive) => Object.ActiveSelf = isActive;

    protected void Fill(int level, int rowIndex, string description)
    {
        LevelNumText.Text = level.ToString(CultureInfo.InvariantCulture);
        DescriptionText.Text = description;
        if (LevelColors.Count > 0)
            LevelNumBGImage.Tint = LevelColors[Math.Clamp(rowIndex, 0, LevelColors.Count - 1)];
    }
}
