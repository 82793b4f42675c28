using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu;

/// <summary>Leaves the pointer only the places that are marked with a <see cref="RaycastsAllowRect"/>, as long as it is enabled.</summary>
public sealed class RaycastsBlockerMask : Component
{
    private PointerBlocker Sheet => Object.Get<PointerBlocker>() ?? Object.Add<PointerBlocker>(sheet => sheet.Enabled = false);

    /// <summary>Lets the pointer through at all marked places at and below an object, and nowhere else.</summary>
    public void CollectHoles(SceneObject root)
    {
        Sheet.Holes.Clear();
        Collect(root);
    }

    protected override void WhenEnabled() => Sheet.Enabled = true;

    protected override void WhenDisabled() => Sheet.Enabled = false;

    private void Collect(SceneObject thing)
    {
        if (thing.Get<RaycastsAllowRect>() is not null && thing.Get<Rect>() is { } hole)
            Sheet.Holes.Add(hole);
        foreach (SceneObject child in thing.Children)
            Collect(child);
    }
}

/// <summary>Marks a place that stays open to the pointer while it is active.</summary>
public sealed class RaycastsAllowRect : Component;
