using System.Numerics;
using Engine.Scenes;

namespace Game.Battle.Spawning;

/// <summary>To one side of the centre: a direction (arg1, arg2) and an opening of arg3 degrees.</summary>
internal sealed class Cone_PointsGenerator(Chance chance) : Base_PointsGenerator(chance)
{
    protected override bool TryGeneratePoint(Vector3 center, out Vector3 point)
    {
        float heading = MathF.Atan2(Args.pattern.arg1, Args.pattern.arg2);
        float half = float.DegreesToRadians(Args.pattern.arg3 / 2);
        (float sin, float cos) = MathF.SinCos(heading + Pick(-half, half));
        point = center + new Vector3(sin, 0, cos) * Pick(Args.minMaxRange.X, Args.minMaxRange.Y);
        return IsFree(point);
    }
}
