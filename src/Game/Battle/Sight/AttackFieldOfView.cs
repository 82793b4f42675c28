using System.Numerics;
using Toolkit.Utils;

namespace Game.Battle.Sight;

/// <summary>A field of view that can tell whether a place lies in it.</summary>
public class AttackFieldOfView : AFieldOfView
{
    public void Init(float radius) => ViewRadius = radius;

    /// <summary>How far away it is doesn't matter, only the angle and what stands between.</summary>
    public bool CheckPoint(Vector3 point)
    {
        Vector3 from = Transform.Position;
        Vector3 way = point - from;
        float distance = way.Length();
        if (distance <= 1e-5f)
            return ViewAngle > 0;
        way /= distance;
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(way, Transform.Forward), -1, 1)) * 180 / MathF.PI;
        return angle < ViewAngle / 2
            && Physics?.Raycast(ObstacleMask, from.ToVector2XZ(), way.ToVector2XZ(), distance, out _) != true;
    }
}
