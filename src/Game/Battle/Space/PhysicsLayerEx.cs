using System.Numerics;

namespace Game.Battle.Space;

public static class PhysicsLayerEx
{
    public const int SlotCount = 8;

    /// <summary>The slot of a single layer; -1 for none, -2 for what is not one layer.</summary>
    public static int GetLayerIndex(this PhysicsLayer layer)
    {
        if (layer == PhysicsLayer.None)
            return -1;
        uint bits = (uint)layer;
        return BitOperations.IsPow2(bits) && bits < 1u << SlotCount ? BitOperations.Log2(bits) : -2;
    }

    public static bool Has(this PhysicsLayer layer, PhysicsLayer targetLayer) => (layer & targetLayer) == targetLayer;
}
