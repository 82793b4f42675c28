using Engine.Composition;

namespace Game.Hero.Catalogue;

/// <summary>Gives a scene its parts: the catalogue itself, or what a mode has put around it.</summary>
public sealed class BodyPartsDBInstaller
{
    public required BodyItemsData dbOrigin { get; init; }
    public IBodyPartsDB? dbWrapper { get; init; }

    public void InstallBindings(Container container)
    {
        // Whoever dresses a hero at the start needs the parts by then.
        container.Order<BodyItemsData>(initialize: -110);
        container.Order<IBodyPartsDB>(initialize: -101);
        if (dbWrapper is not null)
            container.BindInstance(dbWrapper, Contracts.Interfaces);
        else
            container.BindInstance(dbOrigin, Contracts.Interfaces);
    }
}
