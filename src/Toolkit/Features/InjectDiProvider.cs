using Engine.Composition;

namespace Toolkit.Features;

/// <summary>Puts the services of features into a container, each ready before the next feature has its turn.</summary>
public sealed class InjectDiProvider(Container container) : IDiProvider
{
    public Container Container => container;

    public void Bind<T>(IFeature feature)
        where T : class
    {
        if (!container.HasBinding(feature.GetType()))
            container.BindInstance(feature, Contracts.Self);
        container.Bind<T>();
        container.Resolve<T>();
    }
}
