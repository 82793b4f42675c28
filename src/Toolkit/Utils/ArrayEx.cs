using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Arrays that grow and shrink in place, for data that changes rarely and is read often.</summary>
public static class ArrayEx
{
    public static void Add<T>([NotNull] ref T[]? array, T value) => array = [.. array ?? [], value];

    public static void Insert<T>(ref T[] array, int index, T value) => array = [.. array[..index], value, .. array[index..]];

    /// <summary>Nothing lies outside of the array, so nothing is removed there.</summary>
    public static void RemoveAt<T>(ref T[] array, int index)
    {
        if (index >= 0 && index < array.Length)
            array = [.. array[..index], .. array[(index + 1)..]];
    }

    public static T? GetOneRandom<T>(this IReadOnlyList<T>? list) =>
        list is { Count: > 0 } ? list[GameLoop.Current.Chance.Next(list.Count)] : default;

    /// <summary>Orders neighbours until all agree; one pass for an array that is in order already.</summary>
    public static void SortByIncrease<T>(this T[] array, Func<T, T, bool> isFirstLarger)
    {
        bool hasSwapped = true;
        for (int end = array.Length - 1; end > 0 && hasSwapped; end--)
        {
            hasSwapped = false;
            for (int i = 0; i < end; i++)
            {
                if (!isFirstLarger(array[i], array[i + 1]))
                    continue;
                (array[i], array[i + 1]) = (array[i + 1], array[i]);
                hasSwapped = true;
            }
        }
    }
}
