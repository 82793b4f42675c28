/*
 * Moves platforms between two stops with one passenger each, as a state machine whose whole memory
 * is the Elevator component. ElevatorSystem.Run searches for a passenger in Detect; in the other
 * states it first asks whether the passenger is still there, then lets Carry advance the ride or
 * GiveUp end it. Flights of passenger and platform are started in one run and polled with IsFlying
 * in later ones. ElevatorExtentions picks start and end from isEndPoint, which only EndRide flips.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms;

/// <summary>
/// The numeric order matters: GiveUp compares with &gt;= to tell rides whose platform was already
/// sent off from those still at the stop.
/// </summary>
public enum ElevatorStateType
{
    Detect = 0,
    PullPlayer = 1,
    WaitMove = 2,
    MovePlatform = 3,
    WaitMovePlatform = 4,
    WaitElevatorLeave = 5,
}

/// <summary>Carries one passenger at a time between two stops.</summary>
public struct Elevator
{
    /// <summary>It works once.</summary>
    public bool oneWay;
    public float triggerRadius;
    public PhysicsLayer targetLayers;
    public Transform? startPoint;
    public Transform? endPoint;
    public float pullPlayerDuration;
    public Curve? speedPlayerMoveCurve;
    public float animMoveDuration;
    public Curve? elevatorSpeedCurve;
    public LESAggregator? elevatorAggregator;

    /// <summary>For whoever switches it on and off; its rides fire neither.</summary>
    public LESDoEventSelector? onSetEnable;
    public LESDoEventSelector? onSetDisable;
    public LESDoEventSelector? onElevatorIn;
    public LESDoEventSelector? onElevatorOut;
    public ElevatorStateType currState;

    /// <summary>It stands at its far stop.</summary>
    public bool isEndPoint;
    /// <summary>
    /// Holds what RemoveAgent returned when the pull began, so that Release can be told at the far
    /// stop whether to restore the agent.
    /// </summary>
    public bool requireRestoreNavAgent;
    /// <summary>
    /// Filled by the search in Detect and reset to default when the ride ends or is given up.
    /// </summary>
    public Entity targetEntity;
}

public static class ElevatorExtentions
{
    /// <summary>
    /// With isEndPoint false a ride runs from startPoint to endPoint, with true the other way
    /// round. A stop that is null counts as the world's origin.
    /// </summary>
    public static Vector3 GetStartPos(this in Elevator elevator) =>
        (elevator.isEndPoint ? elevator.endPoint : elevator.startPoint)?.Position ?? Vector3.Zero;

    public static Vector3 GetEndPos(this in Elevator elevator) =>
        (elevator.isEndPoint ? elevator.startPoint : elevator.endPoint)?.Position ?? Vector3.Zero;
}

public sealed class ElevatorSystem(World world, WorldObjectAspect objects, UnitPhysicsAspect unitPhysics, Passengers passengers)
    : ISystem
{
    private readonly Pool<Elevator> _elevators = world.Pool<Elevator>();
    private readonly Filter _standing = world.Filter<Elevator>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _standing)
        {
            ref Elevator elevator = ref _elevators.Get(entity);
            if (elevator.currState == ElevatorStateType.Detect)
            {
                // One that lost its passenger on the way arrives before it takes another.
                if (passengers.IsFlying(entity))
                    continue;
                Vector3 place = objects.TRS.Get(entity).pos;
                // The search writes straight into the component. The pull starts in the next run,
                // after the passenger has been checked again.
                if (passengers.TryFind(elevator.targetLayers, place, elevator.triggerRadius, out elevator.targetEntity))
                    elevator.currState = ElevatorStateType.PullPlayer;
                continue;
            }
            if (passengers.IsThere(elevator.targetEntity, out int passenger))
                Carry(entity, ref elevator, passenger);
            else
                GiveUp(entity, ref elevator);
        }
    }

    private void Carry(int entity, ref Elevator elevator, int passenger)
    {
        // At most one state is passed per run. A waiting state whose condition fails matches no
        // case, so nothing changes and it is asked again next run.
        switch (elevator.currState)
        {
            case ElevatorStateType.PullPlayer:
                elevator.requireRestoreNavAgent = unitPhysics.RemoveAgent(passenger);
                passengers.SetOwner(passenger, entity);
                passengers.FlyTo(
                    passenger,
                    entity,
                    elevator.GetStartPos(),
                    elevator.pullPlayerDuration,
                    elevator.speedPlayerMoveCurve
                );
                elevator.currState = ElevatorStateType.WaitMove;
                break;
            // The platform must not leave before the passenger has landed on it, so this polls the
            // passenger's flight; WaitMovePlatform polls the platform's own.
            case ElevatorStateType.WaitMove when !passengers.IsFlying(passenger):
                elevator.elevatorAggregator?.Invoke(elevator.onElevatorIn);
                elevator.currState = ElevatorStateType.MovePlatform;
                break;
            case ElevatorStateType.MovePlatform:
                passengers.HeroOf(passenger)?.SetPermonentStopAttack(true);
                passengers.Ride(passenger);
                Move(entity, elevator);
                elevator.currState = ElevatorStateType.WaitMovePlatform;
                break;
            case ElevatorStateType.WaitMovePlatform when !passengers.IsFlying(entity):
                elevator.elevatorAggregator?.Invoke(elevator.onElevatorOut);
                passengers.Release(passenger, elevator.requireRestoreNavAgent);
                passengers.Disown(passenger);
                elevator.currState = ElevatorStateType.WaitElevatorLeave;
                break;
            // Detect would pick up the same passenger again at once if it resumed while they still
            // stood within the radius.
            case ElevatorStateType.WaitElevatorLeave
                when passengers.HasLeft(passenger, objects.TRS.Get(entity).pos, elevator.triggerRadius):
                EndRide(entity, ref elevator);
                break;
        }
    }

    private void Move(int entity, in Elevator elevator)
    {
        // A platform in flight keeps the flight it has, and no second one is added.
        if (passengers.IsFlying(entity))
            return;
        objects.Static.Remove(entity);
        world.Pool<Animations.AnimFlyFromToPos>().Add(entity) = new Animations.AnimFlyFromToPos
        {
            duration = elevator.animMoveDuration,
            startPos = elevator.GetStartPos(),
            endPos = elevator.GetEndPos(),
            speedCurve = elevator.elevatorSpeedCurve,
        };
    }

    private void EndRide(int entity, ref Elevator elevator)
    {
        // The far stop becomes the next start: after a ride from startPoint to endPoint,
        // isEndPoint is true and the next goes back. Remove comes last, because elevator is a
        // reference into the pool that it empties.
        elevator.isEndPoint = !elevator.isEndPoint;
        (elevator.currState, elevator.targetEntity) = (ElevatorStateType.Detect, default);
        if (elevator.oneWay)
            _elevators.Remove(entity);
    }

    /// <summary>Without its passenger it serves others, from the stop that it was on its way to.</summary>
    private void GiveUp(int entity, ref Elevator elevator)
    {
        // From WaitMovePlatform on the stops must swap, and a oneWay elevator is used up even
        // without its passenger. Earlier the platform hasn't moved, so isEndPoint stays and a
        // oneWay elevator can still be used.
        if (elevator.currState >= ElevatorStateType.WaitMovePlatform)
            EndRide(entity, ref elevator);
        else
            (elevator.currState, elevator.targetEntity) = (ElevatorStateType.Detect, default);
    }
}
