using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Menu.Visuals;

/// <summary>How far the player is on the way to something, as a bar and in numbers.</summary>
public sealed class GridProgressBar : Component
{
    public Image Back { get; set; } = null!;
    public Image Front { get; set; } = null!;
    public Label ProgressText { get; set; } = null!;

    public void SetValue(int current, int target)
    {
        // Whoever has nowhere to go has arrived.
        Front.Fill = target > 0 ? (float)current / target : 1;
        ProgressText.Append("").Append(current).Append("/").Append(target).End();
    }

    /// <summary>Where a bar comes and goes, its pieces lie in a group.</summary>
    public void Show(bool show) => Object.Require<CanvasGroup>().FadeTo(show ? 1 : 0, 0.15f);
}
