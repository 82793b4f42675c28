using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Running;
using Game.Battle.Spawning;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Merge;
using Game.Modes.Floors.Display;
using Game.Screens;
using Game.Toolkit.Windows;

namespace Game.Modes.Floors.Levels;

/// <summary>Counts a floor: who has to be fought where, what they carry, and how far the player has come with them.</summary>
public sealed class RoomProgression
{
    private readonly BattleStatisticsService _battleStatistics;
    private readonly Filter _filterAliveUnits;
    private readonly RoomTotals[] _rooms;
    private int _currRoomIndex = -1;
    private int _killsOnLvlStart;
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
        _rooms = [.. settings.rooms.Select(room => RoomTotals.Of(room, templates))];
        IsBossOnlyFloor = settings
            .rooms.SelectMany(room => room.waves)
            .SelectMany(wave => wave.enemies)
            .All(enemy => enemy.flags.Length > 0 && enemy.flags.All(flags => flags.Has(UnitFlags.Boss)));
        IsStaticUnitsOnlyFloor = settings.rooms.Any(room => room is { waves.Length: 0, wavesImmediate.Length: > 0 });
    }

    /// <summary>Also a floor without any waves.</summary>
    public bool IsBossOnlyFloor { get; }

    /// <summary>One room that has nobody but guards makes the whole floor theirs.</summary>
    public bool IsStaticUnitsOnlyFloor { get; }

    public bool IsRoomContainsRewards(int room) => room < _rooms.Length && _rooms[room].Drops.Length > 0;

    /// <summary>One pack for each kind that the room's enemies carry.</summary>
    public IReadOnlyList<CurrencyPack> GetRewardCurrency(int room) => _rooms[room].Currencies;

    /// <summary>What everyone on the floor carries, room by room.</summary>
    public IEnumerable<UnitDropData> AllDrops => _rooms.SelectMany(room => room.Drops);

    public int TotalOf(int room) => _rooms[room].Enemies;

    /// <summary>Tells the screen, when someone has come or gone.</summary>
    public void TryUpdateRoomProgression(int room, int wave)
    {
        if (_filterAliveUnits.Count == _prevAliveUnits)
            return;
        _prevAliveUnits = _filterAliveUnits.Count;
        if (_currRoomIndex != room)
            (_currRoomIndex, _killsOnLvlStart) = (room, _battleStatistics.Player_TotalKills);
        int killed = wave < 0 ? 0 : _battleStatistics.Player_TotalKills - _killsOnLvlStart;
        UpdateRoomProgression(isActive: true, TotalOf(room), killed);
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

    private sealed record RoomTotals(int Enemies, UnitDropData[] Drops, CurrencyPack[] Currencies)
    {
        public static RoomTotals Of(RoomSettings room, EntityTemplates templates)
        {
            EnemyInfo[] enemies = [.. room.waves.Concat(room.wavesImmediate).SelectMany(wave => wave.enemies)];
            UnitDropData[] drops = [.. enemies.SelectMany(enemy => enemy.dropData).OfType<UnitDropData>()];
            return new RoomTotals(
                enemies.Sum(enemy => enemy.amount * PiecesOf(enemy, templates)),
                drops,
                [
                    .. drops
                        .SelectMany(drop => drop.currencies)
                        .GroupBy(pack => pack.type)
                        .Select(packs => new CurrencyPack(packs.Key, packs.Sum(pack => pack.amount))),
                ]
            );
        }

        /// <summary>One that bursts into others counts for all of them.</summary>
        private static int PiecesOf(EnemyInfo enemy, EntityTemplates templates)
        {
            if (templates.Get(enemy.prefab).ComponentsProvider?.TryGetComponent(out DivideEnemy division) != true)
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
