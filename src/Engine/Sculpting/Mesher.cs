/*
 * Turns a lump's distance field into triangles in four passes, which Build runs in order. Sample
 * writes a distance for each grid point, FindCrossings locates the skin on grid edges whose ends
 * differ in sign, PlaceVertices puts one point into each cell with corners on both sides, and
 * Stitch joins those points around each crossed edge. Each later pass relies on what the earlier
 * ones left in the shared arrays. These are flat and indexed by grid point; a cell goes by the
 * index of its lowest corner.
 */
using System.Buffers;
using System.Numerics;

namespace Engine.Sculpting;

/// <summary>
/// Finds the skin of a piece on a grid. A vertex settles where the planes of all nearby crossings meet
/// (dual contouring), so that creases stay crisp.
/// </summary>
internal sealed class Mesher
{
    /// <summary>
    /// Weight of the pull for each crossing. With four crossings it adds .04, so along an axis that
    /// two of their normals share the vertex goes 2 / 2.04, or 98%, of the way to the planes.
    /// </summary>
    private const float PullToMiddle = .01f;
    private readonly Lump _lump;
    private readonly float _cell;
    private readonly Vector3 _origin;
    private readonly int _countX;
    private readonly int _countY;
    private readonly int _countZ;
    private readonly int _layer;
    private readonly float[] _distances;
    /// <summary>
    /// Index into _points for each cell. Rented arrays come with old contents, so an entry means
    /// something only where the cell's corners differ in sign.
    /// </summary>
    private readonly int[] _cellVertices;
    /// <summary>
    /// Three slots for each grid point, one for each edge leading up from it: point 7 on axis 2 has
    /// slot 23. Only slots of crossed edges are written, and only those may be read.
    /// </summary>
    private readonly int[] _crossings;
    private readonly List<Crossing> _found = [];
    private readonly List<Vector3> _points = [];
    private readonly List<int> _corners = [];

    private readonly record struct Crossing(Vector3 Point, Vector3 Outward);

    private Mesher(Lump lump, float cell)
    {
        (_lump, _cell) = (lump, cell);
        Box bounds = lump.Bounds;
        // The grid starts 1.6 cells below the bounds and ends at least .9 cells above them. A side
        // 15 cells long gets 19 points, from -1.6 to 16.4. Stitch leaves out the outermost layer
        // and needs this margin to close the skin.
        _origin = bounds.Low - new Vector3(cell * 1.6f);
        Vector3 counts = bounds.Size / cell + new Vector3(4.5f);
        (_countX, _countY, _countZ) = ((int)counts.X, (int)counts.Y, (int)counts.Z);
        _layer = _countX * _countY;
        int count = _layer * _countZ;
        _distances = ArrayPool<float>.Shared.Rent(count);
        _cellVertices = ArrayPool<int>.Shared.Rent(count);
        _crossings = ArrayPool<int>.Shared.Rent(count * 3);
    }

    public static Surface? Build(Lump lump, float detail)
    {
        if (lump.Shapes.Length == 0 || lump.Bounds.IsEmpty)
            return null;
        Vector3 size = lump.Bounds.Size;
        float longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        // Without a cell size of its own a piece gets 15 cells along its longest side, within the
        // limits: .6 gives .04.
        float cell = lump.Cell > 0 ? lump.Cell : Math.Clamp(longest / 15, .014f, .06f);
        // Less detail must not turn rivets into diamonds or fray what is thin.
        float shortest = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        // Detail below 1 coarsens the grid, but not beyond a quarter of the shortest side; detail
        // above 1 changes nothing. With cell .04, detail .5 and shortest side .2 the choice is
        // between .08 and .05, so the cell becomes .05.
        cell = MathF.Max(cell, MathF.Min(cell / detail, shortest / 4));
        var mesher = new Mesher(lump, cell);
        try
        {
            mesher.Sample();
            mesher.FindCrossings();
            mesher.PlaceVertices();
            mesher.Stitch();
        }
        finally
        {
            ArrayPool<float>.Shared.Return(mesher._distances);
            ArrayPool<int>.Shared.Return(mesher._cellVertices);
            ArrayPool<int>.Shared.Return(mesher._crossings);
        }
        // Only the lists and the cell size leave here; the rented arrays have gone back to the
        // pool by now.
        return new Surface
        {
            Points = mesher._points,
            Corners = mesher._corners,
            Cell = cell,
        };
    }

    private int IndexOf(int x, int y, int z) => x + y * _countX + z * _layer;

