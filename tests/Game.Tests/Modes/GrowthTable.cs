using System.Globalization;
using Engine.Diagnostics;
using Game.Battle.Passives;
using Game.Battle.Running;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Modes.Survivor.Growth;

namespace Game.Tests.Modes;

/// <summary>Plays the same waves with and without each skill, ability and crystal, and prints what it is worth.</summary>
public class GrowthTable
{
    /// <summary>So many that nothing falls at the first blow, and the hero doesn't either.</summary>
    private const int Floors = 14;
    private const float Seconds = 40;
    private const float Low = 0.25f;

    private static readonly (PartType, int)[] s_worn = [(PartType.Hands_KlevetsBoomerang, 1), (PartType.Head_Skull, 1)];

    private readonly record struct Found(BonusMeter.Worth Worth, BonusMeter.Fight[] Fights, float Coins, float Exp);

    /// <summary>Takes minutes; read it after changing what a hero may learn or pick up.</summary>
    [Fact(Explicit = true)]
    public void Each_gift_does_what_it_says()
    {
        using IDisposable silence = Log.Capture([]);
        int seeds = int.Parse(Environment.GetEnvironmentVariable("SEEDS") ?? "2", CultureInfo.InvariantCulture);
        Found plain = Measure(static _ => { }, seeds, 0.6f);
        Found low = Measure(static _ => { }, seeds, Low);
        Console.WriteLine(
            "one blow, one wound ...: exact.  damage, wounds, ground, kills: in the first wave, together over all seeds"
        );
        Console.WriteLine(
            $"{"", -16} {"says", -38} {"blow", 6} {"wound", 6} {"health", 6} {"speed", 6} {"reach", 6} {"coins", 6} {"exp", 6} | {"damage", 6} {"wounds", 6} {"healed", 6} {"ground", 6} {"kills", 6}"
        );
        foreach ((string name, string says, Action<ArenaGame> give) in Gifts())
            Print(name, says, give);

        void Print(string name, string says, Action<ArenaGame> give)
        {
            bool isForTheWeak = says.Contains("lmost beaten") || says.Contains("Below") || says.Contains("more it hurts");
            Found with = Measure(give, seeds, isForTheWeak ? Low : 0.6f);
            Found without = isForTheWeak ? low : plain;
            (BonusMeter.Worth a, BonusMeter.Worth b) = (with.Worth, without.Worth);
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{name, -16} {says, -38} {a.Blow / b.Blow, 6:0.00} {a.Wound / b.Wound, 6:0.00} {a.MostHealth / b.MostHealth, 6:0.00} {a.Speed / b.Speed, 6:0.00} {a.Reach / b.Reach, 6:0.00} {1 + with.Coins, 6:0.00} {with.Exp / without.Exp, 6:0.00} | {Ratio(static f => f.Damage), 6:0.00} {Ratio(static f => f.Wounds), 6:0.00} {with.Fights.Average(static f => f.Healed), 6:0.00} {Ratio(static f => f.Ground), 6:0.00} {Ratio(static f => f.Kills), 6:0.00}"
                )
            );

            float Ratio(Func<BonusMeter.Fight, float> part) => with.Fights.Sum(part) / without.Fights.Sum(part);
        }
    }

    private static List<(string Name, string Says, Action<ArenaGame> Give)> Gifts()
    {
        var gifts = new List<(string, string, Action<ArenaGame>)>();
        using var game = new ArenaGame();
        game.Enter(Floors, s_worn);
        PassiveSkillsData skills = PassiveSkillsData.Of(game.Game.Loop);
        foreach (PassiveSkillType type in skills.AllTypes)
        foreach (int level in (int[])[0, skills.GetInfo(type).Progress.Count - 1])
            gifts.Add(
                (
                    skills.GetInfo(type).SkillName,
                    skills.GetInfo(type).GetSkillDescriptionByLevel(level),
                    run => run.Hero.PassiveSkills!.AddSkill(type, level)
                )
            );
        DatabaseAbillities abilities = DatabaseAbillities.Of(game.Game.Loop);
        for (int i = 0; i < abilities.Content.Count; i++)
        {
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

    private static Found Measure(Action<ArenaGame> give, int seeds, float health)
    {
        var fights = new List<BonusMeter.Fight>();
        (BonusMeter.Worth worth, float coins, float exp) = (default, 0, 0);
        for (int seed = 1; seed <= seeds; seed++)
        {
            using var game = new ArenaGame(seed);
            game.Enter(Floors, s_worn);
            // Nothing else is to be learnt meanwhile.
            game.Services.Resolve<LevelUpRunner>().Dispose();
            game.Play(() => game.Run.GameplayState == GameplayState.Running, atMost: 5);
            var meter = new BonusMeter(game) { Health = health };
            give(game);
            worth = meter.Read();
            fights.Add(meter.Play(Seconds));
            coins = game.Hero.GoldIncome;
            exp += game.Services.Resolve<Game.Battle.Display.ExpService>().Total;
        }
        return new Found(worth, [.. fights], coins, exp);
    }
}
