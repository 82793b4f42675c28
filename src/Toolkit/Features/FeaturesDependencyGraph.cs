/*
 * Keeps, for each feature class, a set of its dependencies, and sorts the classes depth-first so
 * that they can be installed in turn. AddNode and AddDependency fill the graph,
 * GetNodesWithTopologicalSort walks it through Visit, and Clear empties it for another filling.
 * The sets and the sort's scratch dictionary are borrowed from ClassicPool and emptied before they
 * go back.
 */
using System.Text;
using Engine.Diagnostics;
using Orix.ClassicPool;

namespace Toolkit.Features;

/// <summary>Which feature builds on which, whether they are part of this game or not.</summary>
public sealed class FeaturesDependencyGraph
{
    private readonly OrderedDictionary<Type, HashSet<FeatureDependency>> _edges = [];

    public void AddNode(Type? type)
    {
        if (type is not null && !_edges.ContainsKey(type))
            _edges.Add(type, ClassicPool<HashSet<FeatureDependency>>.Instance.GetItem());
    }

    /// <summary>A conflict holds both ways.</summary>
    public void AddDependency(Type? type, FeatureDependency dependency)
    {
        if (type is null || dependency.FeatureType is not { } other || dependency.Relation == Relation.Undefined)
            return;
        // Both ends become nodes, so Visit can look up any dependency without a check. A class may
        // thus be a node though no such feature is in the game.
        AddNode(type);
        AddNode(other);
        _edges[type].Add(dependency);
        if (dependency.Relation == Relation.Conflict)
            _edges[other].Add(new FeatureDependency(type, Relation.Conflict));
    }

    public bool TryGetDependencies(Type type, out IReadOnlyCollection<FeatureDependency> dependencies)
    {
        bool isKnown = _edges.TryGetValue(type, out HashSet<FeatureDependency>? found);
        // A known class hands out the live set, which Clear empties and gives back to the pool, so
        // don't keep it.
        dependencies = found ?? [];
        return isKnown;
    }

    /// <summary>Adds every feature after all those it builds on. A circle is logged and ends the list before it.</summary>
    public void GetNodesWithTopologicalSort(ICollection<Type> sorted)
    {
        Dictionary<Type, bool> visited = ClassicPool<Dictionary<Type, bool>>.Instance.GetItem();
        try
        {
            foreach (Type node in _edges.Keys)
                Visit(node, visited, sorted);
        }
        catch (InvalidOperationException e)
        {
            // Classes finished before the circle was met stay in the list; those on the circle and
            // those not yet visited are missing from it.
            Log.Error(e.Message, e);
        }
        finally
        {
            visited.Clear();
            ClassicPool<Dictionary<Type, bool>>.Instance.ReturnObject(visited);
        }
    }

    /// <summary>Writes to the log what is installed when, and why.</summary>
    public void Print()
    {
        var sorted = new List<Type>();
        GetNodesWithTopologicalSort(sorted);
        var text = new StringBuilder("Dependency graph:\n");
        foreach ((int order, Type type) in sorted.Index())
        {
            text.Append('-', 100).Append('\n');
            text.Append($"order: {order}\t dependencies: {_edges[type].Count}\t name: {type.Name}\n");
            foreach (FeatureDependency dependency in _edges[type])
                text.Append($"\t[{dependency.Relation}]\t \"{dependency.FeatureType!.Name}\"\n");
            text.Append('\n');
        }
        Log.Info(text.ToString());
    }

    public void Clear()
    {
        foreach (HashSet<FeatureDependency> dependencies in _edges.Values)
        {
            dependencies.Clear();
            ClassicPool<HashSet<FeatureDependency>>.Instance.ReturnObject(dependencies);
        }
        _edges.Clear();
    }

    private void Visit(Type type, Dictionary<Type, bool> visited, ICollection<Type> sorted)
    {
        // No entry means not seen yet, false means still on the current path, true means already
        // in the list. Meeting false again is therefore a circle.
        if (visited.TryGetValue(type, out bool isDone))
        {
            if (!isDone)
                throw new InvalidOperationException($"Dependency graph has cyclic dependency on node {type.FullName}");
            return;
        }
        visited[type] = false;
        // Conflicts are stored on both sides, so following them would turn each conflicting pair
        // into a circle.
        foreach (FeatureDependency dependency in _edges[type])
            if (dependency.Relation != Relation.Conflict)
                Visit(dependency.FeatureType!, visited, sorted);
        visited[type] = true;
        // Added only after its dependencies: if A requires B, Visit(A) first runs Visit(B), and
        // the list reads B, A.
        sorted.Add(type);
    }
}
