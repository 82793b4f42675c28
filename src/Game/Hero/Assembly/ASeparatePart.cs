using System.Numerics;
using Engine.Scenes;

namespace Game.Hero.Assembly;

/// <summary>What a part does by itself when it is put on or taken off. It sits beside the <see cref="UnitPart"/>.</summary>
public abstract class ASeparatePart : Component
{
    /// <summary>What it gives to each thing that it grows; none: nothing.</summary>
    public SubUnitPart? prefabSubPart { get; set; }
    public bool UseSubPart => prefabSubPart is not null;

    public virtual void OnSetPart(PlayerHero hero, int level) { }

    public virtual void OnResetPart(PlayerHero hero) { }
}

public enum JetpackEvents
{
    OnSetJetpack = 0,
    OnResetJetpack = 1,
}

/// <summary>Tells the hero's effects that it flies, and puts it back on the ground afterwards.</summary>
public sealed class JetpackPart : ASeparatePart
{
    public override void OnSetPart(PlayerHero hero, int level) => hero.LESAggregator.Invoke(JetpackEvents.OnSetJetpack);

    public override void OnResetPart(PlayerHero hero)
    {
        hero.LESAggregator.Invoke(JetpackEvents.OnResetJetpack);
        hero.ModelTransform?.LocalPosition = Vector3.Zero;
    }
}

/// <summary>Marks a part that carries rockets. Its spell does the rest.</summary>
public sealed class RocketPart : ASeparatePart;
