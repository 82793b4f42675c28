using System.Globalization;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Merge.Shows;

/// <summary>A row of a <see cref="MergeScreenInfo"/>: what a certain level of the part brings.</summary>
public sealed class SpecialProgressionInfo : Component
{
    public CanvasGroup CanvasGroup { get; set; } = null!;
    public Panel LevelNumBGImage { get; set; } = null!;
    public Label LevelNumText { get; set; } = null!;
    public Label DescriptionText { get; set; } = null!;

    /// <summary>By the row's place in the list; the last one holds for all rows after it.</summary>
    public IReadOnlyList<Colour> LevelColors { get; set; } = [];

    public void Init(int level, string description, int colourIndex)
    {
        LevelNumText.Text = level.ToString(CultureInfo.InvariantCulture);
        DescriptionText.Text = description;
        if (LevelColors.Count > 0)
            LevelNumBGImage.Tint = LevelColors[Math.Clamp(colourIndex, 0, LevelColors.Count - 1)];
    }

    public void Show(float duration) => CanvasGroup.FadeTo(1, duration);

    public void Hide(float duration) => CanvasGroup.FadeTo(0, duration);

    public void Disable(float delay) => Loop.Get<Tweens>().Wait(delay, Object.Destroy).For(Object);
}
