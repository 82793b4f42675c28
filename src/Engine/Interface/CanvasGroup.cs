using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Fades and locks everything below it. Groups multiply down the tree.</summary>
public sealed class CanvasGroup : Component, IPaintModifier
{
    public float Alpha { get; set; } = 1;

    /// <summary>False: the widgets below look and act disabled.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: the pointer reaches what lies behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Whether no group above locks this object.</summary>
    public static bool Allows(SceneObject thing)
    {
        for (SceneObject? at = thing; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
                return false;
        return true;
    }

    void IPaintModifier.Modify(ref PaintContext context, Rect rect) => context.Alpha *= Math.Clamp(Alpha, 0, 1);
}
