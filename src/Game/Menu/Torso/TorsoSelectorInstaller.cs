using Game.Hero;
using Game.Menu.Customize;
using Game.Shell.Composition;

namespace Game.Menu.Torso;

/// <summary>For a scene in which the player may choose the skin of its hero.</summary>
public sealed class TorsoSelectorInstaller(PlayerHero hero) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(hero);
        BindFromInstance(
            Container.TryResolve<BodySkinsFeatureDataAsset>() is { } wardrobe ? TorsoMenuData.Of(wardrobe) : new TorsoMenuData([])
        );
        BindFromNew<TorsoSelectorService>();
    }
}
