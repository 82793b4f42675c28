/*
 * Holds the kill total and raises onKillEnemy on each write, after the store, even if the value is
 * unchanged.
 */
namespace Game.Battle.Running;

public sealed class BattleStatisticsService
{
    private int _totalKills;

    public event Action? onKillEnemy;

    /// <summary>Whoever writes it tells the listeners.</summary>
    public int Player_TotalKills
    {
        get => _totalKills;
        set
        {
            _totalKills = value;
            onKillEnemy?.Invoke();
        }
    }
}