    private Vector3 PointAt(int x, int y, int z) => _origin + new Vector3(x, y, z) * _cell;

    /// <summary>Most of the grid is far from the skin: a block whose middle says so is filled in one go.</summary>
    private void Sample()
    {
        const int block = 4;
        // Distances are estimates, most of all near flat balls, so the reach of a block gets a wide margin.
        float reach = _cell * (block - 1) * .5f * 1.733f * 1.7f;
        for (int z = 0; z < _countZ; z += block)
        for (int y = 0; y < _countY; y += block)
        for (int x = 0; x < _countX; x += block)
        {
            float half = (block - 1) * .5f;
            float middle = _lump.Distance(_origin + new Vector3(x + half, y + half, z + half) * _cell);
            // Half the diagonal of a block is about 2.6 cells, and the margin makes that 4.4.
            // Beyond it all points of the block are taken to lie on the same side as its middle.
            bool isFar = MathF.Abs(middle) > reach;
            for (int k = z; k < Math.Min(z + block, _countZ); k++)
            for (int j = y; j < Math.Min(y + block, _countY); j++)
            for (int i = x; i < Math.Min(x + block, _countX); i++)
                _distances[IndexOf(i, j, k)] = isFar ? middle : _lump.Distance(PointAt(i, j, k));
        }
    }

    private int Stride(int axis) =>
        axis switch
        {
            0 => 1,
            1 => _countX,
            _ => _layer,
        };

    private static Vector3 Axis(int axis) =>
        axis switch
        {
            0 => Vector3.UnitX,
            1 => Vector3.UnitY,
            _ => Vector3.UnitZ,
        };

    private void FindCrossings()
    {
        for (int z = 0; z < _countZ; z++)
        for (int y = 0; y < _countY; y++)
        for (int x = 0; x < _countX; x++)
        {
            int index = IndexOf(x, y, z);
            float here = _distances[index];
            for (int axis = 0; axis < 3; axis++)
            {
                int last = axis switch
                {
                    0 => _countX - 1 - x,
                    1 => _countY - 1 - y,
                    _ => _countZ - 1 - z,
                };
                // The last point of a row has no neighbour on this axis; the next index would
                // belong to another row or lie outside the grid.
                if (last == 0)
                    continue;
                float next = _distances[index + Stride(axis)];
                // Zero counts as outside, here as in Gather and Stitch. The three must agree, or
                // they would look up crossings or vertices that were not written.
                if (here < 0 == next < 0)
                    continue;
                _crossings[index * 3 + axis] = _found.Count;
                _found.Add(Cross(PointAt(x, y, z), Axis(axis) * _cell, here, next));
            }
        }
    }

    /// <summary>
    /// Closes in on the skin between two ends of unlike sign, so the divisor is never zero.
    /// Distances of -.01 and .03 give a first guess of .25; each round then replaces the end on the
    /// same side as the guess.
    /// </summary>
    private Crossing Cross(Vector3 start, Vector3 edge, float atStart, float atEnd)
    {
        bool startsInside = atStart < 0;
        float low = 0;
        float high = 1;
        float t = atStart / (atStart - atEnd);
        for (int round = 0; round < 5; round++)
        {
            float distance = _lump.Distance(start + edge * t);
            if (MathF.Abs(distance) < _cell * .01f)
                break;
            if (distance < 0 == startsInside)
                (low, atStart) = (t, distance);
            else
                (high, atEnd) = (t, distance);
            // Keeping off both ends makes the bracket shrink each round even if one end's distance
            // is tiny.
            t = low + (high - low) * Math.Clamp(atStart / (atStart - atEnd), .05f, .95f);
        }
        Vector3 point = start + edge * t;
        // A short reach keeps the normal to one side of a nearby crease, which Settle needs to
        // find the crease.
        return new Crossing(point, _lump.Outward(point, _cell * .04f));
    }

    private void PlaceVertices()
    {
        Span<Crossing> around = stackalloc Crossing[12];
        for (int z = 0; z < _countZ - 1; z++)
        for (int y = 0; y < _countY - 1; y++)
        for (int x = 0; x < _countX - 1; x++)
        {
            int count = Gather(IndexOf(x, y, z), around);
            if (count == 0)
                continue;
            Vector3 low = PointAt(x, y, z);
            Vector3 settled = Settle(around[..count]);
            _cellVertices[IndexOf(x, y, z)] = _points.Count;
            // Planes that are almost parallel can meet far away, so the vertex may leave its cell
            // by no more than a twentieth.
            _points.Add(Vector3.Clamp(settled, low - new Vector3(_cell * .05f), low + new Vector3(_cell * 1.05f)));
        }
    }

