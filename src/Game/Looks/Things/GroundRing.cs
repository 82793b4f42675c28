/*
 * Lays a faint disc, a stronger ring and a pale inner glow flat on the floor, along the world's X
 * and Z instead of facing the camera.
 */
using System.Numerics;
using Engine.Drawing;

namespace Game.Looks.Things;

/// <summary>A circle on the floor that shows how far something reaches.</summary>
public sealed class GroundRing : Visual
{
    /// <summary>
    /// Measured in world units: only the object's position is used, not its scale or rotation.
    /// </summary>
    public float Radius { get; set; }
    public Colour Colour { get; set; }

    public override void Show(View view)
    {
        // The radius starts at 0, so nothing is drawn until one is set.
        if (Radius <= 0)
            return;
        Vector3 at = Transform.Position;
        (Vector3 x, Vector3 z) = (Vector3.UnitX * Radius, Vector3.UnitZ * Radius);
        view.Brushes.Add(at, x, z, Colour.WithOpacity(0.12f), BrushShape.Disc);
        view.Brushes.Add(at, x, z, Colour.WithOpacity(0.35f), BrushShape.Ring, 0.3f);
        view.Brushes.Add(
            at,
            x * 0.7f,
            z * 0.7f,
            Colour.Lerp(Colour, Colour.White, 0.4f).WithOpacity(0.3f),
            BrushShape.Glow,
            0.4f
        );
    }
}
