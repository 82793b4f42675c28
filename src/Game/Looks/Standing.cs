using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Gives its element one place on the stage of a tall window and another on that of a wide one.</summary>
internal sealed class Standing : ShapeFollower
{
    private (bool IsWide, bool HasFooter)? _shape;

    public Action<Rect> Tall { get; private set; } = null!;
    public Action<Rect> Wide { get; private set; } = null!;

    /// <summary>How far it sinks and how much higher it grows where a tall window has no footer.</summary>
    public float Drop { get; private set; }
    public float Growth { get; private set; }

    public void Change(Action<Rect> tall, Action<Rect> wide, float drop, float growth)
    {
        (Tall, Wide, Drop, Growth) = (tall, wide, drop, growth);
        bool stands = _shape is not null;
        _shape = null;
        if (stands && IsActiveAndEnabled)
            Fit(Stage.Of(Loop));
    }

    protected override void Fit(Stage stage)
    {
        (bool IsWide, bool HasFooter) shape = (stage.IsWide, FooterRoom.Of(Loop).IsTaken);
        // What has moved since then is moved for a reason.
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
