using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Gives its element one place on the stage of a tall window and another on that of a wide one.</summary>
internal sealed class Standing : Component
{
    private (bool IsWide, bool HasFooter)? _shape;

    public Action<Rect> Tall { get; set; } = null!;
    public Action<Rect> Wide { get; set; } = null!;

    /// <summary>How far it sinks and how much higher it grows where a tall window has no footer.</summary>
    public float Drop { get; set; }
    public float Growth { get; set; }

    protected override void WhenEnabled() => Follow();

    protected override void EveryFrame() => Follow();

    private void Follow()
    {
        (bool IsWide, bool HasFooter) shape = (Stage.Of(Loop).IsWide, FooterRoom.Of(Loop).IsTaken);
        if (shape == _shape)
            return;
        _shape = shape;
        Rect rect = Object.Require<Rect>();
        (shape.IsWide ? Wide : Tall)(rect);
        if (shape.IsWide || shape.HasFooter)
            return;
        rect.AnchoredPosition -= new Vector2(0, Drop);
        rect.SizeDelta += new Vector2(0, Growth);
    }
}
