/*
 * Sums the health of worn parts into a single flat Hp layer on the stats that the spell manager
 * shares. Init must come first, since AddHealth drops amounts that arrive without a manager. The
 * layer is made on the first change that isn't zero and taken out again by OnDisable.
 */
using Game.Battle.Stats;
using Game.Hero.Spells;

namespace Game.Hero.Assembly;

/// <summary>The health that a hero's parts bring together, apart from what their spells do.</summary>
public sealed class PlayerAdditionalHealth
{
    private AdditionalSpellManager? _spellManager;
    private StatsLayer? _additionalHealthLayer;
    private float _healthValue;

    public bool Initialize => _spellManager is not null;

    public void Init(AdditionalSpellManager manager) => _spellManager = manager;

    /// <summary>Below 0 for a part that is taken off.</summary>
    public void AddHealth(float healthValue)
    {
        if (healthValue == 0 || _spellManager is null)
            return;
        if (_additionalHealthLayer is null)
            _spellManager.SharedData.stats.AddLayer(_additionalHealthLayer = new StatsLayer());
        _healthValue += healthValue;
        // The layer gets the running total, not the change: adding 50, then 30, then -50 writes
        // 50, 80 and 30.
        _additionalHealthLayer[StatLayerType.Flat, SurvStatType.Hp] = _healthValue;
        // Comes after the write, so that the recalculation finds the new total.
        _spellManager.Hero.RecalculatePassieSkills();
    }

    public void OnDisable()
    {
        // A layer exists only once AddHealth has found a manager, so the manager can't be null
        // here.
        if (_additionalHealthLayer is not null)
            _spellManager!.SharedData.stats.RemoveLayer(_additionalHealthLayer);
        _additionalHealthLayer = null;
    }
}
