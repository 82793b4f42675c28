using System.Numerics;
using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>
/// Looks along its object's forward axis. Cameras draw from the lowest <see cref="Order"/> up, each on top of the last;
/// one that stands on <see cref="Ground.ViewsBelow"/> puts its layers before everything below.
/// </summary>
public sealed class Camera : Component
{
    private int _order;

    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            if (!IsActiveAndEnabled || !HasJoined)
                return;
            Visuals.Of(Loop).Remove(this);
            Visuals.Of(Loop).Add(this);
        }
    }

    /// <summary>One bit for each layer it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;
    public Ground Ground { get; set; } = Ground.Backdrop;

    /// <summary>None: that of the whole game.</summary>
    public Atmosphere? Atmosphere { get; set; }

    public bool IsOrthographic { get; set; }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 30;

    /// <summary>Half the height it shows when orthographic.</summary>
    public float OrthographicSize { get; set; } = 10;
    public float Near { get; set; } = 1;
    public float Far { get; set; } = 400;

    /// <summary>How far ahead the things lie that matter most.</summary>
    public float FocusDistance { get; set; } = 30;

    /// <summary>Where in the picture it shows what it looks at, in halves of the picture from the middle, right and up.</summary>
    public Vector2 Shift { get; set; }

    public float Aspect
    {
        get
        {
            Vector2 size = Visuals.Of(Loop).ScreenSize;
            return size.X / MathF.Max(size.Y, 1);
        }
    }

    public CameraLens Lens
    {
        get
        {
            Vector3 forward = Transform.Forward;
            float halfHeight = IsOrthographic ? OrthographicSize : FocusDistance * MathF.Tan(FieldOfView * MathF.PI / 360);
            return new CameraLens
            {
                Eye = Transform.Position,
                Forward = forward,
                Up = Transform.Up,
                Focus = Transform.Position + forward * FocusDistance,
                ShadowRadius = CameraLens.ShadowRadiusFor(halfHeight, Aspect),
                ScreenSize = Visuals.Of(Loop).ScreenSize,
                Shift = Shift,
                Projection = CameraLens.Aside(
                    IsOrthographic
                        ? Matrix4x4.CreateOrthographic(OrthographicSize * 2 * Aspect, OrthographicSize * 2, Near, Far)
                        : CameraLens.Perspective(FieldOfView, Aspect, Near, Far),
                    Shift
                ),
            };
        }
    }

    private bool HasJoined { get; set; }

    /// <summary>Pixels from the top left; Z is the depth, and outside 0 to 1 when the place can't be seen.</summary>
    public Vector3 ToScreen(Vector3 world) => Lens.ToScreen(world);

    public Ray RayThrough(Vector2 screen) => Lens.RayThrough(screen);

    /// <summary>Turns the camera to a point and makes it the focus.</summary>
    public void LookAt(Vector3 point)
    {
        Vector3 way = point - Transform.Position;
        FocusDistance = MathF.Max(way.Length(), 0.01f);
        Transform.Rotation = Facing.Towards(way);
    }

    protected internal override void WhenEnabled()
    {
        HasJoined = true;
        Visuals.Of(Loop).Add(this);
    }

    protected internal override void WhenDisabled()
    {
        HasJoined = false;
        Visuals.Of(Loop).Remove(this);
    }
}
