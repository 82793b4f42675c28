/*
 * Moves each AnimationSequence on by one stop per accepted event and switches the walls around its
 * stops to match. In a run the base class first passes the events to OnEvent, which starts a move
 * by adding AnimationSequenceRunning; then OnRun sets up new sequences and carries the running
 * moves on. During a move currIndex already names the destination, while the running component
 * keeps both ends. The walls are entities of their own, created once at setup and from then on
 * only switched.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Units;
using Toolkit.Utils;
using static Game.Battle.Signals.AnimationSequence;

namespace Game.Battle.Signals;

/// <summary>
/// Moves things on by one step with each event they hear. Walls around their stops keep the crowd from stepping off: those at
/// the open sides of a stop are up only while the thing isn't there.
/// </summary>
public sealed class AnimationSequenceSystem(World world, EventBus events, TimeService time)
    : BaseWEventsReciever<AnimationSequence>(world, events)
{
    private const float WallHeight = 2;

    private static readonly Direction[] s_directions = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    private readonly Pool<AnimationSequenceRunning> _running = world.Pool<AnimationSequenceRunning>();
    private readonly Pool<SpawnEntitiesResult> _results = world.Pool<SpawnEntitiesResult>();
    private readonly Pool<NavObstacle> _obstacles = world.Pool<NavObstacle>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    /// <summary>
    /// SpawnEntitiesResult serves as the mark that a sequence has been set up, so an entity that
    /// already has one gets no walls here.
    /// </summary>
    private readonly Filter _new = world
        .Filter<AnimationSequence>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<SpawnEntitiesResult>()
        .Build();
    private readonly Filter _moving = world
        .Filter<AnimationSequence>()
        .With<TRS>()
        .With<AnimationSequenceRunning>()
        .Without<DestroyTag>()
        .Build();

    protected override void OnRun()
    {
        ProcessInitialize();
        ProcessAnimations();
    }

    protected override void OnEvent(int entity, in WEvent heard)
    {
        ref AnimationSequence sequence = ref Components.Get(entity);
        // Events heard during a move or at the last stop are dropped, not queued: two in the same
        // frame make one step, and with three steps nothing happens any more at index 2.
        if (_running.Has(entity) || !IsStep(sequence, sequence.currIndex + 1))
            return;
        _running.Add(entity) = new AnimationSequenceRunning
        {
            startIndex = sequence.currIndex,
            endIndex = sequence.currIndex + 1,
        };
        // The thing is leaving, so the open sides of the old stop are closed. This has to come
        // before currIndex moves on.
        SetCollidersActive(sequence, sequence.currIndex, isActive: true);
        sequence.currIndex++;
    }

    private void ProcessInitialize()
    {
        foreach (int entity in _new)
        {
            // Marked before the steps are looked at, or a sequence without any would come up again
            // in every run.
            _results.Add(entity);
            ref AnimationSequence sequence = ref Components.Get(entity);
            if (sequence.steps is not { } steps)
                continue;
            // Shared by all copies until now, and each has walls of its own.
            sequence.colliders = Orix.ClassicPool.ClassicPool<Dictionary<int, Colliders>>.Instance.GetItem();
            // Borrowed from the pool; the component's Dispose gives it back.
            sequence.colliders.Clear();
            // Keyed by step index. Stops without collision get no entry, and SetCollidersActive
            // passes over them.
            for (int i = 0; i < steps.Length; i++)
                if (steps[i].useCollision)
                    sequence.colliders[i] = CreateColliders(World.Pack(entity), steps[i], i == sequence.currIndex, sequence.size);
        }
    }

    private void ProcessAnimations()
    {
        foreach (int entity in _moving)
        {
            ref AnimationSequenceRunning move = ref _running.Get(entity);
            ref AnimationSequence sequence = ref Components.Get(entity);
            ref Vector3 place = ref _places.Get(entity).pos;
            // t is the share of the way: a delta of 0.1 and a duration of 0.5 add 0.2 a run, with
            // 1 as the cap. A duration of zero or less arrives at once instead of dividing by
            // zero.
            move.t = sequence.moveDuration > 0 ? MathF.Min(move.t + time.deltaTime / sequence.moveDuration, 1) : 1;
            // An index outside the steps, such as a start at -1, falls back to where the thing is
            // now.
            Vector3 from = GetPosFromIndex(sequence, move.startIndex, place);
            Vector3 to = GetPosFromIndex(sequence, move.endIndex, place);
            place = from + (to - from) * GetAnimT(sequence.speedCurve, move.t);
            if (move.t < 1)
                continue;
            // currIndex has been the destination since OnEvent, so this opens the sides of the
            // stop just reached. The removal follows last, as it ends the entry move refers to,
            // and lets the next event in.
            SetCollidersActive(sequence, sequence.currIndex, isActive: false);
            _running.Remove(entity);
        }
    }

    private Colliders CreateColliders(Entity owner, AnimationSequence.Step step, bool isCurrent, Vector2 size)
    {
        // All four sides get a wall. Those not in movableDirs stay up for good, since
        // SetCollidersActive leaves them alone.
        return new Colliders
        {
            upEntity = Create(Direction.Up),
            rightEntity = Create(Direction.Right),
            downEntity = Create(Direction.Down),
            leftEntity = Create(Direction.Left),
        };

        Entity Create(Direction side)
        {
            int wall = World.Create();
            // Nothing here destroys the walls; the owner and the tag below tie them to the life of
            // the thing that moves.
            World.Pool<Owner>().Add(wall).value = owner;
            World.Pool<DestroyIfOwnerDeadTag>().Add(wall);
            World.Pool<UseWorldCoordsTag>().Add(wall);
            _places.Add(wall) = TRSExtentions.DEFAULT_TRS;
            // The bounds are built from the stop's position, not from where the thing is. Only the
            // open sides of the current stop start disabled, so the crowd can get on there.
            World.Pool<RegisterNavObstacleRequest>().Add(wall) = new RegisterNavObstacleRequest
            {
                bounds = GetColliderBounds(side, step.position, size),
                useHeight = true,
                height = WallHeight,
                disableOnCreate = isCurrent && step.movableDirs.Has(side),
            };
            return World.Pack(wall);
        }
    }

    private static Bounds GetColliderBounds(Direction side, Vector3 middle, Vector2 size)
    {
        Vector2 way = side switch
        {
            Direction.Up => Vector2.UnitY,
            Direction.Down => -Vector2.UnitY,
            Direction.Right => Vector2.UnitX,
            Direction.Left => -Vector2.UnitX,
            _ => default,
        };
        if (way == default)
            return default;
        // A wall is one unit thick, centred on the edge and half a unit longer at both ends, which
        // closes the corners. For a size of (4, 2), Up lies 1 ahead of the middle with half
        // extents of 2.5 and 0.5.
        Vector2 half = (way.X == 0 ? new Vector2(size.X + 1, 1) : new Vector2(1, size.Y + 1)) / 2;
        return new Bounds(middle + new Vector3(way.X * size.X, 0, way.Y * size.Y) / 2, half.ToVector3XZ());
    }

    private void SetCollidersActive(in AnimationSequence sequence, int step, bool isActive)
    {
        // IsStep also rules out missing steps, which the lookup below relies on. A missing
        // dictionary ends here too.
        if (!IsStep(sequence, step) || sequence.colliders?.TryGetValue(step, out Colliders walls) != true)
            return;
        // A wall without a NavObstacle is passed over: at creation it only gets a request for one.
        foreach (Direction side in s_directions)
            if (
                sequence.steps![step].movableDirs.Has(side)
                && World.TryUnpack(WallAt(walls, side), out int wall)
                && _obstacles.Has(wall)
            )
                _obstacles.Get(wall).SetActive(isActive);
    }

    private static Entity WallAt(in Colliders walls, Direction side) =>
        side switch
        {
            Direction.Up => walls.upEntity,
            Direction.Right => walls.rightEntity,
            Direction.Down => walls.downEntity,
            _ => walls.leftEntity,
        };

    /// <summary>
    /// Without steps the length is null and the comparison false, so no index is valid.
    /// </summary>
    private static bool IsStep(in AnimationSequence sequence, int index) => index >= 0 && index < sequence.steps?.Length;

    private static Vector3 GetPosFromIndex(in AnimationSequence sequence, int index, Vector3 otherwise) =>
        IsStep(sequence, index) ? sequence.steps![index].position : otherwise;

    private static float GetAnimT(Curve? curve, float t) => curve?.At(t) ?? t;
}
