using Game.Shell.Composition;

namespace Game.Hero.Roster;

/// <summary>Lets shops and battles ask for the hero's next part.</summary>
public sealed class PartsRosterInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromNew<HeroPartsRoster>();
}
