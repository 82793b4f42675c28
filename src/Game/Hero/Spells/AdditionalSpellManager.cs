using System.Numerics;
using Engine.Scenes;
using Game.Battle.Players;
using Game.Hero.Assembly;
using Game.Toolkit.LocalEvents;

namespace Game.Hero.Spells;

/// <summary>The spells of one hero's parts, in the order in which they came.</summary>
public sealed class AdditionalSpellManager : Component
{
    private readonly List<AAdditionalSpell> _spells = [];
    private bool _isActive;

    public PlayerHero Hero { get; private set; } = null!;
    public PlayerSharedData SharedData => Hero.PlayerSharedData;
    public LESAggregator PlayerAggregator => Hero.LESAggregator;
    public IReadOnlyList<AAdditionalSpell> Spells => _spells;

    public void Init(PlayerHero hero) => Hero = hero;

    public void AddSpell(AAdditionalSpell spell, ISpellSettings? settings, UnitPart part)
    {
        // The body is scaled as a whole, but ranges and sizes are told in the world's measure.
        spell.Transform.WorldScale = Vector3.One;
        _spells.Add(spell);
        spell.Init(this, part, settings);
        if (_isActive)
            spell.Activate();
    }

    public void RemoveSpell(UnitPart part)
    {
        for (int i = _spells.Count - 1; i >= 0; i--)
        {
            AAdditionalSpell spell = _spells[i];
            if (spell.UnitPart != part)
                continue;
            _spells.RemoveAt(i);
            spell.Diactivate();
            spell.OnResetBodyPart();
            spell.Object.Destroy();
        }
    }

    public void Activate()
    {
        if (_isActive)
            return;
        _isActive = true;
        foreach (AAdditionalSpell spell in _spells)
            spell.Activate();
    }

    public void OnPauseAttack()
    {
        if (!_isActive)
            return;
        _isActive = false;
        foreach (AAdditionalSpell spell in _spells)
            spell.PauseAttack();
    }

    public void Diactivate()
    {
        _isActive = false;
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
}
