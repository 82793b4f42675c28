/*
 * Makes two exhibits for each distinct floor in the run's sequence, which is read when the class
 * is first used, and adds two about gates. Build opens a battle, builds the floor and turns it
 * into entities; the Show methods then place cameras, raise door events and add figures. Wait
 * comes after that set-up so that models are ready for the pictures. Door events are only raised
 * here and take effect when the loop runs.
 */
using System.Collections;
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Puzzles;
using Game.Battle.Rooms;
using Game.Battle.Templates;
using Game.Hero;
using Game.Kinds;
using Game.Modes.Floors.Levels;
using Game.Shell;
using Game.Start;

namespace Gallery.Exhibits;

/// <summary>Every floor of the run from above, and as one meets its first fight.</summary>
internal static class FloorExhibits
{
    public static readonly Exhibit[] All =
    [
        .. FloorsContent
            .ReadSequence(ContentFiles.Open())
            .levels.Select(level => level.PrefabRef)
            .Distinct()
            .SelectMany(floor =>
                new Exhibit[]
                {
                    new($"floor-plans/{floor}", room => ShowWhole(room, floor), 0.5f) { Width = 1000, Height = 1400 },
                    new($"floors/{floor}", room => ShowFight(room, floor), 0.6f) { Width = 1600 },
                }
            ),
        new("gates/colours", ShowColours, 0.05f, 0.12f, 0.2f, 0.3f, 0.52f, 0.6f, 0.7f, 1.02f, 1.1f, 1.3f)
        {
            Width = 700,
            Height = 500,
        },
        new("gates/opening", ShowGate, 0.1f, 0.3f, 0.5f, 0.7f, 0.8f, 0.9f, 1.05f, 1.2f) { Width = 700, Height = 500 },
    ];

    /// <summary>The shut gate of the first fight sinks into the ground.</summary>
    private static void ShowGate(Room room)
    {
        Build(room, FloorsContent.ReadSequence(ContentFiles.Open()).levels[0].PrefabRef, out Container battle);
        SingleEvent<SetDoorsActiveEvent> doors = battle.Resolve<EventBus>().Single<SetDoorsActiveEvent>();
        doors.Raise() = new() { isActive = true };
        Wait(room);
        // Lets the shut gate take hold before the opening is raised; without a frame in between,
        // the second event would replace the first.
        room.Loop.RunFrame(0.05f);
        doors.Raise() = new() { isActive = false, useAnim = true };
        Vector3 gate = Find(room, "Door").Transform.Position;
        room.Look(gate + new Vector3(0, 50, 45), gate, 28);
    }

    /// <summary>A wrong colour makes the gate shake its head; the right ones, one after the other, open it.</summary>
    private static void ShowColours(Room room)
    {
        Build(room, "08-jelly-pond", out Container battle);
        battle.Resolve<EventBus>().New<SetDoorActiveEvent>() = new() { key = "colours 6", isActive = true };
        // Find returns the first match, so the first and third entries are the same red plate. The
        // middle below therefore needs only the first two.
        SceneObject[] plates = [Find(room, "Red button"), Find(room, "Green button"), Find(room, "Red button")];
        Wait(room);
        Vector3 middle = (plates[0].Transform.Position + plates[1].Transform.Position) / 2;
        room.Look(middle + new Vector3(0, 75, 45), middle - new Vector3(0, 0, 8), 32);
        plates[0].StartRoutine(Press());

        IEnumerator Press()
        {
            foreach (SceneObject plate in plates)
            {
                plate.Require<ColorLockedButton>().OnActivate();
                // Presses fall half a second apart, and the moments 0.52 and 1.02 in the exhibit
                // catch the second and third just after they land.
                yield return new WaitSeconds(0.5f);
            }
        }
    }

    private static SceneObject Find(Room room, string name)
    {
        // Searches each root depth first, a parent before its children, and throws if nothing
        // bears the name.
        return room.Scene.Roots.SelectMany(Below).First(thing => thing.Name == name);

        static IEnumerable<SceneObject> Below(SceneObject thing) => [thing, .. thing.Children.SelectMany(Below)];
    }

