/*
 * Runs the end of a floor as a small state machine on each platform. Once a living hero is near
 * enough, the loot is brought in; a step later the exit is announced and the hero and his friends
 * are drawn to the platform; then all of them rise, and at the end the win is raised. The waiting
 * states have no timer of their own but watch for the animation components on the hero and the
 * platform to disappear. Without a hero in the world nothing advances.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Cameras;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero;

namespace Game.Battle.Rooms;

/// <summary>Pulls the hero onto the platform, lifts both, and wins the battle.</summary>
public sealed class WinPlatformSystem(
    World world,
    EventBus events,
    HeroBuilderService heroBuilder,
    WorldObjectAspect objects,
    UnitPhysicsAspect unitPhysics,
    Passengers passengers,
    CollectableAspect collectables
) : ISystem
{
    private const float PullTime = 0.5f;
    private const float LiftTime = 1;

    /// <summary>Where a friend stands beside the hero, in front so that both are seen.</summary>
    private static readonly Vector3 s_beside = new(2.7f, 0, 1.2f);

    private readonly Pool<PlatformWinCondition> _platforms = world.Pool<PlatformWinCondition>();
    private readonly Pool<AnimFlyToEntity> _pulls = world.Pool<AnimFlyToEntity>();
    private readonly Pool<AnimLocalPosY> _lifts = world.Pool<AnimLocalPosY>();
    private readonly Pool<TriggerCollectableEffectTimeLeft> _flights = world.Pool<TriggerCollectableEffectTimeLeft>();
    /// <summary>
    /// Things already picked up whose effect still waits for the end of their flight.
    /// </summary>
    private readonly Filter _flying = world.Filter<TriggerCollectableEffectTimeLeft>().With<PickedUpByEntity>().Build();
    /// <summary>
    /// One filter for each kind of loot that is brought in at the exit; other collectables stay
    /// where they lie.
    /// </summary>
    private readonly Filter[] _lying = [Lying<Orb>(world), Lying<BodyItemDrop>(world), Lying<HeroShard>(world)];
    /// <summary>
    /// Those that are teleported to their owner when they fall behind count as friends here.
    /// </summary>
    private readonly Filter _friends = world
        .Filter<TeleportToOwnerIfOutOfRange>()
        .With<TRS>()
        .With<Owner>()
        .Without<DestroyTag>()
        .Build();
    private readonly Filter _standing = world.Filter<PlatformWinCondition>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        if (heroBuilder.ActiveHero is not { } active || !world.TryUnpack(active.Value.Entity, out int player))
            return;
        foreach (int platform in _standing)
        {
            ref PlatformWinCondition exit = ref _platforms.Get(platform);
            switch (exit.currState ?? PlatformStateType.Detect)
            {
                // The distance includes height and the edge counts: with a radius of 2, exactly 2
                // away is on. Death is asked about only here, so a pull that has begun runs to its
                // end.
                case PlatformStateType.Detect when !active.Value.IsDeath && IsOn(player, platform, exit.triggerRadius):
                    // Must come a step before the exit is announced. The pickup systems stand
                    // ahead of this one in the schedule, so they have handled the loot by the time
                    // PullPlayer raises its event.
                    LandLoot(world.Pack(player));
                    exit.currState = PlatformStateType.PullPlayer;
                    break;
                case PlatformStateType.PullPlayer:
                    events.Single<ExitReachedEvent>().Raise();
                    Pull(player, platform, exit);
                    exit.currState = PlatformStateType.WaitMove;
                    break;
                case PlatformStateType.WaitMove when !_pulls.Has(player):
                    exit.currState = PlatformStateType.MovePlatform;
                    break;
                case PlatformStateType.MovePlatform:
                    Lift(player, platform, exit);
                    exit.currState = PlatformStateType.WaitMovePlatform;
                    break;
                case PlatformStateType.WaitMovePlatform when !_lifts.Has(platform):
                    // The state doesn't move on, so the win is raised again in each further step
                    // until the battle is ended.
                    events.Single<SetLevelEndEvent>().Raise().isWin = true;
                    break;
            }
        }
    }

    private bool IsOn(int player, int platform, float radius) =>
        Vector3.Distance(objects.TRS.Get(player).pos, objects.TRS.Get(platform).pos) <= radius;

    private static Filter Lying<T>(World world)
        where T : struct => world.Filter<T>().With<CollectableItem>().Without<PickedUpByEntity>().Without<DestroyTag>().Build();

    /// <summary>
    /// What still flies to the hero or lies behind him is his in the next step, so that the victory is booked with all of it:
    /// who opens a chest in passing doesn't wait for what falls out.
    /// </summary>
    private void LandLoot(Entity player)
    {
        foreach (Filter lying in _lying)
        foreach (int item in lying)
            collectables.TrySetItemCollectedSafe(item, player, forcePickup: true);
        // Comes after the pickups, so that a flight they may have started is cut short as well.
        foreach (int item in _flying)
            _flights.Get(item).value = 0;
    }

    private void Pull(int player, int platform, in PlatformWinCondition exit)
    {
        // What was thrown at him before still comes down.
        world.Pool<ImmortalTag>().GetOrAdd(player);
        // Any time limit on an earlier immortality goes, so that it can't run out during the ride.
        world.Pool<ImmortalLifetime>().Remove(player);
        // The crowd steers whoever has an agent, and that would work against the flight.
        unitPhysics.RemoveAgent(player);
        passengers.SetOwner(player, platform);
        _pulls.Set(
            player,
            new AnimFlyToEntity
            {
                duration = PullTime,
                target = world.Pack(platform),
                startPos = objects.TRS.Get(player).pos,
                speedCurve = exit.speedPlayerMoveCurve,
            }
        );
        passengers.TurnTo(player, platform);
        Vector3 middle = objects.TRS.Get(platform).pos;
        foreach (int friend in _friends)
        {
            unitPhysics.RemoveAgent(friend);
            // The side is chosen before the friend moves. All fly for the same time as the hero,
            // whose arrival alone ends the wait.
            passengers.FlyTo(friend, platform, middle + BesideHero(friend, middle), PullTime, exit.speedPlayerMoveCurve);
        }
    }

    private void Lift(int player, int platform, in PlatformWinCondition exit)
    {
        LookPoint.Instance?.StopFollow();
        // Joystick input would otherwise still move the hero while he rides.
        heroBuilder.ActiveHero?.Value.OnBlockMove(true);
        passengers.Ride(player);
        Vector3 middle = objects.TRS.Get(platform).pos;
        // By now each friend stands 2.7 to one side of the middle, so asking again gives the side
        // he was sent to.
        foreach (int friend in _friends)
            passengers.Ride(friend, BesideHero(friend, middle));
        // A lift already under way is left to finish instead of starting over from a height in
        // between.
        if (_lifts.Has(platform))
            return;
        // The platform is about to move, so it may no longer count as something that stands still.
        objects.Static.Remove(platform);
        // The present height is the start, so the platform rises from wherever the floor has
        // placed it. WaitMovePlatform lasts as long as this component does.
        _lifts.Add(platform) = new AnimLocalPosY
        {
            duration = LiftTime,
            startY = objects.TRS.Get(platform).pos.Y,
            curve = exit.platformMoveYCurve,
        };
    }

    /// <summary>On the side he comes from.</summary>
    private Vector3 BesideHero(int friend, Vector3 middle) =>
        objects.TRS.Get(friend).pos.X < middle.X ? s_beside with { X = -s_beside.X } : s_beside;
}
