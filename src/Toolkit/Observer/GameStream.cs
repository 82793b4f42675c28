/*
 * Gives each enum type its own EventDispatcher, held by the current GameLoop, and forwards calls
 * to it. Enum values are boxed to serve as keys, and dispatching a bare value wraps it in a
 * StreamEvent with that value as its Type.
 */
using Engine.Scenes;

namespace Toolkit.Observer;

/// <summary>One stream of events for each enumeration, heard everywhere in the running game.</summary>
public static class GameStream<T>
    where T : struct, Enum
{
    /// <summary>
    /// Looked up at each call instead of being kept in a static field, so listeners belong to the
    /// loop that was current when they were added.
    /// </summary>
    private static EventDispatcher Dispatcher => GameLoop.Current.GetOrCreate<Stream>().Dispatcher;

    public static void AddGlobalListener(EventCallback callback) => Dispatcher.AddGlobalListener(callback);

    public static void RemoveGlobalListener(EventCallback callback) => Dispatcher.RemoveGlobalListener(callback);

    public static void AddEventListener(T eventType, EventCallback callback) => Dispatcher.AddEventListener(eventType, callback);

    public static void RemoveEventListener(T eventType, EventCallback callback) =>
        Dispatcher.RemoveEventListener(eventType, callback);

    public static bool HasEventListener(T eventType) => Dispatcher.HasEventListener(eventType);

    public static void DispatchEvent(StreamEvent e) => Dispatcher.DispatchEvent(e);

    public static void DispatchEvent(T eventType, object? data) => DispatchEvent(new StreamEvent(eventType, data));

    private sealed class Stream
    {
        public EventDispatcher Dispatcher { get; } = new();
    }
}
