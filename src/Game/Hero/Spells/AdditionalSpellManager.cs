using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Players;
using Game.Hero.Assembly;
using Game.Kinds;
using Toolkit.LocalEvents;

namespace Game.Hero.Spells;

/// <summary>The spells of one hero's parts, in the order in which they came.</summary>
public sealed class AdditionalSpellManager : Component
{
    private readonly List<AAdditionalSpell> _spells = [];
    private readonly Dictionary<AAdditionalSpell, LESAggregator> _spellsWithAggregator = [];
    private AAdditionalSpell? _tempSpell;
    private bool _activate;

    public PlayerHero Hero { get; private set; } = null!;
    public PlayerSharedData SharedData => Hero.PlayerSharedData;
    public LESAggregator PlayerAggregator => Hero.LESAggregator;
    public IReadOnlyList<AAdditionalSpell> Spells => _spells;

    public void Init(PlayerHero hero) => Hero = hero;

    /// <param name="removeSpellType">The spell of such a part makes way.</param>
    public void AddSpell(AAdditionalSpell spell, ISpellSettings? data, UnitPart part, PartType? removeSpellType = null)
    {
        if (removeSpellType is { } replaced)
            RemoveSpell(replaced);
        _spells.Add(spell);
        if (spell.AnchorType == SpellAnchorType.Head)
            Log.Warning("SpellAnchorType.Head - not implemented");
        else
        {
            spell.Object.SetParent(null);
            if (spell.ResetScale)
                spell.Transform.LocalScale = Vector3.One;
        }
        _tempSpell = spell;
        spell.SetInitData(part.PartType);
        SetUnitPart(part);
        spell.SetSpellSettings(data);
        spell.Init(this);
        // It may come in the middle of a fight.
        if (_activate)
            spell.Activate();
    }

    /// <summary>Lets the spell hang below a place on the body. Like what follows, this is for the spell that came last.</summary>
    public void SetCustomAnchorToLastSpell(Transform anchor)
    {
        if (_tempSpell is not { } spell)
            return;
        spell.Object.SetParent(anchor.Object);
        spell.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        spell.SetCustomAnchor(anchor);
    }

    public void SetUnitPart(UnitPart unitPart) => _tempSpell?.SetUnitPart(unitPart);

    /// <summary>Lets the spell's part hear what its hero is told, for as long as the spell is here.</summary>
    public void SetAggregator(LESAggregator aggregator)
    {
        if (_tempSpell is not { } spell)
            return;
        spell.SetAggregator(aggregator);
        PlayerAggregator.AddComponent(aggregator);
        _spellsWithAggregator[spell] = aggregator;
    }

    public bool CheckAggregatorContains(PartType partType) =>
        _spellsWithAggregator.Keys.Any(spell => spell.EnemyType == partType);

    /// <summary>Of two such parts the later one loses its spell.</summary>
    public void RemoveSpell(PartType partType)
    {
        int last = _spells.FindLastIndex(spell => spell.EnemyType == partType);
        if (last >= 0)
            RemoveAt(last);
    }

    public void RemoveSpell(UnitPart part)
    {
        for (int i = _spells.Count - 1; i >= 0; i--)
            if (_spells[i].UnitPart == part)
                RemoveAt(i);
    }

    public void TryRemoveAllSpells()
    {
        while (_spells.Count > 0)
            RemoveAt(0);
    }

    /// <summary>Forgets them; they hear nothing of it.</summary>
    public void Clear()
    {
        _spells.Clear();
        _tempSpell = null;
    }

    public void Activate()
    {
        if (_activate)
            return;
        _activate = true;
        foreach (AAdditionalSpell spell in _spells)
        {
            spell.Object.ActiveSelf = true;
            spell.Activate();
        }
    }

    public void OnPauseAttack()
    {
        if (!_activate)
            return;
        _activate = false;
        foreach (AAdditionalSpell spell in _spells)
            spell.PauseAttack();
    }

    public void Diactivate()
    {
        _activate = false;
        foreach (AAdditionalSpell spell in _spells)
            spell.Diactivate();
    }

    public void OnUpdate(float deltaTime)
    {
        // Timers that are overdue would ring even in a battle that stands still.
        if (!(deltaTime > 0))
            return;
        foreach (AAdditionalSpell spell in _spells)
            spell.OnUpdate(deltaTime);
    }

    // For scenes that tell their heroes more than the battle does.

    public void OnResetAttack()
    {
        _activate = true;
        _spells.ForEach(static spell => spell.OnResetAttack());
    }

    public void AddDamageValue(float damagePercent) => _spells.ForEach(spell => spell.AddedPercentDamage(damagePercent));

    public void SetEnemiesPool() => _spells.ForEach(static spell => spell.SetEnemyPool());

    public void OnPlayerDeath() => _spells.ForEach(static spell => spell.OnPlayerDeath());

    public void OnReborn() => _spells.ForEach(static spell => spell.OnReborn());

    public void OnEventAttack() => _spells.ForEach(static spell => spell.OnEventStartAttack());

    /// <summary>Spells stand in the scene by themselves, and would outlive their hero.</summary>
    protected override void WhenDestroyed()
    {
        foreach (AAdditionalSpell spell in _spells)
            spell.Object.Destroy();
    }

    private void RemoveAt(int index)
    {
        AAdditionalSpell spell = _spells[index];
        _spells.RemoveAt(index);
        if (spell == _tempSpell)
            _tempSpell = null;
        spell.Diactivate();
        spell.OnResetBodyPart();
        if (_spellsWithAggregator.Remove(spell, out LESAggregator? aggregator))
            PlayerAggregator.RemoveComponent(aggregator);
        spell.Object.Destroy();
    }
}
