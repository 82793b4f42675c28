/*
 * Moves entities by writing pos in their TRS, from a start towards a fixed point or another
 * entity, up and down, or to and fro. The two flights and the to-and-fro write the whole pos,
 * while AnimLocalPosY writes only Y. Combined with one of them, it has to run later in the same
 * step, or its height is overwritten. The flights and the lift end when t reaches 1; the
 * to-and-fro has no such end.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Running;

namespace Game.Battle.Animations;

public sealed class AnimFlyFromToPosSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<AnimFlyFromToPos> _flights = world.Pool<AnimFlyFromToPos>();
    private readonly Filter _flying = world.Filter<AnimFlyFromToPos>().With<TRS>().Build();

    public void Run()
    {
        foreach (int entity in _flying)
        {
            ref AnimFlyFromToPos flight = ref _flights.Get(entity);
            flight.t = Progress.Advance(flight.t, time.deltaTime, flight.duration);
            float way = flight.speedCurve?.At(flight.t) ?? flight.t;
            _places.Get(entity).pos = flight.startPos + (flight.endPos - flight.startPos) * way;
            // Tested after the move, so endPos is written (with no curve) and the component goes
            // in the same run, even if it was added with t already at 1.
            if (flight.t >= 1)
                _flights.Remove(entity);
        }
    }
}

public sealed class AnimFlyToEntitySystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<AnimFlyToEntity> _flights = world.Pool<AnimFlyToEntity>();
    private readonly Filter _flying = world.Filter<AnimFlyToEntity>().With<TRS>().Build();

    public void Run()
    {
        foreach (int entity in _flying)
        {
            ref AnimFlyToEntity flight = ref _flights.Get(entity);
            // TryUnpack compares generations, so a new entity that reuses the target's id is not
            // followed. When the target is lost, the flight stops where it last was.
            if (flight.t >= 1 || !world.TryUnpack(flight.target, out int target) || !_places.Has(target))
            {
                _flights.Remove(entity);
                continue;
            }
            flight.t = Progress.Advance(flight.t, time.deltaTime, flight.duration);
            float way = flight.speedCurve?.At(flight.t) ?? flight.t;
            // Read anew on each run, so the path bends after a moving target and still arrives at
            // t = 1.
            Vector3 goal = _places.Get(target).pos + flight.endPosOffset;
            _places.Get(entity).pos = flight.startPos + (goal - flight.startPos) * way;
        }
    }
}

public sealed class AnimLocalPosYSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<AnimLocalPosY> _lifts = world.Pool<AnimLocalPosY>();
    private readonly Filter _lifted = world.Filter<AnimLocalPosY>().With<TRS>().Build();

    public void Run()
    {
        foreach (int entity in _lifted)
        {
            ref AnimLocalPosY lift = ref _lifts.Get(entity);
            // Told once per component, as the branch below removes it in the same run.
            if (lift.curve is null)
                Log.Error("AnimLocalPosY.curve is null");
            if (lift.curve is null || lift.t >= 1)
            {
                _lifts.Remove(entity);
                continue;
            }
            lift.t = Progress.Advance(lift.t, time.deltaTime, lift.duration);
            _places.Get(entity).pos.Y = lift.startY + lift.curve.At(lift.t);
        }
    }
}

public sealed class AnimPingPointBetweenTransfromsSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<AnimPingPongBetweenTransforms> _ways = world.Pool<AnimPingPongBetweenTransforms>();
    private readonly Filter _moving = world.Filter<AnimPingPongBetweenTransforms>().With<TRS>().Build();

    public void Run()
    {
        foreach (int entity in _moving)
        {
            ref AnimPingPongBetweenTransforms way = ref _ways.Get(entity);
            // Only a missing part or curve ends this animation. Both positions are read on each
            // run, so the parts may move meanwhile.
            if (way is not { transform_1: { } first, transform_2: { } second, curve: { } curve })
            {
                _ways.Remove(entity);
                continue;
            }
            // There and back again is 2.
            way.t = (way.t + time.deltaTime / MathF.Max(way.durationToOneSide, 0.001f)) % 2;
            // Folds t from 0..2 into a share that rises and falls: 0.5 gives 0.5, 1 gives 1, 1.5
            // gives 0.5 again.
            float share = curve.At(1 - MathF.Abs(way.t - 1));
            _places.Get(entity).pos = first.Position + (second.Position - first.Position) * share;
        }
    }
}
