using System.Numerics;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Hero;
using Toolkit.Utils;

namespace Game.Battle.Rooms;

/// <summary>Takes someone out of the crowd while a platform, an elevator or a teleport carries them.</summary>
public sealed class Passengers(World world, EcsPhysics physics, WorldObjectAspect objects, UnitPhysicsAspect unitPhysics)
{
    private const float DegreesPerSecond = 360;

    /// <summary>So far beyond the trigger a passenger has to be for the next ride.</summary>
    private const float LeaveMargin = 1;

    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<PositionAsOwnerTag> _riding = world.Pool<PositionAsOwnerTag>();
    private readonly Pool<RotateToEntity> _turns = world.Pool<RotateToEntity>();
    private readonly Pool<RegisterNavAgentRequest> _walkers = world.Pool<RegisterNavAgentRequest>();
    private readonly Pool<AnimFlyFromToPos> _flights = world.Pool<AnimFlyFromToPos>();

    public bool TryFind(PhysicsLayer layers, Vector3 point, float radius, out Entity found)
    {
        List<int> nearest = physics.GetNearestsByDist(layers, point.ToVector2XZ(), radius, 1, out int count);
        found = count > 0 ? world.Pack(nearest[0]) : default;
        return count > 0;
    }

    /// <summary>One that is gone is reported once; whoever waits for it goes back to looking for others.</summary>
    public bool IsThere(Entity packed, out int passenger)
    {
        if (world.TryUnpack(packed, out passenger) && objects.TRS.Has(passenger))
            return true;
        Log.Error("Target entity was destroyed");
        return false;
    }

    public void FlyTo(int passenger, int carrier, Vector3 end, float duration, Curve? speed)
    {
        _flights.Set(
            passenger,
            new AnimFlyFromToPos
            {
                duration = duration,
                startPos = objects.TRS.Get(passenger).pos,
                endPos = end,
                speedCurve = speed,
            }
        );
        TurnTo(passenger, carrier);
    }

    /// <summary>Far enough from the stop not to be taken straight back.</summary>
    public bool HasLeft(int passenger, Vector3 stop, float triggerRadius) =>
        Vector3.Distance(objects.TRS.Get(passenger).pos, stop) > triggerRadius + LeaveMargin;

    public bool IsFlying(int entity) => _flights.Has(entity);

    public void TurnTo(int passenger, int carrier) =>
        _turns.Set(passenger, new RotateToEntity { degreesPerSecond = DegreesPerSecond, target = world.Pack(carrier) });

    public void SetOwner(int passenger, int carrier) => _owners.GetOrAdd(passenger).value = world.Pack(carrier);

    public void Disown(int passenger) => _owners.Remove(passenger);

    /// <summary>From here on it goes where its owner goes.</summary>
    public void Ride(int passenger, Vector3 offset = default) => _riding.GetOrAdd(passenger).offset = offset;

    /// <summary>It stands on its own feet again.</summary>
    public void Release(int passenger, bool givesAgent)
    {
        _riding.Remove(passenger);
        _turns.Remove(passenger);
        if (HeroOf(passenger) is { } hero)
            hero.SetPermonentStopAttack(false);
        if (!givesAgent)
            return;
        if (_players.Has(passenger))
            unitPhysics.CreateAgentForPlayer(passenger);
        else
            _walkers.Set(
                passenger,
                new RegisterNavAgentRequest { occupationLayerAs = NavOccupationLayer.Unit, ignoreLayersAs = NavIgnoreLayer.Unit }
            );
    }

    /// <summary>None if it is no player.</summary>
    public PlayerHero? HeroOf(int passenger) => _players.Has(passenger) ? _players.Get(passenger).playerHero : null;
}