    /// <summary>Collects the crossings on the twelve edges of a cell.</summary>
    private int Gather(int cell, Span<Crossing> around)
    {
        // One bit for each corner; 0 is a cell wholly outside, 255 one wholly inside.
        int inside = 0;
        for (int corner = 0; corner < 8; corner++)
            if (_distances[CornerOf(cell, corner)] < 0)
                inside |= 1 << corner;
        if (inside is 0 or 255)
            return 0;
        int count = 0;
        for (int corner = 0; corner < 8; corner++)
        for (int axis = 0; axis < 3; axis++)
        {
            int other = corner | 1 << axis;
            // Each edge is taken from its lower corner, where FindCrossings stored it, and so only
            // once. Corner 5 has x and z set already and leads only along y, to corner 7.
            if (other != corner && (inside >> corner & 1) != (inside >> other & 1))
                around[count++] = _found[_crossings[CornerOf(cell, corner) * 3 + axis]];
        }
        return count;
    }

    /// <summary>
    /// Bits 0, 1 and 2 of the corner step along x, y and z: corner 6 is one row and one layer on.
    /// </summary>
    private int CornerOf(int cell, int corner) => cell + (corner & 1) + (corner >> 1 & 1) * _countX + (corner >> 2 & 1) * _layer;

    /// <summary>
    /// The point nearest to the planes of all crossings, by conjugate gradients: three rounds solve it.
    /// A slight pull to the middle decides where the planes leave a choice.
    /// </summary>
    private static Vector3 Settle(ReadOnlySpan<Crossing> around)
    {
        Vector3 middle = Vector3.Zero;
        foreach (ref readonly Crossing crossing in around)
            middle += crossing.Point;
        middle /= around.Length;
        // How far the planes lie from the middle, summed along their normals. On a flat skin this
        // is about zero, the rounds are skipped and the vertex stays in the middle.
        Vector3 error = Vector3.Zero;
        foreach (ref readonly Crossing crossing in around)
            error += crossing.Outward * Vector3.Dot(crossing.Outward, crossing.Point - middle);
        Vector3 moved = Vector3.Zero;
        Vector3 way = error;
        float size = error.LengthSquared();
        for (int round = 0; round < 3 && size > 1e-14f; round++)
        {
            // Besides settling open choices, this keeps the divisor below above zero when all
            // normals are parallel and the way runs across them.
            Vector3 pull = way * (PullToMiddle * around.Length);
            foreach (ref readonly Crossing crossing in around)
                pull += crossing.Outward * Vector3.Dot(crossing.Outward, way);
            float step = size / Vector3.Dot(way, pull);
            moved += way * step;
            error -= pull * step;
            float left = error.LengthSquared();
            way = error + way * (left / size);
            size = left;
        }
        return middle + moved;
    }

    /// <summary>Every edge that crosses the skin joins the vertices of its four cells.</summary>
    private void Stitch()
    {
        // Starting at 1 leaves room to step back to the neighbouring cells, and stopping early
        // leaves room for the step ahead.
        for (int z = 1; z < _countZ - 1; z++)
        for (int y = 1; y < _countY - 1; y++)
        for (int x = 1; x < _countX - 1; x++)
        {
            int index = IndexOf(x, y, z);
            bool isInside = _distances[index] < 0;
            for (int axis = 0; axis < 3; axis++)
            {
                if (isInside == _distances[index + Stride(axis)] < 0)
                    continue;
                // Taking the other two axes in cyclic order gives the quads the same winding on
                // all three axes.
                int back = Stride((axis + 1) % 3);
                int down = Stride((axis + 2) % 3);
                AddQuad(
                    _cellVertices[index],
                    _cellVertices[index - back],
                    _cellVertices[index - back - down],
                    _cellVertices[index - down],
                    isInside
                );
            }
        }
    }

    private void AddQuad(int a, int b, int c, int d, bool facesForward)
    {
        // The corners run so that the cross product of b - a and c - a points along the axis,
        // which is outward if the edge starts inside. Otherwise swapping b and d turns the quad
        // over.
        if (!facesForward)
            (b, d) = (d, b);
        // Cutting along the shorter diagonal avoids slivers; both cuts keep the winding.
        bool cutsFromA = Vector3.DistanceSquared(_points[a], _points[c]) <= Vector3.DistanceSquared(_points[b], _points[d]);
        _corners.AddRange(cutsFromA ? [a, b, c, a, c, d] : [a, b, d, b, c, d]);
    }
}
