using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Utils;

public static class TransformEx
{
    /// <summary>Makes an object as large as said, whatever the scale of what it hangs below.</summary>
    public static void SetWorldScale(this Transform transform, Vector3 target)
    {
        if (transform.Parent is null)
        {
            transform.LocalScale = target;
            return;
        }
        if (transform.LocalScale.LengthSquared() < 1e-10f)
        {
            transform.LocalScale = Vector3.One;
            Log.Warning("Local scale is Vector3.zero. Auto set to Vector3.one");
        }
        TrySetLocal(transform, target * transform.LocalScale / transform.WorldScale, target);
    }

    /// <summary>The same for width and height alone.</summary>
    public static void SetWorldScale(this Transform transform, Vector2 target)
    {
        Vector3 above = transform.Parent?.WorldScale ?? Vector3.One;
        var scale = new Vector3(target.X / above.X, target.Y / above.Y, transform.LocalScale.Z);
        TrySetLocal(transform, scale, new Vector3(target, transform.WorldScale.Z));
    }

    /// <summary>Below something scaled to nothing no size can be reached; a scale that is no number would spread from there.</summary>
    private static void TrySetLocal(Transform transform, Vector3 scale, Vector3 target)
    {
        if (float.IsFinite(scale.X) && float.IsFinite(scale.Y) && float.IsFinite(scale.Z))
            transform.LocalScale = scale;
        else
            Log.Warning($"Cant set WorldScale! Target scale: {target}, currLossyScale: {transform.WorldScale}");
    }
}
