using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Merge.Shows;

/// <summary>The words beside a part that <see cref="MergeManager"/> presents. They are the layout's own.</summary>
public sealed class MergeScreenInfo : Component
{
    private const float FadeTime = 0.35f;
    private const float RowsLeaveAfter = 0.4f;

    /// <summary>All but the part's name, which is there from the start.</summary>
    public CanvasGroup Values { get; set; } = null!;

    /// <summary>What certain levels of the part bring.</summary>
    public List<SpecialProgressionInfo> SpecialProgressions { get; } = [];

    public void SetItem(BodyItem item) => Values.Alpha = 0;

    public void Show()
    {
        Values.FadeTo(1, FadeTime);
        SpecialProgressions.ForEach(row => row.Show(FadeTime));
    }

    public void Hide()
    {
        Values.FadeTo(0, FadeTime);
        foreach (SpecialProgressionInfo row in SpecialProgressions)
        {
            row.Hide(FadeTime);
            row.Disable(RowsLeaveAfter);
        }
        SpecialProgressions.Clear();
    }
}
