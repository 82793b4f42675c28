using System.Numerics;

namespace Game.Battle.Places;

/// <summary>Where an entity is. The battle reads and writes this alone; the scene follows once a frame.</summary>
public struct TRS(Vector3 pos, Quaternion rot, Vector3 scale)
{
    public Vector3 pos = pos;
    public Quaternion rot = rot;
    public Vector3 scale = scale;
}
