/*
 * Plays the arena once for each of three builds and prints a row with the wave reached, time,
 * kills, lowest health and skills learnt. A build is a set of ordered wish lists, which RankOf
 * turns into a number for each card offered; the bot of ArenaGame takes the card with the lowest.
 * Floors, final wave and output folder come from environment variables. Nothing is asserted, so
 * the printed table is the result.
 */
using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Modes.Survivor.Growth;
using Game.Profile.Saves;

namespace Game.Tests.Modes;

/// <summary>Three tastes in what to learn, to see whether they play differently and whether one beats the others.</summary>
public class ArenaBuilds
{
    /// <summary>
    /// WAVE counts from 1 and waveIndex from 0, so the default of 8 becomes 7. Text that is not a
    /// number makes the parse throw.
    /// </summary>
    private static readonly int s_lastWave =
        int.Parse(Environment.GetEnvironmentVariable("WAVE") ?? "8", CultureInfo.InvariantCulture) - 1;

    /// <summary>
    /// The order inside each list is the preference: what stands first is taken first.
    /// </summary>
    private static readonly (string Name, PassiveSkillType[] Skills, string[] Abilities, PartType[] Parts)[] s_builds =
    [
        (
            "cannonball",
            [
                PassiveSkillType.MoveSpeed,
                PassiveSkillType.MaxHealthValue,
                PassiveSkillType.AdditionalDamage,
                PassiveSkillType.MagnetRadius,
                PassiveSkillType.ExpIncome,
            ],
            [nameof(RLPlayerSpeed), nameof(RLAdditionalHealthValue)],
            [PartType.Legs_Lava, PartType.Hands_CandyFist]
        ),
        (
            "porcupine",
            [
                PassiveSkillType.BlockTakeDamage,
                PassiveSkillType.DamageByLowHealth,
                PassiveSkillType.RestoringHealth,
                PassiveSkillType.AdditionalDamage,
                PassiveSkillType.ExpIncome,
            ],
            [nameof(RLPlayerTakeDamage), nameof(RLDamageLowHealth)],
            [PartType.Hands_Bulba, PartType.Legs_Jetpack]
        ),
        (
            "fireworks",
            [
                PassiveSkillType.ExpIncome,
                PassiveSkillType.AdditionalIncome,
                PassiveSkillType.MagnetRadius,
                PassiveSkillType.AdditionalDamage,
                PassiveSkillType.MaxHealthValue,
            ],
            [nameof(RLPlayerIncome), nameof(RLPlayerMakeDamage)],
            [PartType.Hands_SMG, PartType.Head_Piggy]
        ),
    ];

    /// <summary>Plays each to the eighth wave and keeps the player's files there, if the folder BUILDS is named.</summary>
    [Fact(Explicit = true)]
    public void Three_ways_to_grow()
    {
        using IDisposable silence = Log.Capture([]);
        int floors = int.Parse(Environment.GetEnvironmentVariable("FLOORS") ?? "12", CultureInfo.InvariantCulture);
        string? folder = Environment.GetEnvironmentVariable("BUILDS");
        Console.WriteLine("build       wave  seconds  kills  least health  learnt");
        foreach ((string name, PassiveSkillType[] skills, string[] abilities, PartType[] parts) in s_builds)
        {
            using var game = new ArenaGame();
            // OrderBy is stable, so among cards of equal rank the one offered first wins.
            game.Taste = cards => cards.OrderBy(card => RankOf(card, skills, abilities, parts)).First();
            game.Enter(
                floors,
                (PartType.Head_Skull, 4),
                (PartType.Hands_KlevetsBoomerang, 3),
                (PartType.Legs_TailSkeleton, 2),
                (PartType.Back_Rocket, 4)
            );
            float least = 1;
            // The condition is asked before each step, so it also serves to sample the hero's
            // health. Play returns as well when the run ends or its default 900 seconds are up, so
            // a row can show an earlier wave.
            game.Play(() =>
            {
                least = MathF.Min(least, game.Hero.HealthShare);
                return game.Run.State.waveIndex >= s_lastWave && game.Run.SubWaveTimeLeft < 30;
            });
            string learnt = string.Join(
                ", ",
                game.Player.LvlData.UsingPassiveSkills.Select(own => $"{own.SkillType} {own.Level + 1}")
            );
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{name, -11} {game.Run.State.waveIndex + 1, 4}  {game.SecondsPlayed, 7:0}  {game.Kills, 5}  {least, 12:0.00}  {learnt}"
                )
            );
            if (folder is null)
                continue;
            // Save first, then let the game run for a second, and only then copy the files.
            game.Game.Loop.Get<Container>().Resolve<SavesService>().SaveCachedData();
            game.Game.Run(1);
            game.Game.KeepFiles(Path.Combine(folder, name));
        }
    }

    /// <summary>
    /// Each kind of card is ranked in its own list, so ranks tie across kinds: for "cannonball",
    /// MoveSpeed, RLPlayerSpeed and Legs_Lava are all 0. IndexOf gives -1 for a card that is not
    /// listed, which becomes int.MaxValue and puts it last. Any other kind of card gets 0, level
    /// with the favourites.
    /// </summary>
    private static int RankOf(ARogueLikeButton card, PassiveSkillType[] skills, string[] abilities, PartType[] parts) =>
        card switch
        {
            PassiveSkillRogueLikeButton skill => Array.IndexOf(skills, skill.Type),
            RogueLikeButton ability => Array.IndexOf(abilities, DatabaseAbillities.Of(ability.Loop).Content[ability.Index].Kind),
            BodyPartRogueLikeButton part => Array.IndexOf(parts, part.Type),
            _ => 0,
        } switch
        {
            < 0 => int.MaxValue,
            int rank => rank,
        };
}
