using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>
/// Shows as much of the world from left to right as on the screen the game was designed for, whatever the window's shape.
/// </summary>
public sealed class CameraConstantWidth : Component
{
    private const float ToRadians = 0.017453292f;
    private const float ToDegrees = 57.29578f;

    private float _initialSize;
    private float _targetAspect;
    private float _initialFov;
    private float _horizontalFov = 120;

    public Vector2 DefaultResolution { get; set; } = new(1080, 1920);

    /// <summary>0 keeps the width, 1 the height; in between it does some of both.</summary>
    public float WidthOrHeight { get; set; }

    /// <summary>Fits the camera to the present shape of the picture.</summary>
    public void SetAspects()
    {
        Camera camera = Object.Require<Camera>();
        float aspect = camera.Aspect;
        float blend = Math.Clamp(WidthOrHeight, 0, 1);
        if (camera.IsOrthographic)
            camera.OrthographicSize = float.Lerp(_initialSize * _targetAspect / aspect, _initialSize, blend);
        camera.FieldOfView = float.Lerp(CalcVerticalFov(_horizontalFov, aspect), _initialFov, blend);
    }

    /// <summary>The vertical angle of view that goes with a horizontal one, in degrees; or with one over any other extent of the picture.</summary>
    public static float CalcVerticalFov(float horizontalFov, float aspect) =>
        2 * MathF.Atan(MathF.Tan(horizontalFov * ToRadians / 2) / aspect) * ToDegrees;

    protected override void WhenStarted()
    {
        Camera camera = Object.Require<Camera>();
        _initialSize = camera.OrthographicSize;
        _targetAspect = DefaultResolution.X / DefaultResolution.Y;
        _initialFov = camera.FieldOfView;
        _horizontalFov = CalcVerticalFov(_initialFov, 1 / _targetAspect);
        SetAspects();
    }
}
