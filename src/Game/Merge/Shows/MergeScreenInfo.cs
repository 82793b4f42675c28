using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Bar;
using Toolkit.Animations;

namespace Game.Merge.Shows;

/// <summary>The words beside a part that <see cref="MergeManager"/> presents. They are the layout's own.</summary>
public sealed class MergeScreenInfo : Component
{
    private const float FadeTime = 0.35f;
    private const float RowsLeaveAfter = 0.4f;

    // Set by the layout.
    public Label SpellName { get; set; } = null!;
    public Label LevelText { get; set; } = null!;
    public Label NameOfValue { get; set; } = null!;
    public Label PerviousValue { get; set; } = null!;
    public Label CurrentValue { get; set; } = null!;
    public Label Description { get; set; } = null!;
    public Image Arrow { get; set; } = null!;

    /// <summary>What certain levels of the part bring.</summary>
    public List<SpecialProgressionInfo> SpecialProgressions { get; } = [];

    private Label[] ValueTexts => [LevelText, NameOfValue, PerviousValue, CurrentValue, Description];

    public void SetItem(BodyItem item) => Fade(0, 0);

    public void Show()
    {
        Fade(1, FadeTime);
        foreach (SpecialProgressionInfo row in SpecialProgressions)
            row.Show(FadeTime);
    }

    public void Hide()
    {
        Fade(0, FadeTime);
        foreach (SpecialProgressionInfo row in SpecialProgressions)
        {
            row.Hide(FadeTime);
            row.Disable(RowsLeaveAfter);
        }
        SpecialProgressions.Clear();
    }

    private void Fade(float alpha, float duration)
    {
        foreach (Label text in ValueTexts)
            text.FadeTo(alpha, duration);
        Arrow.FadeTo(alpha, duration);
    }
}
