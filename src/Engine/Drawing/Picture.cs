using Engine.Interface;

namespace Engine.Drawing;

/// <summary>
/// Everything one frame shows, as plain data: the views of the scenes, then the interface above them.
/// It is filled by cameras and canvases and read by whatever draws; without a device no one fills it.
/// </summary>
public sealed class Picture
{
    private readonly List<View> _views = [];

    /// <summary>Drawable pixels.</summary>
    public int Width { get; set; }
    public int Height { get; set; }

    public GraphicsQuality Quality { get; set; } = GraphicsQuality.Best;

    /// <summary>From the bottom to the top.</summary>
    public ReadOnlySpan<View> Views => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_views)[..ViewCount];

    public int ViewCount { get; private set; }

    public PaintList Interface { get; } = new();

    public void RemoveViews() => ViewCount = 0;

    /// <summary>A view above those added so far, used again from an earlier frame if there is one.</summary>
    public View AddView()
    {
        if (ViewCount == _views.Count)
            _views.Add(new View());
        return _views[ViewCount++];
    }
}