    private static void ShowWhole(Room room, string floor)
    {
        FloorLevelView view = Build(room, floor, out _);
        Vector3 size = view.WorldLevelBounds.Extents;
        // Half of the 50 degree view is 25. For extents of 20 by 40 the larger need is 40 * 1.1 =
        // 44, and 44 / 0.466 gives a distance of about 94. X weighs more because the picture is
        // taller than wide.
        float distance = MathF.Max(size.Z * 1.1f, size.X * 1.7f) / MathF.Tan(float.DegreesToRadians(25));
        room.Look(new Vector3(0, distance * 0.85f, distance * 0.53f), Vector3.Zero, 50);
        room.Camera.Far = 1000;
        Wait(room);
    }

    /// <summary>As the player sees it, shortly after the doors shut.</summary>
    private static void ShowFight(Room room, string floor)
    {
        FloorLevelView view = Build(room, floor, out Container battle);
        RoomSettings[] settings = view.DefaultSettings.rooms;
        // Picks the last room with any wave, and settings and rooms go by the same index. A floor
        // without a fight would give -1, so each floor needs one.
        int fight = Array.FindLastIndex(settings, one => one.waves.Length + one.wavesImmediate.Length > 0);
        Vector3 middle = view.Rooms[fight].room.Transform.Position;
        SceneObject hero = room.Scene.Create("Hero");
        hero.Transform.Position = middle + new Vector3(0, 0, 8);
        hero.Transform.LocalScale = new Vector3(HeroBuilderService.BattleScale);
        hero.Add<HeroFigure>(figure => figure.Parts = s_hero);
        // Prefers the last regular wave. If there is none, the search above guarantees at least
        // one immediate wave.
        foreach (EnemyInfo enemy in (settings[fight].waves.LastOrDefault() ?? settings[fight].wavesImmediate[0]).enemies)
        foreach (Vector3 place in enemy.localPositions)
        {
            SceneObject figure = battle
                .Resolve<EntityTemplates>()
                .Get(enemy.prefab)
                .Object.Template!.Create(room.Scene, position: middle + place);
            figure.Transform.LocalRotation = Game.Battle.Places.TRSExtentions.GetLookRotationYFromToPos(
                middle + place,
                hero.Transform.Position
            );
        }
        // Replaces the event that Build raised, since no frame has run in between.
        battle.Resolve<EventBus>().Single<SetDoorsActiveEvent>().Raise() = new() { isActive = true, useAnim = true };
        CameraPose pose = new Framing
        {
            Distance = 155,
            Pitch = 52,
            FieldOfView = 24,
        }.Around(hero.Transform.Position, 16 / 9f);
        room.Look(pose.Position, hero.Transform.Position, pose.FieldOfView);
        Wait(room);
    }

    /// <summary>For everything that is still being made.</summary>
    private static void Wait(Room room)
    {
        // The frame has no length, so the exhibit's clock does not move while models are asked for
        // and finished.
        room.Loop.RunFrame(0);
        room.Loop.Get<ModelLibrary>().Finish();
    }

    private static readonly ModelKey[] s_hero =
    [
        new("monster-body"),
        new("monster-head", 2),
        new("robot-hands", 4),
        new("sweet-legs", 2),
        new("skull-back", 2),
    ];

    private static FloorLevelView Build(Room room, string floor, out Container battle)
    {
        battle = BattleExhibits.OpenBattle(room, Gamemode.Floors);
        FloorPlan plan = FloorsContent.ReadFloor(GameContent.Of(room.Loop), floor);
        FloorLevelView view = FloorBuilder.Build(room.Scene, battle.Resolve<EntityTemplates>(), plan);
        view.ConvertLevelToEntities(battle.Resolve<World>());
        // Raised without values; ShowGate and ShowFight write their own into it afterwards, while
        // ShowWhole and ShowColours leave it as it is.
        battle.Resolve<EventBus>().Single<SetDoorsActiveEvent>().Raise();
        return view;
    }
}
