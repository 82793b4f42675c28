/*
 * Builds the smallest interface the tests can point at: a game loop, its stage and a root canvas.
 * Tests hang boxes below the root and speak in stage units, which are converted to window pixels
 * before they reach the pointer.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

/// <summary>A canvas in a window that shows the stage at half size, and a hand for the pointer.</summary>
internal sealed class Screen
{
    public Screen(int width = 540, int height = 960)
    {
        // Loop is set by its initializer before this body runs, so the stage can be taken from it.
        Stage = Stage.Of(Loop);
        Stage.Resize(width, height);
        Root = Loop.Lasting.Create("Canvas");
        Root.Add<Rect>();
        Root.Add<Canvas>();
    }

    public GameLoop Loop { get; } = new();
    public Stage Stage { get; }
    public SceneObject Root { get; }

    public SceneObject Box(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        SceneObject box = (parent ?? Root).AddChild(name);
        box.Add<Rect>().At(x, y).Sized(width, height);
        // The panel gives the box something to be painted and hit.
        box.Add<Panel>();
        return box;
    }

    public string? HitAt(float x, float y) => Stage.Pointer.ObjectAt(Stage.StageToWindow(new Vector2(x, y)))?.Name;

    public void Point(InputKind kind, float x = 0, float y = 0) =>
        Stage.Pointer.Handle(new InputEvent(kind, Stage.StageToWindow(new Vector2(x, y))));

    public void Click(float x, float y)
    {
        Point(InputKind.PointerDown, x, y);
        Point(InputKind.PointerUp, x, y);
    }
}
