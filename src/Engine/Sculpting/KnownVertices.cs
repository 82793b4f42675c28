using System.Numerics;

namespace Engine.Sculpting;

/// <summary>Finds the vertices that a surface already has. On a crease a point has several, which differ by their normals.</summary>
internal sealed class KnownVertices
{
    private const int None = -1;

    private readonly List<Vertex> _all;
    private readonly int _first;

    // Of each point the newest vertex, and of each vertex the one before it.
    private readonly int[] _newest;
    private readonly List<int> _older = [];

    /// <param name="all">Those of the whole model; the surface's own come at its end.</param>
    public KnownVertices(int points, List<Vertex> all)
    {
        (_all, _first, _newest) = (all, all.Count, new int[points]);
        Array.Fill(_newest, None);
    }

    /// <param name="agreement">Cosine of how far its normal may lean away.</param>
    public int? Find(int point, Vector3 normal, float agreement)
    {
        int vertex = _newest[point];
        while (vertex != None && Vector3.Dot(_all[vertex].Normal, normal) < agreement)
            vertex = _older[vertex - _first];
        return vertex == None ? null : vertex;
    }

    public int Add(int point, Vertex vertex)
    {
        _older.Add(_newest[point]);
        _all.Add(vertex);
        return _newest[point] = _all.Count - 1;
    }
}
