using System.Collections.Concurrent;
using Engine.Scenes;
using Toolkit.Utils;

namespace Toolkit.LocalEvents;

/// <summary>The number that stands for an event, and the search for those that take part in local events.</summary>
public static class LESUtils
{
    private static readonly ConcurrentDictionary<Type, int> s_tokens = [];
    private static int s_lastToken;

    /// <summary>
    /// An event's number, made of its enumeration and its value; 0 if either is missing. It holds for this run only.
    /// </summary>
    public static long GetHashCode<T>(Type? enumType, T value) =>
        enumType is null || value is null
            ? 0
            : HashCodeUtils.HashTwoInts(Token(enumType), EqualityComparer<T>.Default.GetHashCode(value));

    public static bool IsEnumEvent<T>(T value, out long hash)
    {
        hash = typeof(T).IsEnum
            ? HashCodeUtils.HashTwoInts(EnumToken<T>.Value, EqualityComparer<T>.Default.GetHashCode(value!))
            : 0;
        return typeof(T).IsEnum;
    }

    /// <summary>
    /// Gathers what belongs to <paramref name="root"/> from an object and all below it. An object with another composite
    /// belongs to that one: of such an object only its aggregator is taken, which gathers its own share.
    /// </summary>
    public static void CollectListeners(
        LESAggregator? root,
        SceneObject from,
        List<LESComponent> list,
        bool addComponentsAndSubscribe
    )
    {
        list.Clear();
        Collect(root, from, list, addComponentsAndSubscribe);
    }

    private static void Collect(LESAggregator? root, SceneObject from, List<LESComponent> list, bool add)
    {
        IReadOnlyList<Component> components = from.Components;
        bool isOwned = false;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not LESComposite { IsDestroyed: false } composite || composite == root)
                continue;
            isOwned = true;
            if (composite is not LESAggregator aggregator)
                continue;
            list.Add(aggregator);
            aggregator.CollectChildComponents(add);
        }
        if (isOwned)
            return;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is LESComponent { IsDestroyed: false } member && member != root)
                list.Add(member);
        IReadOnlyList<SceneObject> children = from.Children;
        for (int i = 0; i < children.Count; i++)
            if (!children[i].IsDestroyed)
                Collect(root, children[i], list, add);
    }

    private static int Token(Type enumType) => s_tokens.GetOrAdd(enumType, static _ => Interlocked.Increment(ref s_lastToken));

    /// <summary>Spares the look-up where the enumeration is known when the game is compiled.</summary>
    private static class EnumToken<T>
    {
        public static readonly int Value = Token(typeof(T));
    }
}
