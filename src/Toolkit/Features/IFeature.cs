namespace Toolkit.Features;

/// <summary>A part of the game that can be left out.</summary>
public interface IFeature
{
    FeatureDependency[] Dependencies { get; }

    /// <summary>Asked only for the sake of the features that build on this one.</summary>
    bool IsEnabled { get; }
}

/// <summary>A feature that brings services along.</summary>
public interface IFeatureInstaller
{
    void Install(IDiProvider diProvider);
}

/// <summary>Where features put their services.</summary>
public interface IDiProvider
{
    /// <summary>Makes and initialises the one T, which may ask for the feature in its constructor.</summary>
    void Bind<T>(IFeature feature)
        where T : class;
}

public enum Relation
{
    Undefined = 0,
    Conflict = 1,
    Required = 2,
    Optional = 3,
}

/// <summary>How a feature stands to another, named by its class.</summary>
public readonly record struct FeatureDependency(Type? FeatureType, Relation Relation);
