/*
 * Offers buttons that load or clear a running battle: orbs spawned in bulk, orbs or units killed,
 * a wave skipped. The tools outlive the battle, so each press asks anew for the battle and the
 * scene's services, and does nothing if they are absent. Spawning finds places first and then
 * raises one event for each.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Loot;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Modes.Survivor.Run;
using Toolkit.Debugging;
using Toolkit.Utils;

namespace Game.Tools;

/// <summary>Sparks as many as one likes, to see what a battle can bear.</summary>
internal sealed class Orbs_DebugService(GameLoop loop, DataProvider<EcsStartupService> battle) : DebugServiceBase
{
    private const int Retries = 30;

    private readonly PointsGenerator _generator = new(loop.Chance);
    private readonly FieldRef<int> _spawnCount = new(1000);
    private readonly FieldRef<int> _prefabIndex = new(0);
    private readonly FieldRef<bool> _useBillboardRotate = new(false);
    /// <summary>
    /// Passed by ref, so GetPoints can put another array in its place; kept between presses to be
    /// used again.
    /// </summary>
    private Vector3[] _places = new Vector3[512];

    protected override void OnInitialize() =>
        OptionsBuilder
            .SetCathegory("Orbs")
            .SetOrder(50)
            .AddField("SpawnCount", _spawnCount)
            .AddField("PrefabIndex", _prefabIndex)
            .AddField("AttachBillboard", _useBillboardRotate)
            .AddButton("Spawn", Spawn)
            .AddButton("KillAll", () => battle.Value?.Events.KillCollectable<OrbMarker>());

    /// <summary>
    /// Leaves quietly when there is no battle, orb data or level bounds, but logs an index that is
    /// out of range, since that is the user's own entry.
    /// </summary>
    private void Spawn()
    {
        if (battle.Value is not { } running || Played.Find<CollectableData>() is not { OrbData.orbTiers: var tiers })
            return;
        if (Played.Find<LevelBoundsService>() is not { } bounds)
            return;
        // Guards the indexing in the loop below. With 4 tiers, 0 to 3 pass; with none, no index
        // does.
        if (_prefabIndex < 0 || _prefabIndex >= tiers.Length)
        {
            Log.Error($"Orb PrefabIndex should be between and includes: 0 and {tiers.Length - 1}");
            return;
        }
        // Built at each press, so it takes the count and the level bounds as they are now.
        var request = new PointsGenerator.SpawnArgs(
            new SpawnPatternArgs { type = SpawnPattern.Chaotic },
            _spawnCount,
            bounds.SpawnCenterWithPredict,
            bounds.UnitMinMaxSpawnRange,
            bounds.SpawnBounds
        );
        // The count found decides how much of the array is read. What lies beyond it may be left
        // from an earlier, larger spawn.
        int found = _generator.GetPoints(request, ref _places, Retries);
        foreach (Vector3 place in _places.AsSpan(0, found))
            running.Events.New<SpawnCollectableEvent<Orb>>() = new SpawnCollectableEvent<Orb>
            {
                prefab = tiers[_prefabIndex].prefab,
                spawnPos = place,
            };
    }
}

/// <summary>
/// Both buttons go through null-conditional calls, so pressing them outside a battle has no effect.
/// </summary>
internal sealed class Enemies_DebugService(DataProvider<EcsStartupService> battle) : DebugServiceBase
{
    protected override void OnInitialize() =>
        OptionsBuilder
            .SetCathegory("Enemies")
            .SetOrder(51)
            .AddButton("KillAll", () => battle.Value?.Events.KillAllUnits())
            .AddButton("Skip wave", static () => Played.Find<GameLoopStateMachineService>()?.SkipCurrWave());
}
