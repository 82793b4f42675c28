using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Running;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Kinds;
using Game.Modes.Floors.Display;
using Toolkit.Windows;

namespace Game.Modes.Floors.Levels;

/// <summary>Counts a floor: who has to be fought where, what they carry, and how far the player has come with them.</summary>
public sealed class RoomProgression
{
    private readonly BattleStatisticsService _battleStatistics;
    private readonly Filter _filterAliveUnits;
    private readonly Filter _bosses;
    private readonly Pool<StatsCurr> _health;
    private readonly Pool<StatsBase> _fullHealth;
    private readonly RoomTotals[] _rooms;
    private int _currRoomIndex = -1;
    private int _killsOnLvlStart;
    private int _goneUnbeaten;
    private int _prevAliveUnits;

    public RoomProgression(
        FloorSettingsAsset settings,
        World world,
        BattleStatisticsService battleStatistics,
        EntityTemplates templates
    )
    {
        _battleStatistics = battleStatistics;
        _filterAliveUnits = world.Filter<UnitMarker>().Without<DestroyTag>().Build();
        _bosses = world.Filter<BossMarker>().With<StatsCurr>().With<StatsBase>().Build();
        (_health, _fullHealth) = (world.Pool<StatsCurr>(), world.Pool<StatsBase>());
        _rooms = [.. settings.rooms.Select(room => RoomTotals.Of(room, templates))];
        IsBossOnlyFloor = settings
            .rooms.SelectMany(room => room.waves)
            .SelectMany(wave => wave.enemies)
            .All(enemy => enemy.flags.Length > 0 && enemy.flags.All(flags => flags.Has(UnitFlags.Boss)));
        HasBoss = settings.rooms.Any(room => room.HasBoss);
        IsStaticUnitsOnlyFloor = _rooms.Any(room => room is { InWaves: 0, Immediate: > 0 });
    }

    /// <summary>Also a floor without any waves, such as one of sleeping guards.</summary>
    public bool IsBossOnlyFloor { get; }

    /// <summary>He may have brought his people.</summary>
    public bool HasBoss { get; }

    /// <summary>One room that has nobody but guards makes the whole floor theirs.</summary>
    public bool IsStaticUnitsOnlyFloor { get; }

    /// <summary>Nobody is fought there but bosses.</summary>
    internal bool IsBossFight => IsBossOnlyFloor && !IsStaticUnitsOnlyFloor;

    /// <summary>How much of the floor is done, from 0 to 1: by the fallen, or by what its boss has lost.</summary>
    public float ShareDone
    {
        get
        {
            if (!IsBossFight)
            {
                float gone = _battleStatistics.Player_TotalKills + _goneUnbeaten;
                return Math.Min(gone / Math.Max(_rooms.Sum(room => room.Enemies), 1), 1);
            }
            float left = 1;
            foreach (int boss in _bosses)
                left = Math.Clamp(_health.Get(boss).hp / _fullHealth.Get(boss).hp, 0, left);
            return 1 - left;
        }
    }

    public bool IsRoomContainsRewards(int room) => room < _rooms.Length && _rooms[room].Drops.Length > 0;

    /// <summary>One pack for each kind that the room's enemies carry.</summary>
    public bool TryGetRewardCurrency(int room, out IReadOnlyList<CurrencyPack> packs)
    {
        packs = room >= 0 && room < _rooms.Length ? _rooms[room].Currencies : [];
        return packs.Count > 0;
    }

    public int GetCurrentAliveUnits() => _filterAliveUnits.Count;

    /// <summary>Shows a query all that the floor's enemies carry, room by room, and asks for its result.</summary>
    public TResult? RewardsQuery<TContext, TResult>(
        Action<int, UnitDropData, TContext>? query,
        Func<TContext, TResult>? getResult,
        TContext context
    )
        where TResult : class
    {
        if (query is null || getResult is null)
            return null;
        for (int room = 0; room < _rooms.Length; room++)
            foreach (UnitDropData drop in _rooms[room].Drops)
                query(room, drop, context);
        return getResult(context);
    }

    /// <summary>Counts the fallen of a room from the first time it is asked for. Between waves all count as fallen.</summary>
    public bool GetRoomProgression(int room, int wave, out int killed, out int total)
    {
        (killed, total) = (0, 0);
        if (room < 0 || room >= _rooms.Length)
            return false;
        killed = total = _rooms[room].Enemies;
        if (wave < 0 || wave >= _rooms[room].Waves)
            return true;
        killed = _battleStatistics.Player_TotalKills - _killsOnLvlStart;
        if (_currRoomIndex != room)
        {
            // Who blew himself up, or never hatched, is out of the way as well.
            if (_currRoomIndex >= 0)
                _goneUnbeaten += Math.Max(_rooms[_currRoomIndex].Enemies - killed, 0);
            (_currRoomIndex, _killsOnLvlStart, killed) = (room, _battleStatistics.Player_TotalKills, 0);
        }
        return true;
    }

    /// <summary>Tells the screen, when someone has come or gone.</summary>
    public void TryUpdateRoomProgression(int room, int wave)
    {
        if (!GetRoomProgression(room, wave, out int killed, out int total) || GetCurrentAliveUnits() == _prevAliveUnits)
            return;
        _prevAliveUnits = GetCurrentAliveUnits();
        UpdateRoomProgression(isActive: true, total, killed);
    }

    /// <param name="killedEnemies">-1 for all.</param>
    public void UpdateRoomProgression(bool isActive, int totalEnemies, int killedEnemies) =>
        UIEvents.SendData(
            GameScreen.FloorsUIDefault,
            new OnUpdateRoomProgression(
                killedEnemies < 0 ? totalEnemies : killedEnemies,
                totalEnemies,
                isActive && !IsBossOnlyFloor
            )
        );

    private sealed record RoomTotals(int Waves, int InWaves, int Immediate, UnitDropData[] Drops, CurrencyPack[] Currencies)
    {
        public int Enemies => InWaves + Immediate;

        public static RoomTotals Of(RoomSettings room, EntityTemplates templates)
        {
            EnemyInfo[] enemies = [.. room.waves.Concat(room.wavesImmediate).SelectMany(wave => wave.enemies)];
            UnitDropData[] drops = [.. enemies.SelectMany(enemy => enemy.dropData).OfType<UnitDropData>()];
            return new RoomTotals(
                room.waves.Length,
                CountIn(room.waves, templates),
                CountIn(room.wavesImmediate, templates),
                drops,
                [
                    .. drops
                        .SelectMany(drop => drop.currencies)
                        .GroupBy(pack => pack.type)
                        .Select(packs => new CurrencyPack(packs.Key, packs.Sum(pack => pack.amount))),
                ]
            );
        }

        private static int CountIn(WaveSettings[] waves, EntityTemplates templates) =>
            waves.SelectMany(wave => wave.enemies).Sum(enemy => enemy.amount * PiecesOf(enemy, templates));

        /// <summary>One that bursts into others counts for all of them.</summary>
        private static int PiecesOf(EnemyInfo enemy, EntityTemplates templates)
        {
            if (enemy.GetPrefab(templates).ComponentsProvider?.TryGetComponent(out DivideEnemy division) != true)
                return 1;
            int pieces = 1;
            foreach (EnemyDivideData step in (division.enemyDevideData?.data ?? []).Skip(division.nextDivideIndex))
            {
                if (step.prefab is null)
                    break;
                pieces *= 1 + step.count;
            }
            return pieces;
        }
    }
}
