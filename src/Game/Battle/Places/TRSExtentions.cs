/*
 * Does the geometry of TRS: copying to and from scene transforms, headings, turns and changes
 * between local and world points. Headings run through GetAngleYFromDirection and come back as
 * rotations through AboutY, so both must keep the same zero and sense of turning. Methods that
 * take the place by ref change the caller's own value, while those that take it by in only read
 * it.
 */
using System.Numerics;
using Engine.Scenes;

namespace Game.Battle.Places;

/// <summary>Headings count in degrees about the upward axis: 0 faces +Z, 90 faces +X.</summary>
public static class TRSExtentions
{
    public static readonly Vector3 UP = Vector3.UnitY;
    public static readonly Vector3 DOWN = -Vector3.UnitY;
    public static readonly Vector3 FORWARD = Vector3.UnitZ;
    public static readonly Vector3 BACK = -Vector3.UnitZ;
    public static readonly Vector3 RIGHT = Vector3.UnitX;
    public static readonly Vector3 LEFT = -Vector3.UnitX;
    public static readonly TRS DEFAULT_TRS = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    private const float ToRadians = 0.017453292f;
    private const float ToDegrees = 57.29578f;
    private const float SmallestNormal = 1.1754944e-38f;

    public static void CopyFromLocal(this ref TRS place, Transform from) =>
        place = new TRS(from.LocalPosition, from.LocalRotation, from.LocalScale);

    public static void CopyFromWorld(this ref TRS place, Transform from) =>
        place = new TRS(from.Position, from.Rotation, from.WorldScale);

    /// <summary>
    /// Writes the values as local ones, so it pairs with CopyFromLocal; world values fit only where
    /// the parent changes nothing.
    /// </summary>
    public static void CopyToTransformLocal(this in TRS place, Transform to) => to.SetLocal(place.pos, place.rot, place.scale);

    public static float GetAngleYToPos(this in TRS place, Vector3 to) => GetAngleFromTo(place.pos, to);

    /// <summary>
    /// X comes first so that the angle counts from +Z: (1, 0, 0) gives 90 and (0, 0, -1) gives 180.
    /// Height and length of the direction do not matter.
    /// </summary>
    public static float GetAngleYFromDirection(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * ToDegrees;

    /// <summary>0 where both stand on one spot, also one above the other.</summary>
    public static float GetAngleFromTo(Vector3 from, Vector3 to) => GetAngleYFromDirection(Flatten(to - from));

    public static Quaternion GetLookRotationYFromToPos(Vector3 from, Vector3 to) => AboutY(GetAngleFromTo(from, to));

    public static Quaternion GetLookRotationYByDirection(Vector3 direction) => AboutY(GetAngleYFromDirection(direction));

    public static Quaternion GetLookRotationYToPos(this in TRS place, Vector3 to) => AboutY(place.GetAngleYToPos(to));

    /// <summary>
    /// Replaces the whole rotation, so any tilt is lost.
    /// </summary>
    public static void LookRotationYByDirection(this ref TRS place, Vector3 direction) =>
        place.rot = GetLookRotationYByDirection(direction);

    public static void LookRotationYToPos(this ref TRS place, Vector3 to) => place.rot = place.GetLookRotationYToPos(to);

    /// <summary>Turns by the shorter way, by so many degrees at most.</summary>
    public static void RotateTowardsY(this ref TRS place, Vector3 to, float degreesDelta)
    {
        // The heading is read from where the entity's forward axis points on the ground, as a
        // quaternion holds no such angle.
        float current = GetAngleYFromDirection(Flatten(Vector3.Transform(FORWARD, place.rot)));
        // Brings the difference into 0 to 360, then the next step into -180 to 180. From 170 to
        // -170 it is -340, then 20, so the turn is 20 and not 340 the other way.
        float left = (place.GetAngleYToPos(to) - current + 360) % 360;
        if (left > 180)
            left -= 360;
        place.RotateY(MathF.Max(MathF.Min(left, degreesDelta), -degreesDelta));
    }

    /// <summary>Turns about the entity's own upward axis.</summary>
    public static void RotateY(this ref TRS place, float degreesDelta) => place.rot *= AboutY(degreesDelta);

    public static void Rotate(this ref TRS place, float degreesDelta, Vector3 axis)
    {
        Vector3 angles = axis * (degreesDelta * ToRadians);
        // The rightmost factor acts first: about x, then y, then z, all in the entity's own axes.
        place.rot *= About(Vector3.UnitZ, angles.Z) * About(Vector3.UnitY, angles.Y) * About(Vector3.UnitX, angles.X);
    }

    /// <summary>
    /// Scales, turns, then moves. At (10, 0, 0) with heading 90 and scale 2, the point (0, 0, 1)
    /// becomes (12, 0, 0).
    /// </summary>
    public static Vector3 TransformPoint(this in TRS place, Vector3 position) =>
        place.pos + Vector3.Transform(place.scale * position, place.rot);

    /// <summary>
    /// Undoes TransformPoint in reverse order; no part of the scale may be zero.
    /// </summary>
    public static Vector3 InverseTransformPoint(this in TRS place, Vector3 position) =>
        Vector3.Transform(position - place.pos, Quaternion.Inverse(place.rot)) / place.scale;

    private static Vector3 Flatten(Vector3 direction)
    {
        direction.Y = 0;
        float length = direction.LengthSquared();
        // Too short a direction gives zero instead of a division by almost nothing, and Atan2 then
        // makes heading 0 of it.
        return length > SmallestNormal ? direction / MathF.Sqrt(length) : Vector3.Zero;
    }

    private static Quaternion AboutY(float degrees) => About(Vector3.UnitY, degrees * ToRadians);

    private static Quaternion About(Vector3 axis, float radians) => Quaternion.CreateFromAxisAngle(axis, radians);
}
