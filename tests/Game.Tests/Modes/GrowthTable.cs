/*
 * Measures every gift a hero can get in a run and prints one row of ratios for each, asserting
 * nothing. Gifts collects name, text and a delegate that hands the gift over; Measure plays the
 * same seeds with it, and Print divides the result by a baseline played without. Start builds each
 * game with the same equipment and with level-ups switched off, so that the gift is the difference
 * between the two sides.
 */
using System.Globalization;
using Engine.Diagnostics;
using Game.Battle.Passives;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Modes.Survivor.Growth;

namespace Game.Tests.Modes;

/// <summary>Plays the same waves with and without each skill, ability and crystal, and prints what it is worth.</summary>
public class GrowthTable
{
    private const int Floors = 12;

    /// <summary>Where a hero of that strength is in need.</summary>
    private const int Wave = 8;
    /// <summary>
    /// Extra lives each game starts with, so that the hero lasts the whole measurement; Measure
    /// subtracts them again to find what the gift added.
    /// </summary>
    private const int Spare = 50;
    /// <summary>
    /// The printed heading names this wave as plain text, so change both together.
    /// </summary>
    private const int BossWave = 5;
    private const int SpittersWave = 7;
    private const float Seconds = 40;
    private const float Low = 0.29f;

    private static readonly (PartType, int)[] s_worn =
    [
        (PartType.Head_Skull, 4),
        (PartType.Hands_KlevetsBoomerang, 3),
        (PartType.Legs_TailSkeleton, 2),
        (PartType.Back_Rocket, 4),
    ];

    /// <summary>
    /// Fights holds one entry per seed, and Exp and Boss are sums over all seeds; Worth, Coins and
    /// Lives are those of the last seed.
    /// </summary>
    private readonly record struct Found(
        BonusMeter.Worth Worth,
        BonusMeter.Fight[] Fights,
        float Coins,
        float Exp,
        int Lives,
        float Boss
    );

    /// <summary>Takes minutes, less for some names in ONLY; read it after changing what a hero may learn or pick up.</summary>
    [Fact(Explicit = true)]
    public void Each_gift_does_what_it_says()
    {
        using IDisposable silence = Log.Capture([]);
        int seeds = int.Parse(Environment.GetEnvironmentVariable("SEEDS") ?? "2", CultureInfo.InvariantCulture);
        // The baselines differ in health or wave, because a gift that works only when weak or
        // against shots must be compared with a hero in the same need.
        Found plain = Measure(static _ => { }, seeds, 0.6f);
        Found low = Measure(static _ => { }, seeds, Low);
        Found shotAt = Measure(static _ => { }, seeds, 0.6f, SpittersWave);
        Console.WriteLine(
            $"blow to exp: exactly.  damage to kills: in {Seconds} s of wave {Wave}, over all seeds.  lasts: until it would have fallen.  boss: how fast that of wave 5 falls"
        );
        Console.WriteLine(
            $"{"", -16} {"says", -38} {"blow", 6} {"wound", 6} {"health", 6} {"speed", 6} {"reach", 6} {"coins", 6} {"exp", 6} | {"damage", 6} {"wounds", 6} {"healed", 6} {"ground", 6} {"kills", 6} {"lasts", 6} {"boss", 6}"
        );
        Console.WriteLine(
            $"without any: {plain.Fights.Average(static f => f.Kills)} kills, {plain.Fights.Average(static f => f.Wounds):0} lost of {plain.Worth.MostHealth:0} health, boss {plain.Boss / seeds:0.0} s"
        );
        // A gift is played if this text contains its full name, case included, so several names
        // can be listed with any separator. Unset, it lets all of them through.
        string only = Environment.GetEnvironmentVariable("ONLY") ?? "";
        foreach ((string name, string says, Action<ArenaGame> give) in Gifts())
            if (only == "" || only.Contains(name, StringComparison.Ordinal))
                Print(name, says, give);

        void Print(string name, string says, Action<ArenaGame> give)
        {
            // Sorted by words of the description, so a new wording can change how a gift is
            // measured. The missing first letter lets the phrase match with a capital or without.
            bool isForTheWeak = says.Contains("lmost beaten") || says.Contains("Below") || says.Contains("Pain");
            bool isForShots = says.Contains("shots");
            Found with = Measure(give, seeds, isForTheWeak ? Low : 0.6f, isForShots ? SpittersWave : Wave);
            Found without =
                isForTheWeak ? low
                : isForShots ? shotAt
                : plain;
            (BonusMeter.Worth a, BonusMeter.Worth b) = (with.Worth, without.Worth);
            // Most columns are with divided by without, 1.00 meaning no change. Coins is 1 plus
            // the income bonus and healed is a plain average. Boss is turned round so that faster
            // is higher: 20 s without and 10 s with give 2.00.
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{name, -16} {says, -38} {a.Blow / b.Blow, 6:0.00} {a.Wound / b.Wound, 6:0.00} {a.MostHealth / b.MostHealth, 6:0.00} {a.Speed / b.Speed, 6:0.00} {a.Reach / b.Reach, 6:0.00} {1 + with.Coins, 6:0.00} {with.Exp / without.Exp, 6:0.00} | {Ratio(static f => f.Damage), 6:0.00} {Ratio(static f => f.Wounds), 6:0.00} {with.Fights.Average(static f => f.Healed), 6:0.00} {Ratio(static f => f.Ground), 6:0.00} {Ratio(static f => f.Kills), 6:0.00} {Lasts(), 6:0.00} {without.Boss / with.Boss, 6:0.00}"
                )
            );

