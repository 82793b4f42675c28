using Engine.Composition;
using Game.Shell.Composition;

namespace Game.Hero.Catalogue;

/// <summary>Gives a scene its parts: the catalogue itself, or what a mode has put around it.</summary>
public sealed class BodyPartsDBInstaller : SerializedSceneInstaller
{
    public required BodyItemsData dbOrigin { get; init; }
    public IBodyPartsDB? dbWrapper { get; init; }

    protected override void InstallBindings()
    {
        // Whoever dresses a hero at the start needs the parts by then.
        InitOrder<BodyItemsData>(-110);
        InitOrder<IBodyPartsDB>(-101);
        Container.BindInstance(dbWrapper ?? dbOrigin, Contracts.Interfaces);
    }
}
