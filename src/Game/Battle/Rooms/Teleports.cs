/*
 * Carries a passenger between two gates, one state per battle step. Detect looks for someone near
 * either gate; the ride then pulls him in, waits, sets him down at the other gate, waits again,
 * pushes him out and holds until he has walked away. The state lives in the Teleport component,
 * and isSecondTeleport decides which gate the extension methods speak of, so its flip during the
 * ride changes what they all return. If the passenger is lost on the way, the ride is given up and
 * the gates look for someone new.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms;

/// <summary>
/// Listed in the order a ride passes through them, after which it starts over at Detect.
/// </summary>
public enum TeleportStateType
{
    Detect = 0,
    MovePlayerToTeleport = 1,
    WaitTeleport = 2,
    WaitTransferIn = 3,
    MovePlayerToTargetPoint = 4,
    PushPlayer = 5,
    WaitLeaveTeleport = 6,
}

/// <summary>Two gates: who goes into one comes out of the other.</summary>
public struct Teleport
{
    public PhysicsLayer targetLayers;
    public float triggerRadius;
    public float movePlayerDuration;
    /// <summary>
    /// Waited out twice in a ride: once before the passenger is moved to the other gate and once
    /// before he is pushed out of it.
    /// </summary>
    public float transferDelay;
    public Curve? speedPlayerMoveCurve;
    /// <summary>
    /// Around an in point passengers are detected, and to it they are drawn or moved; the out point
    /// is where they are pushed when they arrive at that gate.
    /// </summary>
    public Transform? firstTeleportInPoint;
    public Transform? firstTeleportOutPoint;
    public Transform? secondTeleportInPoint;
    public Transform? secondTeleportOutPoint;
    public LESAggregator? firstTeleportAggregator;
    public LESAggregator? secondTeleportAggregator;

    /// <summary>For whoever switches it on and off; its rides fire neither.</summary>
    public LESDoEventSelector? onSetEnable;
    public LESDoEventSelector? onSetDisable;
    public LESDoEventSelector? onTeleportIn;
    public LESDoEventSelector? onTeleportOut;

    /// <summary>Which of the gates it is about just now.</summary>
    public bool isSecondTeleport;
    public TeleportStateType currState;

    /// <summary>The passenger walked in the crowd before.</summary>
    public bool hadAgent;
    public Entity targetEntity;
    /// <summary>
    /// Time waited so far in the current delay; back to 0 whenever a delay ends or the ride does.
    /// </summary>
    public float currentTime;
}

public static class TeleportExtentions
{
    /// <summary>
    /// Speaks of the gate that isSecondTeleport names at the moment of the call. A point that isn't
    /// set counts as the world's origin.
    /// </summary>
    public static Vector3 GetInTeleportPoint(this in Teleport teleport) =>
        (teleport.isSecondTeleport ? teleport.secondTeleportInPoint : teleport.firstTeleportInPoint)?.Position ?? Vector3.Zero;

    /// <summary>
    /// The same point as above. It is the destination only because the flag has been flipped by the
    /// time this is asked.
    /// </summary>
    public static Vector3 GetTargetTeleport(this in Teleport teleport) => teleport.GetInTeleportPoint();

    public static Vector3 GetOutTeleportPoint(this in Teleport teleport) =>
        (teleport.isSecondTeleport ? teleport.secondTeleportOutPoint : teleport.firstTeleportOutPoint)?.Position ?? Vector3.Zero;

    public static LESAggregator? GetAggregator(this in Teleport teleport) =>
        teleport.isSecondTeleport ? teleport.secondTeleportAggregator : teleport.firstTeleportAggregator;
}

public sealed class TeleportSystem(
    World world,
    TimeService time,
    WorldObjectAspect objects,
    UnitPhysicsAspect unitPhysics,
    Passengers passengers
) : ISystem
{
    private readonly Pool<Teleport> _teleports = world.Pool<Teleport>();
    private readonly Filter _standing = world.Filter<Teleport>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _standing)
        {
            ref Teleport teleport = ref _teleports.Get(entity);
            if (teleport.currState == TeleportStateType.Detect)
                Detect(ref teleport);
            else if (passengers.IsThere(teleport.targetEntity, out int passenger))
                Transfer(entity, ref teleport, passenger);
            else
                GiveUp(ref teleport);
        }
    }

    private void Detect(ref Teleport teleport)
    {
        // The first gate is asked before the second, so it wins when someone stands at both. The
        // flag must be set before the point is read, and it stays on the gate where the passenger
        // was found.
        foreach (bool isSecond in (ReadOnlySpan<bool>)[false, true])
        {
            teleport.isSecondTeleport = isSecond;
            Vector3 gate = teleport.GetInTeleportPoint();
            if (!passengers.TryFind(teleport.targetLayers, gate, teleport.triggerRadius, out teleport.targetEntity))
                continue;
            teleport.currState = TeleportStateType.MovePlayerToTeleport;
            return;
        }
    }

    private void Transfer(int entity, ref Teleport teleport, int passenger)
    {
        switch (teleport.currState)
        {
            // The order matters: the flight goes to the in point of the gate he entered, and only
            // then does the flag flip. From here on the points and the aggregator are those of the
            // far gate.
            case TeleportStateType.MovePlayerToTeleport:
                LookPoint.Instance?.StopFollow();
                teleport.hadAgent = unitPhysics.RemoveAgent(passenger);
                Fly(entity, teleport, passenger, teleport.GetInTeleportPoint());
                teleport.isSecondTeleport = !teleport.isSecondTeleport;
                teleport.currState = TeleportStateType.WaitTeleport;
                break;
            // While a guard is false no case matches, and the ride simply stays where it is until
            // the next step.
            case TeleportStateType.WaitTeleport when !passengers.IsFlying(passenger):
                teleport.GetAggregator()?.Invoke(teleport.onTeleportIn);
                teleport.currState = TeleportStateType.WaitTransferIn;
                break;
            case TeleportStateType.WaitTransferIn when HasWaited(ref teleport):
                // A jump with no flight. The passenger is now within the far gate's trigger
                // radius, but nothing is detected until the ride has been reset.
                objects.TRS.Get(passenger).pos = teleport.GetTargetTeleport();
                teleport.GetAggregator()?.Invoke(teleport.onTeleportOut);
                teleport.currState = TeleportStateType.MovePlayerToTargetPoint;
                break;
            case TeleportStateType.MovePlayerToTargetPoint:
                // Stands before the wait, so the camera is on its way to the passenger while he is
                // still held in the gate. It is called again in each step of that wait.
                LookPoint.Instance?.StartFollow();
                if (!HasWaited(ref teleport))
                    break;
                // He may have been given an agent again since the ride began. The combined
                // assignment keeps an earlier true, so Release learns of an agent removed at
                // either point.
                teleport.hadAgent |= unitPhysics.RemoveAgent(passenger);
                Fly(entity, teleport, passenger, teleport.GetOutTeleportPoint());
                teleport.currState = TeleportStateType.PushPlayer;
                break;
            case TeleportStateType.PushPlayer when !passengers.IsFlying(passenger):
                passengers.Release(passenger, teleport.hadAgent);
                teleport.currState = TeleportStateType.WaitLeaveTeleport;
                break;
            // From the gate it came out of, or that one would take it straight back.
            case TeleportStateType.WaitLeaveTeleport
                when passengers.HasLeft(passenger, teleport.GetInTeleportPoint(), teleport.triggerRadius):
                Reset(ref teleport);
                break;
        }
    }

    private void Fly(int entity, in Teleport teleport, int passenger, Vector3 end) =>
        passengers.FlyTo(passenger, entity, end, teleport.movePlayerDuration, teleport.speedPlayerMoveCurve);

    /// <summary>
    /// Adds to the timer and tells whether the delay is over, clearing it for the next one. With a
    /// delay of 0.5 and steps of 0.2 the calls reach 0.2, 0.4 and 0.6, and the third returns true.
    /// A delay of 0 returns true at once.
    /// </summary>
    private bool HasWaited(ref Teleport teleport)
    {
        if (teleport.currentTime < teleport.transferDelay)
            teleport.currentTime += time.deltaTime;
        if (teleport.currentTime < teleport.transferDelay)
            return false;
        teleport.currentTime = 0;
        return true;
    }

    /// <summary>The camera must not wait for someone who never comes out.</summary>
    private static void GiveUp(ref Teleport teleport)
    {
        // In WaitLeaveTeleport the camera has been following again since MovePlayerToTargetPoint.
        if (teleport.currState != TeleportStateType.WaitLeaveTeleport)
            LookPoint.Instance?.StartFollow();
        Reset(ref teleport);
    }

    /// <summary>
    /// Clearing the time matters when a ride breaks off in the middle of a delay, or the next
    /// passenger would wait less. The gate flag and hadAgent may stay, as both are written anew
    /// before the next ride reads them.
    /// </summary>
    private static void Reset(ref Teleport teleport) =>
        (teleport.currState, teleport.targetEntity, teleport.currentTime) = (TeleportStateType.Detect, default, 0);
}
