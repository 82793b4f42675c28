using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>What an element needs for painting itself: where it is on the window, what hides it, how faded it is.</summary>
public struct PaintContext
{
    private readonly PaintList _list;
    private readonly Matrix3x2 _toWindow;
    private Matrix3x2 _press = Matrix3x2.Identity;

    internal PaintContext(PaintList list, Matrix3x2 toWindow, Vector4 clip)
    {
        (_list, _toWindow, Clip) = (list, toWindow, clip);
        Frame = toWindow;
    }

    /// <summary>From the element's pivot and units to window pixels.</summary>
    public Matrix3x2 Frame { get; private set; }

    /// <summary>Left, top, right, bottom in window pixels.</summary>
    public Vector4 Clip { get; internal set; }
    public float Alpha { get; internal set; } = 1;

    /// <summary>0 in full colour, 1 grey.</summary>
    public float Grey { get; internal set; }

    /// <summary>0 as painted, up to 1 brighter, down to -1 darker.</summary>
    public float Glow { get; internal set; }

    /// <summary>How far a pressed element has gone down on its own lip.</summary>
    public float Sink { get; internal set; }

    /// <summary>Pixels in one unit of the element.</summary>
    public readonly float PixelsPerUnit => MathF.Sqrt(MathF.Abs(Frame.GetDeterminant()));

    internal void Enter(Transform transform) => Frame = Flatten(transform.World) * _toWindow * _press;

    /// <summary>Shows an element and all below it squeezed and moved, without touching where it really is.</summary>
    internal void Press(Transform transform, Vector2 scale, Vector2 move)
    {
        Matrix3x2 frame = Flatten(transform.World) * _toWindow;
        if (Matrix3x2.Invert(frame, out Matrix3x2 back))
            _press = back * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(move) * frame * _press;
    }

    /// <summary>Completes the quad with what this context knows. Middle and half are in the element's units, y up.</summary>
    public readonly void Add(Vector2 middle, Vector2 half, PaintQuad quad, Surface? surface = null)
    {
        quad.Middle = Vector2.Transform(middle, Frame);
        quad.AxisX = new Vector2(Frame.M11, Frame.M12);
        quad.AxisY = -new Vector2(Frame.M21, Frame.M22);
        quad.Half = half;
        quad.Clip = Clip;
        quad.Mood = (uint)(Math.Clamp(Grey, 0, 1) * 255) | (uint)(128 + Math.Clamp(Glow, -1, 1) * 127) << 8;
        Vector2 reach = Vector2.Abs(quad.AxisX) * (half.X + 24) + Vector2.Abs(quad.AxisY) * (half.Y + 24);
        bool isHidden =
            quad.Middle.X + reach.X < Clip.X
            || quad.Middle.Y + reach.Y < Clip.Y
            || quad.Middle.X - reach.X > Clip.Z
            || quad.Middle.Y - reach.Y > Clip.W;
        if (!isHidden)
            _list.Add(quad, surface);
    }

    public readonly uint Ink(Colour colour) => (colour with { A = colour.A * Alpha }).Packed;

    internal static Matrix3x2 Flatten(in Matrix4x4 world) =>
        new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
}
