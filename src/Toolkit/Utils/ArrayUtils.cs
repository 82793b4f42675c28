/*
 * Finds the nearest item of a list and reorders lists by a key or at random. The versions for
 * components only supply the position or the squared distance and leave the work to the general
 * methods. Ordering and shuffling change the list they are given, except where a copy is handed
 * out.
 */
using System.Numerics;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Picks, orders and shuffles for short lists and arrays.</summary>
public static class ArrayUtils
{
    public static T? GetClosest<T>(IReadOnlyList<T> components, Vector3 point)
        where T : Component => GetClosestBy(components, point, static component => component.Transform.Position);

    /// <summary>Of equally close ones the first.</summary>
    public static T? GetClosestBy<T>(IReadOnlyList<T> list, Vector3 point, Func<T, Vector3> getPosition)
    {
        // An empty list leaves this default: null for a class, the zero value for a struct.
        T? closest = default;
        float least = float.MaxValue;
        for (int i = 0; i < list.Count; i++)
        {
            // Squared distances rank like real ones and save the root.
            float distance = Vector3.DistanceSquared(getPosition(list[i]), point);
            if (distance < least)
                (closest, least) = (list[i], distance);
        }
        return closest;
    }

    public static void OrderByDistance<T>(IList<T> components, Vector3 point)
        where T : Component => OrderBy(components, component => Vector3.DistanceSquared(component.Transform.Position, point));

    /// <summary>Smallest key first; equal keys keep their order.</summary>
    public static void OrderBy<T>(IList<T> list, Func<T, float> key)
    {
        // Each pass carries the largest remaining key to the end, so the next can stop one
        // earlier. The key is computed twice per comparison, 12 times for four items, and must
        // give the same answer each time.
        for (int end = list.Count - 1; end > 0; end--)
        for (int i = 0; i < end; i++)
            if (key(list[i]) > key(list[i + 1]))
                (list[i], list[i + 1]) = (list[i + 1], list[i]);
    }

    public static void RandomSort<T>(IList<T> list)
    {
        Chance chance = GameLoop.Current.Chance;
        for (int i = 0; i < list.Count; i++)
        {
            int other = chance.Next(list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>
    /// The copy is assigned before it is shuffled, and the source keeps its order.
    /// </summary>
    public static void RandomSortWithCopy<T>(IReadOnlyCollection<T> source, out List<T> copy) => RandomSort(copy = [.. source]);

    public static void RandomSortWithCopy<T>(IReadOnlyCollection<T> source, out T[] copy) => RandomSort(copy = [.. source]);
}
