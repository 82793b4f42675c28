using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Hero;

/// <summary>Keeps a hero off the words around him: in the widest and tallest parts he is smaller.</summary>
public sealed class RoomForHero : Component
{
    public float Width { get; set; } = 3.3f;

    /// <summary>As he stands there: it has to leave room for leaps of joy.</summary>
    public float Height { get; set; }

    /// <summary>Parts that hang below his feet sink into it. Without any they need room as well.</summary>
    public bool HasGround { get; set; }

    /// <summary>How far all that a figure wears reaches from its middle, backwards and forwards in a direction.</summary>
    public static (float Back, float Front) ReachOf(SceneObject figure, Vector3 direction)
    {
        (float back, float front) = (0, 0);
        foreach (ModelMesh part in figure.GetInChildren<ModelView>()?.ShownMeshes ?? [])
        {
            back = MathF.Min(back, Vector3.Dot(part.Bounds.Low, direction));
            front = MathF.Max(front, Vector3.Dot(part.Bounds.High, direction));
        }
        return (back, front);
    }

    /// <summary>All the time, as his parts come one by one.</summary>
    protected override void EveryFrameLate()
    {
        if (Object.Require<PlayerHero>().ModelTransform is not { } model)
            return;
        (float left, float right) = ReachOf(model.Object, Vector3.UnitX);
        (float low, float high) = ReachOf(model.Object, Vector3.UnitY);
        low = HasGround ? 0 : low;
        float size = MathF.Min(1, MathF.Min(Width / (right - left), Height / (high - low)));
        (model.LocalPosition, model.LocalScale) = (new Vector3(0, -low * size, 0), new Vector3(size));
    }
}
