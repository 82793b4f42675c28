using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Space;
using Toolkit.Utils;

namespace Game.Battle.Rooms.Maps;

/// <summary>Finds the outline of something that was built by hand: the tightest line around all its models, seen from above.</summary>
public static class LevelUtils
{
    /// <param name="simplifyMod">Corners nearer to each other than that count as one.</param>
    /// <returns>None where there aren't three corners, such as before anything is baked.</returns>
    public static Polygon? CreatePolygonFromHierarchy(SceneObject root, float simplifyMod) =>
        CreatePolygonFromVertixes(Gather(root, simplifyMod));

    public static Vector2[] CreatePolygonVertixesFromHierarchy(SceneObject root, float simplifyMod) =>
        CreateBoundsArrayFromVertixes(Gather(root, simplifyMod));

    public static Polygon? CreatePolygonFromVertixes(IReadOnlyList<Vector3>? points) =>
        points is { Count: >= 3 } ? new Polygon(CreateBoundsArrayFromVertixes(points)) : null;

    public static Vector2[] CreateBoundsArrayFromVertixes(IReadOnlyList<Vector3> points) =>
        [.. ComputeConvexHullXZ(points).Select(point => point.ToVector2XZ())];

    /// <summary>Where all corners of all models are, from an object on downwards.</summary>
    public static void GetRawVertixes(SceneObject root, List<Vector3> vertixes)
    {
        if (root.Get<ModelView>() is { } view)
            AddVertixesFromMesh(view, vertixes);
        foreach (SceneObject child in root.Children)
            GetRawVertixes(child, vertixes);
    }

    public static void AddVertixesFromMesh(ModelView view, List<Vector3> vertixes)
    {
        bool hasAny = false;
        foreach (ModelMesh mesh in view.ShownMeshes)
        {
            hasAny = true;
            foreach (Vertex vertex in mesh.Vertices)
                vertixes.Add(view.Transform.ToWorld(vertex.Position));
        }
        if (!hasAny)
            Log.Warning($"{view.Object.Name}: Mesh is null");
    }

    /// <summary>Leaves out, on the ground, what lies too close to the last corner that was kept.</summary>
    public static void Simplify(List<Vector3> points, float minDist)
    {
        if (points.Count < 2)
            return;
        int kept = 1;
        for (int i = 1; i < points.Count; i++)
            if (DistanceXZ(points[i], points[kept - 1]) >= minDist)
                points[kept++] = points[i];
        if (kept > 1 && DistanceXZ(points[kept - 1], points[0]) < minDist)
            kept--;
        points.RemoveRange(kept, points.Count - kept);
    }

    /// <summary>Corners on a straight line between others are no corners.</summary>
    public static List<Vector3> ComputeConvexHullXZ(IReadOnlyList<Vector3> points)
    {
        if (points.Count <= 2)
            return [.. points];
        List<Vector3> sorted = [.. points.OrderBy(point => point.X).ThenBy(point => point.Z)];
        List<Vector3> lower = Chain(sorted);
        sorted.Reverse();
        lower.AddRange(Chain(sorted));
        return lower;
    }

    /// <summary>One side of the outline, without its end: the other side begins there.</summary>
    private static List<Vector3> Chain(List<Vector3> sorted)
    {
        var chain = new List<Vector3>();
        foreach (Vector3 point in sorted)
        {
            while (chain.Count >= 2 && !TurnsLeft(chain[^2], chain[^1], point))
                chain.RemoveAt(chain.Count - 1);
            chain.Add(point);
        }
        chain.RemoveAt(chain.Count - 1);
        return chain;
    }

    private static bool TurnsLeft(Vector3 a, Vector3 b, Vector3 point) =>
        (point.Z - a.Z) * (b.X - a.X) - (point.X - a.X) * (b.Z - a.Z) > 0;

    private static List<Vector3> Gather(SceneObject root, float simplifyMod)
    {
        var vertixes = new List<Vector3>();
        GetRawVertixes(root, vertixes);
        if (simplifyMod > 0)
            Simplify(vertixes, simplifyMod);
        return vertixes;
    }

    private static float DistanceXZ(Vector3 one, Vector3 other) => new Vector2(one.X - other.X, one.Z - other.Z).Length();
}
