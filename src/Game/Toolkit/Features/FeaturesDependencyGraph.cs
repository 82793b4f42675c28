/*
 * Holds features as nodes and their relations as edges, and sorts them so that what a feature
 * builds on comes before it. AddDependency makes nodes of both ends, so Visit can look up the
 * target of an edge without checking. Conflicts are kept for TryGetDependencies but play no part
 * in the order.
 */
using Engine.Diagnostics;

namespace Game.Toolkit.Features;

/// <summary>Which feature builds on which, whether they are part of this game or not.</summary>
public sealed class FeaturesDependencyGraph
{
    /// <summary>
    /// Ordered, so features that don't depend on each other come out in the order they were added.
    /// </summary>
    private readonly OrderedDictionary<Type, HashSet<FeatureDependency>> _edges = [];

    public void AddNode(Type? type)
    {
        if (type is not null)
            _edges.TryAdd(type, []);
    }

    /// <summary>A conflict holds both ways.</summary>
    public void AddDependency(Type? type, FeatureDependency dependency)
    {
        if (type is null || dependency.FeatureType is not { } other || dependency.Relation == Relation.Undefined)
            return;
        AddNode(type);
        AddNode(other);
        _edges[type].Add(dependency);
        if (dependency.Relation == Relation.Conflict)
            _edges[other].Add(new FeatureDependency(type, Relation.Conflict));
    }

    /// <summary>
    /// An unknown type gives false and an empty collection, never null.
    /// </summary>
    public bool TryGetDependencies(Type type, out IReadOnlyCollection<FeatureDependency> dependencies)
    {
        bool isKnown = _edges.TryGetValue(type, out HashSet<FeatureDependency>? found);
        dependencies = found ?? [];
        return isKnown;
    }

    /// <summary>Adds every feature after all those it builds on. A circle is logged and ends the list before it.</summary>
    public void GetNodesWithTopologicalSort(ICollection<Type> sorted)
    {
        var visited = new Dictionary<Type, bool>();
        try
        {
            foreach (Type node in _edges.Keys)
                Visit(node, visited, sorted);
        }
        catch (InvalidOperationException e)
        {
            Log.Error(e.Message, e);
        }
    }

    public void Clear() => _edges.Clear();

    private void Visit(Type type, Dictionary<Type, bool> visited, ICollection<Type> sorted)
    {
        if (visited.TryGetValue(type, out bool isDone))
        {
            if (!isDone)
                throw new InvalidOperationException($"Dependency graph has cyclic dependency on node {type.FullName}");
            return;
        }
        // False means under way, true means done. If A builds on B and B on C, the list gets C, B,
        // A; if C also built on A, the walk would meet A still false and throw before adding any
        // of them.
        visited[type] = false;
        foreach (FeatureDependency dependency in _edges[type])
            if (dependency.Relation != Relation.Conflict)
                Visit(dependency.FeatureType!, visited, sorted);
        visited[type] = true;
        sorted.Add(type);
    }
}
