using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;

namespace Game.Battle.Loot;

public sealed class OrbSpawnDataFiller(CollectableData data) : ICollectableSpawnDataFiller<Orb>
{
    public Vector2 SpawnPosSpread => data.OrbData.spawnPosSpread;

    /// <summary>All experience looks the same, whatever it is worth.</summary>
    public EntityView? FindView(in Orb value)
    {
        if (value.exp > 0)
        {
            if (data.OrbData.orbTiers is [{ prefab: { } orb }, ..])
                return orb;
            Log.Error("CollectableData - orbTiers is null or empty or first prefab is null");
        }
        else if (value.cPack1.amount > 0)
        {
            if (data.CurrencyViews.TryGetValue(value.cPack1.type, out EntityView? coin))
                return coin;
            Log.Error("CollectableData - currencyData is null or prefab is null");
        }
        return null;
    }
}

public sealed class HeroShardSpawnDataFiller(CollectableData data) : ICollectableSpawnDataFiller<HeroShard>
{
    public Vector2 SpawnPosSpread => data.HeroShardData.spawnPosSpread;

    public EntityView? FindView(in HeroShard value) => data.HeroShardData.prefabs.GetValueOrDefault(value.pack.type);
}

/// <summary>Dropped parts look as they do on the board.</summary>
public sealed class BodyItemSpawnDataFiller(CollectableData data, IBodyPartsDB? parts = null)
    : ICollectableSpawnDataFiller<BodyItemDrop>
{
    private readonly Dictionary<(PartType, int), EntityView> _views = [];

    public Vector2 SpawnPosSpread => data.BodyPartData.spawnPosSpread;

    public EntityView? FindView(in BodyItemDrop value)
    {
        if (_views.TryGetValue((value.type, value.level), out EntityView? known))
            return known;
        if (parts is null || !parts.TryGetItem(value.type, value.level, out ItemData item))
            return null;
        if (item.Item?.Value?.Object.GetInChildren<Statuette>() is not { } model)
        {
            Log.Error($"Type: {value.type}, Level: {value.level} BodyItem or ModelContainer is null");
            return null;
        }
        EntityView view = LootViews.Part(model.Model, data.BodyPartData.itemInsideScale);
        _views.Add((value.type, value.level), view);
        return view;
    }
}
