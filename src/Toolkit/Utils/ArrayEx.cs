using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Arrays that grow and shrink in place, for data that changes rarely and is read often.</summary>
public static class ArrayEx
{
    public static void Add<T>([NotNull] ref T[]? array, T value)
    {
        Array.Resize(ref array, (array?.Length ?? 0) + 1);
        array[^1] = value;
    }

    public static void Insert<T>(ref T[] array, int index, T value)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(index, array.Length);
        Array.Resize(ref array, array.Length + 1);
        Array.Copy(array, index, array, index + 1, array.Length - 1 - index);
        array[index] = value;
    }

    public static void RemoveAt<T>(ref T[] array, int index)
    {
        if (index < 0 || index >= array.Length)
            return;
        Array.Copy(array, index + 1, array, index, array.Length - 1 - index);
        Array.Resize(ref array, array.Length - 1);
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
