using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Events;

/// <summary>
/// The game's notice board: anyone may raise an event, anyone may listen, and neither knows the other.
/// All listeners are forgotten whenever a scene goes; what lives on subscribes again in the next one.
/// </summary>
public static class EventAggregator
{
    /// <summary>Run by <see cref="ForceClean"/>.</summary>
    public static event Action cleanupContainersEvent
    {
        add => Board.Current.Cleanup += value;
        remove => Board.Current.Cleanup -= value;
    }

    public static bool ForceCleanOnSceneUnloaded
    {
        get => Board.Current.CleansWithScenes;
        set => Board.Current.CleansWithScenes = value;
    }

    public static void AddListener<T>(object listener, Action<T> handler) =>
        StaticEventContainer<T>.AddListener(listener, handler);

    public static void RemoveListener<T>(object listener) => StaticEventContainer<T>.RemoveListener(listener);

    public static void Invoke<T>(T value) => StaticEventContainer<T>.Invoke(value);

    public static void ForceClean() => Faults.CallEach(Board.Current.Cleanup);

    internal static EventContainer<T> Container<T>() => Board.Current.Container<T>();

    /// <summary>Belongs to one game, so that a second one in the same process starts with an empty board.</summary>
    private sealed class Board
    {
        private readonly Dictionary<Type, IEventContainer> _containers = [];

        private Board(GameLoop loop) =>
            loop.Scenes.Unloaded += _ =>
            {
                if (CleansWithScenes)
                    Faults.CallEach(Cleanup);
            };

        public static Board Current
        {
            get
            {
                GameLoop loop = GameLoop.Current;
                return loop.TryGet<Board>() ?? loop.Install(new Board(loop));
            }
        }

        public Action? Cleanup { get; set; }
        public bool CleansWithScenes { get; set; } = true;

        public EventContainer<T> Container<T>()
        {
            if (_containers.TryGetValue(typeof(T), out IEventContainer? known))
                return (EventContainer<T>)known;
            var container = new EventContainer<T>();
            _containers[typeof(T)] = container;
            Cleanup += container.CleanupAll;
            return container;
        }
    }
}
