/*
 * Puts creatures, an arena and shots on show inside a battle with its real services. Each set-up
 * first calls OpenBattle, which binds and builds a container, and then resolves from it what it
 * needs. Things are shown by creating an entity in the World and giving it a view made from a
 * template. Shots aren't placed by hand: a component on the shooter or an event on the EventBus
 * asks the running battle for them. Arena starts from OpenBattle too.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Running;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Kinds;

namespace Gallery.Exhibits;

/// <summary>Things of the battle, alive in a real one.</summary>
internal static class BattleExhibits
{
    private const float Spacing = 14;
    private const string Arenas = "arenas/";

    public static readonly Exhibit[] All =
    [
        new("battle/entities", ShowEntities, 0.2f, 1) { Width = 1200 },
        new("battle/arena", ShowArena, 2) { Width = 1200 },
        new("battle/shots", ShowShots, 0.5f, 1) { Width = 1200 },
    ];

    /// <summary>One of every file below "entities/", side by side.</summary>
    private static void ShowEntities(Room room)
    {
        Container container = OpenBattle(room, Gamemode.Floors);
        var templates = container.Resolve<EntityTemplates>();
        // Arenas are left out of the grid, and ShowArena has a picture of its own for the ring.
        string[] names = [.. templates.Names.Where(name => !name.StartsWith(Arenas, StringComparison.Ordinal))];
        // The smallest square grid that holds them all: 10 names need 4 columns, the last of its
        // rows staying empty. Without any names this is 0, but then the loop that divides by it
        // doesn't run.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(names.Length));
        // Half the distance between the outer columns, so the grid is centred. Four columns give
        // 21, and they stand at -21, -7, 7 and 21.
        float half = (columns - 1) * Spacing / 2;
        room.AddFloor(half * 2 + 20);
        room.Look(new Vector3(0, half * 2 + 24, half * 3 + 36), Vector3.Zero, 30);
        // Fills row by row. With 4 columns, number 5 has column 1 and row 1 and stands at -7, -7.
        for (int i = 0; i < names.Length; i++)
            container
                .Resolve<WorldObjectAspect>()
                .CreateView(
                    container.Resolve<World>().Create(),
                    templates.Get(names[i]),
                    new Vector3(i % columns * Spacing - half, 0, i / columns * Spacing - half),
                    Quaternion.Identity
                );
    }

    /// <summary>Where bosses fight.</summary>
    private static void ShowArena(Room room)
    {
        Container container = OpenBattle(room, Gamemode.Survivor);
        room.AddFloor(80);
        room.Look(new Vector3(0, 70, 62), Vector3.Zero, 36);
        EntityView ring = container.Resolve<EntityTemplates>().Get(Arenas + "ring");
        var objects = container.Resolve<WorldObjectAspect>();
        objects.CreateView(container.Resolve<World>().Create(), ring, Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Each kind of shot on its way from one creature to another.</summary>
    private static void ShowShots(Room room)
    {
        Container container = OpenBattle(room, Gamemode.Floors);
        room.AddFloor(70);
        room.Look(new Vector3(0, 48, 52), Vector3.Zero, 30);
        var world = container.Resolve<World>();
        var events = container.Resolve<EventBus>();
        var templates = container.Resolve<EntityTemplates>();
        int shooter = AddCreature(container, "creatures/mushroom", new Vector3(-20, 0, 0));
        int target = AddCreature(container, "creatures/bat", new Vector3(20, 0, 0));
        // AddCreature gives a creature only its view and stats, so the link is added here.
        world.Pool<HealthBarLink>().Add(target);
        // Add returns a ref to the new component, and the assignment replaces it whole. Fields
        // that aren't named here get their defaults.
        world.Pool<MultipleShot>().Add(shooter) = new MultipleShot
        {
            bulletPrefab = templates.Get("shots/spit"),
            shotCount = MultipleShot.Endless,
            bulletsCount = 9,
            fireRadius = 320,
            fireDelay = 0.35f,
            flyDistance = 40,
            flySpeed = new Vector2(22),
            scale = new Vector2(0.8f),
        };
        // Five rockets fly for 0.7 to 1.7 seconds towards points 4 apart, from -12 to 4. By these
        // times all are in the air at the first picture, at 0.5, and the slower three still are at
        // 1.
        for (int i = 0; i < 5; i++)
            events.New<SpawnRocketEvent>() = new SpawnRocketEvent
            {
                originBullet = templates.Get("shots/ember"),
                startPoint = new Vector3(-20, 3, 0),
                flyDuration = 0.7f + i * 0.25f,
                flyPower = 14,
                targetPosition = new Vector3(20, 0, -12 + i * 4),
                fromEntity = world.Pack(shooter),
            };
        // The event wants a transform to start from and not a position, so an otherwise empty
        // object provides it.
        SceneObject muzzle = room.Scene.Create("Muzzle");
        muzzle.Transform.Position = new Vector3(-18, 4, 0);
        // The shooter and the target go in packed, because a bare id doesn't tell whether its
        // entity is still alive. The lifetime of 3 outlasts the last picture, at 1.
        events.New<SpawnElectroBulletEvent>() = new SpawnElectroBulletEvent
        {
            originBullet = templates.Get("shots/spark"),
            spawnpoint = muzzle.Transform,
            target = world.Pack(target),
            stats = new StatsCurr { damage = 1 },
            lifetime = 3,
            cooldown = 0.2f,
            fromEntity = world.Pack(shooter),
        };
    }

    /// <summary>
    /// Returns the bare id, which fits the pools. Callers pack it where an event has to refer to
    /// the entity.
    /// </summary>
    private static int AddCreature(Container container, string name, Vector3 at)
    {
        int entity = container.Resolve<World>().Create();
        EntityView template = container.Resolve<EntityTemplates>().Get(name);
        container.Resolve<WorldObjectAspect>().CreateView(entity, template, at, Quaternion.Identity);
        container.Resolve<StatsAspect>().ApplyTo(entity);
        return entity;
    }

    /// <summary>
    /// The order counts: the models are served and the services bound before Build, and callers
    /// resolve only from the built container. Each call makes a container of its own on the room's
    /// scene.
    /// </summary>
    internal static Container OpenBattle(Room room, Gamemode mode)
    {
        Models.ServeTo(room.Loop);
        var container = new Container(room.Scene);
        BattleServices.Bind(container, room.Scene, mode);
        container.Build();
        return container;
    }
}
