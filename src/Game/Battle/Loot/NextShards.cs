using Game.Battle.Waves;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Saves;

namespace Game.Battle.Loot;

/// <summary>
/// Whoever carries tokens carries shards too, once heroes can be won with them: always those of the next hero that the
/// player lacks, for ten kinds at once would never fill one.
/// </summary>
public sealed class NextShards(HeroesService heroes, SavesService saves)
{
    /// <summary>As many tokens bring one piece of <see cref="PieceSize"/> shards.</summary>
    private const double TokensAPiece = 10;
    private const int PieceSize = 5;

    /// <summary>What falls beside so many tokens, in pieces.</summary>
    public HeroShardPack[] Beside(double tokens) =>
        FindHero() is var hero && hero == HeroesType.None
            ? []
            : [.. Enumerable.Repeat(new HeroShardPack(hero, PieceSize), (int)(tokens / TokensAPiece))];

    /// <summary>An act only says how many shards somebody carries.</summary>
    public ActData PutInto(ActData act)
    {
        HeroesType hero = FindHero();
        return act with
        {
            Waves =
            [
                .. act.Waves.Select(wave =>
                    wave with
                    {
                        SubWaves = [.. wave.SubWaves.Select(part => part with { enemies = [.. part.enemies.Select(Change)] })],
                    }
                ),
            ],
        };

        WaveEnemyData Change(WaveEnemyData enemy) =>
            enemy.specialReward is not { heroShards.Length: > 0 } reward
                ? enemy
                : enemy with
                {
                    specialReward = reward with
                    {
                        heroShards =
                            hero == HeroesType.None ? [] : [.. reward.heroShards.Select(pack => pack with { type = hero })],
                    },
                };
    }

    /// <summary>None while the heroes are out of reach, and none once all are paid for.</summary>
    private HeroesType FindHero() =>
        saves.ActualData.SurvivorData.LockedGameFunctions.LockHeroesSelector
            ? HeroesType.None
            : heroes.HeroesMenu.FirstOrDefault(heroes.IsShortOfShards, HeroesType.None);
}
