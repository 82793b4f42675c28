/*
 * Sets up a player-versus-player battle with one steered hero and one run by the computer, then
 * checks the components each received. The spawn system works on heroes that already exist, so the
 * player's hero is made active and the opponent registered before Init and InitAIPlayers run.
 */
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Hero;
using Game.Kinds;
using Game.Modes.PvP;
using Game.Profile.Saves;

namespace Game.Tests.Battle;

public class DuelTests
{
    [Fact]
    public void The_computers_hero_hunts_the_players_and_both_can_be_hurt()
    {
        // Filled by the bind callback while the battle is being constructed, so it can be used
        // once the constructor has returned.
        AIPlayerService opponents = null!;
        var battle = new TestBattle(
            Gamemode.PvP,
            bind: container =>
            {
                // It asks for the player's record only when it makes up an opponent.
                container.BindInstance(new SavesService(null!));
                container.BindInstance(opponents = container.Create<AIPlayerService>());
            }
        );
        var heroes = battle.Get<HeroBuilderService>();
        heroes.ForceSetActiveHero(heroes.CreateHero(HeroesType.Morty));
        opponents.AddAIPlayer(HeroesType.Lago, []);
        var spawn = battle.Container.Create<PlayerSpawnSystem>();
        spawn.Init();
        spawn.InitAIPlayers();

        PlayerHero player = heroes.ActiveHero!.Value;
        PlayerHero opponent = opponents.AIPlayers[0].Value;
        Assert.True(battle.Pool<JoystickInput>().Has(player.Entity.Id));
        Assert.False(battle.Pool<JoystickInput>().Has(opponent.Entity.Id));
        Assert.True(battle.Pool<PlayerMarker>().Get(opponent.Entity.Id).isAI);
        Assert.Equal((true, false), (player.IsSteered, opponent.IsSteered));
        // The opponent's target is the player's hero, which is what makes it hunt him.
        Assert.Equal(player.Entity, battle.Pool<TargetEntity>().Get(opponent.Entity.Id).value);
        Assert.False(battle.Pool<ExtraLife>().Has(opponent.Entity.Id));
        // What follows has to hold for both sides alike: the same attack layer, and a collector
        // that reaches further than zero.
        foreach (PlayerHero hero in (PlayerHero[])[player, opponent])
        {
            Assert.Equal(19, (int)battle.Pool<DefaultAttackLayer>().Get(hero.Entity.Id).value);
            Assert.True(hero.PlayerSharedData.default_CollectablesCollector.range > 0);
        }
    }
}
