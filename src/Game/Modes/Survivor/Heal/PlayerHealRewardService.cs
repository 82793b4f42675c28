using Engine.Worlds;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Heal;

/// <summary>Offers a hero who is nearly down to patch him up, a few times a run. The battle waits for the answer.</summary>
public sealed class PlayerHealRewardService(World world, BattlePace pace, BattleHold hold)
{
    private const string Holder = "Heal offer";

    /// <summary>Of all his health, at most.</summary>
    private const float healthPercent = 0.35f;
    private const int MostOffers = 2;

    private int _offers;

    /// <returns>False if there is nothing to offer; then nothing is called back either.</returns>
    public bool TryShowReward(Action onDone)
    {
        if (_offers >= MostOffers || !pace.IsPlayerAlive || !world.TryUnpack(pace.Player!.Entity, out int player))
            return false;
        Pool<MaxHealth> most = world.Pool<MaxHealth>();
        Pool<StatsCurr> stats = world.Pool<StatsCurr>();
        if (!most.Has(player) || !stats.Has(player))
            return false;
        var health = new ADPlayerHealthData(pace.Player.Entity, LetGo, stats.Get(player).hp, most.Get(player).value);
        if (health.PercentHP > healthPercent)
            return false;
        _offers++;
        hold.Hold(Holder);
        UIEvents.ShowWindow(GameScreen.HealReward, health);
        if (UIEvents.IsWindowOpen(GameScreen.HealReward))
            return true;
        hold.LetGo(Holder);
        return false;

        void LetGo()
        {
            hold.LetGo(Holder);
            onDone();
        }
    }
}

/// <param name="onDone">Called when the player has decided.</param>
public readonly record struct ADPlayerHealthData(Entity player, Action onDone, float currHP, float maxHP)
{
    public float PercentHP => maxHP > 0 ? currHP / maxHP : 1;
}
