using Engine.Scenes;
using Game.Hero.Assembly;
using Game.Kinds;
using Toolkit.LocalEvents;

namespace Game.Hero.Spells;

/// <summary>Where a spell stays while it is worn.</summary>
public enum SpellAnchorType
{
    /// <summary>Wherever its hero's body puts it.</summary>
    None = 0,

    /// <summary>Reserved for spells that belong to a head; no body can hold them there yet.</summary>
    Head = 1,
    OnUnitPart = 2,
}

/// <summary>What a worn part does by itself while its hero fights.</summary>
public abstract class AAdditionalSpell : Component
{
    /// <summary>The class of settings it takes.</summary>
    public abstract Type? SettingsType { get; }

    /// <summary>It has more than one place that it shoots from.</summary>
    public bool UseMultySpawnPoint { get; set; }
    public SpellAnchorType AnchorType { get; set; }

    /// <summary>It has its size in the world's measure, however large its hero is.</summary>
    public bool ResetScale { get; set; } = true;

    /// <summary>It goes on when its hero has nobody to fight for a moment.</summary>
    public bool IsLoop { get; set; }

    /// <summary>The kind of part that grants it.</summary>
    public PartType EnemyType { get; private set; }
    public AdditionalSpellManager SpellManager { get; private set; } = null!;

    /// <summary>The part that grants it.</summary>
    public UnitPart UnitPart { get; private set; } = null!;

    /// <summary>Where its events meet those of its part.</summary>
    protected LESAggregator? Aggregator { get; private set; }

    /// <summary>The place on the body that it was given, if any.</summary>
    protected Transform? CustomAnchor { get; private set; }

    /// <summary>What it adds to the health of its part.</summary>
    public virtual float HealthOf(ISpellSettings settings) => 0;

    public void SetInitData(PartType partType) => EnemyType = partType;

    public void SetSpellSettings(ISpellSettings? settings)
    {
        if (settings is not null)
            OnSetSettings(settings);
    }

    /// <summary>Once, when it has its part and its settings.</summary>
    public void Init(AdditionalSpellManager manager)
    {
        SpellManager = manager;
        OnInit();
    }

    public virtual void SetUnitPart(UnitPart part) => UnitPart = part;

    public virtual void SetAggregator(LESAggregator aggregator) => Aggregator = aggregator;

    public virtual void SetCustomAnchor(Transform anchor) => CustomAnchor = anchor;

    /// <summary>There is somebody to fight.</summary>
    public virtual void Activate() { }

    /// <summary>Nobody is left to fight for now.</summary>
    public virtual void PauseAttack()
    {
        if (!IsLoop)
            Diactivate();
    }

    /// <summary>The hero is done fighting.</summary>
    public virtual void Diactivate() { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void OnUpdate(float deltaTime) { }

    /// <summary>The part comes off; whatever the spell put elsewhere has to go.</summary>
    public virtual void OnResetBodyPart() { }

    // For scenes that tell their heroes more than the battle does.

    public virtual void OnAttack() { }

    public virtual void FakeAttack() { }

    public virtual void OnZoneComplated() { }

    public virtual void SetEnemyPool() { }

    public virtual void OnPlayerDeath() { }

    public virtual void OnResetAttack() { }

    public virtual void OnReborn() { }

    public virtual void AddedPercentDamage(float percentDamage) { }

    public virtual void OnEventStartAttack() { }

    protected virtual void OnSetSettings(ISpellSettings settings) { }

    protected virtual void OnInit() { }
}
