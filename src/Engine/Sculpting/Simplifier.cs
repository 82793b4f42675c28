/*
 * Thins a triangle surface by collapsing edges. Run links the corners of each vertex, sums the
 * planes of its triangles, queues the affordable collapses by cost and tries them until the queue
 * is empty. Each success changes the costs round the surviving vertex, so its edges are queued
 * again, while outdated entries stay queued and are recognised by their versions. Only the
 * surface's corner list is replaced; points keep their indices, so a further run can start from
 * the result of the last.
 */
using System.Numerics;

namespace Engine.Sculpting;

/// <summary>
/// Removes vertices the skin can do without, cheapest first, by pulling one onto a neighbour.
/// Vertices are never moved, so their normals, colours and weights stay exact.
/// </summary>
internal sealed class Simplifier
{
    private const int None = -1;

    private readonly List<Vector3> _points;
    private readonly Vector3[] _normals;
    private readonly uint[] _colours;
    private readonly double _allowed;
    private readonly Fidelity _fidelity;
    private readonly int[] _corners;
    /// <summary>
    /// One flag per triangle. Corners of removed triangles stay in the linked lists until FindRing
    /// next passes over them.
    /// </summary>
    private readonly bool[] _isGone;

    // The corners at each vertex form a linked list, so that two vertices merge theirs at once.
    private readonly int[] _first;
    private readonly int[] _last;
    /// <summary>
    /// Indexed by corner, not by vertex; corner / 3 is the triangle it belongs to.
    /// </summary>
    private readonly int[] _next;

    private readonly Planes[] _planes;
    /// <summary>
    /// Set once by QueueAll and still right after a collapse, because Enqueue lets a border vertex
    /// go only to another border vertex.
    /// </summary>
    private readonly bool[] _isBorder;

    // How far colours already strayed where vertices were pulled away; a long smear would show.
    private readonly int[] _colourDrift;
    private readonly int[] _version;
    /// <summary>
    /// A vertex is marked when its entry equals the current stamp, so raising _marks clears all
    /// marks without touching the array.
    /// </summary>
    private readonly int[] _mark;
    private int _marks;
    private readonly List<int> _ring = [];
    private readonly PriorityQueue<Collapse, double> _queue = new();

    /// <summary>
    /// Cost depends only on the two vertices, so their two versions are enough to tell whether an
    /// entry is outdated.
    /// </summary>
    private readonly record struct Collapse(int From, int To, int FromVersion, int ToVersion);

    private Simplifier(Surface surface, float tolerance, Fidelity fidelity)
    {
        _points = surface.Points;
        _normals = surface.Normals;
        _colours = surface.Colours;
        // Squared, because it is compared with the squared plane errors: a tolerance of .06 allows
        // .0036.
        _allowed = (double)tolerance * tolerance;
        _fidelity = fidelity;
        // A copy, as collapses rewrite corners in place; the surface gets its new list only when
        // Run ends.
        _corners = [.. surface.Corners];
        _isGone = new bool[_corners.Length / 3];
        int count = _points.Count;
        _first = new int[count];
        _last = new int[count];
        _next = new int[_corners.Length];
        _planes = new Planes[count];
        _isBorder = new bool[count];
        _colourDrift = new int[count];
        _version = new int[count];
        _mark = new int[count];
        Array.Fill(_first, None);
    }

    public static void Run(Surface surface, float tolerance, Fidelity fidelity)
    {
        var simplifier = new Simplifier(surface, tolerance, fidelity);
        simplifier.Connect();
        simplifier.QueueAll();
        while (simplifier._queue.TryDequeue(out Collapse collapse, out _))
            simplifier.Try(collapse);
        surface.Corners = simplifier.Remaining();
    }

