using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Spawning;
using Game.Battle.Views;
using Game.Kinds;
using Toolkit.Features;

namespace Game.Battle.Loot;

/// <summary>Lets out what a unit brings of its own, as far as the game has such things switched on.</summary>
public sealed class SpecialDrop_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks,
    CollectableData data,
    Chance chance,
    PartDrops parts,
    IPartPrices? prices = null,
    FeaturesService? features = null
) : Base_CollectableSystem<SpecialDrop, SpecialDropMarker>(world, events, factory, collectables, feedbacks)
{
    private readonly PointsGenerator _pointsGenerator = new(chance);
    private readonly OrbSpawnDataFiller _orbFiller = new(data);
    private readonly HeroShardSpawnDataFiller _shardFiller = new(data);
    private readonly List<Orb> _orbs = new(16);
    private readonly List<HeroShard> _shards = new(16);

    protected override void OnDropFromContainer(int entity, ref SpecialDrop container, in PointsGenerator.SpawnArgs args)
    {
        if (container.value is not { } drop)
            return;
        if (IsOn<LevelCurrencies>())
            SpawnCurrencies(drop, args);
        if (IsOn<LevelBodyParts>())
            parts.Spawn(drop.metaItems, args);
        if (IsOn<LevelShards>())
            SpawnShards(drop, args);
        if (DropsSkins())
            parts.SpawnSkins(drop.bodySkins, args);
    }

    /// <summary>A battle without a list of features, as in the gallery, shows them all.</summary>
    private bool IsOn<T>()
        where T : class, IFeature => features?.Has<T>() ?? true;

    private bool DropsSkins()
    {
        var bringers = new List<ISkinDrops>();
        features?.TryGetFeaturesDerivedFrom(bringers);
        return features is null || bringers.Count > 0;
    }

    private void SpawnCurrencies(UnitDropData drop, in PointsGenerator.SpawnArgs args)
    {
        _orbs.Clear();
        if (drop.exp > 0)
            _orbs.Add(new Orb { exp = drop.exp });
        foreach (CurrencyPack pack in drop.currencies)
            if (pack.amount > 0)
                _orbs.Add(new Orb { cPack1 = pack });
        if (drop.dropMaxBuyCostNTimes > 0 && prices?.GetCharacterPartsCost(drop.dropMaxBuyCostNTimes) is { amount: > 0 } price)
        {
            int coins = Math.Max(data.DropVisualOrbsCount, 1);
            for (int i = 0; i < coins; i++)
                _orbs.Add(new Orb { cPack1 = price / coins });
        }
        _orbFiller.Spawn(_orbs, Events, _pointsGenerator, args, useDropAnimation: true);
    }

    private void SpawnShards(UnitDropData drop, in PointsGenerator.SpawnArgs args)
    {
        _shards.Clear();
        foreach (HeroShardPack pack in drop.heroShards)
            _shards.Add(new HeroShard { pack = pack });
        _shardFiller.Spawn(_shards, Events, _pointsGenerator, args, useDropAnimation: true);
    }
}
