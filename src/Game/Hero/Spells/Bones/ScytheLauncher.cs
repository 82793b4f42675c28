using Engine.Scenes;

namespace Game.Hero.Spells.Bones;

/// <summary>The hand that throws a scythe. It makes itself known when it is there.</summary>
public sealed class ScytheLauncher : Component
{
    /// <summary>Draws the scythe in the hand, where that is a thing of its own.</summary>
    public Component? MeshRenderer { get; set; }

    public void Show(bool show) => MeshRenderer?.Enabled = show;

    protected override void WhenStarted() => Gloomhold.Services.CallOnCreateScytheMissle(this);
}

/// <summary>Marks a part that throws scythes.</summary>
public sealed class DamageScythe : Component;
