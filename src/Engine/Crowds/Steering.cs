using System.Numerics;

namespace Engine.Crowds;

/// <summary>
/// Chooses each body's next velocity. First a course: when a wall blocks the straight way, the heading that leads nearest to
/// the goal before it is blocked itself. Then the velocity next to that course which keeps clear of the others,
/// each of two who move doing half of the avoiding.
/// </summary>
internal sealed class Steering(Walls walls)
{
    /// <summary>Who minds walls less than this many seconds ahead plans no way round them.</summary>
    public const float ShortestPlan = 0.25f;

    /// <summary>Bodies count as a little slimmer while a course is sought, so that touching a wall doesn't block the way along it.</summary>
    public const float Slimness = 0.92f;

    public const int MaxPlanes = MaxNeighbours + 16;

    private const int MaxNeighbours = 10;
    private const float WallPatience = 0.1f;
    private const float OverlapPatience = 0.06f;
    private const float OtherSideReluctance = 1.5f;
    private const float HeadingStep = 0.3f;
    private const int HeadingSteps = 5;

    private readonly VelocitySolver _solver = new();
    private readonly HalfPlane[] _planes = new HalfPlane[MaxPlanes];
    private readonly int[] _neighbours = new int[MaxNeighbours];
    private readonly float[] _distances = new float[MaxNeighbours];
    private int _neighbourCount;

    public void Steer(Span<Body> bodies, BoxLayer places, int self)
    {
        ref Body body = ref bodies[self];
        float speed = MathF.Min(body.MaxSpeed, body.Preferred.Length());
        float sight = body.Radius * 8;
        FindNeighbours(bodies, places, self, MathF.Min(sight, body.Radius + 2 * body.MaxSpeed * body.Horizon));

        Vector2 course = ChooseCourse(ref body, speed);
        int wallCount = walls.Limit(body, _planes.AsSpan(0, MaxPlanes - MaxNeighbours), WallPatience);
        int count = wallCount;
        for (int index = 0; index < _neighbourCount; index++)
            _planes[count++] = KeepClear(body, bodies[_neighbours[index]], self < _neighbours[index]);
        body.Chosen = _solver.Solve(_planes.AsSpan(0, count), wallCount, body.MaxSpeed, course);
    }

    /// <summary>Looks close by first: in a dense crowd, the nearest few are there, and most of those in reach needn't be ranked.</summary>
    private void FindNeighbours(Span<Body> bodies, BoxLayer places, int self, float reach)
    {
        float close = MathF.Min(reach, bodies[self].Radius * 3);
        RankNeighbours(bodies, places, self, close);
        if (close < reach && (_neighbourCount < MaxNeighbours || _distances[MaxNeighbours - 1] > close))
            RankNeighbours(bodies, places, self, reach);
    }

    private void RankNeighbours(Span<Body> bodies, BoxLayer places, int self, float reach)
    {
        _neighbourCount = 0;
        ref Body body = ref bodies[self];
        FlatBox area = FlatBox.Around(body.Position, new Vector2(reach));
        foreach (int other in places.In(area))
        {
            if (other == self || !body.Minds(bodies[other].Occupation))
                continue;
            float distance = Vector2.Distance(body.Position, bodies[other].Position) - bodies[other].Radius;
            int rank = _neighbourCount;
            if (rank == MaxNeighbours)
            {
                if (distance >= _distances[--rank])
                    continue;
            }
            else
            {
                _neighbourCount++;
            }
            for (; rank > 0 && _distances[rank - 1] > distance; rank--)
                (_distances[rank], _neighbours[rank]) = (_distances[rank - 1], _neighbours[rank - 1]);
            (_distances[rank], _neighbours[rank]) = (distance, other);
        }
    }

    private Vector2 ChooseCourse(ref Body body, float speed)
    {
        if (speed == 0 || body.ObstacleHorizon < ShortestPlan)
            return body.Preferred;
        Vector2 straight = Vector2.Normalize(body.Preferred) * speed;
        float free = walls.TimeToHit(body, straight);
        if (free >= body.ObstacleHorizon)
        {
            body.Side = 0;
            return straight;
        }

        // The end of each way, seen from where the straight way would lead if nothing stood there.
        float goal = body.ObstacleHorizon;
        float best = (goal - free) * (goal - free);
        Vector2 course = straight;
        int side = body.Side;
        for (int step = 1; step <= HeadingSteps; step++)
        {
            (float sin, float cos) = MathF.SinCos(step * HeadingStep);
            for (int turn = -1; turn <= 1; turn += 2)
            {
                var heading = new Vector2(straight.X * cos - straight.Y * sin * turn, straight.X * sin * turn + straight.Y * cos);
                float way = MathF.Min(goal, walls.TimeToHit(body, heading));
                float left = goal * goal + way * way - 2 * goal * way * cos;
                if (turn == -body.Side)
                    left *= OtherSideReluctance;
                if (left < best)
                    (best, course, side) = (left, heading, turn);
            }
        }
        body.Side = side;
        return course;
    }

    /// <summary>The velocities with which the body doesn't touch the other within its horizon.</summary>
    private static HalfPlane KeepClear(in Body body, in Body other, bool isFirst)
    {
        Vector2 between = other.Position - body.Position;
        Vector2 approach = body.Velocity - other.Velocity;
        float reach = body.Radius + other.Radius;
        float distanceSquared = between.LengthSquared();
        bool overlaps = distanceSquared <= reach * reach;
        float patience = overlaps ? OverlapPatience : MathF.Max(body.Horizon, OverlapPatience);

        // Forbidden is a cone of approaches, rounded off where contact would only come after the horizon.
        Vector2 fromCap = approach - between / patience;
        float towards = Vector2.Dot(fromCap, between);
        Vector2 direction;
        Vector2 change;
        if (overlaps || (towards < 0 && towards * towards > reach * reach * fromCap.LengthSquared()))
        {
            float length = fromCap.Length();
            Vector2 normal = length > 0 ? fromCap / length : new Vector2(isFirst ? 1 : -1, 0);
            direction = new Vector2(normal.Y, -normal.X);
            change = normal * (reach / patience - length);
        }
        else
        {
            float leg = MathF.Sqrt(distanceSquared - reach * reach);
            float side = Segments.Cross(between, fromCap) > 0 ? 1 : -1;
            direction =
                new Vector2(between.X * leg - side * between.Y * reach, side * between.X * reach + between.Y * leg)
                * (side / distanceSquared);
            change = direction * Vector2.Dot(approach, direction) - approach;
        }
        return new HalfPlane(body.Velocity + change * body.ShareWith(other), direction);
    }
}
