using Engine.Interface;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Menu.Pass;

/// <summary>Marks how far up the ladder the player is. It hangs on the step itself and scrolls with it.</summary>
public sealed class UIBattlePassCurrProgress : Component
{
    public Label ProgressText { get; set; } = null!;

    public void SetProgressValue(double value, double? next)
    {
        if (next is { } goal)
            ProgressText.AppendFormat("{0} / {1}", value, goal).End();
        else
            ProgressText.Append(value).End();
    }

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
