/*
 * Builds a battle scene inside a game loop, with the services bound by BattleServices, and lets a
 * test advance it by hand. The constructor registers a scene, loads it and runs one frame of zero
 * length; the scene callback fills Scene and Container, through which World, Events and the pools
 * are then resolved. Time moves on only when a test calls Step or runs the loop itself.
 */
using Engine.Composition;
using Engine.Scenes;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Running;
using Game.Kinds;
using Game.Start;

namespace Game.Tests.Battle;

/// <summary>A whole battle without a window: the real schedule with the real services, stepped by hand.</summary>
internal sealed class TestBattle
{
    public const float Delta = 0.02f;

    public TestBattle(Gamemode mode = Gamemode.Floors, GameLoop? loop = null, Action<Container>? bind = null)
    {
        Loop = loop ?? new GameLoop();
        // A loop that is passed in may already have its content; a second folder is installed only
        // if none is found.
        if (Loop.TryGet<ContentFolder>() is null)
            Loop.Install(ContentFiles.Open());
        // The count of registered recipes grows with each battle, so two battles on one loop get
        // different names.
        string name = $"Battle {Loop.Scenes.Recipes.Count}";
        Loop.Scenes.Register(
            name,
            scene =>
            {
                Scene = scene;
                Container = new Container(scene);
                BattleServices.Bind(Container, scene, mode);
                // Extra bindings come after the standard ones and before Build, so a test can add
                // to what BattleServices has bound.
                bind?.Invoke(Container);
                Container.Build();
            }
        );
        Loop.Scenes.Load(name);
        Loop.RunFrame(0);
    }

    public GameLoop Loop { get; }
    public Scene Scene { get; private set; } = null!;
    public Container Container { get; private set; } = null!;
    public World World => Get<World>();
    public EventBus Events => Get<EventBus>();

    public T Get<T>()
        where T : class => Container.Resolve<T>();

    public Pool<T> Pool<T>()
        where T : struct => World.Pool<T>();

    /// <summary>Each is a frame with one physics step.</summary>
    public void Step(int count = 1)
    {
        for (int i = 0; i < count; i++)
            Loop.RunFrame(Delta);
    }

    /// <summary>Creates an entity with one component.</summary>
    public int Create<T>(T component = default)
        where T : struct
    {
        int entity = World.Create();
        Pool<T>().Add(entity) = component;
        return entity;
    }
}
