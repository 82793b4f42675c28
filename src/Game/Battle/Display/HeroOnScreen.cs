using Game.Battle.Loot;
using Game.Hero;
using Game.Hero.Aiming;
using Game.Looks.Heroes;

namespace Game.Battle.Display;

/// <summary>All that tells a player how his hero is doing.</summary>
public static class HeroOnScreen
{
    private const int PlayerStyle = 0;
    private const int OpponentStyle = 1;

    public static void Add(PlayerHero hero, bool isPlayerControlled)
    {
        if (hero.HealthBar is null)
        {
            UnitHealth bar = UnitHealth.AddTo(hero.Object);
            hero.HealthBar = bar;
            hero.Object.Add(new HeroEyes { Hero = hero });
            HeroPain.AddTo(hero.Object, hero.LESAggregator);
            HeroMark.AddTo(hero.Object, isRival: !isPlayerControlled);
            if (isPlayerControlled)
                AddForPlayer(hero, bar);
        }
        (hero.HealthBar as UnitHealth)?.SetColorStyle(isPlayerControlled ? PlayerStyle : OpponentStyle);
    }

    private static void AddForPlayer(PlayerHero hero, UnitHealth bar)
    {
        hero.IsSteered = true;
        PlayerHealthUi ring = PlayerHealthUi.AddTo(hero.Object);
        bar.Changed += ring.ShowLoss;
        DamageTextManager.AddTo(hero.Object, hero.LESAggregator);
        DamageFrame.Add(hero.Object.Scene!, hero.LESAggregator, bar, () => hero.IsGameRunned());
        Heartbeat.AddTo(hero.Object, bar);
        AmountFxManager amounts = hero.Object.AddChild("Rewards").Add<AmountFxManager>();
        hero.LESAggregator.AddCodeEventListener<OnShowLevelReward>(amounts, amounts.Show);
        PlayerLevelUpFx growth = hero.Object.AddChild("Growth").Add<PlayerLevelUpFx>();
        hero.LESAggregator.AddCodeEventListener<OnShowLevelUp>(growth, growth.Show);
    }
}
