namespace Tarvik;

public static class Utilities
{
    /// <summary>Calls with every item and its place, in order.</summary>
    public static void Each<T>(this IEnumerable<T> items, Action<T, int> action)
    {
        int index = 0;
        foreach (T item in items)
            action(item, index++);
    }
}
