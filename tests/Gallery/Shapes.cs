/*
 * Builds simple meshes by turning a profile line about the y axis. Disc and Ball hand Turn a list
 * of points with their normals, and Turn sets a ring of vertices for each point and joins
 * neighbouring rings with triangles.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Sculpting;

namespace Gallery;

/// <summary>Plain meshes to judge light and effects on, without a sculptor at work.</summary>
internal static class Shapes
{
    private const uint Open = 255u << 24;
    private const uint FirstBoneOnly = 255;

    /// <summary>
    /// The rim comes first and the centre second; the other way round the triangles would wind
    /// backwards.
    /// </summary>
    public static ModelMesh Disc(float radius, int colour) =>
        Turn("disc", colour, 0, [new(radius, 0), new(0, 0)], [Vector2.UnitY, Vector2.UnitY]);

    public static ModelMesh Ball(int colour, byte gloss = 100, float radius = 0.6f)
    {
        var outline = new Vector2[25];
        for (int i = 0; i < outline.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.PI * i / (outline.Length - 1));
            outline[i] = new Vector2(sin, -cos);
        }
        // Lifted by one before scaling, the ball stands on y = 0 and is 2 * radius high, while the
        // unlifted points serve as unit normals.
        return Turn("ball", colour, gloss, Array.ConvertAll(outline, p => (p + Vector2.UnitY) * radius), outline);
    }

    /// <summary>Spins a profile (distance from the axis, height; from the bottom up) about the y axis.</summary>
    private static ModelMesh Turn(string name, int colour, byte gloss, Vector2[] profile, Vector2[] normals)
    {
        const int Sides = 48;
        uint packed = Colour.FromRgb(colour).Packed & 0xFFFFFF | Open;
        var vertices = new List<Vertex>();
        var indices = new List<ushort>();
        for (int ring = 0; ring < profile.Length; ring++)
        for (int side = 0; side <= Sides; side++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * side / Sides);
            Vector3 Around(Vector2 p) => new(p.X * sin, p.Y, p.X * cos);
            vertices.Add(new Vertex(Around(profile[ring]), Around(normals[ring]), packed, gloss, 0, FirstBoneOnly));
            if (ring == 0 || side == 0)
                continue;
            // A ring has 49 vertices, the last repeating the first to close the seam, so vertex 50
            // joins 1, 0 and 49.
            int here = vertices.Count - 1,
                below = here - Sides - 1;
            foreach (int corner in (int[])[below - 1, below, here, below - 1, here, here - 1])
                indices.Add((ushort)corner);
        }
        return new ModelMesh(name, [.. vertices], [.. indices], []);
    }
}
