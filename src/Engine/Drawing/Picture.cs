using Engine.Interface;

namespace Engine.Drawing;

/// <summary>
/// Everything one frame shows, as plain data: the views of the scenes, then the interface above them.
/// It is filled by cameras and canvases and read by whatever draws; without a device no one fills it.
/// </summary>
public sealed partial class Picture
{
    /// <summary>Drawable pixels.</summary>
    public int Width { get; set; }
    public int Height { get; set; }

    public PaintList Interface { get; } = new();
}
