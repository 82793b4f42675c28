using System.Numerics;
using System.Text;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Reads the screen as a player does: what is written on it, and where to click to reach it.</summary>
public sealed class ScreenReader(Stage stage)
{
    /// <summary>All texts in sight, in drawing order, without their tags.</summary>
    public IReadOnlyList<string> Texts()
    {
        var texts = new List<string>();
        Visit(thing =>
        {
            if (TextOf(thing) is { Length: > 0 } text)
                texts.Add(text);
            return false;
        });
        return texts;
    }

    /// <summary>
    /// The window pixel where a click reaches the element that shows this text (in any case) or whose object bears this name.
    /// Nothing if it is not in sight, or if something lies over it.
    /// </summary>
    public Vector2? Find(string textOrName)
    {
        Vector2? found = null;
        Visit(thing =>
        {
            if (string.Equals(TextOf(thing), textOrName, StringComparison.OrdinalIgnoreCase))
                found = ReachableMiddle(thing) ?? found;
            return false;
        });
        if (found is null)
            Visit(thing =>
            {
                if (thing.Name == textOrName)
                    found = ReachableMiddle(thing) ?? found;
                return false;
            });
        return found;
    }

    /// <summary>Whether the text or named object is in sight at all, reachable or not.</summary>
    public bool Shows(string textOrName)
    {
        return Visit(thing =>
            thing.Name == textOrName || string.Equals(TextOf(thing), textOrName, StringComparison.OrdinalIgnoreCase)
        );
    }

    private static string? TextOf(SceneObject thing)
    {
        if (thing.Get<Label>() is not { Enabled: true } label)
            return null;
        var text = new StringBuilder();
        label.Read(text);
        return text.ToString().Trim();
    }

    /// <summary>A text itself is rarely clickable: what counts is the widget it stands on.</summary>
    private Vector2? ReachableMiddle(SceneObject thing)
    {
        SceneObject target = (thing.GetInParents<IClickHandler>() as Component)?.Object ?? thing;
        if (target.Get<Rect>() is not { } rect)
            return null;
        Vector2 pixel = rect.ToPixel(rect.Centre);
        for (SceneObject? hit = stage.Pointer.ObjectAt(pixel); hit is not null; hit = hit.Parent)
            if (hit == target)
                return pixel;
        return null;
    }

    private bool Visit(Func<SceneObject, bool> visit)
    {
        foreach (Canvas canvas in stage.Canvases)
            if (canvas.IsRoot && Visit(canvas.Object, canvas, visit))
                return true;
        return false;
    }

    private static bool Visit(SceneObject at, Canvas canvas, Func<SceneObject, bool> visit)
    {
        if (!at.ActiveInHierarchy || at.IsDestroyed || at.Get<CanvasGroup>() is { Enabled: true, Alpha: <= 0.01f })
            return false;
        if (at.Get<Canvas>() is { } other && other != canvas && (!other.Enabled || other.OverridesSorting))
            return false;
        if (visit(at))
            return true;
        foreach (SceneObject child in at.Children)
            if (Visit(child, canvas, visit))
                return true;
        return false;
    }
}
