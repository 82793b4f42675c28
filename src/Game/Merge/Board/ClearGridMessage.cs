using Engine.Scenes;
using Game.Hero.Styles;

namespace Game.Merge.Board;

/// <summary>Tells that the board is full.</summary>
public sealed class ClearGridMessage : FloatingMessage
{
    /// <summary>Only there while there is something to say. Set by the layout.</summary>
    public SceneObject Content { get; set; } = null!;

    public void Show(in ItemComplect style)
    {
        if (!TryRise())
            return;
        Content.ActiveSelf = true;
        Text.Text = $"Make room on the {style.visualInfo.name} board";
    }

    protected override void OnGone() => Content.ActiveSelf = false;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Content.ActiveSelf = false;
    }
}
