using Game.Battle.Loot;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Modes.Floors.Levels;
using Game.Profile.Saves;

namespace Game.Modes.Floors.Rewards;

/// <summary>
/// Floors name tokens of any style; what falls are those of the next style that the hero has yet to open. Once all are
/// open, there is nothing left to pay with them.
/// </summary>
public sealed class NextTokens(HeroesService heroes, SavesService saves, NextShards shards)
{
    public FloorSettingsAsset PutInto(FloorSettingsAsset settings)
    {
        CurrencyType? token = FindNext();
        return new FloorSettingsAsset([
            .. settings.rooms.Select(room =>
                room with
                {
                    waves = [.. room.waves.Select(Change)],
                    wavesImmediate = [.. room.wavesImmediate.Select(Change)],
                    chests = [.. room.chests.Select(ChangeChests)],
                }
            ),
        ]);

        WaveSettings Change(WaveSettings wave) => wave with { enemies = [.. wave.enemies.Select(ChangeDrops)] };

        AddtionalEntitiesSettings ChangeChests(AddtionalEntitiesSettings group) =>
            group with
            {
                entities = [.. group.entities.Select(ChangeDrops)],
            };

        T ChangeDrops<T>(T info)
            where T : AObjectInfo => info with { dropData = [.. info.dropData.Select(ChangeDrop)] };

        UnitDropData? ChangeDrop(UnitDropData? drop) =>
            drop is null
                ? null
                : drop with
                {
                    currencies = [.. Exchange(drop.currencies, token)],
                    heroShards = shards.Beside(drop.currencies.Where(pack => pack.type.IsToken()).Sum(pack => pack.amount)),
                };
    }

    public CurrencyPack[] PutInto(CurrencyPack[] packs) => [.. Exchange(packs, FindNext())];

    private static IEnumerable<CurrencyPack> Exchange(CurrencyPack[] packs, CurrencyType? token) =>
        packs
            .Where(pack => token is not null || !pack.type.IsToken())
            .Select(pack => pack.type.IsToken() ? pack with { type = token!.Value } : pack);

    /// <summary>The hero's favourite first. But what the player has begun to collect goes on, whoever plays now.</summary>
    private CurrencyType? FindNext()
    {
        if (!heroes.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return null;
        CurrencyType? first = null;
        foreach (var style in hero.Data.complects)
        {
            if (heroes.IsStyleOpen(style) || !heroes.TryGetStyleOpenCost(style, out CurrencyPack cost) || !cost.type.IsToken())
                continue;
            if (saves.ActualData.SurvivorData.currenciesData.currencies.GetValueOrDefault(cost.type) > 0)
                return cost.type;
            first ??= cost.type;
        }
        return first;
    }
}
