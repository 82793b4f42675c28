namespace Game.Hero.Spells.Guns;

/// <summary>A gun that is only carried.</summary>
public sealed class HandGunSpell : AAdditionalSpell
{
    public override Type? SettingsType => null;
}
