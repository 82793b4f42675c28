/*
 * Clears the bus's single event of type T on each Run, so it belongs after that event's readers.
 */
using Engine.Worlds;

namespace Game.Battle.Running;

public sealed class DelSingleEventSystem<T>(EventBus events) : ISystem
    where T : struct
{
    private readonly SingleEvent<T> _single = events.Single<T>();

    public void Run() => _single.Clear();
}
