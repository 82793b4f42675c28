using System.Numerics;
using Engine.Crowds;
using Toolkit.Utils;

namespace Game.Battle.Space;

/// <summary>A shape on the ground: a room, or what the camera sees of the floor. Y stands for the world's z.</summary>
public sealed class Polygon
{
    private readonly List<Vector2> _vertices = [];
    private FlatBox? _bounds;

    public Polygon() { }

    public Polygon(IEnumerable<Vector2> vertices) => SetVertexes(vertices, recalculate: true);

    public int VerticesCount => _vertices.Count;

    public IReadOnlyList<Vector2> Vertices => _vertices;

    public void SetVertexes(IEnumerable<Vector2> vertices, bool recalculate)
    {
        _vertices.Clear();
        _vertices.AddRange(vertices);
        if (recalculate)
            RecalculateBounds();
    }

    /// <summary>Old bounds would shut out what the new corners take in.</summary>
    public void Clear()
    {
        _vertices.Clear();
        _bounds = null;
    }

    public void AddVertex(Vector2 point)
    {
        _vertices.Add(point);
        _bounds = null;
    }

    /// <summary>Makes most questions cheaper, for a shape that stays as it is.</summary>
    public void RecalculateBounds()
    {
        if (_vertices.Count == 0)
        {
            _bounds = null;
            return;
        }
        (Vector2 min, Vector2 max) = (_vertices[0], _vertices[0]);
        foreach (Vector2 vertex in _vertices)
            (min, max) = (Vector2.Min(min, vertex), Vector2.Max(max, vertex));
        _bounds = new FlatBox(min, max);
    }

    public bool ContainsPoint(Vector3 point) => ContainsPoint(point.ToVector2XZ());

    public bool ContainsPoint(Vector2 point)
    {
        if (_vertices.Count == 0 || (_bounds is { } bounds && bounds.Clamp(point) != point))
            return false;
        bool isInside = false;
        Vector2 previous = _vertices[^1];
        foreach (Vector2 vertex in _vertices)
        {
            if (vertex.Y > point.Y != previous.Y > point.Y)
            {
                float crossing = vertex.X + (point.Y - vertex.Y) * (previous.X - vertex.X) / (previous.Y - vertex.Y);
                isInside ^= point.X < crossing;
            }
            previous = vertex;
        }
        return isInside;
    }
}
