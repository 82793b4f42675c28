namespace Engine.Drawing;

/// <summary>Pixels made by hand, r g b a, the top row first. Call <see cref="Surface.Refresh"/> after a change.</summary>
public sealed class PixelSurface(int width, int height) : Surface(width, height)
{
    public byte[] Pixels { get; } = new byte[width * height * 4];
}
