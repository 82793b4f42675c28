namespace Engine.Scenes;

/// <summary>Ways to find components and objects in a tree. Destroyed components are never found.</summary>
public static class TreeSearch
{
    /// <summary>The first component of a class or interface on this object.</summary>
    public static T? Get<T>(this SceneObject from)
        where T : class
    {
        IReadOnlyList<Component> components = from.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T wanted && !components[i].IsDestroyed)
                return wanted;
        return null;
    }

    public static T Require<T>(this SceneObject from)
        where T : class => from.Get<T>() ?? throw new InvalidOperationException($"'{from.Name}' has no {typeof(T).Name}.");

    public static T? GetInParents<T>(this SceneObject from, bool includeSelf = true)
        where T : class
    {
        for (SceneObject? at = includeSelf ? from : from.Parent; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first match at or below this object, parents first.</summary>
    public static T? GetInChildren<T>(this SceneObject from, bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !from.ActiveInHierarchy)
            return null;
        if (from.Get<T>() is { } own)
            return own;
        foreach (SceneObject child in from.ChildList)
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Adds every matching component of this tree to <paramref name="found"/>, parents first.</summary>
    public static void Collect<T>(this SceneObject from, ICollection<T> found, bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !from.ActiveInHierarchy)
            return;
        IReadOnlyList<Component> components = from.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T wanted && !components[i].IsDestroyed)
                found.Add(wanted);
        foreach (SceneObject child in from.ChildList)
            child.Collect(found, includeInactive);
    }

    /// <summary>The first object below with this name; near ones before those further down.</summary>
    public static SceneObject? Find(this SceneObject from, string name)
    {
        foreach (SceneObject child in from.ChildList)
            if (child.Name == name && !child.IsDestroyed)
                return child;
        foreach (SceneObject child in from.ChildList)
            if (!child.IsDestroyed && child.Find(name) is { } found)
                return found;
        return null;
    }
}