    private void Connect()
    {
        for (int corner = 0; corner < _corners.Length; corner++)
        {
            int vertex = _corners[corner];
            _next[corner] = None;
            if (_first[vertex] == None)
                _first[vertex] = corner;
            else
                _next[_last[vertex]] = corner;
            _last[vertex] = corner;
        }
        for (int at = 0; at < _corners.Length; at += 3)
        {
            Vector3 point = _points[_corners[at]];
            Vector3 normal = Cross(_corners[at], _corners[at + 1], _corners[at + 2]);
            float length = normal.Length();
            // A triangle without area has no direction, and dividing by its length would spoil the
            // plane sums of its vertices.
            if (length < 1e-12f)
                continue;
            normal /= length;
            var plane = new Planes(normal, -Vector3.Dot(normal, point));
            for (int i = 0; i < 3; i++)
                _planes[_corners[at + i]].Add(plane);
        }
    }

    private void QueueAll()
    {
        // All borders must be known before the first Enqueue, which looks at both ends of an edge.
        for (int vertex = 0; vertex < _points.Count; vertex++)
        {
            // Around an inner vertex every neighbour belongs to exactly two triangles.
            FindRing(vertex);
            int corners = 0;
            for (int corner = _first[vertex]; corner != None; corner = _next[corner])
                corners++;
            // Six triangles closed round a vertex have six neighbours; five in an open fan also
            // have six, so that vertex is on a border.
            _isBorder[vertex] = corners != _ring.Count;
        }
        for (int vertex = 0; vertex < _points.Count; vertex++)
        {
            if (_isBorder[vertex] && !_fidelity.ShortensBorders)
                continue;
            FindRing(vertex);
            foreach (int neighbour in _ring)
                Enqueue(vertex, neighbour);
        }
    }

    /// <summary>Fills <see cref="_ring"/> with the neighbours of a vertex and drops removed triangles from its list.</summary>
    private void FindRing(int vertex)
    {
        _ring.Clear();
        // KeepsOneSkin relies on this stamp still being in _marks when the method returns. The
        // vertex marks itself too, which keeps it out of its own ring.
        int mark = ++_marks;
        _mark[vertex] = mark;
        int kept = None;
        for (int corner = _first[vertex]; corner != None; corner = _next[corner])
        {
            int triangle = corner / 3;
            if (_isGone[triangle])
                continue;
            if (kept == None)
                _first[vertex] = corner;
            else
                _next[kept] = corner;
            kept = corner;
            for (int i = 0; i < 3; i++)
            {
                int other = _corners[triangle * 3 + i];
                if (_mark[other] == mark)
                    continue;
                _mark[other] = mark;
                _ring.Add(other);
            }
        }
        if (kept == None)
            _first[vertex] = None;
        else
            _next[kept] = None;
        _last[vertex] = kept;
    }

    private void Enqueue(int from, int to)
    {
        // A border may be shortened along itself, but not pulled into the open.
        if (_isBorder[from] && !(_fidelity.ShortensBorders && _isBorder[to]))
            return;
        float agreement = Vector3.Dot(_normals[from], _normals[to]);
        if (agreement < _fidelity.Agreement)
            return;
        float length = Vector3.Distance(_points[from], _points[to]);
        // The sum is made in a local copy; the stored planes change only when the collapse is
        // really carried out.
        Planes planes = _planes[from];
        planes.Add(_planes[to]);
        double cost = planes.ErrorAt(_points[to]);
        double colour = ColourDrift(from, to) * (_fidelity.ColourCost + _fidelity.SmearCost * length);
        // Colour and bending are charged as shares of the allowance, so they weigh alike at any
        // tolerance: a penalty of .25 uses up a quarter of it.
        cost += _allowed * (colour + (1 - agreement) * _fidelity.BendCost);
        if (cost < _allowed)
            _queue.Enqueue(new Collapse(from, to, _version[from], _version[to]), cost + length * length * 1e-5);
    }

