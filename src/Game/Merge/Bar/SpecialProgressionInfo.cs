/*
 * Fills, fades and removes one row describing a part's level. Init sets the texts and the colour,
 * Show and Hide fade the row's pieces together, and Disable destroys the row after a delay.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Merge.Bar;

/// <summary>A row that tells what a certain level of a part brings.</summary>
public sealed class SpecialProgressionInfo : Component
{
    public IReadOnlyList<Colour> LevelColors { get; set; } = [];
    public Image Bar { get; set; } = null!;
    public Image LevelBar { get; set; } = null!;
    public Label LevelValue { get; set; } = null!;
    public Label Level { get; set; } = null!;
    public Label Description { get; set; } = null!;
    public int TargetLevel { get; private set; }

    /// <summary>
    /// LevelColors must be set first and colourIndex must lie within it, or the lookup throws.
    /// </summary>
    public void Init(int level, string description, int colourIndex)
    {
        TargetLevel = level;
        LevelValue.Append("").Append(level).End();
        LevelBar.Tint = LevelColors[colourIndex];
        Description.Text = description;
    }

    public void Show(float duration) => Fade(1, duration);

    public void Hide(float duration) => Fade(0, duration);

    /// <summary>
    /// The delay leaves time for a fade to play before the object goes.
    /// </summary>
    public void Disable(float delay) => Loop.Get<Tweens>().Wait(delay, Object.Destroy).For(Object);

    /// <summary>
    /// Each piece is faded by itself, so a piece added to the row must be added here too.
    /// </summary>
    private void Fade(float alpha, float duration)
    {
        Bar.FadeTo(alpha, duration);
        LevelBar.FadeTo(alpha, duration);
        LevelValue.FadeTo(alpha, duration);
        Level.FadeTo(alpha, duration);
        Description.FadeTo(alpha, duration);
    }
}
