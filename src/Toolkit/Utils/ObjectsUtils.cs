using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Finds components in a tree of objects, parents before their children.</summary>
public static class ObjectsUtils
{
    /// <summary>What a search takes from each object it comes to.</summary>
    public interface IPredicate<T>
    {
        /// <summary>Adds what this object gives, and tells whether its children are to be visited.</summary>
        bool CanSearchInOwnChilds(Transform transform, ICollection<T> list);
    }

    /// <summary>Takes every component of a class or interface.</summary>
    public readonly struct PredicateByType<T> : IPredicate<T>
        where T : class
    {
        public bool CanSearchInOwnChilds(Transform transform, ICollection<T> list)
        {
            IReadOnlyList<Component> components = transform.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is T wanted && components[i].Exists())
                    list.Add(wanted);
            return true;
        }
    }

    public static void CollectObjects<T, TPredicate>(
        Transform? root,
        ICollection<T>? list,
        TPredicate predicate,
        bool includeSelf = true,
        bool clearList = true
    )
        where TPredicate : IPredicate<T>
    {
        if (list is null)
        {
            Log.Error("Input list is null");
            return;
        }
        if (root is null)
        {
            Log.Error("Input transform is null");
            return;
        }
        if (clearList)
            list.Clear();
        if (!includeSelf || predicate.CanSearchInOwnChilds(root, list))
            foreach (SceneObject child in root.Object.Children)
                CollectObjects(child.Transform, list, predicate, includeSelf: true, clearList: false);
    }

    public static void CollectObjectsByType<T>(
        Transform? root,
        ICollection<T>? list,
        bool includeSelf = true,
        bool clearList = true
    )
        where T : class => CollectObjects(root, list, new PredicateByType<T>(), includeSelf, clearList);

    public static T? GetFirstParentByType<T>(Transform transform, bool includeSelf = true)
        where T : class => transform.Object.GetInParents<T>(includeSelf);

    /// <summary>
    /// The first component on an object whose name contains <paramref name="name"/> (given in lower case) and that has the tag.
    /// What hangs below an inactive object isn't looked at.
    /// </summary>
    public static T? GetObject<T>(Transform root, string? name = null, string? tag = null, Func<T, bool>? condition = null)
        where T : class
    {
        SceneObject at = root.Object;
        if (
            (string.IsNullOrEmpty(name) || at.Name.ToLowerInvariant().Contains(name, StringComparison.Ordinal))
            && (string.IsNullOrEmpty(tag) || at.Tag == tag)
        )
        {
            foreach (Component component in at.Components)
                if (component is T wanted && component.Exists() && (condition is null || condition(wanted)))
                    return wanted;
        }
        if (at.ActiveInHierarchy)
            foreach (SceneObject child in at.Children)
                if (GetObject(child.Transform, name, tag, condition) is { } found)
                    return found;
        return null;
    }
}
