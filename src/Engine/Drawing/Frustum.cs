/*
 * Takes four side planes out of a view-projection matrix and tests spheres against them; near and
 * far are not tested.
 */
using System.Numerics;

namespace Engine.Drawing;

/// <summary>The four sides of what a camera sees, as planes that point inwards.</summary>
public readonly struct Frustum
{
    private readonly Vector4 _left;
    private readonly Vector4 _right;
    private readonly Vector4 _bottom;
    private readonly Vector4 _top;

    public Frustum(in Matrix4x4 toClip)
    {
        // Vectors multiply from the left, so clip coordinates come from columns. Inside means -w
        // <= x <= w, hence w + x and w - x.
        var x = new Vector4(toClip.M11, toClip.M21, toClip.M31, toClip.M41);
        var y = new Vector4(toClip.M12, toClip.M22, toClip.M32, toClip.M42);
        var w = new Vector4(toClip.M14, toClip.M24, toClip.M34, toClip.M44);
        (_left, _right, _bottom, _top) = (Plane(w + x), Plane(w - x), Plane(w + y), Plane(w - y));
    }

    /// <summary>
    /// At radius 2, a centre 1.5 outside a plane still passes; one 2 outside fails.
    /// </summary>
    public bool Sees(Vector3 centre, float radius)
    {
        var at = new Vector4(centre, 1);
        return Vector4.Dot(_left, at) > -radius
            && Vector4.Dot(_right, at) > -radius
            && Vector4.Dot(_bottom, at) > -radius
            && Vector4.Dot(_top, at) > -radius;
    }

    /// <summary>
    /// Unit normals make the dot product a distance, comparable with a radius.
    /// </summary>
    private static Vector4 Plane(Vector4 sides) => sides / new Vector3(sides.X, sides.Y, sides.Z).Length();
}
