using System.Numerics;

namespace Engine.Crowds;

/// <summary>
/// The edges of all active outlines as they stand in this step. An edge stops only who comes from its free side;
/// that lets an agent that a closing door caught inside get out again.
/// </summary>
internal sealed class Walls
{
    private const float Skin = 0.001f;

    private readonly record struct Edge(Vector2 From, Vector2 To, Outline Outline)
    {
        /// <summary>Points to the free side.</summary>
        public readonly Vector2 Normal = Vector2.Normalize(new Vector2(To.Y - From.Y, From.X - To.X));

        public bool Faces(Vector2 point) => Segments.Cross(To - From, point - From) <= 0;
    }

    private readonly List<Edge> _edges = [];
    private readonly BoxLayer _places = new();
    private readonly List<Outline> _solids = [];
    private readonly BoxLayer _solidPlaces = new();
    private readonly List<Edge> _near = [];

    public void Read(List<Outline> outlines)
    {
        _edges.Clear();
        _places.Clear();
        _solids.Clear();
        _solidPlaces.Clear();
        foreach (Outline outline in outlines)
        {
            if (!outline.IsActive)
                continue;
            for (int index = 0; index < outline.EdgeCount; index++)
            {
                (Vector2 from, Vector2 to) = outline.GetEdge(index);
                Add(new Edge(from, to, outline));
                if (!outline.IsClosed)
                    Add(new Edge(to, from, outline));
            }
            if (outline.IsSolid)
            {
                _solidPlaces.Add(_solids.Count, outline.Bounds);
                _solids.Add(outline);
            }
        }
    }

    /// <summary>Picks the edges that can matter to a body this step; the other members speak of these.</summary>
    public void Focus(in Body body, float reach)
    {
        _near.Clear();
        FlatBox area = FlatBox.Around(body.Position, new Vector2(reach));
        for (int place = _places.NextIn(area, 0); place >= 0; place = _places.NextIn(area, place + 1))
        {
            Edge edge = _edges[place];
            if (edge.Faces(body.Position) && Stops(edge.Outline, body))
                _near.Add(edge);
        }
    }

    /// <summary>Adds the velocities that the nearest walls allow.</summary>
    /// <param name="planes">Filled from the start.</param>
    /// <param name="patience">The seconds in which the body may come up to a wall at the earliest.</param>
    public int Limit(in Body body, Span<HalfPlane> planes, float patience)
    {
        int count = 0;
        foreach (Edge edge in _near)
        {
            Vector2 away = body.Position - Segments.Nearest(edge.From, edge.To, body.Position);
            float distance = away.Length();
            float room = MathF.Max(0, distance - body.ObstacleRadius);
            if (distance > 0 && room < body.MaxSpeed * patience && count < planes.Length)
                planes[count++] = HalfPlane.Along(away / distance, -room / patience);
        }
        return count;
    }

    /// <summary>The seconds until a body on this course would run into a wall.</summary>
    public float TimeToHit(in Body body, Vector2 velocity)
    {
        float radius = body.ObstacleRadius * Steering.Slimness;
        float time = float.PositiveInfinity;
        foreach (Edge edge in _near)
        {
            if (Vector2.Dot(edge.Normal, velocity) >= 0)
                continue;
            Vector2 start = body.Position - edge.Normal * radius;
            if (Segments.Raycast(start, velocity, edge.From, edge.To, out float face))
                time = MathF.Min(time, face);
            time = MathF.Min(time, Segments.TimeToCircle(body.Position - edge.From, velocity, radius));
            time = MathF.Min(time, Segments.TimeToCircle(body.Position - edge.To, velocity, radius));
        }
        return time;
    }

    /// <summary>Where the body really gets to: kept off the walls it touches, and never across one.</summary>
    public Vector2 Move(in Body body, Vector2 goal)
    {
        if (TryLeaveSolid(body, out Vector2 exit))
            return Crosses(body.Position, exit) ? body.Position : exit;
        for (int round = 0; round < 3; round++)
        {
            bool touched = false;
            foreach (Edge edge in _near)
            {
                Vector2 away = goal - Segments.Nearest(edge.From, edge.To, goal);
                float distance = away.Length();
                if (distance > 0 && distance < body.ObstacleRadius - Skin && edge.Faces(goal))
                {
                    goal += away * ((body.ObstacleRadius - distance) / distance);
                    touched = true;
                }
            }
            if (!touched)
                break;
        }
        return Crosses(body.Position, goal) ? body.Position : goal;
    }

    private void Add(in Edge edge)
    {
        _places.Add(_edges.Count, new FlatBox(Vector2.Min(edge.From, edge.To), Vector2.Max(edge.From, edge.To)));
        _edges.Add(edge);
    }

    private bool Crosses(Vector2 from, Vector2 to)
    {
        foreach (Edge edge in _near)
        {
            if (!edge.Faces(to) && Segments.Raycast(from, to - from, edge.From, edge.To, out float met) && met <= 1)
                return true;
        }
        return false;
    }

    /// <summary>A body that a wall was put upon is led to the nearest way out, half of the way each step.</summary>
    private bool TryLeaveSolid(in Body body, out Vector2 exit)
    {
        exit = body.Position;
        var here = new FlatBox(body.Position, body.Position);
        for (int place = _solidPlaces.NextIn(here, 0); place >= 0; place = _solidPlaces.NextIn(here, place + 1))
        {
            Outline solid = _solids[place];
            if (!Stops(solid, body) || !solid.Encloses(body.Position))
                continue;
            float nearest = float.PositiveInfinity;
            for (int index = 0; index < solid.EdgeCount; index++)
            {
                (Vector2 from, Vector2 to) = solid.GetEdge(index);
                Vector2 border = Segments.Nearest(from, to, body.Position);
                float distance = Vector2.DistanceSquared(border, body.Position);
                if (distance < nearest)
                {
                    nearest = distance;
                    Vector2 along = to - from;
                    Vector2 outward = Vector2.Normalize(new Vector2(along.Y, -along.X));
                    exit = Vector2.Lerp(body.Position, border + outward * body.ObstacleRadius, 0.5f);
                }
            }
            return true;
        }
        return false;
    }

    private static bool Stops(Outline outline, in Body body)
    {
        float height = body.Start.Y;
        return body.Minds(outline.Occupation)
            && (
                outline.Height <= 0
                || (height <= outline.Baseline + outline.Height && height + 2 * body.ObstacleRadius >= outline.Baseline)
            );
    }
}
