using System.Numerics;
using Engine.Input;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Modes.Floors.Levels;
using Game.Shell;
using Game.Tests.Battle;

namespace Game.Tests.Modes;

public class FloorWalkTests
{
    private const int LongestWalk = 60 * 50;

    public static TheoryData<string> Floors =>
        [.. FloorsContent.ReadSequence(GameContent.Open()).levels.Select(level => level.PrefabRef)];

    /// <summary>Nobody fights here; it is about corners, obstacles and triggers.</summary>
    [Theory]
    [MemberData(nameof(Floors))]
    public void Who_follows_the_arrow_comes_through_every_fight_to_the_exit(string floor)
    {
        var field = new TestField();
        TestBattle battle = field.Battle;
        FloorPlan plan = FloorsContent.ReadFloor(GameContent.Open(), floor);
        FloorLevelView view = FloorBuilder.Build(battle.Scene, battle.Get<EntityTemplates>(), plan);
        view.ConvertLevelToEntities(battle.World);
        field.Bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = view.WorldLevelBounds });
        field.Bounds.RefreshBounds();
        battle.Get<WorldObjectAspect>().ForceSetPosition(field.Hero, view.PlayerSpawnPoint);
        battle.Events.Single<SetDoorsActiveEvent>().Raise();
        battle.Pool<ImmortalTag>().Add(field.Hero);

        var arrows = new WorldArrowToTargetFabric(battle.World, battle.Get<WorldObjectAspect>(), new(battle.World));
        Filter rooms = battle.World.Filter<RoomMarker>().Build();
        Filter triggers = battle.World.Filter<RoomActivationTrigger>().With<TRS>().With<Owner>().Build();
        bool[] isGuarded = [.. plan.Settings.rooms.Select(room => room.wavesImmediate.Length > 0)];
        int steps = 0;
        for (; steps < LongestWalk && !battle.Events.Single<SetLevelEndEvent>().IsRaised; steps++)
        {
            Vector3 place = field.PlaceOf(field.Hero);
            foreach (int trigger in triggers)
                if (default(RoomActivationTrigger).IsInTrigger(battle.Pool<TRS>().Get(trigger), place))
                    battle.Pool<RoomMarker>().Get(battle.Pool<Owner>().Get(trigger).value.Id).isCleared = true;
            foreach (int room in rooms)
                if (battle.Pool<RoomMarker>().Get(room) is { isPlayerInRoom: true, id: var id } && isGuarded[id])
                    battle.Pool<RoomMarker>().Get(room).isCleared = true;
            Entity next = arrows.FindNextMoveTarget(field.HeroObject.Entity);
            if (battle.World.TryUnpack(next, out int target))
                Steer(battle, field.PlaceOf(target) - place);
            battle.Step();
        }
        Assert.True(steps < LongestWalk, $"It got stuck at {field.PlaceOf(field.Hero)}.");
        foreach (int room in rooms)
        {
            RoomMarker marker = battle.Pool<RoomMarker>().Get(room);
            Assert.True(marker.isCleared || plan.Settings.rooms[marker.id].waves.Length == 0, $"Room {marker.id} was passed by.");
        }
    }

    private static void Steer(TestBattle battle, Vector3 way)
    {
        Vector2 stick = Vector2.Normalize(new Vector2(way.X, way.Z));
        battle.Loop.Get<InputState>().BeginFrame([new(InputKind.PadAxis, stick, PadCodes.LeftStick)]);
    }
}
