using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Remote;
using Game.Shell.Mediation;
using Toolkit.Windows;

namespace Game.Hero.Stats;

/// <summary>For the merge screen: what the hero has in all.</summary>
public readonly record struct UpdatePlayerStatsData(float healthValue, float damageValue);

/// <summary>Adds up what the parts in the slots bring the hero.</summary>
public sealed class PlayerStatsManager : Component
{
    private const float PlainHealth = 100;

    private IBodyPartsDB _itemsData = null!;
    private MergeController? _mergeController;
    private float _startHealth;

    public void Construct(IBodyPartsDB itemsData) => _itemsData = itemsData;

    /// <summary>From here on the sums follow whatever the hero puts on and takes off.</summary>
    public void Init(MergeController mergeController)
    {
        _mergeController = mergeController;
        float configured = NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote) ? remote.player.startHp : 0;
        _startHealth = configured > 0 ? configured : PlainHealth;
        mergeController.PlayerItemsManager.ContentChanged += UpdateStats;
        UpdateStats();
    }

    public void UpdateStats()
    {
        if (_mergeController is null)
            return;
        (float health, float damage) = (_startHealth, 0);
        foreach (PlayerItemCell slot in _mergeController.PlayerItemsManager.ItemCells)
        {
            if (slot.Item is not { } worn || !_itemsData.TryGetItemByQueue(worn.Type, worn.Level, out ItemData item))
                continue;
            health += item.HealthInAll;
            damage += item.AdditionalDamageValue;
        }
        UIEvents.SendData(MainMenu.MainMerge, new UpdatePlayerStatsData(health, damage));
    }

    // The merge screen shows both sums whenever the board is the player's, so these requests change nothing.
    public void SetVisibleGeneralStats(bool isVisible) { }

    public void SetVisibleAllStats(bool isVisible) { }

    public void SetVisibleStat(bool isVisible, StatType stat) { }

    protected override void WhenEnabled() => Gloomhold.Services.OnSetVisiblePlayerStats += SetVisibleAllStats;

    protected override void WhenDisabled() => Gloomhold.Services.OnSetVisiblePlayerStats -= SetVisibleAllStats;

    protected override void WhenDestroyed()
    {
        if (_mergeController is not null)
            _mergeController.PlayerItemsManager.ContentChanged -= UpdateStats;
    }
}
