/*
 * Loads a collection of features into a FeaturesMap and installs the resolved ones through the
 * IDiProvider. Initialize does both, in the order the map worked out, while SetSettings only loads
 * and validates. The lookups read the map's resolved features, so they find nothing until a
 * collection has been loaded. A feature that can't be installed is logged, and the others still
 * get their turn.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Engine.Diagnostics;

namespace Toolkit.Features;

/// <summary>Installs the features of the game, those first that others build on, and tells which ones there are.</summary>
public sealed class FeaturesService : IInitializable, IDisposable
{
    private readonly FeaturesMap _featuresMap = new();
    private readonly FeaturesCollection _settings;
    private readonly IDiProvider _diProvider;
    private bool _isInitialized;

    public FeaturesService(FeaturesCollection settings, IDiProvider diProvider)
    {
        ArgumentNullException.ThrowIfNull(settings);
        ArgumentNullException.ThrowIfNull(diProvider);
        (_settings, _diProvider) = (settings, diProvider);
    }

    public void Initialize()
    {
        if (_isInitialized)
            return;
        SetSettings(_settings);
        // The order can contain classes that other features depend on but that have no instance
        // here; the lookup skips them.
        foreach (Type type in _featuresMap.FeaturesByInitOrder)
            if (_featuresMap.TryGetFeature(type, out IFeature? feature))
                Install(type, feature);
        _isInitialized = true;
    }

    /// <summary>Looks at another collection. Installs nothing.</summary>
    public void SetSettings(FeaturesCollection? settings)
    {
        // Emptied before the null check, so that a missing collection leaves no features of the
        // previous one behind.
        _featuresMap.Dispose();
        if (settings?.Features is not { } features)
        {
            Log.Error("FeaturesCollection settings is null");
            return;
        }
        _featuresMap.Initialize(features);
        _featuresMap.ValidateFeatures();
    }

    public bool Has<T>()
        where T : class, IFeature => TryGetFeature<T>(out _);

    public bool Has<T, TContext>(TContext context, Func<T, TContext, bool>? condition)
        where T : class, IFeature => TryGetFeature(out T? feature) && (condition is null || condition(feature, context));

    /// <summary>The feature of exactly this class, if it has all it needs.</summary>
    public bool TryGetFeature<T>([NotNullWhen(true)] out T? feature)
        where T : class, IFeature
    {
        // The key is the concrete class, so asking for a base class or an interface finds nothing;
        // TryGetFeaturesDerivedFrom serves those.
        feature = _featuresMap.ResolvedFeatures.GetValueOrDefault(typeof(T)) as T;
        return feature is not null;
    }

    /// <summary>Adds every feature of a kind.</summary>
    public void TryGetFeaturesDerivedFrom<T>(ICollection<T> list)
    {
        // Follows the order of the settings, not the install order.
        foreach (IFeature feature in _featuresMap.ResolvedFeatures.Values)
            if (feature is T wanted)
                list.Add(wanted);
    }

    public void Dispose() => _featuresMap.Dispose();

    private void Install(Type type, IFeature feature)
    {
        FeaturesMap.ValidateReport report = _featuresMap.GetValidateReport(type);
        // With one required feature missing, the report counts 1, and the feature is logged and
        // skipped. A missing optional one doesn't lead here.
        if (!report.IsFeatureResolved)
        {
            Log.Error(
                $"Feature {type.Name} dependencies isn't resolved. "
                    + $"Conflicts: {report.ConflictCount}, Missing required: {report.MissingRequiredCount}"
            );
            return;
        }
        try
        {
            (feature as IFeatureInstaller)?.Install(_diProvider);
        }
        catch (Exception e)
        {
            // Caught for each feature, so one failing installer doesn't end the loop in
            // Initialize.
            Log.Error($"The feature {type.Name} could not be installed.", e);
        }
    }
}
