namespace Engine.Drawing;

/// <summary>
/// A picture that the interface or a sprite can show. This side only knows its size and how it comes to be;
/// the device makes the pixels when it is first shown and keeps them for as long as the surface lives.
/// </summary>
public abstract class Surface(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Grows whenever the pixels are to be made anew.</summary>
    public int Version { get; private set; }

    public void Refresh() => Version++;
}
