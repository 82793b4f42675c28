using System.Numerics;

namespace Game.Shell.WorldWindows;

/// <summary>How a thing stands in a window; what is left out is its place, its turn or its size at rest.</summary>
/// <param name="isPrefab">The thing belongs to a template: a copy of it is made for the window.</param>
public record struct PrefabInfo(bool isPrefab)
{
    public bool isPrefab = isPrefab;
    public Vector3? localPosition;

    /// <summary>In degrees.</summary>
    public Vector3? localRotation;
    public Vector3? localScale;

    /// <summary>One of the window's further places. None, or one that it doesn't have: the place for all content.</summary>
    public int? customAnchorIndex;
}
