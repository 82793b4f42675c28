using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Interface;

public enum PaintKind : uint
{
    /// <summary>Rounded box. Shape: radius, border, lip, gloss. Source: shadow strength.</summary>
    Box,

    /// <summary>A piece of the letter atlas. Shape: how far the edge is pushed out and a pixel's width, both as shares of the size.</summary>
    Letter,

    /// <summary>A surface. Shape: filled share, fill mode.</summary>
    Surface,

    /// <summary>The corner colours alone, filled like a surface.</summary>
    Plain,
}

/// <summary>
/// One rectangle of the interface as the device takes it, exactly as laid out here: 112 bytes, nothing between.
/// Places and axes are in window pixels, y down; <see cref="Half"/> is in the element's own units.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct PaintQuad
{
    public Vector2 Middle;
    public Vector2 AxisX;
    public Vector2 AxisY;
    public Vector2 Half;
    public Vector4 Source;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Clip;
    public uint TopLeft;
    public uint TopRight;
    public uint BottomLeft;
    public uint BottomRight;
    public uint Edge;
    public PaintKind Kind;

    /// <summary>Page of the letter atlas.</summary>
    public uint Page;

    /// <summary>Lowest byte: how grey it is; next: how bright, 128 as painted.</summary>
    public uint Mood;
    public Vector4 Shape;
}
