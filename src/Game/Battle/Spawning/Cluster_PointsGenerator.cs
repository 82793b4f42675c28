/*
 * Lets successive points share a centre, which a chaotic generator of its own finds round the
 * centre of the pack. The base class asks TryPickCenter before each point, and the centre and size
 * stay in fields between calls, so a pack placed over several steps can go on with the cluster it
 * began.
 */
using System.Numerics;
using Engine.Scenes;
using static Game.Battle.Spawning.PointsGenerator;

namespace Game.Battle.Spawning;

/// <summary>Points that come several at a time: between arg2 and arg3 of them share a centre.</summary>
internal abstract class Cluster_PointsGenerator(Chance chance) : Base_PointsGenerator(chance)
{
    private readonly Chaotic_PointsGenerator _centers = new(chance);
    private Vector3 _center;
    private int _size;
    private bool _hasCenter;

    public override void Prepare(in SpawnArgs args)
    {
        base.Prepare(args);
        _centers.Prepare(args);
    }

    protected override bool TryPickCenter(int placed, int attempts, out Vector3 center)
    {
        // With a size of 3 drawn at the start, the third point placed brings a new centre. A size
        // of 0 keeps the first centre for the whole pack. After a failed search the next point
        // tries again.
        if (placed == 0 || !_hasCenter || (_size > 0 && placed % _size == 0))
        {
            _size = Math.Max(0, (int)MathF.Round(Pick(Args.pattern.arg2, Args.pattern.arg3), MidpointRounding.ToEven));
            WhenClusterBegins(_size);
            _hasCenter = TryFindCenter(attempts, out _center);
        }
        center = _center;
        return _hasCenter;
    }

    protected virtual void WhenClusterBegins(int size) { }

    protected virtual bool TryFindCenter(int attempts, out Vector3 center) =>
        _centers.TryGetPoint(Args.center, attempts, out center);
}
