/*
 * Tests what a hero gains during an arena run: skills, abilities, lent body parts, healing and
 * second chances, and the windows that offer them. Each test starts in a running battle, brings
 * about a choice by transferring experience or queueing an offer, lets game time pass, and then
 * looks at windows, stats or the hold on the battle. Choices tells whether a question is open,
 * Hold whether the fight stands still. Press, Fall and LookAwayFromChoice imitate a held press, a
 * deadly blow and a lost focus.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Hero;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Modes.Survivor.Display;
using Game.Modes.Survivor.Growth;
using Game.Modes.Survivor.Heal;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Tests.Modes;

public sealed class GrowthTests : IDisposable
{
    /// <summary>
    /// Fields are set up in this order, so the log is already captured when the game is created.
    /// </summary>
    private readonly IDisposable _silence = Log.Capture([]);
    private readonly ArenaGame _game = new();

    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so nothing carries over
    /// from one to the next.
    /// </summary>
    public GrowthTests()
    {
        _game.Enter(floors: 7, (PartType.Head_Wazowski, 2), (PartType.Hands_Handgun, 1));
        _game.Play(() => _game.Run.GameplayState == GameplayState.Running, atMost: 5);
    }

    private BattleHold Hold => _game.Services.Resolve<BattleHold>();
    private LevelUpRunner Choices => _game.Services.Resolve<LevelUpRunner>();
    /// <summary>
    /// Stands still while the battle is held, unlike the time passed to Game.Run.
    /// </summary>
    private float BattleTime => _game.Services.Resolve<TimeService>().timeSinceCreated;

    public void Dispose()
    {
        // The reverse of the set-up, so that whatever the game logs while closing is still
        // captured.
        _game.Dispose();
        _silence.Dispose();
    }

    [Fact]
    public void An_offer_darkens_the_fight_below_its_title_and_makes_way_again()
    {
        ScreenUnlockByAd offer = _game
            .Game.Loop.Lasting.Create("Offer")
            .Add<ScreenUnlockByAd>(made => made.HeaderTitle = made.Object.AddChild("Title").Add<Label>());
        List<string> done = [];
        offer.ShowBlackout("One more?", () => done.Add("dark"));
        _game.Game.Run(1);
        offer.HideBlackout(() => done.Add("gone"));
        _game.Game.Run(1);
        // Both callbacks have run, in order, and the anchor is still shrunk to 0 although the
        // darkness has gone. Only switching the screen off, below, brings it back to full size.
        Assert.Equal(("One more?", "dark gone", 0), (offer.HeaderTitle.Text, string.Join(' ', done), offer.Anchor.LocalScale.X));
        offer.SetActive(false);
        Assert.Equal((false, 1), (offer.Object.ActiveSelf, offer.Anchor.LocalScale.X));
    }

    [Fact]
    public void Skills_are_worth_what_they_say()
    {
        var meter = new BonusMeter(_game);
        BonusMeter.Worth before = meter.Read();
        // Each skill is added twice and so reaches its second level, the one Named reads.
        foreach (
            PassiveSkillType type in (PassiveSkillType[])
                [
                    PassiveSkillType.AdditionalDamage,
                    PassiveSkillType.BlockTakeDamage,
                    PassiveSkillType.MaxHealthValue,
                    PassiveSkillType.MoveSpeed,
                    PassiveSkillType.MagnetRadius,
                ]
        )
            for (int level = 0; level < 2; level++)
                _game.Hero.PassiveSkills!.AddPassiveSkills(type);
        BonusMeter.Worth after = meter.Read();
        // A skill's value is in percent: 20 means a blow of 1.2 times the old one. Blocking is
        // subtracted instead, so there 20 means wounds of 0.8.
        Assert.Equal(1 + Named(PassiveSkillType.AdditionalDamage), after.Blow / before.Blow, 0.01f);
        Assert.Equal(1 - Named(PassiveSkillType.BlockTakeDamage), after.Wound / before.Wound, 0.01f);
        Assert.Equal(1 + Named(PassiveSkillType.MaxHealthValue), after.MostHealth / before.MostHealth, 0.01f);
        Assert.Equal(1 + Named(PassiveSkillType.MoveSpeed), after.Speed / before.Speed, 0.01f);
        Assert.Equal(1 + Named(PassiveSkillType.MagnetRadius), after.Reach / before.Reach, 0.01f);

        // Levels count from 0 here, so 1 is the second.
        float Named(PassiveSkillType type) => PassiveSkillsData.Of(_game.Game.Loop).GetInfo(type).GetSkillValueByLevel(1) / 100;
    }

    [Fact]
    public void Rage_comes_with_pain_and_goes_with_it()
    {
        DatabaseAbillities all = DatabaseAbillities.Of(_game.Game.Loop);
        // Found by the name of its class, since the position in the list is also what
        // AddedAbillity asks for.
        int rage = all.Content.ToList().FindIndex(gift => gift.Kind == nameof(RLDamageLowHealth));
        var meter = new BonusMeter(_game);
        float before = meter.Read().Blow;
        _game.Hero.RogueLike!.AddedAbillity(all.GetAbilityByIndex(rage)!, rage);
        // No bonus at 45% health, the full bonus at 35%, so the threshold lies between them. The
        // last reading, at full health, shows that the bonus is taken away again. Rounding to two
        // places allows an exact comparison.
        Assert.Equal([1, 1 + all.Content[rage].Percent / 100, 1], [BlowAt(0.45f), BlowAt(0.35f), BlowAt(1)]);

        // The blow relative to that of the hero without the ability, measured at the given share
        // of health.
        float BlowAt(float health)
        {
            meter.Health = health;
            return MathF.Round(meter.Read().Blow / before, 2);
        }
    }

    /// <summary>Each on a wave's own monsters, who stand around a hero who neither shoots nor has them in the way otherwise.</summary>
    [Theory]
    [InlineData(SkillDuoKind.Cannonball)]
    [InlineData(SkillDuoKind.Porcupine)]
    [InlineData(SkillDuoKind.SparkSoup)]
    [InlineData(SkillDuoKind.Fireworks)]
    public void Two_skills_that_go_together_do_something_of_their_own(SkillDuoKind kind)
    {
        SkillDuoContent duo = PassiveSkillsData.Of(_game.Game.Loop).Duos.Single(duo => duo.Kind == kind);
        World world = _game.World;
        int player = _game.Hero.Entity.Id;
        _game.Play(() => _game.Alive > 5, atMost: 10);
        // His own shots would hurt the victim too and hide whether the skills did it.
        _game.Hero.SetPermonentStopAttack(true);
        Assert.True(world.Filter<UnitMarker>().With<StatsCurr>().Build().TryGetFirst(out int victim));
        // Checked with neither skill, with the first alone and with both; only the last may have
        // an effect, otherwise the effect belongs to a single skill.
        Assert.False(IsAtWork());
        _game.Hero.PassiveSkills!.AddPassiveSkills(duo.First);
        Assert.False(IsAtWork());
        _game.Hero.PassiveSkills.AddPassiveSkills(duo.Second);
        Assert.True(IsAtWork());
        // Whoever is still there has lost what the skill promises.
        if (kind != SkillDuoKind.SparkSoup && world.IsAlive(victim))
            Assert.Equal(
                1 - duo.Percent / 100,
                MathF.Max(world.Pool<StatsCurr>().Get(victim).hp, 0) / world.Pool<MaxHealth>().Get(victim).value,
                0.001
            );

        // Sets the scene afresh at each call, so that the three checks don't influence each other:
        // the hero at half health, leaving room for healing to show, and the victim whole and
        // three units away.
        bool IsAtWork()
        {
            const float Hurt = 0.5f;
            float most = world.Pool<MaxHealth>().Get(player).value;
            float full = world.Pool<MaxHealth>().Get(victim).value;
            (world.Pool<StatsCurr>().Get(player).hp, world.Pool<StatsCurr>().Get(victim).hp) = (most * Hurt, full);
            world.Pool<TRS>().Get(victim).pos = _game.Hero.Position + Vector3.UnitX * 3;
            _game.Steer(Vector2.UnitY);
            _game.Game.Loop.RunFrame(0.04f);
            // One spark more than Rest, for instance 4 for a Rest of 3, before the outcome is
            // read.
            for (int i = 0; i < duo.Rest + 1; i++)
                _game.Hero.PassiveSkills!.OnSpark();
            _game.Game.Loop.RunFrame(0.04f);
            // Spark soup shows in the hero's health, the others in the victim's. A victim that is
            // gone counts as hit and is asked first, so that its stats are read only while it
            // lives.
            return kind == SkillDuoKind.SparkSoup
                ? world.Pool<StatsCurr>().Get(player).hp > most * Hurt
                : !world.IsAlive(victim) || world.Pool<StatsCurr>().Get(victim).hp < full;
        }
    }

    [Fact]
    public void Whoever_takes_all_hears_of_the_two_that_go_together()
    {
        SkillDuoContent duo = PassiveSkillsData.Of(_game.Game.Loop).Duos[0];
        ChoisePassiveSkillData? offer = null;
        OnShowLevelUp said = default;
        Assert.True(UIEvents.TryGetUIManager(out UIManagerBase<GameScreen>? windows));
        // The window is made beforehand so that a listener can catch the data it is shown with;
        // the choice is then answered through that data, without cards.
        windows
            .GetOrCreateWindow(GameScreen.ChoisePassiveSkill, allowInstantiate: true)!
            .RegisterDataListener<ChoisePassiveSkillData>(made => offer = made);
        _game.Hero.LESAggregator.AddCodeEventListener<OnShowLevelUp>(this, told => said = told);
        _game.Services.Resolve<ChoisePassiveSkillService>().OnShowScreen();
        // The third skill belongs to the same pick, and the message must still name the pair.
        offer!.SelectSkillAction([duo.First, duo.Second, PassiveSkillType.MagnetRadius]);
        Assert.Equal($"{duo.Name}!", said.title);
    }

    [Fact]
    public void Levels_that_come_together_are_chosen_one_after_the_other_and_a_pause_is_nobody_elses()
    {
        // Enough for two choices at once, a skill and then a body part, as the last two checks
        // confirm.
        _game.Services.Resolve<ExpService>().Transfer(30);
        _game.Game.Run(1.5f);
        Assert.True(Choices.IsChoosing);
        float stood = BattleTime;
        // A second hold beside that of the choice, under a name of its own; it has to outlast both
        // windows.
        Hold.Hold("pause");
        int windows = 0;
        // Steps of 0.1 s, each answering what is open. The limit of 9 windows ends the loop should
        // the choices never stop.
        for (bool wasOpen = false; Choices.IsChoosing && windows < 9; _game.Game.Run(0.1f))
        {
            // Counts only the moment a window opens: closed, open, open, closed, open makes 2.
            windows += !wasOpen && IsOpen() ? 1 : 0;
            wasOpen = IsOpen();
            _game.Choose();
        }
        Assert.Equal(2, windows);
        Assert.True(Hold.IsHeld);
        _game.Game.Run(1);
        // All choices are answered, but the pause still holds, so battle time may not have moved
        // at all.
        Assert.Equal(stood, BattleTime);
        Hold.LetGo("pause");
        _game.Game.Run(1);
        // A second of running time after letting go adds about a second of battle time, which
        // shows that no other hold was left.
        Assert.Equal(1, BattleTime - stood, 0.1f);
        Assert.Single(_game.Player.LvlData.UsingPassiveSkills);
        Assert.Single(_game.Player.LvlData.GameBodyPartsUsed);

        static bool IsOpen() =>
            UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill) || UIEvents.IsWindowOpen(GameScreen.ChoiseBodyPart);
    }

    [Fact]
    public void Nothing_is_picked_by_keys_below_a_pause()
    {
        _game.Services.Resolve<ExpService>().Transfer(10);
        _game.Game.Run(5);
        // Losing the focus and getting it back puts the pause window over the open choice.
        _game.Game.Hand.Do("focus off");
        _game.Game.Hand.Do("focus on");
        _game.Game.Run(0.5f);
        Assert.True(UIEvents.IsWindowOpen(GameScreen.Pause));
        // The same key is pressed twice: below the pause it must do nothing, and once the pause is
        // closed it must pick. The second press proves that the first was blocked rather than
        // misdirected.
        _game.Game.Hand.Do("key 1");
        _game.Game.Run(1);
        Assert.True(Choices.IsChoosing);
        _game.Game.Tap("Go on");
        _game.Game.Run(0.5f);
        _game.Game.Hand.Do("key 1");
        _game.Game.Run(1);
        Assert.False(Choices.IsChoosing);
    }

    [Fact]
    public void Levels_beyond_the_table_count_on()
    {
        _game.Player.LvlData.LaunchedPhaseData.UserExp = 1010;
        // 5 points reach 1015, where the table ends, and 250 more make one further level: 1010 + 5
        // + 250 = 1265.
        _game.Services.Resolve<ExpService>().Transfer(5 + 250);
        _game.Play(() => _game.Game.Texts.Contains("Lv.12"), atMost: 10);
        Assert.Contains("Lv.12", _game.Game.Texts);
    }

    [Fact]
    public void A_run_that_goes_on_beyond_the_table_shows_how_far_the_next_level_is()
    {
        _game.Player.LvlData.LaunchedPhaseData.UserExp = 1015 + 50;
        // The points were written straight into the saved data, so the display has to be told to
        // read them again.
        _game.Services.Resolve<ExpService>().Refresh();
        SceneObject shown = _game.Game.AllOnScreen.First(thing => thing.Get<UIGamePlayerExp>() is not null);
        // 50 points past the end of the table at 1015, out of the 250 a further level takes, fill
        // the bar to 0.2.
        Assert.Equal(50 / 250f, shown.Require<UIGamePlayerExp>().PrgFiller.Value);
    }

    [Fact]
    public void What_he_wears_already_is_not_offered_to_borrow()
    {
        _game.Hero.SetBodyPart(PartType.Head_Skull, 1);
        List<PartType> offered = [];
        // Taste is handed the cards of a choice and returns the one to take. Here it also notes
        // the body parts among them; a row of skills adds nothing to the list.
        _game.Taste = cards =>
        {
            offered.AddRange(cards.OfType<BodyPartRogueLikeButton>().Select(static card => card.Type));
            return cards[0];
        };
        // 10 points bring only the choice of a skill; parts come with the second level, which 30
        // points reach as well.
        _game.Services.Resolve<ExpService>().Transfer(30);
        _game.Play(() => offered.Count > 0, atMost: 10);
        Assert.NotEmpty(offered);
        Assert.DoesNotContain(PartType.Head_Skull, offered);
    }

    /// <summary>Parts have a last level, and the choice can't be refused.</summary>
    [Fact]
    public void Whoever_wears_better_than_could_be_lent_is_offered_parts_for_his_other_places_alone()
    {
        PlayerHero hero = _game.Hero;
        // Head, hands and back are filled at level 5 and the legs are left bare, so that only leg
        // parts remain to be lent.
        hero.BodyConstructorDirect.TryResetAllBodyParts();
        foreach (PartType own in (PartType[])[PartType.Head_NemoPika, PartType.Hands_NemoBulba, PartType.Back_Roketacle])
            hero.SetBodyPart(own, 5);
        List<PartType> offered = [];
        _game.Taste = cards =>
        {
            offered.AddRange(cards.OfType<BodyPartRogueLikeButton>().Select(static card => card.Type));
            return cards[0];
        };
        _game.Services.Resolve<ExpService>().Transfer(30);
        _game.Play(() => offered.Count > 0, atMost: 10);
        // Sorted and without repeats, because neither the order of the cards nor the number of
        // choices matters here.
        Assert.Equal([PartType.Legs_Jetpack, PartType.Legs_Lava], offered.Distinct().Order());
    }

    [Fact]
    public void Nobody_loses_health_by_borrowing()
    {
        foreach (
            PartType own in (PartType[])
                [PartType.Head_Wendy, PartType.Hands_CandyFist, PartType.Legs_Soda, PartType.Back_SweetCannon]
        )
            _game.Hero.SetBodyPart(own, 4);
        // Gives the new parts time to count towards his health before it is read.
        _game.Game.Run(0.5f);
        float before = MostHealth;
        _game.Services.Resolve<ExpService>().Transfer(30);
        _game.Play(() => _game.Player.LvlData.GameBodyPartsUsed.Count > 0, atMost: 10);
        _game.Game.Run(1);
        // The lower bound is the point of the test: a lent part may not replace a better one of
        // his own. The upper bound keeps the gain within half of what he had.
        Assert.InRange(MostHealth, before, before * 1.5f);
    }

    private float MostHealth => _game.World.Pool<MaxHealth>().Get(_game.Hero.Entity.Id).value;

    [Fact]
    public void The_only_part_on_offer_is_no_top_pick()
    {
        _game.Hero.BodyConstructorDirect.TryResetAllBodyParts();
        PartType[] worn = [PartType.Head_NemoPika, PartType.Hands_NemoBulba, PartType.Back_Roketacle];
        foreach (PartType own in worn)
            _game.Hero.SetBodyPart(own, 5);
        // With the other three places at level 5, wearing one of the two leg parts leaves just the
        // other to be offered.
        _game.Hero.SetBodyPart(PartType.Legs_Jetpack, 3);
        BodyPartRogueLikeButton? only = null;
        _game.Taste = cards =>
        {
            // Keeps the first part card it meets and passes over rows of skills, where it finds
            // none. SingleOrDefault throws if a row holds two parts, so this also checks that
            // there is only one.
            only ??= cards.OfType<BodyPartRogueLikeButton>().SingleOrDefault();
            return cards[0];
        };
        _game.Services.Resolve<ExpService>().Transfer(30);
        _game.Play(() => only is not null, atMost: 10);
        Assert.Equal(PartType.Legs_Lava, only!.Type);
        Assert.Equal("", only.RecommendedBar.Text.Text);
    }

    [Fact]
    public void Whoever_is_offered_help_is_asked_that_alone()
    {
        // Nearly dead when the wave ends, with a level gained too, so both the offer of help and
        // the choice are due at the same time.
        _game.World.Pool<StatsCurr>().Get(_game.Hero.Entity.Id).hp = 1;
        _game.Services.Resolve<ExpService>().Transfer(10);
        _game.Run.SkipCurrWave();
        _game.Game.Run(2);
        Assert.True(UIEvents.IsWindowOpen(GameScreen.HealReward));
        Assert.False(UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill));
        _game.Game.Tap("Heal");
        _game.Game.Run(2);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.HealReward));
        // The choice was only put off: it opens once the offer of help is answered.
        Assert.True(UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill));
    }

    /// <summary>Also if it lasts until the window has opened.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.5f)]
    public void A_press_that_was_to_steer_refuses_no_help(float seconds)
    {
        _game.World.Pool<StatsCurr>().Get(_game.Hero.Entity.Id).hp = 1;
        _game.Run.SkipCurrWave();
        // Stops as soon as the window is open, so the first press below falls into the time when
        // it may not answer yet.
        _game.Game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.HealReward));
        Rect goOn = _game
            .Game.AllOnScreen.Select(static thing => thing.Get<UIPlayerHealRewardWindow>())
            .OfType<UIPlayerHealRewardWindow>()
            .First()
            .CloseButton.Object.Require<Rect>();
        // It has nearly its size and its place.
        _game.Game.Run(0.15f);
        Press(goOn, seconds);
        Assert.True(UIEvents.IsWindowOpen(GameScreen.HealReward));
        // The same press again, now that the window has been up for over a second, has to close
        // it. Without this a button that never works would pass.
        Press(goOn, seconds);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.HealReward));
    }

    [Theory]
    [InlineData(GameScreen.PassiveAbilityRewardOffer, "Take it")]
    [InlineData(GameScreen.ChoisePassiveSkill, "New choice")]
    public void A_press_that_was_to_steer_gives_no_answer(GameScreen question, string answer)
    {
        if (question == GameScreen.PassiveAbilityRewardOffer)
        {
            IPassiveAbilityComponentProvider gift = _game.Services.Resolve<PassiveAbilitiesAsset>().presets[0];
            // Shown directly, with a handler that does nothing, since the clicks are counted at
            // the button itself.
            UIEvents.ShowWindow(question, new PassiveAbilityRewardOffer(static (_, _, _) => { }, gift, default, default));
        }
        else
        {
            // The very first choice is a plain one.
            for (int choice = 1; choice <= 2; choice++)
            {
                // Answers whatever is open before the next offer is queued. The first round's
                // choice is answered in the second round, and the second one stays open for the
                // press.
                _game.Game.RunUntil(() => !_game.Choose());
                _game.Game.Run(1);
                Choices.AddOffer(_ => _game.Services.Resolve<ChoisePassiveSkillService>().OnShowScreen());
            }
        }
        _game.Game.Run(0.15f);
        Button button = _game.Game.AllOnScreen.First(thing => thing.Name == answer).Require<Button>();
        int answers = 0;
        button.Clicked.Add(() => answers++);
        // Begun 0.15 s after the question appeared, so letting go may not count, although half a
        // second has passed by then. The later press is short and must give exactly one answer.
        Press(button.Object.Require<Rect>(), seconds: 0.5f);
        Assert.Equal(0, answers);
        Press(button.Object.Require<Rect>(), seconds: 0.1f);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void A_press_that_was_to_steer_takes_no_card()
    {
        _game.Services.Resolve<ExpService>().Transfer(10);
        _game.Game.RunUntil(() => Choices.IsChoosing);
        Rect card = _game
            .Game.AllOnScreen.Select(static thing => thing.Get<ChoiceCards>())
            .First(static row => row is { Cards.Count: > 0 })!
            .Cards[0]
            .Object.Require<Rect>();
        _game.Game.Run(0.2f);
        // Until all of them can be read.
        Press(card, seconds: 2.5f);
        // What matters is when the press began: held for 2.5 s, it ends when the cards can be read
        // and still picks none.
        Assert.True(Choices.IsChoosing);
        Press(card, seconds: 0.1f);
        Assert.False(Choices.IsChoosing);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_falls_with_a_new_level_learns_only_if_he_gets_up(bool getsUp)
    {
        _game.Services.Resolve<ExpService>().Transfer(10);
        // He falls right after the level is gained, before a choice has had time to open.
        Fall();
        _game.Game.Run(2);
        // The question whether he gets up comes first, and the choice waits behind it.
        Assert.False(Choices.IsChoosing);
        _game.Game.Tap(getsUp ? "Confirm" : "Decline");
        _game.Game.Run(0.5f);
        // Getting up opens the waiting choice and the run goes on; declining ends the run, and the
        // choice never comes.
        Assert.Equal(getsUp, Choices.IsChoosing);
        Assert.Equal(getsUp ? GameplayState.Running : GameplayState.Ended, _game.Run.GameplayState);
    }

    [Fact]
    public void A_pause_lies_over_what_a_boss_has_left()
    {
        Choices.AddAbility(progress: 1);
        LookAwayFromChoice();
        // Tapping the button of the pause must succeed while the choice is open below it;
        // afterwards the choice is still there and only the pause has gone.
        Assert.Equal("ok", _game.Game.Hand.Do("tap Go on"));
        _game.Game.Run(1);
        Assert.True(Choices.IsChoosing);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.Pause));
    }

    /// <summary>The cards have settled by then.</summary>
    private void LookAwayFromChoice()
    {
        _game.Game.RunUntil(() => Choices.IsChoosing);
        // Waits out the opening of the cards, so that the focus is lost over a choice that could
        // already be answered.
        _game.Game.Run(3);
        _game.Game.Hand.Do("focus off");
        _game.Game.Run(0.5f);
        _game.Game.Hand.Do("focus on");
    }

    [Fact]
    public void A_run_that_ends_leaves_no_choice_behind()
    {
        _game.Services.Resolve<ExpService>().Transfer(30);
        _game.Game.Run(1.5f);
        Assert.True(Choices.IsChoosing && Hold.IsHeld);
        // Ended while the first of two choices is open and the battle held, so an open window, a
        // waiting choice and a hold all have to be cleared away.
        _game.Run.EndNow(isWon: false);
        Assert.False(UIEvents.IsWindowOpen(PopupsType.BattleInformer));
        _game.Game.Run(2);
        // The run is over, so nobody could let go of a hold that was left behind.
        Assert.False(Choices.IsChoosing || Hold.IsHeld);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.ChoisePassiveSkill) || UIEvents.IsWindowOpen(GameScreen.ChoiseBodyPart));
        Assert.True(UIEvents.IsWindowOpen(GameScreen.Lose));
    }

    [Fact]
    public void A_heart_from_a_boss_is_spent_first_and_what_was_lent_comes_back_too()
    {
        _game.Hero.SetBodyPart(PartType.Legs_Jetpack, 1);
        // Counted with the lent jetpack on, to see later that getting up gives back all the parts.
        int worn = _game.Hero.BodyConstructor!.BodyItems.Count();
        DatabaseAbillities all = DatabaseAbillities.Of(_game.Game.Loop);
        int heart = all.Content.ToList().FindIndex(ability => ability.Kind == nameof(RLExtraLife));
        _game.Hero.RogueLike!.AddedAbillity(all.GetAbilityByIndex(heart)!, heart);
        int spent = 0;
        // Told the index of each ability removed; only the heart's is counted, so the sum is 1 if
        // it is used once.
        _game.Hero.RogueLike.Removed += index => spent += index == heart ? 1 : 0;
        _game.Game.Run(0.1f);
        Fall();
        Assert.False(_game.Hero.IsDeath);
        // He got up without being asked: the heart is used up and he wears as many parts as
        // before.
        Assert.Equal((1, worn), (spent, _game.Hero.BodyConstructor.BodyItems.Count()));

        // Now the offer, which nobody answers.
        _game.Game.Run(3);
        // No heart is left this time. The fight is held for the offer and the run still counts as
        // running, although he is dead.
        Fall();
        Assert.True(Hold.IsHeld && _game.Hero.IsDeath);
        Assert.Equal(GameplayState.Running, _game.Run.GameplayState);
        // Left unanswered for 8 s, the offer runs out and the run ends by itself.
        _game.Game.Run(8);
        Assert.Equal(GameplayState.Ended, _game.Run.GameplayState);
    }

    /// <summary>
    /// Presses at the middle of the button, holds for the given time and lets go at the same place.
    /// The second that follows lets windows open or close before the test looks.
    /// </summary>
    private void Press(Rect button, float seconds)
    {
        Vector2 place = button.ToPixel(button.Centre);
        _game.Game.Feel(new InputEvent(InputKind.PointerMove, place), new InputEvent(InputKind.PointerDown, place));
        _game.Game.Run(seconds);
        _game.Game.Feel(new InputEvent(InputKind.PointerUp, place));
        _game.Game.Run(1);
    }

    private void Fall()
    {
        World world = _game.World;
        // Health is written past the usual way of taking damage, so the change is marked by hand
        // as well. GetOrAdd allows for a mark that is already there.
        world.Pool<StatsCurr>().Get(_game.Hero.Entity.Id).hp = 0;
        world.Pool<HealthChangedTag>().GetOrAdd(_game.Hero.Entity.Id);
        _game.Game.Run(0.1f);
    }
}
