/*
 * Holds the feature instances by class and works out which of them can be used. Initialize empties
 * the map, takes in the instances and their dependencies, and has the graph sort the classes.
 * ValidateFeatures must come after it: it writes a report for each instance and collects the
 * resolved ones. Both dictionaries of instances keep the order in which the features were given,
 * while the install order is a separate list.
 */
using System.Diagnostics.CodeAnalysis;

namespace Toolkit.Features;

/// <summary>Knows the features by their class, what each one lacks, and in which order they can be installed.</summary>
public sealed class FeaturesMap : IDisposable
{
    private readonly Dictionary<Type, ValidateReport> _typeToValidateReport = [];
    private readonly OrderedDictionary<Type, IFeature> _typeToResolvedInstance = [];
    private readonly OrderedDictionary<Type, IFeature> _typeToInstance = [];
    private readonly List<Type> _featuresByInitOrderSort = [];
    private readonly FeaturesDependencyGraph _dependencyGraph = new();

    /// <summary>Those that have all they need.</summary>
    public IReadOnlyDictionary<Type, IFeature> ResolvedFeatures => _typeToResolvedInstance;

    /// <summary>
    /// May name classes that are only mentioned as a dependency, so look each one up with
    /// TryGetFeature.
    /// </summary>
    public IEnumerable<Type> FeaturesByInitOrder => _featuresByInitOrderSort;

    /// <summary>What a feature lacks. Those that were never looked at have no report and are not resolved.</summary>
    public readonly record struct ValidateReport(
        bool IsCreated,
        int MissingOptionalCount,
        int MissingRequiredCount,
        int ConflictCount
    )
    {
        /// <summary>
        /// IsCreated is false in a default report, which is what GetValidateReport returns for an
        /// unknown class. Missing optional features are counted but don't stand in the way.
        /// </summary>
        public bool IsFeatureResolved => IsCreated && !HasMissingRequired && !HasConflicts;
        public bool HasConflicts => ConflictCount > 0;
        public bool HasMissingRequired => MissingRequiredCount > 0;
        public bool HasMissingOptional => MissingOptionalCount > 0;
    }

    /// <summary>Two features of one class are a mistake in the settings, and thrown.</summary>
    public void Initialize(IEnumerable<IFeature?> features)
    {
        Dispose();
        foreach (IFeature? feature in features)
        {
            if (feature is null)
                continue;
            Type type = feature.GetType();
            _typeToInstance.Add(type, feature);
            _dependencyGraph.AddNode(type);
            foreach (FeatureDependency dependency in feature.Dependencies ?? [])
                _dependencyGraph.AddDependency(type, dependency);
        }
        _dependencyGraph.GetNodesWithTopologicalSort(_featuresByInitOrderSort);
    }

    public void ValidateFeatures()
    {
        _typeToValidateReport.Clear();
        _typeToResolvedInstance.Clear();
        foreach ((Type type, IFeature feature) in _typeToInstance)
        {
            // Asks the graph and not the feature, because the graph also knows conflicts declared
            // by the other side. If only A names a conflict with B and both are enabled, each gets
            // a ConflictCount of 1 and neither is resolved.
            TryGetDependencies(type, out IReadOnlyCollection<FeatureDependency> dependencies);
            // For a conflict, not complete means that the other feature is there, so the same
            // count serves all three relations.
            int Missing(Relation relation) => dependencies.Count(d => d.Relation == relation && !IsDependencyComplete(d));
            var report = new ValidateReport(
                true,
                Missing(Relation.Optional),
                Missing(Relation.Required),
                Missing(Relation.Conflict)
            );
            _typeToValidateReport[type] = report;
            if (report.IsFeatureResolved)
                _typeToResolvedInstance[type] = feature;
        }
    }

    public ValidateReport GetValidateReport(Type type) => _typeToValidateReport.GetValueOrDefault(type);

    /// <summary>Any feature of exactly this class, resolved or not.</summary>
    public bool TryGetFeature(Type type, [NotNullWhen(true)] out IFeature? feature) =>
        _typeToInstance.TryGetValue(type, out feature);

    public bool TryGetDependencies(Type type, out IReadOnlyCollection<FeatureDependency> dependencies) =>
        _dependencyGraph.TryGetDependencies(type, out dependencies);

    public bool IsDependencyComplete(FeatureDependency dependency)
    {
        if (dependency.FeatureType is null)
            return true;
        // Only presence and IsEnabled count here, not the other feature's own report, so the
        // result doesn't depend on the order in which features are validated.
        bool isThere = TryGetFeature(dependency.FeatureType, out IFeature? feature) && feature.IsEnabled;
        return dependency.Relation switch
        {
            Relation.Conflict => !isThere,
            Relation.Required or Relation.Optional => isThere,
            _ => false,
        };
    }

    /// <summary>
    /// Leaves the map empty but usable; Initialize calls this before it fills the map again.
    /// </summary>
    public void Dispose()
    {
        _typeToValidateReport.Clear();
        _typeToResolvedInstance.Clear();
        _typeToInstance.Clear();
        _featuresByInitOrderSort.Clear();
        _dependencyGraph.Clear();
    }
}
