/*
 * Moves and turns the entities that carry JoystickInput while the stick is off centre. Run hands
 * the physics a direction from FindWay, which may bend it around others, and then turns the entity
 * to where the stick points. An idle or inactive joystick ends the step before any entity is
 * touched.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Toolkit.Utils;

namespace Game.Battle.Players;

public sealed class JoystickMovemetSystem(
    World world,
    Joystick joystick,
    TimeService timeService,
    AgentsAPI agents,
    UnitPhysicsAspect aspectUnitPhysics
) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Filter _entities = world
        .Filter<JoystickInput>()
        .With<TRS>()
        .With<NavAgent>()
        .With<StatsCurr>()
        .Without<DestroyTag>()
        .Without<DisableMovementTag>()
        .Build();

    public void Run()
    {
        if (joystick.IsIdle)
            return;
        var direction = joystick.Direction.ToVector3XZ();
        foreach (int entity in _entities)
        {
            ref TRS place = ref _places.Get(entity);
            float moveSpeed = _stats.Get(entity).moveSpeed;
            aspectUnitPhysics.SetMoveDirection(entity, place.pos, FindWay(entity), moveSpeed, timeService.deltaTime);
            // Faces the stick's direction, not the way taken, so a sidestep does not turn the
            // body.
            place.LookRotationYByDirection(direction);
        }
    }

    private Vector3 FindWay(int entity)
    {
        // Makes the length 1, so a half pushed stick (0.3, 0.4) becomes (0.6, 0.8) and moves at
        // full speed. Zero would give NaN; the idle check in Run keeps it out.
        Vector2 way = Vector2.Normalize(joystick.Direction);
        if (aspectUnitPhysics.Agent.Get(entity).agent is { } agent)
            way = Sidestep.Lead(agents.Simulation, agent, way);
        return way.ToVector3XZ();
    }
}
