using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>An unseen sheet that keeps the pointer from everything behind it, but for its holes.</summary>
public sealed class PointerBlocker : Component, IHitArea
{
    /// <summary>Inactive ones are closed.</summary>
    public List<Rect> Holes { get; } = [];

    public bool IsHit(Vector2 local)
    {
        Vector3 place = Transform.ToWorld(new Vector3(local, 0));
        foreach (Rect hole in Holes)
        {
            if (!hole.IsActiveAndEnabled)
                continue;
            Vector3 inHole = hole.Transform.ToLocal(place);
            if (hole.Contains(new Vector2(inHole.X, inHole.Y)))
                return false;
        }
        return true;
    }
}
