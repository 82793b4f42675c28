using Engine.Scenes;
using Game.Hero.Styles;

namespace Game.Merge.Board;

/// <summary>Tells that the board is full.</summary>
public sealed class ClearGridMessage : FloatingMessage
{
    /// <summary>Only there while there is something to say. Set by the layout.</summary>
    public SceneObject Content { get; set; } = null!;

    /// <param name="canOnlySell">Nothing else would make room.</param>
    public void Show(in ItemComplect style, bool canOnlySell)
    {
        if (!TryRise())
            return;
        Content.ActiveSelf = true;
        Text.Text = canOnlySell ? "Sell a part: drop it on 'Buy a part'" : $"Make room on the {style.visualInfo.name} board";
    }

    protected override void OnGone() => Content.ActiveSelf = false;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Content.ActiveSelf = false;
    }
}
