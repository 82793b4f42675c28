using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// Where a camera stands and how it projects, for a picture of a known size. Screen places are pixels from the top left.
/// </summary>
public readonly record struct CameraLens
{
    public Vector3 Eye { get; init; }
    public Vector3 Forward { get; init; }
    public Vector3 Up { get; init; }

    /// <summary>What the picture is about: shadows are sharpest and the floor fades around it.</summary>
    public Vector3 Focus { get; init; }

    /// <summary>How far around the focus shadows are drawn.</summary>
    public float ShadowRadius { get; init; }
    public Vector2 ScreenSize { get; init; }
    public Matrix4x4 Projection { get; init; }

    /// <summary>Already in the projection; light that comes from behind the focus needs it once more.</summary>
    public Vector2 Shift { get; init; }

    public Matrix4x4 ToClip => Matrix4x4.CreateLookAt(Eye, Eye + Forward, Up) * Projection;

    public Vector3 Right => Vector3.Normalize(Vector3.Cross(Forward, Up));

    /// <summary>Upwards on the screen, which is not where the world's up points when the camera looks down.</summary>
    public Vector3 ScreenUp => Vector3.Cross(Right, Forward);

    /// <summary>A camera that looks at a point. <paramref name="fieldOfView"/> is the vertical angle in degrees.</summary>
    public static CameraLens LookAt(Vector3 eye, Vector3 focus, float fieldOfView, Vector2 screenSize)
    {
        float distance = Vector3.Distance(eye, focus);
        float aspect = screenSize.X / MathF.Max(screenSize.Y, 1);
        float halfHeight = distance * MathF.Tan(fieldOfView * MathF.PI / 360);
        return new CameraLens
        {
            Eye = eye,
            Focus = focus,
            Forward = Vector3.Normalize(focus - eye),
            Up = Vector3.UnitY,
            ScreenSize = screenSize,
            ShadowRadius = ShadowRadiusFor(halfHeight, aspect),
            Projection = Perspective(fieldOfView, aspect, distance * 0.05f, distance * 8),
        };
    }

    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far) =>
        Matrix4x4.CreatePerspectiveFieldOfView(float.DegreesToRadians(fieldOfView), aspect, near, far);

    /// <summary>
    /// Moves the picture without turning the camera, so that what it looks at stands aside as straight as in the middle.
    /// In halves of the picture, right and up.
    /// </summary>
    public static Matrix4x4 Aside(in Matrix4x4 projection, Vector2 by) =>
        by == Vector2.Zero ? projection : projection * (Matrix4x4.Identity with { M41 = by.X, M42 = by.Y });

    /// <summary>Enough for what the camera sees around its focus when it looks at a floor at a slant.</summary>
    internal static float ShadowRadiusFor(float halfHeight, float aspect) =>
        halfHeight * MathF.Max(1.7f, MathF.Sqrt(1 + aspect * aspect) * 1.15f);

    /// <summary>Z is the depth from 0 to 1; beyond those the point is behind the camera or too far.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        Vector4 clip = Vector4.Transform(new Vector4(world, 1), ToClip);
        if (clip.W <= 1e-6f)
            return new Vector3(0, 0, -1);
        Vector3 at = new Vector3(clip.X, clip.Y, clip.Z) / clip.W;
        return new Vector3((at.X + 1) * 0.5f * ScreenSize.X, (1 - at.Y) * 0.5f * ScreenSize.Y, at.Z);
    }

    public Vector3 ToWorld(Vector3 screen)
    {
        var at = new Vector4(screen.X / ScreenSize.X * 2 - 1, 1 - screen.Y / ScreenSize.Y * 2, screen.Z, 1);
        if (!Matrix4x4.Invert(ToClip, out Matrix4x4 back))
            return Eye;
        Vector4 world = Vector4.Transform(at, back);
        return new Vector3(world.X, world.Y, world.Z) / world.W;
    }

    /// <summary>The line of sight through a place on the screen.</summary>
    public Ray RayThrough(Vector2 screen)
    {
        Vector3 near = ToWorld(new Vector3(screen, 0));
        return new Ray(near, Vector3.Normalize(ToWorld(new Vector3(screen, 0.9f)) - near));
    }
}

public readonly record struct Ray(Vector3 Start, Vector3 Direction)
{
    /// <summary>Where the ray meets a level floor, if it does.</summary>
    public Vector3? MeetFloor(float height = 0)
    {
        float distance = (height - Start.Y) / Direction.Y;
        return float.IsFinite(distance) && distance >= 0 ? Start + Direction * distance : null;
    }
}
