using Engine.Motion;
using Toolkit.Animations;

namespace Game.Merge.Shows;

/// <summary>A row of a <see cref="MergeScreenInfo"/>: what a certain level of the part brings.</summary>
public sealed class SpecialProgressionInfo : ItemUpgradeView
{
    public void Init(int level, string description, int colourIndex) => Fill(level, colourIndex, description);

    public void Show(float duration) => CanvasGroup.FadeTo(1, duration);

    public void Hide(float duration) => CanvasGroup.FadeTo(0, duration);

    public void Disable(float delay) => Loop.Get<Tweens>().Wait(delay, Object.Destroy).For(Object);
}
