using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Units;
using Game.Looks.Rooms;

namespace Game.Tests.Modes;

/// <summary>How well a bot plays. People lie in between.</summary>
public enum Skill
{
    /// <summary>Runs in a circle round the room's middle and sees nobody.</summary>
    Blind,

    /// <summary>Steps out of the way of whatever it sees coming.</summary>
    Dodging,
}

/// <summary>Plays a floor with nothing but the stick: room after room, past whoever fights there, and out.</summary>
internal sealed class FloorBot(GameLoop loop, World world, FloorWays ways, bool areGuards, Skill skill)
{
    private const float Orbit = 18;

    /// <summary>From here on guards are fought. Who doesn't dodge has to come closer before they notice him.</summary>
    private const float Sight = 23;
    private const float BlindSight = 17;

    /// <summary>Somebody who plays decides about five times a second.</summary>
    private const int FramesADecision = 5;

    /// <summary>Who doesn't get so far in so many frames is held up by something.</summary>
    private const float Step = 12;
    private const int FramesOfPatience = 100;
    private const int FramesAside = 25;

    /// <summary>Behind something that stops the shots of both sides nothing happens any more: even the blind one notices.</summary>
    private const int FramesOfBoredom = 400;

    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<GuardBehavior> _guards = world.Pool<GuardBehavior>();
    private readonly Pool<RoomMarker> _rooms = world.Pool<RoomMarker>();
    private readonly Filter _allRooms = world.Filter<RoomMarker>().With<TRS>().Build();
    private readonly Filter _enemies = world.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
    private readonly Filter _keepers = world
        .Filter<AddCompsOnDeath>()
        .With<UnitMarker>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();
    private readonly Dodging _dodging = new(world, ways, mayLeaveRoom: areGuards);
    private Vector2 _way;
    private int _frame;
    private Vector2 _restedAt;
    private int _rested;
    private Entity _prey;

    public void Steer(Vector3 hero, bool isFighting)
    {
        Vector2 here = Flat(hero);
        Vector2 way =
            !isFighting && !(areGuards && MeetsGuards(here)) ? ways.To(here, FindGoal(here))
            : isFighting && FindBeyondWater(here) is { } shore ? ways.To(here, shore)
            : isFighting && _rested > FramesOfBoredom ? ways.To(here, FindNearest(here))
            : skill == Skill.Blind ? Circle(here)
            : _frame++ % FramesADecision == 0 ? _way = _dodging.Choose(here, _way)
            : _way;
        if (way.Length() > 1)
            way = Vector2.Normalize(way);
        if (IsHeldUp(here))
            way = new Vector2(-way.Y, way.X);
        loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, way, PadCodes.LeftStick)]);
    }

    /// <summary>By a cart that stands in the way, for instance: then he goes aside for a second.</summary>
    private bool IsHeldUp(Vector2 here)
    {
        if (Vector2.Distance(here, _restedAt) > Step)
            (_restedAt, _rested) = (here, 0);
        return _rested++ > FramesOfPatience && _rested % FramesOfPatience < FramesAside;
    }

    /// <summary>Where enemies are that can't be reached but by a portal, once nobody is left on this side.</summary>
    private Vector2? FindBeyondWater(Vector2 here)
    {
        Vector2? found = null;
        foreach (int enemy in _enemies)
        {
            Vector2 place = Flat(_places.Get(enemy).pos);
            if (ways.AreJoined(here, place))
                return null;
            found ??= place;
        }
        return found;
    }

    private Vector2 FindNearest(Vector2 here)
    {
        Vector2 found = here;
        float nearest = float.MaxValue;
        foreach (int enemy in _enemies)
            if (Flat(_places.Get(enemy).pos) is var place && Vector2.Distance(here, place) is var distance && distance < nearest)
                (nearest, found) = (distance, place);
        return found;
    }

    /// <summary>Who is blind to danger fights for keys only, and then runs for the exit.</summary>
    private bool MeetsGuards(Vector2 here) =>
        skill == Skill.Blind ? _keepers.Count > 0 && IsAnyoneWithin(BlindSight, here) : IsAnyoneWithin(Sight, here);

    private bool IsAnyoneWithin(float distance, Vector2 here)
    {
        // One that sleeps behind a wall or a crystal is no fight yet.
        foreach (int enemy in _enemies)
            if (
                Vector2.Distance(here, Flat(_places.Get(enemy).pos)) < distance
                && !(_guards.Has(enemy) && _guards.Get(enemy).isTargetDetected == false)
            )
                return true;
        return false;
    }

    /// <summary>The next room, or on a floor of guards the next of them: first those with keys, then for the loot.</summary>
    private Vector2 FindGoal(Vector2 here)
    {
        Vector2 goal = ways.Map.Things.First(thing => thing.Sign == RoomThings.Exit).Place;
        if (!areGuards)
        {
            int next = int.MaxValue;
            foreach (int room in _allRooms)
                if (_rooms.Get(room) is { isCleared: false, id: >= 0 and var id } && id < next)
                    (next, goal) = (id, Flat(_places.Get(room).pos));
            return goal;
        }
        if (skill == Skill.Blind && _keepers.Count == 0)
            return goal;
        // Stays after the same one, or it would waver between two that are equally far.
        if (world.TryUnpack(_prey, out int prey) && _places.Has(prey))
            return Flat(_places.Get(prey).pos);
        float nearest = float.MaxValue;
        foreach (int enemy in _keepers.Count > 0 ? _keepers : _enemies)
            if (Vector2.Distance(here, Flat(_places.Get(enemy).pos)) is var distance && distance < nearest)
                (nearest, goal, _prey) = (distance, Flat(_places.Get(enemy).pos), world.Pack(enemy));
        return goal;
    }

    private Vector2 Circle(Vector2 here)
    {
        Vector2 middle = here;
        foreach (int room in _allRooms)
            if (_rooms.Get(room).isPlayerInRoom)
                middle = Flat(_places.Get(room).pos);
        Vector2 from = here - middle;
        float distance = MathF.Max(from.Length(), 1);
        Vector2 round = new Vector2(-from.Y, from.X) / distance;
        return ways.Along(here, round + from / distance * ((Orbit - distance) / Orbit));
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