    private int ColourDrift(int from, int to)
    {
        (uint a, uint b) = (_colours[from], _colours[to]);
        // Starts from what the vertex has already strayed, then adds the differences of all four
        // bytes: 3 before and a difference of 4 now make 7.
        int step = _colourDrift[from];
        for (int shift = 0; shift < 32; shift += 8)
            step += Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255));
        return step;
    }

    private void Try(Collapse collapse)
    {
        (int from, int to, int fromVersion, int toVersion) = collapse;
        // KeepsOneSkin also refreshes the list of the surviving vertex, which the joining below
        // needs. A refused collapse is not put back; its edge returns only when a later merge ends
        // in one of its two vertices.
        if (_version[from] != fromVersion || _version[to] != toVersion || !KeepsOneSkin(from, to) || !KeepsShape(from, to))
            return;
        for (int corner = _first[from]; corner != None; corner = _next[corner])
        {
            int triangle = corner / 3;
            // A triangle holding both ends shrinks to a line and goes; the others swap one vertex
            // for the other.
            if (Has(triangle, to))
                _isGone[triangle] = true;
            else
                _corners[corner] = to;
        }
        // Hangs one list behind the other without walking either. Corners of the triangles just
        // removed are still in it until FindRing below drops them.
        _next[_last[to]] = _first[from];
        _last[to] = _last[from];
        _first[from] = None;
        _colourDrift[to] = Math.Max(_colourDrift[to], ColourDrift(from, to));
        _planes[to].Add(_planes[from]);
        _version[from]++;
        _version[to]++;
        FindRing(to);
        foreach (int neighbour in _ring)
        {
            Enqueue(to, neighbour);
            Enqueue(neighbour, to);
        }
    }

    /// <summary>Two vertices may merge only if they share exactly two neighbours, on a border one, or the skin would pinch.</summary>
    private bool KeepsOneSkin(int from, int to)
    {
        FindRing(to);
        int mark = _marks;
        int shared = 0;
        // A second stamp replaces the first on each shared neighbour, so one met in two triangles
        // counts once.
        int counted = ++_marks;
        for (int corner = _first[from]; corner != None; corner = _next[corner])
        {
            int triangle = corner / 3;
            for (int i = 0; i < 3 && !_isGone[triangle]; i++)
            {
                int other = _corners[triangle * 3 + i];
                if (other == from || other == to || _mark[other] != mark)
                    continue;
                _mark[other] = counted;
                shared++;
            }
        }
        // Two border vertices joined straight across the skin share two neighbours, not one, so
        // this also stops a strip from being pinched shut.
        return shared == (_isBorder[from] ? 1 : 2);
    }

    /// <summary>No triangle may flip over or turn into a sliver.</summary>
    private bool KeepsShape(int from, int to)
    {
        for (int corner = _first[from]; corner != None; corner = _next[corner])
        {
            int triangle = corner / 3;
            if (_isGone[triangle] || Has(triangle, to))
                continue;
            int a = _corners[triangle * 3];
            int b = _corners[triangle * 3 + 1];
            int c = _corners[triangle * 3 + 2];
            Vector3 before = Cross(a, b, c);
            // Replacing in place keeps the corner order, so a flipped triangle shows as a reversed
            // cross product.
            a = a == from ? to : a;
            b = b == from ? to : b;
            c = c == from ? to : c;
            Vector3 after = Cross(a, b, c);
            float longest = MathF.Max(Squared(a, b), MathF.Max(Squared(a, c), Squared(b, c)));
            float size = after.Length();
            if (
                size < longest * _fidelity.LeastWidth
                || Vector3.Dot(before, after) < _fidelity.LeastTurn * before.Length() * size
            )
                return false;
        }
        return true;
    }

    private bool Has(int triangle, int vertex) =>
        _corners[triangle * 3] == vertex || _corners[triangle * 3 + 1] == vertex || _corners[triangle * 3 + 2] == vertex;

    /// <summary>
    /// Left at its full length, which is twice the triangle's area; callers use both length and
    /// direction.
    /// </summary>
    private Vector3 Cross(int a, int b, int c) => Vector3.Cross(_points[b] - _points[a], _points[c] - _points[a]);

    private float Squared(int a, int b) => Vector3.DistanceSquared(_points[a], _points[b]);

    /// <summary>
    /// Keeps the surviving triangles in their old order.
    /// </summary>
    private List<int> Remaining()
    {
        var corners = new List<int>(_corners.Length);
        for (int triangle = 0; triangle < _isGone.Length; triangle++)
            if (!_isGone[triangle])
                corners.AddRange(_corners.AsSpan(triangle * 3, 3));
        return corners;
    }
}
