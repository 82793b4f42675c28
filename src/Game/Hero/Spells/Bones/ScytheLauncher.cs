using Engine.Scenes;

namespace Game.Hero.Spells.Bones;

/// <summary>The hand that throws a scythe. It makes itself known when it is there.</summary>
public sealed class ScytheLauncher : Component
{
    protected override void WhenStarted() => Gloomhold.Services.CallOnCreateScytheMissle(this);
}
