namespace Toolkit.Features;

/// <summary>A feature that is also its own settings.</summary>
public abstract class AScriptableObjectFeature : IFeature, IFeatureInstaller
{
    public bool IsEnabled { get; init; }

    public virtual FeatureDependency[] Dependencies { get; init; } = [];

    public virtual void Install(IDiProvider diProvider) { }
}

/// <summary>A feature that brings one service, made from these settings.</summary>
public abstract class AScriptableObjectFeature<TService> : AScriptableObjectFeature
    where TService : class
{
    public override void Install(IDiProvider diProvider) => diProvider.Bind<TService>(this);
}

/// <summary>The features of this game, in no particular order.</summary>
public sealed record FeaturesCollection(IReadOnlyCollection<AScriptableObjectFeature?>? Features);
