using Engine.Scenes;

namespace Game.Hero.Spells;

/// <summary>What a worn part does by itself while its hero fights.</summary>
public abstract class AAdditionalSpell : Component
{
    /// <summary>The class of settings it takes.</summary>
    public abstract Type? SettingsType { get; }
}
