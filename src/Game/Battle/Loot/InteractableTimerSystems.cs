/*
 * Lets timers run down while somebody stands near them and sends a request when one ends.
 * InteractWithTimersSystem finds the timers in reach and marks their InteractableTimerTimeLeft;
 * InteractableTimerSystem uses up that mark, counts down and moves the bar. The mark holds for one
 * step only, so the finder has to run before each countdown, or the timer takes itself to be
 * alone. Alone, it eats up its grace time and then loses its progress and its bar.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Display;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Views;

namespace Game.Battle.Loot;

public sealed class InteractWithTimersSystem(World world, EcsPhysics physics, CollectableAspect collectables) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _interacting = world.Filter<InteractWithTimers>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _interacting)
        {
            InteractWithTimers reach = collectables.InteractWithTimers.Get(entity);
            TryInteractWithEntities(
                world.Pack(entity),
                physics.OverlapCircle(reach.layers, _places.Get(entity).pos, reach.detectRadius)
            );
        }
    }

    /// <summary>
    /// Creates the countdown on first contact and marks it. Marking twice in a step counts time
    /// only once, and the last one to mark is the one named when the timer ends.
    /// </summary>
    public void TryInteractWithEntities(Entity interacting, HashSet<int> found)
    {
        foreach (int entity in found)
        {
            // The circle finds whatever lies on the given layers, so other things have to be
            // sorted out here.
            if (!collectables.IsInteractableTimer(entity))
                continue;
            ref InteractableTimerTimeLeft left = ref collectables.GetOrCreateInteractTimeLeft(entity);
            (left.lastInteractingEntity, left.isSomeoneInteracting) = (interacting, true);
        }
    }
}

/// <summary>Counts down while someone stands by, and shows it.</summary>
public sealed class InteractableTimerSystem(
    World world,
    EventBus events,
    TimeService time,
    SpawnMarkersDB markers,
    WorldObjectAspect objects,
    CollectableAspect collectables,
    DestroyAspect destroy,
    WorldCanvasServices? canvas = null
) : ISystem
{
    private const int NoBar = -1;

    private static readonly Vector3 s_aboveOwner = new(0, 4, 0);

    private readonly Pool<ProgressBar> _bars = world.Pool<ProgressBar>();
    private readonly Pool<PrefferedProgressBarPosition> _barPlaces = world.Pool<PrefferedProgressBarPosition>();
    private readonly Filter _counting = world
        .Filter<InteractableTimer>()
        .With<InteractableTimerTimeLeft>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _counting)
        {
            ref InteractableTimerTimeLeft left = ref collectables.InteractTimeLeft.Get(entity);
            // The bar is kept as a packed entity, so one that has died meanwhile unpacks to
            // nothing and CountDown makes another.
            int bar = world.TryUnpack(left.progressBar, out int living) ? living : NoBar;
            // The grace time is filled up in each step with company. A reset duration of 0
            // therefore loses the progress in the first step alone.
            if (left.isSomeoneInteracting)
                CountDown(entity, ref left, bar);
            else if ((left.resetTimeLeft -= time.deltaTime) <= 0)
                ResetTimer(entity, bar);
        }
    }

    private void CountDown(int entity, ref InteractableTimerTimeLeft left, int bar)
    {
        ref InteractableTimer timer = ref collectables.InteractableTimer.Get(entity);
        // Taken back at once, so that it has to be set anew for the next step.
        left.isSomeoneInteracting = false;
        left.timeLeft -= time.deltaTime;
        left.resetTimeLeft = timer.resetProgressNoActivityDuration;
        if (left.timeLeft <= 0)
        {
            collectables.InteractTimerEndRequest.GetOrAdd(entity).whoInteracted = left.lastInteractingEntity;
            timer.addCompsOnTimerEnd?.AddCompsAndEvents(world, events, entity);
            // With 2 additional activations it fires three times: the count goes from 2 to 1, then
            // to 0, and the third end removes the timer. A negative count is never lowered and so
            // never gets here.
            if (timer.addtionalActivations == 0)
            {
                ResetTimer(entity, bar);
                collectables.InteractableTimer.Remove(entity);
                return;
            }
            if (timer.addtionalActivations > 0)
                timer.addtionalActivations--;
            left.timeLeft = timer.duration;
        }
        if (bar == NoBar)
            bar = CreateProgressBar(entity, ref left);
        // With a duration of 4 and 1 left the bar stands at 0.75. A duration of 0 shows 0 instead
        // of dividing by it.
        if (bar != NoBar && _bars.Has(bar))
            _bars.Get(bar).SetProgress(timer.duration > 0 ? 1 - Math.Clamp(left.timeLeft / timer.duration, 0, 1) : 0);
    }

    /// <summary>-1 where there is nothing to show it with: the timer runs all the same.</summary>
    public int CreateProgressBar(int owner, ref InteractableTimerTimeLeft left)
    {
        if (markers.OpenItemProgressBar is null)
            return NoBar;
        int bar = world.Create();
        if (objects.CreateView(bar, markers.OpenItemProgressBar, Vector3.Zero, Quaternion.Identity) is not { } view)
            return NoBar;
        if (canvas is not null)
            view.transform.Object.SetParent(canvas.WorldCanvas);
        world.Pool<AsCameraRotateTag>().GetOrAdd(bar);
        world.Pool<DestroyIfOwnerDeadTag>().GetOrAdd(bar);
        world.Pool<Owner>().GetOrAdd(bar).value = world.Pack(owner);
        Vector3 offset = s_aboveOwner;
        // The bar follows its owner by an offset, so a wanted place in the world is turned into
        // one: an owner at height 1 and a wanted height of 6 give 5.
        if (_barPlaces.Has(owner) && _barPlaces.Get(owner).position is { } wanted && objects.TRS.Has(owner))
            offset = wanted.Position - objects.TRS.Get(owner).pos;
        world.Pool<PositionAsOwnerTag>().GetOrAdd(bar).offset = offset;
        left.progressBar = world.Pack(bar);
        return bar;
    }

    public void ResetTimer(int entity, int bar)
    {
        if (bar != NoBar)
            destroy.SoftKill(bar);
        // With the countdown gone, the next contact creates a new one instead of going on with the
        // old.
        collectables.InteractTimeLeft.Remove(entity);
    }
}
