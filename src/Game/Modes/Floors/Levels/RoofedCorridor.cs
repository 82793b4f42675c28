using System.Numerics;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Bonuses;
using Game.Battle.Rooms.Maps;
using Game.Battle.Rooms.Pieces;
using Game.Hero;
using Game.Looks;
using Game.Looks.Creatures;
using Game.Looks.Sounds;

namespace Game.Modes.Floors.Levels;

/// <summary>A way with an awning over it, and below it a present that heals whoever finds it.</summary>
public static class RoofedCorridor
{
    private const float Scale = 5;
    private const float Side = 2 * FloorMap.Cell;
    private const float PresentRadius = 7;

    /// <summary>Nobody gets past the ball that tells of his coming.</summary>
    private const float WayRadius = 10;

    /// <param name="room">The way leads there from the room before.</param>
    public static void Add(SceneObject floor, FloorMap map, int room)
    {
        Gate[] gates = FindGates(map, room) ?? throw new FormatException($"No way to room {room} fits below a roof.");
        Vector3 from = MapBody.OnGround(gates[0].Place);
        Vector3 to = MapBody.OnGround(gates[1].Place);
        SceneObject root = floor.AddChild("Roofed corridor");
        root.Transform.LocalPosition = (from + to) / 2;
        Vector3 way = Vector3.Normalize(to - from);
        Furnishing roof = Furnishing.AddTo(root, new ModelKey("awning"), Scale);
        // Its open sides look along the way.
        roof.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));
        // Once looked below it stays away: from the next room it would hide who fights at the gate.
        SceneObject zone = AddBall(root, "Below", default, WayRadius);
        TriggerAlphaRoof[] tellers = [zone.Add<TriggerAlphaRoof>()];
        root.Add<AlphaRoof>(made => (made.MeshRenderer, made.TriggersAlpha) = (roof.View, tellers));
        AddPresent(root).RattleNearHero(zone);
    }

    /// <summary>The two ends of a way that a roof fits over, if there is one.</summary>
    public static Gate[]? FindGates(FloorMap map, int room)
    {
        foreach (IGrouping<int, Gate> way in map.Gates.GroupBy(gate => gate.Corridor))
            if (way.ToArray() is [var one, var other] && Math.Max(one.Room, other.Room) == room && Fits(one, other))
                return [one, other];
        return null;
    }

    /// <summary>Lets him find what lies below the roofs.</summary>
    public static void Lead(PlayerHero hero, EventBus events)
    {
        hero.BecomeNoticed();
        hero.OnTrigPPConstruction = () =>
        {
            hero.Loop.GetOrCreate<Splashes>().Treasure(hero.Position + Vector3.UnitY * 3, 1);
            hero.Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
            events.New<SpawnBonusEvent>() = new SpawnBonusEvent { bonusType = BonusType.Heal, CreatorPos = hero.Position };
        };
    }

    /// <summary>As wide and as long as the awning.</summary>
    private static bool Fits(in Gate one, in Gate other) =>
        one.Width == Side
        && other.Width == Side
        && (one.Place.X == other.Place.X || one.Place.Y == other.Place.Y)
        && Vector2.Distance(one.Place, other.Place) == Side;

    private static SceneObject AddPresent(SceneObject root)
    {
        SceneObject place = AddBall(root, "Present", default, PresentRadius);
        SceneObject closed = Furnishing.AddTo(place, new ModelKey("gift"), Scale).Object;
        PartPointTrigger present = place.Add<PartPointTrigger>(made =>
            (made.RootParentObj, made.Construction_on, made.Construction_off) = (place, closed, place.AddChild("Taken"))
        );
        root.Add<Battle.Rooms.Pieces.Corridor>(corridor => corridor.PartPointTrigger = present)
            .ActivatePartPoint(wasAccessed: false);
        return closed;
    }

    private static SceneObject AddBall(SceneObject parent, string name, Vector3 place, float radius)
    {
        SceneObject thing = parent.AddChild(name);
        thing.Transform.LocalPosition = place;
        thing.Add<TriggerBall>(ball => ball.Radius = radius);
        return thing;
    }
}
