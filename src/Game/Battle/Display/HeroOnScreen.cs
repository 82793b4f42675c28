/*
 * Equips a hero with the displays and sounds that follow his health, and wires them to his events.
 * Add gives both kinds of hero a health bar, eyes, pain and a mark, then branches: the player's
 * hero gets rings, numbers, warnings and rewards, a rival gets sounds only. The bar is made first,
 * because the player's displays listen to it.
 */
using Game.Battle.Loot;
using Game.Battle.Views;
using Game.Hero;
using Game.Hero.Aiming;
using Game.Looks.Heroes;
using Game.Looks.Sounds;

namespace Game.Battle.Display;

/// <summary>All that tells a player how his hero is doing.</summary>
public static class HeroOnScreen
{
    private const int PlayerStyle = 0;
    private const int OpponentStyle = 1;

    public static void Add(PlayerHero hero, bool isPlayerControlled)
    {
        // The bar doubles as the sign that all is in place. A second call would otherwise add
        // every listener twice; as it is, it changes only the colour style, not the player's or
        // rival's parts.
        if (hero.HealthBar is null)
        {
            UnitHealth bar = UnitHealth.AddTo(hero.Object);
            hero.HealthBar = bar;
            hero.Object.Add(new HeroEyes { Hero = hero });
            HeroPain.AddTo(hero.Object, hero.LESAggregator);
            HeroMark.AddTo(hero.Object, isRival: !isPlayerControlled);
            if (isPlayerControlled)
                AddForPlayer(hero, bar);
            else
                AddForRival(hero);
        }
        (hero.HealthBar as UnitHealth)?.SetColorStyle(isPlayerControlled ? PlayerStyle : OpponentStyle);
    }

    /// <summary>Whoever strikes him hears that it was a hit, and a squeal if it was a good one.</summary>
    private static void AddForRival(PlayerHero hero)
    {
        hero.LESAggregator.AddCodeEventListener<HitTaken>(hero, _ => Sound(Effect.Hit, 0.9f));
        // Pained comes from the HeroPain added before, which leaves out scratches, so the squeal
        // is rarer than the hit.
        hero.LESAggregator.AddCodeEventListener<Pained>(hero, _ => Sound(Effect.EnemyDeath, 0.7f));

        void Sound(Effect effect, float pitch) => hero.Loop.TryGet<GameSounds>()?.PlayAt(effect, hero.Position, pitch: pitch);
    }

    private static void AddForPlayer(PlayerHero hero, UnitHealth bar)
    {
        hero.IsSteered = true;
        PlayerHealthUi ring = PlayerHealthUi.AddTo(hero.Object);
        bar.Changed += ring.ShowLoss;
        DamageTextManager.AddTo(hero.Object, hero.LESAggregator);
        // Passed as a function, so that the state of the game is read when asked for and not fixed
        // now.
        DamageFrame.Add(hero.Object.Scene!, hero.LESAggregator, bar, () => hero.IsGameRunned());
        EdgeWarnings.Add(hero.Object.Scene!);
        Heartbeat.AddTo(hero.Object, bar);
        AmountFxManager amounts = hero.Object.AddChild("Rewards").Add<AmountFxManager>();
        hero.LESAggregator.AddCodeEventListener<OnShowLevelReward>(amounts, amounts.Show);
        PlayerLevelUpFx growth = hero.Object.AddChild("Growth").Add<PlayerLevelUpFx>();
        hero.LESAggregator.AddCodeEventListener<OnShowLevelUp>(growth, growth.Show);
    }
}
