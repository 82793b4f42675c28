using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// The root of a part of the interface. One without a canvas above it covers the stage (or stands wherever
/// <see cref="SeenBy"/> lets it, such as above a head in the world). One below another canvas
/// is drawn with it, unless <see cref="OverridesSorting"/> lifts it out into an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    private Stage? _stage;

    /// <summary>Higher ones are drawn later and hit first.</summary>
    public int Order { get; set; }

    public bool OverridesSorting { get; set; }

    /// <summary>
    /// Paints it right over what this camera shows, below all that later ones add. While the camera sleeps, the canvas keeps its
    /// place among the others. None: over everything.
    /// </summary>
    public Camera? RenderCamera { get; set; }

    /// <summary>One that was lifted out of another canvas keeps to that one's camera.</summary>
    internal Camera? ShownBy => RenderCamera is { IsDestroyed: false } own ? own : Above?.ShownBy;

    /// <summary>
    /// Puts the canvas into the world, where its object stands and scaled as it is, always facing this camera.
    /// None: it lies on the stage and is sized like it. To be set while the canvas is added.
    /// </summary>
    public Camera? SeenBy { get; set; }

    /// <summary>False: it is drawn, but no pointer ever meets it.</summary>
    public bool MeetsPointer { get; set; } = true;

    public Stage Stage => _stage ??= Stage.Of(Loop);

    public Canvas? Above => Object.Parent?.GetInParents<Canvas>();

    /// <summary>It is painted and hit by itself. One lifted out of another canvas still goes out of sight with that one.</summary>
    public bool IsRoot => Above is not { } above || (OverridesSorting && above.IsShown);

    internal bool IsShown => IsActiveAndEnabled && Above?.IsShown != false;

    /// <summary>From the world places of the canvas's objects to window pixels; nothing when the canvas is out of sight.</summary>
    public Matrix3x2? ToWindow
    {
        get
        {
            if (SeenBy is { } camera)
                return Face(camera);
            return Above is { } above ? above.ToWindow : Stage.ToWindow;
        }
    }

    protected internal override void WhenEnabled()
    {
        FillStage();
        Stage.Join(this);
    }

    internal void FillStage()
    {
        if (Above is null && SeenBy is null)
            Object.Get<Rect>()?.Sized(Stage.Size.X, Stage.Size.Y);
    }

    protected internal override void WhenDisabled() => Stage.Leave(this);

    private Matrix3x2? Face(Camera camera)
    {
        Vector3 place = Transform.Position;
        Vector3 seen = camera.ToScreen(place);
        if (seen.Z is < 0 or > 1)
            return null;
        Vector3 above = camera.ToScreen(place + camera.Transform.Up);
        float scale = Vector2.Distance(new Vector2(seen.X, seen.Y), new Vector2(above.X, above.Y));
        return Matrix3x2.CreateTranslation(-place.X, -place.Y)
            * Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateTranslation(seen.X, seen.Y);
    }
}
