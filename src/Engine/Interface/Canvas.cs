using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// The root of a part of the interface. One without a canvas above it covers the stage (or stands wherever
/// <see cref="Placement"/> puts it, such as above a head in the world). One below another canvas
/// is drawn with it, unless <see cref="OverridesSorting"/> lifts it out into an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    private Stage? _stage;

    /// <summary>Higher ones are drawn later and hit first.</summary>
    public int Order { get; set; }

    public bool OverridesSorting { get; set; }

    /// <summary>Puts it between the cameras: above all that is drawn before this one, below what this one shows.</summary>
    public Camera? BelowCamera { get; set; }

    /// <summary>
    /// Maps canvas space to window pixels for canvases that are not on the stage: world space through a camera. Nothing when out of sight.
    /// </summary>
    public Func<Canvas, Matrix3x2?>? Placement { get; set; }

    /// <summary>False: it is drawn, but no pointer ever meets it.</summary>
    public bool MeetsPointer { get; set; } = true;

    public Stage Stage => _stage ??= Stage.Of(Loop);

    public Canvas? Above => Object.Parent?.GetInParents<Canvas>();

    public bool IsRoot => OverridesSorting || Above is null;

    /// <summary>From world coordinates of the canvas's objects to window pixels.</summary>
    public Matrix3x2? ToWindow
    {
        get
        {
            if (Placement is { } placement)
                return placement(this);
            return Above is { } above ? above.ToWindow : Stage.ToWindow;
        }
    }

    protected internal override void WhenEnabled()
    {
        if (Above is null && Placement is null)
            Object.Get<Rect>()?.Sized(Stage.Width, Stage.Height);
        Stage.Join(this);
    }

    protected internal override void WhenDisabled() => Stage.Leave(this);
}
