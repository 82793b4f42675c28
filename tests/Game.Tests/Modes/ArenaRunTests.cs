/*
 * Plays arena runs through an ArenaGame and checks what a run leaves behind, what it pays and what
 * survives when the game is killed. Most tests call Begin, which enters the arena, waits until the
 * run is under way and halts the hero, so that the test decides what happens next. They then
 * change the battle through services, pools or events, let time pass, and read the outcome from
 * the player's data, the windows or the texts on screen. Where the save matters, Kill or
 * GoOnAfterKill comes between setup and check. Tests that start at another wave make an ArenaGame
 * of their own.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Fighting;
using Game.Battle.Loot;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Running;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Traps;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Battle.Waves;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Modes.Survivor.Display;
using Game.Modes.Survivor.Growth;
using Game.Modes.Survivor.Results;
using Game.Modes.Survivor.Run;
using Game.Profile.Records;
using Game.Shell.Pause;
using Game.Shell.Popups;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Tests.Modes;

public sealed class ArenaRunTests : IDisposable
{
    /// <summary>Then a part costs more than a million, and so much pays a wave.</summary>
    private const int PartsForMillions = 605;

    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so no test
    /// sees the game of another.
    /// </summary>
    private readonly ArenaGame _arena = new();

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void Ten_runs_in_a_row_leave_nothing_behind()
    {
        // Weak references, or the list itself would keep the battles alive that it is meant to
        // watch.
        var fought = new List<WeakReference>();
        int things = 0;
        // Even runs are won and odd ones lost. After run 1 both kinds of result have been shown
        // once, so the count is taken there, and runs 2 to 9 must add nothing to it.
        for (int run = 0; run < 10; run++)
        {
            fought.Add(RunOnce(isWon: run % 2 == 0));
            // The first of each end makes windows that stay for the next.
            if (run == 1)
                things = CountThings();
        }
        // Without a forced collection, battles that nothing refers to could still count as alive
        // below.
        GC.Collect();
        Assert.Equal(things, CountThings());
        // The bot still knows the last one.
        Assert.InRange(fought.Count(world => world.IsAlive), 0, 1);
    }

    /// <summary>The display stays from one run to the next.</summary>
    [Fact]
    public void After_a_victory_the_next_run_shows_again_what_it_earns()
    {
        RunOnce(isWon: true);
        Begin();
        Rect earned = _arena.Game.AllOnScreen.First(thing => thing.Get<BalanceBar>() is not null).Require<Rect>();
        // Ending the wave is what should bring the bar back. It counts as shown when its anchored
        // X is 0, and the display has already been through one victory by then.
        _arena.Run.SkipCurrWave();
        _arena.Game.RunUntil(() => earned.AnchoredPosition.X == 0);
    }

    /// <summary>What shoots from within a crowd is easily overlooked; a boss never is.</summary>
    [Theory]
    [InlineData(false, 0.35f)]
    [InlineData(true, 1)]
    public void Only_a_boss_can_fell_a_healthy_hero_at_one_blow(bool isBoss, float most)
    {
        Begin();
        World world = _arena.World;
        int hero = _arena.Hero.Entity.Id;
        int attacker = world.Create();
        int shot = world.Create();
        // The damage names the shot as its source, not the attacker. Whether a boss is behind it
        // can only be found by following Owner from the shot.
        world.Pool<Owner>().Add(shot).value = world.Pack(attacker);
        if (isBoss)
            world.Pool<BossMarker>().Add(attacker);
        float full = world.Pool<MaxHealth>().Get(hero).value;
        // He starts at full health, so that the loss can be read as a share of the whole.
        world.Pool<StatsCurr>().Get(hero).hp = full;
        // New returns a reference, so the assignment fills in the event that has just been put on
        // the bus. The damage equals full health and would fell him if nothing limited it.
        _arena.Services.Resolve<EventBus>().New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            target = world.Pack(hero),
            atkData = new AttackData { damage = full, from = world.Pack(shot) },
        };
        _arena.Game.Loop.RunFrame(0.02f);
        // Health below zero counts as zero, which keeps the share at 1 or less. With the
        // tolerance, a common attacker may take 0.32 to 0.38 of the full health, and a boss must
        // take at least 0.97.
        Assert.Equal(most, 1 - MathF.Max(world.Pool<StatsCurr>().Get(hero).hp, 0) / full, 0.03f);
    }

    [Fact]
    public void A_wave_that_was_survived_counts_and_pays_what_the_result_says()
    {
        _arena.Player.gameEconomy.partsShopData.meta_PartsPurchased = PartsForMillions;
        Begin();
        _arena.Run.SkipCurrWave();
        // The condition never holds, so play goes on for the whole half second. That is time for
        // the wave to be counted before the run is ended.
        _arena.Play(() => false, atMost: 0.5f);
        _arena.Run.EndNow(isWon: false);
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.Lose));
        _arena.Game.Run(1.5f);
        Assert.Contains("1/10", _arena.Game.Texts);
        Assert.Contains("This hero's best: 1", _arena.Game.Texts);
        // Copied before the claim, because the window with the sum is gone once the menu is back.
        string[] said = [.. _arena.Game.Texts];
        double before = _arena.Coins;
        _arena.Game.TapAll("Claim");
        _arena.Game.WaitForMenu();
        // What was really paid is known only now, as the difference in coins. Formatted like the
        // window's text, it must be among the texts that were kept.
        Assert.Contains(RichTextEx.ShortNum(_arena.Coins - before, ShortNumFormat.OneDecimal), said);
        Assert.Contains("1/10", _arena.Game.Texts);
    }

    [Fact]
    public void Whoever_takes_his_pay_before_all_that_was_lent_is_back_sees_it_whole()
    {
        (_arena.HeroData.nextWaveIndex, _arena.HeroData.wavesCompleted) = (5, 5);
        Begin();
        // These go in after the run has begun and before it ends, so that the result has three
        // parts to give back while he is already reaching for his pay.
        _arena.Player.LvlData.GameBodyPartsUsed.AddRange([PartType.Head_Skull, PartType.Hands_Handgun, PartType.Head_Wazowski]);
        _arena.Run.SkipCurrWave();
        _arena.Play(() => false, atMost: 0.5f);
        _arena.Run.EndNow(isWon: false);
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.SubPhaseResult));
        // First there is something to look at.
        Assert.DoesNotContain(
            _arena.Game.AllOnScreen,
            static thing => thing.Get<UISubWinLoseWindow>()?.CloseButton.Object.ActiveSelf == true
        );
        // The way on was hidden a moment ago, so the three seconds must pass before it can be
        // tapped.
        _arena.Game.Run(3);
        _arena.Game.Tap("Go on");
        double before = _arena.Coins;
        _arena.Game.TapAll("Claim");
        _arena.Game.Run(0.9f);
        // Read 0.9 seconds after the claim and before the menu, while the sum is still on screen.
        // A sum cut short by the early tap would differ from the gain in coins.
        string[] said = [.. _arena.Game.Texts];
        _arena.Game.WaitForMenu();
        Assert.Contains($"+{RichTextEx.Amount(_arena.Coins - before)}", said);
    }

    /// <summary>After the last wave there is no next one, only the prize.</summary>
    [Theory]
    [InlineData(1, "Wave 2/10")]
    [InlineData(10, "Victory!")]
    public void A_run_that_was_killed_in_the_calm_goes_on_behind_that_wave(int wave, string next)
    {
        // The first wave is set as the game is made, so the shared _arena can't serve here.
        using var arena = new ArenaGame { FirstWave = wave };
        arena.Enter(7);
        arena.Play(() => arena.Run.GameplayState == GameplayState.Running);
        arena.Run.SkipCurrWave();
        arena.Play(() => false, atMost: 0.5f);
        // The sparks of the fallen bring a level.
        arena.Services.Resolve<ExpService>().Transfer(30);
        arena.Play(() => false, atMost: 2);
        // Noted after the wave has been counted and before the kill. The same two values at the
        // end show that going on neither counts that wave again nor pays for it twice.
        int best = arena.HeroData.wavesCompleted;
        double coins = arena.Coins;
        arena.Game.Kill();
        // Checked right after the kill, before the run goes on: the level from the calm has to be
        // in what was kept, and only once.
        Assert.Single(arena.Player.LvlData.UsingPassiveSkills);
        // The question whether to go on is answered only if it is open; otherwise the scene is
        // simply waited for.
        if (UIEvents.IsWindowOpen(PopupsType.Confirmation))
            arena.Game.Tap("Confirm");
        arena.Game.RunUntil(() => arena.Game.Scene == "GameSurvivor");
        arena.Steer(Vector2.UnitX);
        // From wave 1 he must arrive at "Wave 2/10" and not at wave 1 again. From wave 10 there is
        // nothing left to fight, so "Victory!" must come.
        arena.Game.RunUntil(() => arena.Game.Texts.Contains(next));
        Assert.Equal((best, coins), (arena.HeroData.wavesCompleted, arena.Coins));
    }

    /// <summary>The last to fall leave sparks as well. Nothing is lent any more either.</summary>
    [Fact]
    public void Levels_behind_the_last_wave_only_raise_the_pay()
    {
        using var arena = new ArenaGame { FirstWave = 10 };
        arena.Enter(7);
        arena.Play(() => arena.Run.GameplayState == GameplayState.Running);
        arena.Run.SkipCurrWave();
        arena.Play(() => false, atMost: 0.5f);
        arena.Services.Resolve<ExpService>().Transfer(30);
        arena.Play(() => false, atMost: 2);
        // Single fails on none as well as on two, and hands back the one it finds. So the sparks
        // have brought just one skill, the income, and no choice of another.
        PassiveSkills learnt = Assert.Single(arena.Player.LvlData.UsingPassiveSkills);
        Assert.Equal((PassiveSkillType.AdditionalIncome, 1), (learnt.SkillType, learnt.Level));
    }

    [Fact]
    public void Shards_come_after_whoever_had_to_run_from_them()
    {
        Begin();
        HeroShardPack shards = new(HeroesType.EmoNemo, 3);
        // The shards lie 400 away and the hero stands still, so they can be credited within the
        // second below only if they come to him by themselves.
        _arena.Services.Resolve<EventBus>().New<SpawnCollectableEvent<HeroShard>>() = new SpawnCollectableEvent<HeroShard>
        {
            prefab = _arena.Services.Resolve<CollectableData>().HeroShardData.prefabs[shards.type],
            spawnPos = new Vector3(400, 0, 0),
            data = new HeroShard { pack = shards },
        };
        _arena.Run.SkipCurrWave();
        _arena.Play(() => false, atMost: 1);
        Assert.Equal(shards.amount, _arena.Player.LvlData.HeroShardDrop[shards.type]);
        // They are his, also if he closes the game now.
        _arena.Game.Kill();
        // A missing entry reads as 0 here, so shards lost by the kill show up as a failed
        // comparison and not as an exception.
        Assert.Equal(shards.amount, _arena.Player.LvlData.HeroShardDrop.GetValueOrDefault(shards.type));
    }

    /// <summary>The run is saved as a wave begins, and the bar may still be on its way to the new level.</summary>
    [Fact]
    public void A_level_that_is_seen_after_the_save_comes_again_with_the_next_spark()
    {
        Begin();
        _arena.Run.SkipCurrWave();
        // This is late in the calm, which lasts less than 4 seconds. The sparks thus come shortly
        // before the next wave saves the run, and the level is seen only after that.
        _arena.Play(() => false, atMost: 2.8f);
        _arena.Services.Resolve<ExpService>().Transfer(30);
        // The kill must wait until the skill has been learnt, or there would be no level that was
        // seen and then lost.
        _arena.Play(() => _arena.Player.LvlData.UsingPassiveSkills.Count > 0);
        _arena.Game.Kill();
        int exp = _arena.Player.LvlData.LaunchedPhaseData.UserExp;
        // The saved sum has to stop one short of the next level. If it held all 30 sparks, the
        // level would count as reached and its skill would never be offered again.
        Assert.Equal(1, ExpProgressData.Of(_arena.Game.Loop).GetExpAmountToNextLevel(exp));
    }

    /// <summary>It begins anew, with all that there is to be found in it.</summary>
    [Fact]
    public void A_wave_that_was_broken_off_has_brought_nothing_yet_also_for_who_turned_away_first()
    {
        Begin();
        _arena.Player.LvlData.AddHeroShardDrop(new HeroShardPack(HeroesType.Lago, 3));
        // He turns away before the kill, because a save made at that moment must not hold the
        // shards of an unfinished wave either.
        _arena.Game.Loop.ChangeFocus(false);
        _arena.Game.Kill();
        Assert.Empty(_arena.Player.LvlData.HeroShardDrop);
    }

    /// <summary>A choice waits as long as he likes, and he may well go to bed over it.</summary>
    [Theory]
    [InlineData(10, 0)]
    [InlineData(0, 10)]
    public void Whoever_closes_the_game_over_a_choice_in_the_calm_gets_it_with_the_next_spark(int inWave, int inCalm)
    {
        Begin();
        // A zero means no transfer at all. The rows give the ten sparks once before the wave ends
        // and once in the calm, and both must lead to the same choice.
        if (inWave > 0)
            _arena.Services.Resolve<ExpService>().Transfer(inWave);
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.1f);
        if (inCalm > 0)
            _arena.Services.Resolve<ExpService>().Transfer(inCalm);
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill));
        _arena.Game.Run(0.1f);
        _arena.GoOnAfterKill();
        // A single spark is enough if the level is still owed. Had the choice been forgotten along
        // with its ten sparks, one more would not open the window within two seconds.
        _arena.Services.Resolve<ExpService>().Transfer(1);
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill), atMost: 2);
    }

    /// <summary>Behind a wave is the best moment to stop, and the sparks it has left come to him only then.</summary>
    [Fact]
    public void Whoever_pauses_in_the_calm_and_closes_the_game_keeps_what_has_just_come_to_him()
    {
        Begin();
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(1);
        _arena.Services.Resolve<ExpService>().Transfer(5);
        // The sparks must be kept although the pause follows in the same moment, with no frame
        // between to carry them anywhere else.
        _arena.Game.Tap("Pause button");
        _arena.Game.Run(0.1f);
        _arena.GoOnAfterKill();
        // Exactly 5: less would be lost sparks, more would be sparks counted both in the save and
        // afterwards.
        Assert.Equal(5, _arena.Services.Resolve<ExpService>().Total);
    }

    /// <summary>He is offered help at once, and may well stop over it.</summary>
    [Fact]
    public void Sparks_that_still_fly_to_him_as_the_game_is_closed_behind_a_wave_are_his()
    {
        Begin();
        // To him they are worth a quarter more.
        _arena.Hero.PassiveSkills!.AddPassiveSkills(PassiveSkillType.ExpIncome);
        _arena.Services.Resolve<EventBus>().New<SpawnCollectableEvent<Orb>>() = new SpawnCollectableEvent<Orb>
        {
            prefab = _arena.Services.Resolve<CollectableData>().OrbData.orbTiers[0].prefab,
            spawnPos = _arena.Hero.Position + new Vector3(60, 0, 0),
            data = new Orb { exp = 4 },
            pickUpAnimation = true,
        };
        _arena.Game.Run(0.5f);
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.1f);
        // Proves that the orb is still in the air. Had it arrived already, the test would say
        // nothing about sparks in flight.
        Assert.Equal(0, _arena.Services.Resolve<ExpService>().Total);
        _arena.GoOnAfterKill();
        // The orb holds 4, and a quarter more makes 5. A total of 4 would mean that it was
        // credited without his bonus.
        Assert.Equal(5, _arena.Services.Resolve<ExpService>().Total);
    }

    /// <summary>While he is offered help they hang in the air.</summary>
    [Fact]
    public void Parts_and_shards_that_still_fly_to_him_as_the_game_is_closed_over_an_offer_are_his_once()
    {
        Begin();
        HeroShardPack shards = new(HeroesType.EmoNemo, 3);
        _arena.Services.Resolve<EventBus>().New<SpawnCollectableEvent<HeroShard>>() = new SpawnCollectableEvent<HeroShard>
        {
            prefab = _arena.Services.Resolve<CollectableData>().HeroShardData.prefabs[shards.type],
            spawnPos = new Vector3(400, 0, 0),
            data = new HeroShard { pack = shards },
            pickUpAnimation = true,
        };
        _arena.Services.Resolve<PartDrops>().Spawn(2, new PointsGenerator.SpawnArgs { center = new Vector3(60, 0, 0) });
        _arena.Game.Run(1);
        // With 1 health left he is offered help as the wave ends, and the offer holds back what is
        // flying to him.
        _arena.World.Pool<StatsCurr>().Get(_arena.Hero.Entity.Id).hp = 1;
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(1);
        // Nothing has been credited a second after the wave, so whatever is there after the kill
        // was credited by the kill itself.
        Assert.Equal((0, 0), Finds());
        _arena.Game.Kill();
        // Both parts and all 3 shards, each once. Twice the number would mean that they were
        // credited in flight and again on arrival.
        Assert.Equal((2, shards.amount), Finds());

        (int, double) Finds() =>
            (_arena.Player.LvlData.BattlePartsDropList.Count, _arena.Player.LvlData.HeroShardDrop.Values.Sum());
    }

    [Fact]
    public void Two_levels_that_came_at_once_in_the_calm_both_come_again()
    {
        Begin();
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.1f);
        _arena.Services.Resolve<ExpService>().Transfer(30);
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill));
        _arena.Game.Run(0.1f);
        _arena.GoOnAfterKill();
        _arena.Game.RunUntil(() =>
        {
            // Called on every check, since two choices have to be taken one after the other before
            // two skills are learnt.
            _arena.Choose();
            return _arena.Player.LvlData.UsingPassiveSkills.Count == 2;
        });
    }

    [Fact]
    public void What_a_boss_has_left_comes_again_until_it_is_taken()
    {
        const string Offer = "The boss left this";
        Begin();
        // Puts up the offer directly, so that no boss has to be fought for it.
        _arena.Services.Resolve<LevelUpRunner>().AddAbility(progress: 0.5f);
        _arena.Run.SkipCurrWave();
        _arena.Game.RunUntil(() => _arena.Game.Texts.Contains(Offer));
        _arena.GoOnAfterKill();
        // The first kill came before he took anything, so the same offer must be back within three
        // seconds.
        _arena.Game.RunUntil(() => _arena.Game.Texts.Contains(Offer), atMost: 3);
        // Choose tells whether there was something to take, so this goes on until no choice is
        // left.
        _arena.Game.RunUntil(() => !_arena.Choose());
        // A second wave is ended after the offer was taken, so that the next kill falls behind a
        // save that knows of it.
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.5f);
        _arena.GoOnAfterKill();
        // As long as the offer was given to come back before. Only after that time does its
        // absence mean anything.
        _arena.Game.Run(3);
        Assert.DoesNotContain(Offer, _arena.Game.Texts);
        // The ability must have been kept once: neither lost with the offer nor added again by
        // going on.
        Assert.Single(_arena.Player.LvlData.LaunchedPhaseData.PlayerAbillitiesIndex);
    }

    [Fact]
    public void What_crystals_gave_comes_back_with_a_run_that_was_killed()
    {
        Begin();
        float bare = MostHealth;
        var crystals = _arena.Services.Resolve<PassiveAbilitiesService>();
        List<IPassiveAbilityComponentProvider> gifts = [];
        // So many are asked for that those which raise the health are among them. The check of fed
        // against bare below relies on it.
        crystals.GetRandomAbilities(gifts, freeCount: 20, rewardedCount: 20);
        gifts.ForEach(crystals.ApplyAbilityToPlayer);
        _arena.Game.Run(0.1f);
        float fed = MostHealth;
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.5f);
        _arena.GoOnAfterKill();
        // If the gifts hadn't raised the health, the comparison below would hold even with all of
        // them lost.
        Assert.True(fed > bare);
        Assert.Equal(fed, MostHealth);
    }

    /// <summary>One from a crystal, and one that a boss has left.</summary>
    [Fact]
    public void Lives_that_were_not_spent_come_back_with_a_run_that_was_killed()
    {
        Begin();
        TakeLifeFromCrystal();
        TakeBossHeart();
        _arena.Game.Run(0.1f);
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.5f);
        _arena.GoOnAfterKill();
        // One life from the crystal and one from the boss heart make 2. With 1, either source was
        // forgotten or one has overwritten the other.
        Assert.Equal(2, _arena.World.Pool<ExtraLife>().Get(_arena.Hero.Entity.Id).freeCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shield_comes_back_with_a_run_that_was_killed_unless_it_was_spent(bool isSpent)
    {
        Begin();
        _arena
            .Services.Resolve<PassiveAbilitiesService>()
            .ApplyAbilityToPlayer(Crystals().OfType<PassiveAbilityComponentProvider<ShieldProjectileReflect>>().Single());
        _arena.Game.Run(0.1f);
        // The flag is part of the condition, so an unspent shield is never touched, while the
        // other is made to reflect ten times, which uses it up.
        for (int shot = 0; isSpent && shot < 10; shot++)
            _arena.World.Pool<ShieldProjectileReflect>().TryReflectProjectile(_arena.Hero.Entity.Id);
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.5f);
        _arena.GoOnAfterKill();
        Assert.Equal(!isSpent, _arena.World.Pool<ShieldProjectileReflect>().Has(_arena.Hero.Entity.Id));
    }

    /// <summary>The battle stands still and hasn't heard of the new one yet.</summary>
    [Fact]
    public void A_life_from_a_crystal_is_kept_over_the_choice_that_follows_on_a_boss_heart()
    {
        Begin();
        TakeLifeFromCrystal();
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.5f);
        TakeBossHeart();
        // This offer follows on the heart before a frame has run, so the battle stops with only
        // the crystal's life in it. What is kept must still come to 1 + 1 = 2.
        _arena.Services.Resolve<LevelUpRunner>().AddOffer(static _ => true);
        _arena.Game.Run(0.1f);
        _arena.GoOnAfterKill();
        Assert.Equal(2, _arena.World.Pool<ExtraLife>().Get(_arena.Hero.Entity.Id).freeCount);
    }

    /// <summary>It may be taken in the calm, or in the next wave, which lays none of its own.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_crystal_that_was_taken_after_its_wave_is_kept_or_lies_there_again(bool inNextWave)
    {
        Begin();
        _arena.Run.SkipCurrWave();
        _arena.Play(() => _arena.Run.State.waveIndex == 1);
        // Play sets the hero walking, so he has to be halted again, as in Begin.
        _arena.StandStill();
        _arena.Game.Run(0.2f);
        _arena.Run.SkipCurrWave();
        // Half a second stays in the calm, with the wave index still at 1. Four seconds reach into
        // the next wave, with the index at 2, and the following check makes sure of it.
        _arena.Game.Run(inNextWave ? 4 : 0.5f);
        Assert.Equal(inNextWave ? 2 : 1, _arena.Run.State.waveIndex);
        Assert.True(_arena.World.Filter<PassiveAbilityCollectable>().Build().TryGetFirst(out int crystal));
        // The gift of a crystal is drawn at random, so a known one is put in its place.
        _arena.World.Pool<PassiveAbilityCollectable>().Get(crystal).ability = Crystals()
            .OfType<PassiveAbilityComponentProvider<DamageChangePassive>>()
            .Single();
        // Stands for a finished wait beside the crystal, so that he needn't walk there.
        _arena.World.Pool<InteractTimerEndRequest>().GetOrAdd(crystal).whoInteracted = _arena.Hero.Entity;
        _arena.Game.Run(0.1f);
        Assert.Single(_arena.Services.Resolve<PassiveAbilitiesService>().Given);
        _arena.GoOnAfterKill();
        _arena.Game.Run(0.2f);
        int lying = _arena.World.Filter<PassiveAbilityCollectable>().Build().Count;
        // Taken in the calm, the gift is kept: one given, none lying. Taken in the next wave, it
        // came after that wave's save, so the gift is gone and both crystals lie there again.
        Assert.Equal(inNextWave ? (0, 2) : (1, 0), (_arena.Services.Resolve<PassiveAbilitiesService>().Given.Count(), lying));
    }

    [Fact]
    public void Whoever_leaves_after_the_last_wave_has_won()
    {
        using var arena = new ArenaGame { FirstWave = 10 };
        arena.Enter(7);
        arena.Play(() => arena.Run.GameplayState == GameplayState.Running);
        int wins = arena.Player.ActWinLoseAmount.WinAmount;
        arena.Services.Resolve<PartDrops>().Spawn(2, new PointsGenerator.SpawnArgs { center = new Vector3(60, 0, 0) });
        arena.Game.Run(1);
        arena.Player.LvlData.AddHeroShardDrop(new HeroShardPack(HeroesType.EmoNemo, 12));
        arena.Run.SkipCurrWave();
        arena.Play(() => false, atMost: 0.3f);
        // They still fly to him.
        Assert.Empty(arena.Player.LvlData.BattlePartsDropList);
        // The last wave is over but the run hasn't ended by itself yet. Leaving now must count as
        // a victory and still bring in what is flying.
        EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));
        arena.Game.Run(1);
        Assert.True(UIEvents.IsWindowOpen(GameScreen.Win));
        // Two parts and one pack of shards make three things. The 12 shards are shown as one.
        Assert.Equal(
            3,
            arena.Game.AllOnScreen.First(thing => thing is { Name: "Found", ActiveInHierarchy: true }).Children.Count
        );
        Assert.Equal(wins + 1, arena.Player.ActWinLoseAmount.WinAmount);
        int parts = 0;
        // Each style has a board of its own, and which styles the two parts have isn't known, so
        // the reserves of all boards are added up. The sum is right only because nothing lay there
        // before.
        foreach (ItemComplectType style in Enum.GetValues<ItemComplectType>())
            if (arena.Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? board))
                parts += board.ReservItems.Count;
        Assert.Equal(2, parts);
    }

    [Fact]
    public void Whoever_goes_on_with_a_run_and_leaves_before_a_step_is_not_told_how_to_move_over_his_pay()
    {
        using var arena = new ArenaGame { FirstWave = 2 };
        // He has been there before, so he is told only when nothing happens.
        arena.Game.Loop.Get<Preferences>().SetInt("ArenaRunsBegun", 3);
        arena.Enter(7);
        // The hint must be up before he leaves, or its absence over the result would prove
        // nothing.
        arena.Game.RunUntil(() => UIEvents.IsWindowOpen(TutorialScreen.Game_JoystickMove));
        EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));
        arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.Lose));
        Assert.False(UIEvents.IsWindowOpen(TutorialScreen.Game_JoystickMove));
    }

    /// <summary>Before the first step nothing is lost by it, but a run that goes on would be over.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_way_back_to_the_board_is_there_while_nothing_has_begun(int wave, bool isThere)
    {
        using var arena = new ArenaGame { FirstWave = wave };
        Preferences preferences = arena.Game.Loop.Get<Preferences>();
        preferences.SetInt("ArenaRunsBegun", 6);
        arena.Enter(7);
        Button back = arena.Game.AllOnScreen.First(thing => thing.Get<MetaButton>() is not null).Require<Button>();
        // Checked before the first step. In wave 1 nothing has begun, while wave 2 means a run
        // that goes on.
        Assert.Equal(isThere, back.Interactable);
        // It is explained in a certain run, so none may count twice.
        arena.Play(() => arena.Run.GameplayState == GameplayState.Running);
        // Only a run from the first wave counts as begun: 6 becomes 7. One that goes on at wave 2
        // leaves the 6 as it is.
        Assert.Equal(isThere ? 7 : 6, preferences.GetInt("ArenaRunsBegun", 0));
    }

    [Fact]
    public void Nobody_cheers_for_who_leaves_in_the_first_wave()
    {
        Begin();
        EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));
        // The text shows that the end has been reached; only then can missing confetti be told
        // from confetti yet to come.
        _arena.Game.RunUntil(() => _arena.Game.Texts.Contains("Home again"));
        Assert.DoesNotContain(_arena.Game.AllOnScreen, thing => thing is { Name: "Confetti", ActiveInHierarchy: true });
    }

    [Fact]
    public void The_tune_of_the_fight_ends_also_for_who_leaves_it()
    {
        Begin();
        EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));
        _arena.Game.RunUntil(() => _arena.Game.Texts.Contains("Home again"));
        Assert.Equal(Tune.Menu, _arena.Game.Loop.Get<GameSounds>().Music);
    }

    [Fact]
    public void Whoever_stands_on_spikes_is_hurt_each_time_they_rise()
    {
        Begin();
        _arena.Services.Resolve<ArenaTraps>().Lay(2, isBoss: false);
        _arena.Game.Run(0.1f);
        // The traps are roots of the open scenes, so they are found by looking through all of
        // them. The first is enough, as it is moved under the hero.
        SpikeTrap spikes = _arena
            .Game.Loop.Scenes.Open.SelectMany(scene => scene.Roots)
            .Select(root => root.Get<SpikeTrap>())
            .First(trap => trap is not null)!;
        spikes.Transform.Position = _arena.Hero.Position;
        // So much that the bites of the first bats don't matter beside it.
        spikes.Damage = 15;
        float before = Health;

        _arena.Game.Run(3.7f);

        // One rise costs 2 × 15 = 30 health. Two rises make 60, which is the lower bound of 2, and
        // 2.9 leaves up to 27 for the bats. A third rise would reach 3 and fail.
        Assert.InRange((before - Health) / (2 * spikes.Damage), 2, 2.9f);
    }

    [Fact]
    public void A_crypt_bares_its_inside_and_its_chest_opens_for_who_stays()
    {
        Begin();
        _arena.Services.Resolve<Crypts>().Lay(2, isBoss: false);
        SceneObject crypt = _arena
            .Game.Loop.Scenes.Open.SelectMany(scene => scene.Roots)
            .First(root => root.Get<AlphaRoof>() is not null);
        crypt.Transform.Position = _arena.Hero.Position;
        // Looked up anew on each call, because the chest is gone from the crypt once it has
        // opened.
        CryptChest? Chest() => crypt.GetInChildren<CryptChest>();

        // After 0.7 seconds the roof is clear but the chest still shut. It needs him to stay, and
        // is gone 1.2 seconds later.
        _arena.Game.Run(0.7f);
        Assert.Equal(0, crypt.Require<AlphaRoof>().Alpha);
        Assert.NotNull(Chest());
        _arena.Game.Run(1.2f);
        Assert.Null(Chest());

        // As if he went out by one of its sides.
        crypt.Transform.Position = _arena.Hero.Position + new Vector3(22, 0, 0);
        _arena.Game.Run(0.7f);
        Assert.Equal(1, crypt.Require<AlphaRoof>().Alpha);
    }

    [Fact]
    public void Whoever_gets_up_again_has_room_to_run()
    {
        Begin();
        Vector3 beside = _arena.Hero.Position + new Vector3(5, 0, 0);
        EntityView bat = _arena.Services.Resolve<EntityTemplates>().Get("creatures/bat");
        Assert.True(_arena.Services.Resolve<UnitFactory>().TryCreate(bat, beside, Quaternion.Identity, default));
        _arena.Game.Run(0.1f);
        // Writing the health tells nobody of it, so the tag is added by hand to have his death
        // noticed.
        _arena.World.Pool<StatsCurr>().Get(_arena.Hero.Entity.Id).hp = 0;
        _arena.World.Pool<HealthChangedTag>().GetOrAdd(_arena.Hero.Entity.Id);
        _arena.Game.Run(1);
        _arena.Game.TapAll("Confirm");
        _arena.Game.Run(0.3f);
        Assert.False(_arena.Hero.IsDeath);
        // The bat was put 5 away from him, so it must have been moved or removed for this to hold.
        // The hero can't be among these units, since his own distance is 0.
        foreach (int unit in _arena.World.Filter<UnitMarker>().With<TRS>().Build())
            Assert.True(Vector3.Distance(_arena.World.Pool<TRS>().Get(unit).pos, _arena.Hero.Position) > 12);
    }

    [Fact]
    public void Whoever_outlives_the_last_wave_is_told_so_and_credited_with_its_end()
    {
        Begin();
        BalanceBar earned = _arena.Game.AllOnScreen.Select(thing => thing.Get<BalanceBar>()).First(bar => bar is not null)!;
        // The condition also acts: each check ends the present wave, so the run hurries through
        // all ten. Play returns true only if the text was seen within the 200 seconds.
        bool hasWon = _arena.Play(
            () =>
            {
                _arena.Run.SkipCurrWave();
                return _arena.Game.Texts.Contains("You survived!");
            },
            atMost: 200
        );
        Assert.True(hasWon);
        Assert.DoesNotContain(_arena.Game.AllOnScreen, thing => thing is { Name: "Clock", ActiveInHierarchy: true });
        // The index counts from 0, so the tenth wave has index 9.
        Assert.Equal(10, _arena.Run.State.waveIndex + 1);
        // Read while the bar still shows it, to be compared with the coins that the claim really
        // brings.
        float said = earned.Value;
        _arena.Play();
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.Win));
        int fallen = _arena.Services.Resolve<BattleStatisticsService>().Player_TotalKills;
        // The end of the last wave is credited with 100 on top of those who fell.
        Assert.Equal(fallen + 100, _arena.Game.Player.currenciesData.currencies[CurrencyType.GameKills]);
        _arena.Game.Run(1.5f);
        double before = _arena.Coins;
        _arena.Game.TapAll("Claim");
        Assert.Equal(said, _arena.Coins - before);
    }

    /// <summary>
    /// Read from the present world on each use, so a value noted before a kill can be compared with
    /// the one after it.
    /// </summary>
    private float MostHealth => _arena.World.Pool<MaxHealth>().Get(_arena.Hero.Entity.Id).value;

    private float Health => _arena.World.Pool<StatsCurr>().Get(_arena.Hero.Entity.Id).hp;

    private void TakeLifeFromCrystal()
    {
        _arena
            .Services.Resolve<PassiveAbilitiesService>()
            .ApplyAbilityToPlayer(Crystals().OfType<PassiveAbilityComponentProvider<ExtraLife>>().Single());
        // A gift reaches the hero's components only as the battle runs, so a moment passes before
        // the caller goes on.
        _arena.Game.Run(0.1f);
    }

    private List<IPassiveAbilityComponentProvider> Crystals()
    {
        List<IPassiveAbilityComponentProvider> gifts = [];
        // Callers pick a gift by its type with Single, so it must be in the list exactly once. A
        // small random draw could leave out the one that is wanted.
        _arena.Services.Resolve<PassiveAbilitiesService>().GetRandomAbilities(gifts, freeCount: 20, rewardedCount: 20);
        return gifts;
    }

    private void TakeBossHeart()
    {
        DatabaseAbillities all = DatabaseAbillities.Of(_arena.Game.Loop);
        int heart = all.Content.ToList().FindIndex(ability => ability.Kind == nameof(RLExtraLife));
        // The index goes into the saved data, to bring the heart back after a kill, and the
        // ability goes to the hero, to give him the life now. With only one of the two, save and
        // battle would disagree.
        _arena.Player.LvlData.LaunchedPhaseData.PlayerAbillitiesIndex.Add(heart);
        _arena.Hero.RogueLike!.AddedAbillity(all.GetAbilityByIndex(heart)!, heart);
    }

    private void Begin()
    {
        _arena.Enter(7);
        _arena.Play(() => _arena.Run.GameplayState == GameplayState.Running);
        // Only after Play, which steers the hero itself and would set him walking again.
        _arena.StandStill();
    }

    /// <summary>In a method of its own, so that nothing here holds on to the battle.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference RunOnce(bool isWon)
    {
        Begin();
        var world = new WeakReference(_arena.World);
        // Four seconds of fighting fill the battle, so that there is something to clear away.
        _arena.Play(() => false, atMost: 4);
        _arena.Run.EndNow(isWon);
        _arena.Game.RunUntil(() => UIEvents.IsWindowOpen(isWon ? GameScreen.Win : GameScreen.Lose));
        _arena.Game.Run(0.2f);
        _arena.Game.TapAll("Claim");
        _arena.Game.WaitForMenu();
        return world;
    }

    private int CountThings() => _arena.Game.Loop.Scenes.Open.SelectMany(scene => scene.Roots).Sum(Count);

    /// <summary>
    /// Counts the thing itself and everything below it. One without children gives 1, and one with
    /// two such children gives 3.
    /// </summary>
    private static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);
}
