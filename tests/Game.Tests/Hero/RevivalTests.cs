/*
 * Plays death and revival of a hero in a whole TestBattle, with popups, tweens and content
 * installed as the offered life needs them. The constructor builds the battle, and Dresser puts a
 * dressed hero into it during initialisation. Tests set the number of lives with Give, bring the
 * hero down with Kill and then step the battle. Death has two sides here: the hero's IsDeath flag
 * and the life of its entity in the world, which part ways while an offer is open.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Input;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero;
using Game.Kinds;
using Game.Profile.Remote;
using Game.Shell;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Start;
using Game.Tests.Battle;

namespace Game.Tests.Hero;

public class RevivalTests
{
    /// <summary>
    /// What the worn parts add to the 100 health a hero has without them, so full health is 114.
    /// </summary>
    private const int HealthOfPart = 14;

    private readonly TestBattle _battle;
    private readonly SceneObject _popups;

    /// <summary>Stands there dressed when the battle begins.</summary>
    private sealed class Dresser(HeroBuilderService builder) : Engine.Composition.IInitializable
    {
        public void Initialize() =>
            builder.ForceSetActiveHero(builder.CreateHero(HeroesType.Morty).Equip(PartType.Legs_Spider, 0));
    }

    public RevivalTests()
    {
        var loop = new GameLoop();
        // The content goes in first, because the popups collection is made from the content of
        // this loop.
        loop.Install(ContentFiles.Open());
        Tweens.Install(loop);
        _popups = PopupLayouts.Manager.Create(loop.Lasting);
        _battle = new TestBattle(
            loop: loop,
            bind: container =>
            {
                container.BindInstance(new SpellbookParts());
                container.BindInstance(new PopupsService(PopupsCollection.Of(GameContent.Of(loop))));
                container.Bind<Dresser>();
                // The hero must be the active one by the time the battle starts with it, so
                // Dresser gets a fixed place in the order of initialisation.
                container.Order<Dresser>(initialize: -75);
            }
        );
        // Lets the battle get going, so that the hero's entity and its components are there when a
        // test begins.
        _battle.Step(60);
    }

    /// <summary>
    /// Looked up anew at each use, so the properties below follow the hero that is active at that
    /// moment.
    /// </summary>
    private PlayerHero Hero => _battle.Get<HeroBuilderService>().ActiveHero!.Value;
    private int Entity => Hero.Entity.Id;
    private bool IsAlive => _battle.World.IsAlive(Hero.Entity);
    private float Health => _battle.Pool<StatsCurr>().Get(Entity).hp;

    [Fact]
    public void It_comes_with_the_health_of_its_parts_and_its_spells_run_in_battle_time()
    {
        Assert.Equal(100 + HealthOfPart, Health);
        var spell = (CountingSpell)Assert.Single(Hero.Model!.SpellManager.Spells);
        float before = spell.Time;
        _battle.Step(5);
        // The spell's clock must advance by the steps of the battle: five steps give five times
        // Delta.
        Assert.Equal(5 * TestBattle.Delta, spell.Time - before, 0.001);
    }

    [Fact]
    public void It_runs_only_while_the_game_does_and_finds_back_to_its_start()
    {
        // The start has to be saved before the hero is moved, since SetStartTransform goes back to
        // what was saved last.
        Hero.SaveStartTransform();
        Vector3 start = Hero.Position;
        Hero.OnStartMove();
        Assert.True(Hero.IsMove);
        Hero.OnBlockMove(true);
        Assert.False(Hero.IsMove);
        Hero.Transform.Position += Vector3.UnitX;
        Hero.SetStartTransform();
        Assert.Equal(start, Hero.Position);

        // The reference writes into the component itself. With a destination five units away the
        // agent wants to move, so only the state of the game loop decides whether the hero runs.
        ref NavAgent agent = ref _battle.Pool<NavAgent>().Get(Entity);
        (agent.isMove, agent.destination) = (true, start + Vector3.UnitX * 5);
        var animation = new PlayerMoveAnimationSystem(_battle.World, _battle.Get<TimeService>());
        Hero.SetGameLoopState(() => false);
        animation.Run();
        Assert.False(Hero.IsMove);
        Hero.SetGameLoopState(() => true);
        animation.Run();
        Assert.True(Hero.IsMove);
    }

    [Fact]
    public void A_free_life_is_spent_at_once_and_keeps_it_from_harm_for_two_seconds()
    {
        // With both kinds of life at hand the free one goes first and the offered one stays, hence
        // the counts 0 and 1 at the end.
        Give(free: 1, offered: 1);
        Kill();
        Assert.Equal(100 + HealthOfPart, Health);
        Assert.True(_battle.Pool<ImmortalTag>().Has(Entity));
        _battle.Step(102);
        Assert.False(_battle.Pool<ImmortalTag>().Has(Entity));
        Assert.Equal((0, 1), (_battle.Pool<ExtraLife>().Get(Entity).freeCount, _battle.Pool<ExtraLife>().Get(Entity).adCount));
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void An_offered_life_ends_in_life_or_in_a_lost_battle(bool accepts, bool canWatch, bool lives)
    {
        // A life can be offered for watching only once the network mediator is initialised.
        // Without that even an accepted offer ends in a lost battle.
        if (canWatch)
            Assert.True(
                NetworkMediator
                    .Initialize(new Dummy_NetworkMediator(), new Dummy_RemoteDataMediator(), [], null)
                    .IsCompletedSuccessfully
            );
        Give(free: 0, offered: 1);
        Kill();
        // The hero is down and has lost its parts, but the entity stays in the world as long as
        // the question is open.
        Assert.True(Hero.IsDeath && IsAlive);
        Assert.Empty(Hero.BodyConstructorDirect.BodyItems);

        // Gives the popup time to open before its buttons are collected.
        _battle.Step(50);
        var buttons = new List<Button>();
        _popups.Collect(buttons);
        if (accepts)
            Assert.Single(buttons, button => button.Object.Name == "Confirm" && button.IsActiveAndEnabled).Click();
        else
            for (int i = 0; i < 600; i++)
            {
                // What still heals him is too late.
                if (IsAlive)
                    _battle.Get<EventBus>().New<HealEvent>() = new HealEvent { target = Hero.Entity, amount = 5 };
                _battle.Step();
            }
        // The answer takes effect in the following steps and not in the click itself.
        _battle.Step(3);

        Assert.Equal(lives, IsAlive);
        Assert.Equal(lives, !Hero.IsDeath);
        if (!lives)
            return;
        Assert.Equal(100 + HealthOfPart, Health);
        Assert.Single(Hero.Model!.SpellManager.Spells);
    }

    /// <param name="steps">After so many he turns away: with the question just asked, or with its last second running.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(230)]
    public void An_offered_life_waits_for_who_has_turned_to_another_window(int steps)
    {
        Give(free: 0, offered: 1);
        Kill();
        _battle.Step(steps);
        InputState player = _battle.Loop.GetOrCreate<InputState>();
        player.BeginFrame([new(InputKind.FocusLost)]);
        // 600 steps without focus must not use up the time for the answer. Back at the window the
        // hero still lasts 150 steps, and after 450 more the offer has run out.
        _battle.Step(600);
        player.BeginFrame([new(InputKind.FocusGained)]);
        _battle.Step(150);
        Assert.True(IsAlive);
        _battle.Step(450);
        Assert.False(IsAlive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_life_left_the_battle_is_lost(bool hadSome)
    {
        // One case has an ExtraLife component with both counts at zero, the other adds none; both
        // must end the same way.
        if (hadSome)
            Give(free: 0, offered: 0);
        Kill();
        Assert.False(IsAlive);
        Assert.True(Hero.IsDeath);
    }

    /// <summary>
    /// Uses GetOrAdd, so it works whether or not the hero already has the component.
    /// </summary>
    private void Give(int free, int offered) => _battle.Pool<ExtraLife>().GetOrAdd(Entity).Init(free, offered);

    /// <summary>
    /// Health is written straight into the pool, so the tag has to be set by hand to tell the
    /// systems of the change. The two steps let them deal with the death before the test goes on.
    /// </summary>
    private void Kill()
    {
        _battle.Pool<StatsCurr>().Get(Entity).hp = 0;
        _battle.Pool<HealthChangedTag>().GetOrAdd(Entity);
        _battle.Step(2);
    }
}
