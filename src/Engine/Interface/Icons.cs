/*
 * Draws each sign as a distance formula in a square from -1 to 1 with y down, which Icon.Render
 * samples pixel by pixel. The formulas are put together from a few shapes: Stroke, Box, Polygon
 * and Arc. Min joins two shapes, Max with a negated one cuts it out, and taking a number off a
 * distance swells the shape by that much and rounds its corners. Mirror and Flip fold the plane,
 * so that one shape appears on both sides.
 */
using System.Numerics;
using static System.MathF;

namespace Engine.Interface;

/// <summary>The signs every game needs, chubby and round like the rest of the interface.</summary>
public static class Icons
{
    public static readonly Icon Close = new(
        "close",
        p => Min(Stroke(p, -0.62f, -0.62f, 0.62f, 0.62f, 0.24f), Stroke(p, -0.62f, 0.62f, 0.62f, -0.62f, 0.24f))
    );
    public static readonly Icon Back = new(
        "back",
        p => Min(Stroke(p, 0.36f, -0.62f, -0.34f, 0, 0.25f), Stroke(p, -0.34f, 0, 0.36f, 0.62f, 0.25f))
    );
    public static readonly Icon Arrow = new(
        "arrow",
        p =>
            Min(
                Stroke(p, -0.7f, 0, 0.55f, 0, 0.22f),
                Min(Stroke(p, 0.1f, -0.55f, 0.66f, 0, 0.22f), Stroke(p, 0.66f, 0, 0.1f, 0.55f, 0.22f))
            )
    );
    /// <summary>
    /// One box is seen twice through the fold: the bars reach from 0.16 to 0.64 on either side of
    /// the middle.
    /// </summary>
    public static readonly Icon Pause = new("pause", p => Box(Mirror(p) - new Vector2(0.4f, 0), 0.24f, 0.78f, 0.16f));
    /// <summary>
    /// The 0.2 taken off rounds the triangle and moves its right tip from 0.58 to 0.78.
    /// </summary>
    public static readonly Icon Play = new("play", p => Polygon(p, -0.46f, -0.56f, 0.58f, 0, -0.46f, 0.56f) - 0.2f);
    public static readonly Icon Menu = new(
        "menu",
        p => Min(Stroke(p, -0.7f, 0, 0.7f, 0, 0.17f), Stroke(Flip(p), -0.7f, 0.57f, 0.7f, 0.57f, 0.17f))
    );
    public static readonly Icon Plus = new(
        "plus",
        p => Min(Stroke(p, -0.62f, 0, 0.62f, 0, 0.25f), Stroke(p, 0, -0.62f, 0, 0.62f, 0.25f))
    );
    public static readonly Icon Check = new(
        "check",
        p => Min(Stroke(p, -0.62f, 0.05f, -0.16f, 0.5f, 0.24f), Stroke(p, -0.16f, 0.5f, 0.64f, -0.45f, 0.24f))
    );
    public static readonly Icon Star = new("star", FivePoints);
    public static readonly Icon Settings = new("settings", Gear);
    public static readonly Icon Sound = new("sound", Speaker);
    public static readonly Icon Music = new("music", Notes);
    public static readonly Icon Vibration = new("vibration", Shaking);
    public static readonly Icon Lock = new("lock", Padlock);
    public static readonly Icon Info = new(
        "info",
        p => Min((p - new Vector2(0, -0.7f)).Length() - 0.25f, Stroke(p, 0, 0.08f, 0, 0.7f, 0.22f))
    );
    public static readonly Icon Home = new("home", House);

    /// <summary>
    /// Static fields are filled in the order they are written, so this list has to stay below the
    /// icons it names, or it would hold nulls.
    /// </summary>
    public static IReadOnlyList<Icon> All { get; } =
    [Close, Back, Arrow, Pause, Play, Menu, Plus, Check, Star, Settings, Sound, Music, Vibration, Lock, Info, Home];

    private static float Gear(Vector2 p)
    {
        // Eight teeth: fold the circle into one slice and look at a single tooth.
        const float Slice = Tau / 8;
        float angle = Atan2(p.Y, p.X);
        // Turns the point back by whole slices into the one around angle 0: an angle of 1 is 1.27
        // slices, so one slice of 0.785 comes off and 0.215 is left.
        angle -= Slice * Round(angle / Slice);
        float length = p.Length();
        float tooth = Box(new Vector2(length * Cos(angle) - 0.7f, length * Sin(angle)), 0.26f, 0.17f, 0.09f);
        // A disc of radius 0.7 joined with the tooth, which reaches out to 0.96; the last term
        // cuts the hole of radius 0.3.
        return Max(Min(length - 0.7f, tooth), 0.3f - length);
    }

    private static float Speaker(Vector2 p)
    {
        float horn = Polygon(p, -0.82f, -0.2f, -0.5f, -0.2f, -0.14f, -0.54f, -0.14f, 0.54f, -0.5f, 0.2f, -0.82f, 0.2f) - 0.12f;
        return Min(horn, Min(Arc(p + new Vector2(0.2f, 0), 0.56f), Arc(p + new Vector2(0.2f, 0), 0.98f)));
    }

    /// <summary>
    /// A piece of a ring that opens to the right, 0.75 radians up and down from the x axis. Points
    /// beyond that angle are measured to the end of the arc, which makes the ends round.
    /// </summary>
    private static float Arc(Vector2 p, float radius)
    {
        Vector2 end = new Vector2(Cos(0.75f), Sin(0.75f)) * radius;
        Vector2 folded = p with { Y = Abs(p.Y) };
        return (Atan2(folded.Y, folded.X) < 0.75f ? Abs(p.Length() - radius) : (folded - end).Length()) - 0.1f;
    }

