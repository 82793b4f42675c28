using Game.Shell.Composition;

namespace Game.Hero;

/// <summary>Lets a scene have heroes.</summary>
internal sealed class HeroBuilderInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromNew<HeroBuilderService>();
}
