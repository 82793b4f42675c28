using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Crowds;

/// <summary>
/// Knows the way to one target from everywhere, round whatever outlines stand between. A crowd's own avoidance gets past
/// a rock or a neighbour; this gets it out of corners and through doors. One update serves all who share the target.
/// </summary>
public sealed class Wayfinder
{
    private const float Unreached = float.PositiveInfinity;

    /// <summary>It runs seldom but for long: left to itself, the runtime would take minutes to find that out.</summary>
    private const MethodImplOptions Optimised = MethodImplOptions.AggressiveOptimization;
    private const float Watertight = 0.75f; // in cells: a wall this thick lets no diagonal step slip through

    private readonly FlatBox _area;
    private readonly float _cellSize;
    private readonly int _columns;
    private readonly int _rows;
    private readonly bool[] _blocked;
    private readonly bool[] _settled;
    private readonly float[] _distances; // to the target, along the way
    private readonly int[] _corners; // the next cell to walk to in a straight line
    private readonly PriorityQueue<int, float> _open = new();
    private Vector2 _target;
    private int _targetCell = -1;

    public Wayfinder(FlatBox area, float cellSize)
    {
        _area = area;
        _cellSize = cellSize;
        _columns = (int)MathF.Ceiling((area.Max.X - area.Min.X) / cellSize);
        _rows = (int)MathF.Ceiling((area.Max.Y - area.Min.Y) / cellSize);
        int count = _columns * _rows;
        (_blocked, _settled) = (new bool[count], new bool[count]);
        (_distances, _corners) = (new float[count], new int[count]);
    }

    /// <summary>Where all ways lead.</summary>
    public Vector2 Target => _target;

    /// <summary>Works out all ways anew, after the target or an outline moved.</summary>
    /// <param name="clearance">How far the ways keep from outlines: the radius of who will walk them.</param>
    /// <param name="ignored">The layers that don't stand in the way.</param>
    public void Update(IReadOnlyList<Outline> outlines, Vector2 target, float clearance, int ignored = 0)
    {
        Begin(outlines, target, clearance, ignored);
        Advance(int.MaxValue);
    }

    /// <summary>Starts an <see cref="Update"/> that <see cref="Advance"/> goes on with, bit by bit.</summary>
    public void Begin(IReadOnlyList<Outline> outlines, Vector2 target, float clearance, int ignored = 0)
    {
        _open.Clear();
        Array.Clear(_blocked);
        Array.Clear(_settled);
        Array.Fill(_distances, Unreached);
        for (int index = 0; index < outlines.Count; index++)
        {
            Outline outline = outlines[index];
            if (outline.IsActive && (outline.Occupation & ~ignored) != 0)
                Block(outline, MathF.Max(clearance, Watertight * _cellSize));
        }
        _target = target;
        _targetCell = CellAt(target);
        if (_targetCell < 0)
            return;
        _blocked[_targetCell] = false; // a target that leans against a wall can still be reached
        _distances[_targetCell] = 0;
        _corners[_targetCell] = _targetCell;
        _open.Enqueue(_targetCell, 0);
    }

    /// <summary>Finds the ways from so many more cells. True once all are known; until then this one can't be asked.</summary>
    public bool Advance(int cells)
    {
        while (_open.TryPeek(out int cell, out _))
        {
            if (cells == 0)
                return false;
            _open.Dequeue();
            if (_settled[cell])
                continue;
            Settle(cell);
            cells--;
        }
        return true;
    }

    /// <summary>Where to walk next, in a straight line: the target itself when it is in sight or no way leads there.</summary>
    public Vector2 NextPoint(Vector2 from)
    {
        int cell = CellAt(from);
        if (cell < 0 || _targetCell < 0)
            return _target;
        if (!_settled[cell])
            return TryFindWayNear(cell, from, out int near) ? CenterOf(near) : _target;
        int corner = _corners[cell];
        return corner == _targetCell ? _target : CenterOf(corner);
    }

