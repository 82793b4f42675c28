using Engine.Scenes;
using Game.Hero.Assembly;

namespace Game.Hero.Spells;

/// <summary>
/// What a worn part does by itself while its hero fights. Its object hangs below the part's and follows it, in world size.
/// </summary>
public abstract class AAdditionalSpell : Component
{
    /// <summary>The class of settings it takes.</summary>
    public abstract Type? SettingsType { get; }

    public AdditionalSpellManager SpellManager { get; private set; } = null!;

    /// <summary>The part that grants it.</summary>
    public UnitPart UnitPart { get; private set; } = null!;

    /// <summary>Once, before anything else.</summary>
    public void Init(AdditionalSpellManager manager, UnitPart part, ISpellSettings? settings)
    {
        (SpellManager, UnitPart) = (manager, part);
        if (settings is not null)
            OnSetSettings(settings);
        OnInit();
    }

    /// <summary>There is somebody to fight.</summary>
    public virtual void Activate() { }

    /// <summary>Nobody is left to fight for now.</summary>
    public virtual void PauseAttack() => Diactivate();

    /// <summary>The hero is done fighting.</summary>
    public virtual void Diactivate() { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void OnUpdate(float deltaTime) { }

    /// <summary>The part comes off; whatever the spell put elsewhere has to go.</summary>
    public virtual void OnResetBodyPart() { }

    protected virtual void OnSetSettings(ISpellSettings settings) { }

    protected virtual void OnInit() { }
}
