/*
 * Fills in a RaycastCollider: size and layer once through Init, ground bounds through Recalculate
 * whenever place, scale or size has changed.
 */
using System.Numerics;
using Engine.Crowds;
using Game.Battle.Places;
using Toolkit.Utils;

namespace Game.Battle.Space;

public static class EcsColliderExtentions
{
    public static void Init(this ref RaycastCollider collider, PhysicsLayer layer, Vector2 halfSize)
    {
        collider.SetSize(halfSize);
        collider.SetLayer(layer);
    }

    public static void SetLayer(this ref RaycastCollider collider, PhysicsLayer layer)
    {
        collider.layer = layer;
        // Shifted by one so that zero means no layer: Enemy has slot 1 and stores 2, None stores
        // 0, a mix of layers stores -1. EcsPhysics.Build takes only values above zero and
        // subtracts the one again.
        collider.m_layerIndex = layer.GetLayerIndex() + 1;
    }

    /// <summary>A negative size would turn the box inside out.</summary>
    public static void SetSize(this ref RaycastCollider collider, Vector2 halfSize) =>
        collider.halfSize = new Vector2(NotNegative(halfSize.X), NotNegative(halfSize.Y));

    /// <summary>
    /// Scale stretches the half size per axis: 2 at scale 1.5 reaches 3 from the middle.
    /// </summary>
    public static void Recalculate(this ref RaycastCollider collider, Vector3 pos, Vector3 scale) =>
        collider.m_bounds2D = FlatBox.Around(pos.ToVector2XZ(), collider.halfSize * scale.ToVector2XZ());

    public static void Recalculate(this ref RaycastCollider collider, in TRS place) =>
        collider.Recalculate(place.pos, place.scale);

    private static float NotNegative(float size) => size < 0 ? float.Epsilon : size;
}