            // Lives times the gain in health times the drop in losses. One life, 1.2 times the
            // health and 200 lost instead of 300 give 1 * 1.2 * 300 / 200 = 1.8. If healing makes
            // up for the wounds, the loss counts as 1, and the result stops at 99.
            float Lasts()
            {
                return MathF.Min(with.Lives * a.MostHealth / b.MostHealth * Lost(without, b) / MathF.Max(Lost(with, a), 1), 99);

                // Healed is a share of the most health and wounds are points, hence the product.
                static float Lost(Found found, BonusMeter.Worth worth) =>
                    found.Fights.Sum(fight => fight.Wounds - fight.Healed * worth.MostHealth);
            }

            float Ratio(Func<BonusMeter.Fight, float> part) => with.Fights.Sum(part) / without.Fights.Sum(part);
        }
    }

    /// <summary>
    /// The game opened here serves only to read the lists and is gone on return. Each delegate must
    /// therefore take what it needs from the run it is handed.
    /// </summary>
    private static List<(string Name, string Says, Action<ArenaGame> Give)> Gifts()
    {
        var gifts = new List<(string, string, Action<ArenaGame>)>();
        using var game = new ArenaGame();
        game.Enter(Floors, s_worn);
        PassiveSkillsData skills = PassiveSkillsData.Of(game.Game.Loop);
        // The first and the last level, so 0 and 4 for a skill with five.
        foreach (PassiveSkillType type in skills.AllTypes)
        foreach (int level in (int[])[0, skills.GetInfo(type).Progress.Count - 1])
            gifts.Add(
                (
                    skills.GetInfo(type).SkillName,
                    skills.GetInfo(type).GetSkillDescriptionByLevel(level),
                    run => run.Hero.PassiveSkills!.AddSkill(type, level)
                )
            );
        foreach (SkillDuoContent duo in skills.Duos)
            gifts.Add(
                (duo.Name, duo.Text, run => Array.ForEach([duo.First, duo.Second], run.Hero.PassiveSkills!.AddPassiveSkills))
            );
        DatabaseAbillities abilities = DatabaseAbillities.Of(game.Game.Loop);
        for (int i = 0; i < abilities.Content.Count; i++)
        {
            // A copy for the delegate: the loop variable is shared, and by the time a gift is
            // given it would stand past the end.
            int index = i;
            ARogueLikeAbillity shown = abilities.GetAbilityByIndex(i)!;
            gifts.Add((shown.AbilityName, shown.AbilityDescription, Give));
            void Give(ArenaGame run) =>
                run.Hero.RogueLike!.AddedAbillity(DatabaseAbillities.Of(run.Game.Loop).GetAbilityByIndex(index)!, index);
        }
        IPassiveAbilityComponentProvider[] crystals = game.Services.Resolve<PassiveAbilitiesAsset>().presets;
        for (int i = 0; i < crystals.Length; i++)
        {
            int index = i;
            gifts.Add((crystals[i].VisualInfo.name, crystals[i].VisualInfo.desc, Give));
            void Give(ArenaGame run) =>
                run
                    .Services.Resolve<PassiveAbilitiesService>()
                    .ApplyAbilityToPlayer(run.Services.Resolve<PassiveAbilitiesAsset>().presets[index]);
        }
        return gifts;
    }

    private static Found Measure(Action<ArenaGame> give, int seeds, float health, int wave = Wave)
    {
        var fights = new List<BonusMeter.Fight>();
        (BonusMeter.Worth worth, float coins, float exp, int lives, float boss) = (default, 0, 0, 1, 0);
        // Every gift meets the same seeds 1, 2 and so on, which keeps the ratios comparable.
        for (int seed = 1; seed <= seeds; seed++)
        {
            using (ArenaGame duel = Start(BossWave, seed))
            {
                give(duel);
                boss += new BonusMeter(duel) { Health = health }.Beat();
            }
            using ArenaGame game = Start(wave, seed);
            var meter = new BonusMeter(game) { Health = health };
            give(game);
            worth = meter.Read();
            // Read before the fight can use any up. A gift of one life makes the count 51, and 1 +
            // 51 - 50 gives 2 lives; without it the result is 1.
            lives = 1 + game.World.Pool<ExtraLife>().Get(game.Hero.Entity.Id).freeCount - Spare;
            fights.Add(meter.Play(Seconds));
            coins = game.Hero.GoldIncome;
            exp += game.Services.Resolve<Game.Battle.Display.ExpService>().Total;
        }
        return new Found(worth, [.. fights], coins, exp, lives, boss);
    }

    private static ArenaGame Start(int wave, int seed)
    {
        var game = new ArenaGame(seed) { FirstWave = wave };
        game.Enter(Floors, s_worn);
        // Nothing else is to be learnt meanwhile.
        game.Services.Resolve<LevelUpRunner>().Dispose();
        game.Play(() => game.Run.GameplayState == GameplayState.Running, atMost: 5);
        // Some blows would fell the hero before it is patched up.
        game.World.Pool<ExtraLife>().GetOrAdd(game.Hero.Entity.Id).freeCount = Spare;
        return game;
    }
}
