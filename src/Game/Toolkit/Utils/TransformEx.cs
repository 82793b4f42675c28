/*
 * Sets the world scale of a transform by working out the local scale that leads to it below its
 * parent.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Toolkit.Utils;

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
        // A local scale of zero would make the division below 0 / 0, so one is put in first to
        // have a ratio to work with.
        if (transform.LocalScale.LengthSquared() < 1e-10f)
        {
            transform.LocalScale = Vector3.One;
            Log.Warning("Local scale is Vector3.zero. Auto set to Vector3.one");
        }
        // The world scale follows the local one in proportion: local 2 seen as 4, with 6 wanted,
        // gives 6 * 2 / 4 = 3.
        Vector3 scale = target * transform.LocalScale / transform.WorldScale;
        if (float.IsFinite(scale.X) && float.IsFinite(scale.Y) && float.IsFinite(scale.Z))
            transform.LocalScale = scale;
        else
            Log.Warning($"Cant set WorldScale! Target scale: {target}, currLossyScale: {transform.WorldScale}");
    }

    /// <summary>The same for width and height alone.</summary>
    public static void SetWorldScale(this Transform transform, Vector2 target)
    {
        Vector3 local = transform.LocalScale;
        Vector3 scale = transform.Parent is null ? Vector3.One : local / transform.WorldScale;
        transform.LocalScale = new Vector3(target.X * scale.X, target.Y * scale.Y, local.Z);
    }
}
