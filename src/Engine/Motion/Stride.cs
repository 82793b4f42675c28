using System.Numerics;

namespace Engine.Motion;

/// <summary>
/// How a body moves, measured from where it really is, in its own directions and sizes.
/// Everything is smoothed, so that motions flow whatever the steps of the battle look like.
/// </summary>
public sealed class Stride
{
    private const int Delays = 8;

    private readonly Vector3[] _drag = new Vector3[Delays];
    private Vector3 _position;
    private Quaternion _rotation;
    private bool _knowsPlace;

    /// <summary>Seconds since the body came to life; never the same for two that appear together.</summary>
    public float Time { get; private set; }

    /// <summary>Steps taken: 1 is one left and one right.</summary>
    public float Phase { get; private set; }

    /// <summary>0 at rest, 1 at full speed, a little more beyond.</summary>
    public float Effort { get; private set; }

    /// <summary>Model units a second; +Z is ahead.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>How the velocity changes: a start leans back, a stop throws forward.</summary>
    public Vector3 Push { get; private set; }

    /// <summary>Degrees a second to the left.</summary>
    public float Turning { get; private set; }

    /// <summary>Share of the movement that goes ahead (or back, below 0) and to the left side.</summary>
    public Vector2 Heading { get; private set; } = new(0, 1);

    public void Begin(float time) => Time = time;

    /// <summary>The velocity as a tail feels it: the further out, the later and softer.</summary>
    public Vector3 DragAt(int depth) => _drag[Math.Min(depth, Delays - 1)];

    /// <summary>Moves on by a measured place. <paramref name="scale"/> is world size per model size.</summary>
    public void Advance(float delta, Vector3 position, Quaternion rotation, float scale, BodyKind kind, float least = 0)
    {
        Time += delta;
        if (delta <= 0)
            return;
        var (moved, turned) = (Vector3.Zero, 0f);
        if (_knowsPlace)
        {
            moved = Vector3.Transform(position - _position, Quaternion.Inverse(rotation)) / MathF.Max(scale, 1e-3f);
            Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Quaternion.Inverse(_rotation) * rotation);
            turned = MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        }
        (_position, _rotation, _knowsPlace) = (position, rotation, true);
        Vector3 speed = moved / delta;
        // Nothing runs that fast: it was put there.
        if (speed.LengthSquared() > 900)
            speed = Velocity;
        Vector3 before = Velocity;
        Velocity = Vector3.Lerp(Velocity, speed, Follow(14, delta));
        Push = Vector3.Lerp(Push, (Velocity - before) / delta, Follow(12, delta));
        Turning += (turned / delta - Turning) * Follow(10, delta);
        Vector3 drag = Velocity + new Vector3(Turning * 0.01f, 0, 0);
        for (int i = 0; i < Delays; i++)
            drag = _drag[i] = Vector3.Lerp(_drag[i], drag, Follow(22, delta));
        Step(delta, kind, least);
    }

    private void Step(float delta, BodyKind kind, float least)
    {
        var flat = new Vector2(Velocity.X, Velocity.Z);
        float pace = flat.Length();
        if (pace > 0.2f)
            Heading = Vector2.Lerp(Heading, flat / pace, Follow(12, delta));
        else
            Heading = Vector2.Lerp(Heading, Vector2.UnitY, Follow(6, delta));
        pace = MathF.Max(pace, least * kind.FullSpeed);
        float effort = MathF.Min(pace / kind.FullSpeed, 1.3f);
        Effort += (effort - Effort) * Follow(12, delta);
        // Legs that whirl faster than this read as a blur; the steps grow longer instead.
        Phase += MathF.Min(pace / kind.StepLength, kind.QuickestSteps) * delta;
        Phase -= MathF.Floor(Phase / 1024) * 1024;
    }

    private static float Follow(float speed, float delta) => 1 - MathF.Exp(-speed * delta);
}
