/*
 * Overwrites the chosen parts of an entity's TRS with fixed values. Modify looks the place up in
 * the world and writes through a reference, and the mask decides which of the three fields count.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Providers;

namespace Game.Battle.Places;

/// <summary>Puts an entity elsewhere than its template stands.</summary>
public struct TRSOverride : IOtherComponentModify
{
    /// <summary>
    /// Parts not named here are ignored, so a default value changes nothing. Position with Scale is
    /// 5.
    /// </summary>
    public Mask mask;
    public Vector3 position;

    /// <summary>In radians, turned about z, then x, then y.</summary>
    public Vector3 rotation;
    public Vector3 scale;

    [Flags]
    public enum Mask
    {
        None = 0,
        Position = 1,
        Rotation = 2,
        Scale = 4,
    }

    public readonly void Modify(int entity, World world)
    {
        Pool<TRS> places = world.Pool<TRS>();
        if (!places.Has(entity))
            return;
        ref TRS place = ref places.Get(entity);
        if (mask.HasFlag(Mask.Position))
            place.pos = position;
        if (mask.HasFlag(Mask.Rotation))
            place.rot = Quaternion.CreateFromYawPitchRoll(rotation.Y, rotation.X, rotation.Z);
        // Replaces the scale and does not multiply it.
        if (mask.HasFlag(Mask.Scale))
            place.scale = scale;
    }
}
