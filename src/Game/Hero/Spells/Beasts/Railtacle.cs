namespace Game.Hero.Spells.Beasts;

/// <summary>A tentacle that points at its target and strikes at it, but holds no gun of its own.</summary>
public sealed class Railtacle : ATentaclePart
{
    public AAdditionalSpell? Spell { get; private set; }

    public override void Init(AAdditionalSpell spell, int level) => Spell = spell;
}
