using System.Runtime.CompilerServices;

namespace Engine.Diagnostics;

/// <summary>
/// Keeps one broken part from stopping its neighbours. Each way a part fails is logged once:
/// what breaks in every frame would bury the rest of the log.
/// </summary>
public static class Faults
{
    private static readonly ConditionalWeakTable<object, HashSet<string>> s_told = [];

    /// <summary>Logs the failure unless the same culprit failed with the same text before.</summary>
    public static void Report(object culprit, string text, Exception cause)
    {
        HashSet<string> told = s_told.GetValue(culprit, static _ => []);
        bool isNew;
        lock (told)
            isNew = told.Add(text);
        if (isNew)
            Log.Error(text, cause);
    }

    /// <summary>Calls every handler that was combined, as they stood when the call began, whatever one of them does.</summary>
    public static void CallEach(Action? handlers)
    {
        foreach (Action handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Report(handler, $"{Name(handler)} failed.", e);
            }
        }
    }

    /// <inheritdoc cref="CallEach(Action?)"/>
    public static void CallEach<T>(Action<T>? handlers, T value)
    {
        foreach (Action<T> handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(value);
            }
            catch (Exception e)
            {
                Report(handler, $"{Name(handler)} failed to handle {typeof(T).Name}.", e);
            }
        }
    }

    /// <inheritdoc cref="CallEach(Action?)"/>
    public static void CallEach<T1, T2>(Action<T1, T2>? handlers, T1 first, T2 second)
    {
        foreach (Action<T1, T2> handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(first, second);
            }
            catch (Exception e)
            {
                Report(handler, $"{Name(handler)} failed to handle {typeof(T1).Name}.", e);
            }
        }
    }

    private static string Name(Delegate handler) => $"{handler.Method.DeclaringType?.Name}.{handler.Method.Name}";
}
