using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Space;

namespace Game.Battle.Spawning;

/// <summary>Finds places for whatever comes next, laid out by a pattern. Each owner has one of its own.</summary>
public sealed class PointsGenerator(Chance chance)
{
    private readonly Dictionary<SpawnPattern, Base_PointsGenerator> _patternToGenerator = new()
    {
        [SpawnPattern.Chaotic] = new Chaotic_PointsGenerator(chance),
        [SpawnPattern.Groups] = new Groups_PointsGenerator(chance),
        [SpawnPattern.Lines] = new Lines_PointsGenerator(chance),
        [SpawnPattern.Point] = new Point_PointsGenerator(chance),
        [SpawnPattern.Cone] = new Cone_PointsGenerator(chance),
    };

    /// <param name="minMaxRange">How near and how far from the centre.</param>
    /// <param name="bounds">Where the points must stay.</param>
    /// <param name="first">So many of the same pack have their places already.</param>
    public readonly record struct SpawnArgs(
        SpawnPatternArgs pattern,
        int count,
        Vector3 center,
        Vector2 minMaxRange,
        Bounds bounds,
        int first = 0
    );

    /// <summary>Writes the points to the front of the array, which grows if it must, and says how many were found.</summary>
    /// <param name="physics">Keeps the points off obstacles.</param>
    public int GetPoints(in SpawnArgs args, ref Vector3[] points, int retryAttempts, EcsPhysics? physics = null)
    {
        if (!_patternToGenerator.TryGetValue(args.pattern.type, out Base_PointsGenerator? generator))
        {
            Log.Error($"{args.pattern.type} not implemented!");
            return 0;
        }
        if (points.Length < args.count)
            Array.Resize(ref points, args.count);
        generator.Physics = physics;
        generator.Prepare(args);
        return generator.GetPoints(args, retryAttempts, points);
    }
}
