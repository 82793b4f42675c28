using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu.Pass;

/// <summary>Marks how far up the ladder the player is. It hangs on the step itself and scrolls with it.</summary>
public sealed class UIBattlePassCurrProgress : Component
{
    public Label ProgressText { get; set; } = null!;

    public void SetProgressValue(double value, double? next) =>
        ProgressText.Text = next is { } goal ? $"{value:#,0} / {goal:#,0}" : $"{value:#,0}";

    /// <summary>None hides it.</summary>
    public void SetTargetAnchor(Rect? anchor)
    {
        Object.ActiveSelf = anchor is not null;
        if (anchor is null)
            return;
        Object.SetParent(anchor.Object, keepWorld: false);
        Object.Require<Rect>().PinTo(0.5f, 0.5f).At(0, 0);
    }
}