    private static float Notes(Vector2 p)
    {
        // The right note sits 0.16 higher than the left one in its head, its stem and its end of
        // the beam; move them together.
        float heads = Min((p - new Vector2(-0.5f, 0.62f)).Length(), (p - new Vector2(0.48f, 0.46f)).Length()) - 0.3f;
        float stems = Min(Stroke(p, -0.3f, 0.6f, -0.3f, -0.6f, 0.11f), Stroke(p, 0.68f, 0.45f, 0.68f, -0.76f, 0.11f));
        return Min(Min(heads, stems), Stroke(p, -0.28f, -0.56f, 0.66f, -0.72f, 0.18f));
    }

    private static float Shaking(Vector2 p)
    {
        float phone = Max(Box(p, 0.4f, 0.72f, 0.14f), -Box(p + new Vector2(0, 0.1f), 0.24f, 0.42f, 0.05f));
        // Folded into one quarter, each stroke from the x axis downwards becomes a full bar on
        // both sides of the phone.
        Vector2 side = new(Abs(p.X), Abs(p.Y));
        return Min(phone, Min(Stroke(side, 0.62f, 0, 0.62f, 0.42f, 0.08f), Stroke(side, 0.88f, 0, 0.88f, 0.2f, 0.08f)));
    }

    private static float Padlock(Vector2 p)
    {
        float body = Box(p - new Vector2(0, 0.32f), 0.7f, 0.56f, 0.18f);
        float keyhole = Min((p - new Vector2(0, 0.22f)).Length() - 0.15f, Stroke(p, 0, 0.25f, 0, 0.5f, 0.07f));
        Vector2 up = p - new Vector2(0, -0.4f);
        // Half a ring above its centre, two straight legs below it. The legs are cut off at y = 0,
        // which is already inside the body, whose upper edge lies at -0.24.
        float bow = (up.Y < 0 ? Abs(up.Length() - 0.4f) : Abs(Abs(up.X) - 0.4f)) - 0.14f;
        return Min(Max(body, -keyhole), Max(bow, up.Y - 0.4f));
    }

    private static float House(Vector2 p)
    {
        float roof = Min(Stroke(Mirror(p), 0, -0.72f, 0.78f, -0.06f, 0.17f), Polygon(p, 0, -0.72f, 0.7f, -0.06f, -0.7f, -0.06f));
        // The door reaches down to 0.98 and the walls end at 0.86, so the cut leaves no sill below
        // it.
        float walls = Max(
            Box(p - new Vector2(0, 0.34f), 0.56f, 0.52f, 0.1f),
            -Box(p - new Vector2(0, 0.66f), 0.17f, 0.32f, 0.08f)
        );
        return Min(roof, walls);
    }

    private static Vector2 Mirror(Vector2 p) => p with { X = Abs(p.X) };

    private static Vector2 Flip(Vector2 p) => p with { Y = Abs(p.Y) };

    /// <summary>The distance to a line with round ends, which most signs are drawn with.</summary>
    public static float Stroke(Vector2 p, float ax, float ay, float bx, float by, float radius)
    {
        var from = new Vector2(ax, ay);
        Vector2 along = new Vector2(bx, by) - from;
        // The nearest point on the line as a share of its length, held to 0 and 1 so that points
        // past an end are measured to that end. The two ends must differ, as the squared length is
        // the divisor.
        float share = Math.Clamp(Vector2.Dot(p - from, along) / along.LengthSquared(), 0, 1);
        return (p - from - along * share).Length() - radius;
    }

    private static float Box(Vector2 p, float halfWidth, float halfHeight, float radius)
    {
        Vector2 beyond = Vector2.Abs(p) - new Vector2(halfWidth - radius, halfHeight - radius);
        // The first part counts outside the box, the second inside it. In the middle of a box with
        // half sides 0.24 and 0.78 and radius 0.16 it is 0 - 0.08 - 0.16 = -0.24, the way to the
        // nearest side.
        return Vector2.Max(beyond, Vector2.Zero).Length() + Min(Max(beyond.X, beyond.Y), 0) - radius;
    }

    private static float FivePoints(Vector2 p)
    {
        Span<float> corners = stackalloc float[20];
        for (int i = 0; i < 10; i++)
        {
            // Tips and notches take turns, beginning with the tip at the top (0, -0.84). The
            // rounding in the last step brings the tips out to 0.96.
            float radius = i % 2 == 0 ? 0.84f : 0.46f;
            (corners[i * 2], corners[i * 2 + 1]) = (Sin(i * PI / 5) * radius, -Cos(i * PI / 5) * radius);
        }
        return Polygon(p, corners) - 0.12f;
    }

    /// <summary>Exact outside too, so that taking a radius off it rounds the corners.</summary>
    private static float Polygon(Vector2 p, params ReadOnlySpan<float> corners)
    {
        float nearest = float.MaxValue;
        bool isInside = false;
        // The edge runs from corner j to corner i, and j starts at the last corner, which closes
        // the outline.
        for (int i = 0, j = corners.Length - 2; i < corners.Length; j = i, i += 2)
        {
            (float ax, float ay, float bx, float by) = (corners[i], corners[i + 1], corners[j], corners[j + 1]);
            nearest = Min(nearest, Stroke(p, ax, ay, bx, by, 0));
            // Counts the edges that a ray to the right crosses: an odd number means inside. A
            // level edge fails the first test, so the division never meets a zero height.
            if (ay > p.Y != by > p.Y && p.X < (bx - ax) * (p.Y - ay) / (by - ay) + ax)
                isInside = !isInside;
        }
        return isInside ? -nearest : nearest;
    }
}
