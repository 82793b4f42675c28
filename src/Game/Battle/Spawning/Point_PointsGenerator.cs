using System.Numerics;
using Engine.Scenes;
using static Game.Battle.Spawning.PointsGenerator;

namespace Game.Battle.Spawning;

/// <summary>All at one place of the world (arg1, arg2), just far enough apart for the crowd to part them.</summary>
internal sealed class Point_PointsGenerator(Chance chance) : Base_PointsGenerator(chance)
{
    private const float MinJitter = 0.005f;
    private const float MaxJitter = 0.01f;

    public override int GetPoints(in SpawnArgs args, int attempts, Vector3[] points)
    {
        for (int i = 0; i < args.count; i++)
            TryGeneratePoint(args.center, out points[i]);
        return Math.Max(args.count, 0);
    }

    protected override bool TryGeneratePoint(Vector3 center, out Vector3 point)
    {
        point = new Vector3(Args.pattern.arg1 + Pick(MinJitter, MaxJitter), 0, Args.pattern.arg2 + Pick(MinJitter, MaxJitter));
        if (!Args.bounds.Contains(point))
            point = Args.bounds.Clamp(point) with { Y = center.Y };
        return true;
    }
}
