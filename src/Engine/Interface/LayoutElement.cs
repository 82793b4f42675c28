using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Tells the <see cref="Layout"/> above what this object would like.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>0 leaves the rectangle's own size.</summary>
    public float PreferredWidth { get; set; }
    public float PreferredHeight { get; set; }

    /// <summary>Its part of the room left over in a row or column.</summary>
    public float Flexible { get; set; }

    /// <summary>The layout passes it over.</summary>
    public bool IsIgnored { get; set; }

    public Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);
}