    /// <summary>
    /// Cells inherit the corner that their forerunner walks to. Whether it is in sight is looked up only here, once a cell;
    /// if it isn't, the best neighbour becomes a corner itself.
    /// </summary>
    [MethodImpl(Optimised)]
    private void Settle(int cell)
    {
        if (!IsInSight(cell, _corners[cell]))
        {
            _distances[cell] = Unreached;
            foreach (int neighbour in new Neighbours(this, cell))
            {
                float distance = _distances[neighbour] + Between(cell, neighbour);
                if (_settled[neighbour] && distance < _distances[cell])
                    (_distances[cell], _corners[cell]) = (distance, neighbour);
            }
        }
        _settled[cell] = true;
        int corner = _corners[cell];
        foreach (int neighbour in new Neighbours(this, cell))
        {
            float distance = _distances[corner] + Between(neighbour, corner);
            if (!_settled[neighbour] && !_blocked[neighbour] && distance < _distances[neighbour])
            {
                (_distances[neighbour], _corners[neighbour]) = (distance, corner);
                _open.Enqueue(neighbour, distance);
            }
        }
    }

    [MethodImpl(Optimised)]
    private void Block(Outline outline, float clearance)
    {
        for (int edge = 0; edge < outline.EdgeCount; edge++)
        {
            (Vector2 from, Vector2 to) = outline.GetEdge(edge);
            Vector2 low = (Vector2.Min(from, to) - new Vector2(clearance) - _area.Min) / _cellSize;
            Vector2 high = (Vector2.Max(from, to) + new Vector2(clearance) - _area.Min) / _cellSize;
            for (int row = Math.Max(0, (int)low.Y); row <= Math.Min(_rows - 1, (int)high.Y); row++)
            {
                for (int column = Math.Max(0, (int)low.X); column <= Math.Min(_columns - 1, (int)high.X); column++)
                {
                    int cell = row * _columns + column;
                    Vector2 center = CenterOf(cell);
                    float distance = Vector2.DistanceSquared(center, Segments.Nearest(from, to, center));
                    _blocked[cell] |= distance < clearance * clearance;
                }
            }
        }
    }

    [MethodImpl(Optimised)]
    private bool IsInSight(int from, int to)
    {
        Vector2 start = CenterOf(from);
        Vector2 way = CenterOf(to) - start;
        int steps = (int)(way.Length() / _cellSize * 2);
        for (int step = 1; step < steps; step++)
        {
            if (_blocked[CellAt(start + way * ((float)step / steps))])
                return false;
        }
        return true;
    }

    /// <summary>
    /// Who was pressed against a wall stands on a blocked cell and first has to step off it: to the nearest free one,
    /// since a better one may lie beyond the wall.
    /// </summary>
    private bool TryFindWayNear(int cell, Vector2 from, out int near)
    {
        near = -1;
        float best = Unreached;
        for (int row = -2; row <= 2; row++)
        {
            for (int column = -2; column <= 2; column++)
            {
                int other = CellAt(CenterOf(cell) + new Vector2(column, row) * _cellSize);
                if (other < 0 || !_settled[other])
                    continue;
                float distance = Vector2.DistanceSquared(from, CenterOf(other));
                if (distance < best)
                    (best, near) = (distance, other);
            }
        }
        return near >= 0;
    }

    private int CellAt(Vector2 point)
    {
        Vector2 place = (point - _area.Min) / _cellSize;
        bool isInside = place.X >= 0 && place.Y >= 0 && place.X < _columns && place.Y < _rows;
        return isInside ? (int)place.Y * _columns + (int)place.X : -1;
    }

    private Vector2 CenterOf(int cell) => _area.Min + new Vector2(cell % _columns + 0.5f, cell / _columns + 0.5f) * _cellSize;

    private float Between(int cell, int other) => Vector2.Distance(CenterOf(cell), CenterOf(other));

    /// <summary>The up to eight cells around one.</summary>
    private struct Neighbours(Wayfinder field, int cell)
    {
        private int _index = -1;

        public int Current { get; private set; }

        public readonly Neighbours GetEnumerator() => this;

        [MethodImpl(Optimised)]
        public bool MoveNext()
        {
            while (++_index < 9)
            {
                int column = cell % field._columns + _index % 3 - 1;
                int row = cell / field._columns + _index / 3 - 1;
                if (_index != 4 && column >= 0 && row >= 0 && column < field._columns && row < field._rows)
                {
                    Current = row * field._columns + column;
                    return true;
                }
            }
            return false;
        }
    }
}
