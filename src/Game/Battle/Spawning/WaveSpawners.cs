/*
 * Keeps a countdown for each enemy entry of the current sub-wave and sends a pack when it runs
 * down. Load must come before Run: it swaps the list, empties the shared SpawnBuffer, sets its
 * limits per prefab and announces bosses. Run hands ordinary packs to the buffer, while those with
 * the BossArena pattern go straight to UnitFactory. Whether a boss is announced, sent once or put
 * in the arena hangs on three separate settings: bossWaveSettings, IsBoss and the spawn pattern.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Battle.Waves;

namespace Game.Battle.Spawning;

/// <summary>Sends the enemies of a part of a wave, each sort at its own pace.</summary>
public sealed class WaveSpawners(
    World world,
    TimeService time,
    WorldObjectAspect objects,
    LevelBoundsService levelBounds,
    EntityTemplates templates,
    UnitFactory factory,
    SpawnBuffer buffer
)
{
    /// <summary>The boss's own mark takes over from the one that covers its delay.</summary>
    private const float MarkOverlap = 0.5f;

    private readonly List<Spawner> _spawners = [];
    private readonly Pool<BossMarker> _bosses = world.Pool<BossMarker>();
    private readonly Pool<Lifetime> _lifetimes = world.Pool<Lifetime>();
    private readonly Pool<BossArenaMarker> _arenas = world.Pool<BossArenaMarker>();
    private readonly Filter _standingArenas = world.Filter<BossArenaMarker>().With<TRS>().Without<DestroyTag>().Build();
    private SubWave? _currSubWave;

    private struct Spawner
    {
        public WaveEnemyData enemy;
        public IEntityView? prefab;
        public float timeLeft;
    }

    /// <summary>
    /// The offset is added to the first standing arena's position as it is, without the arena's
    /// rotation. With no arena, bosses come at the level's spawn centre, read anew at each use.
    /// </summary>
    private Vector3 BossSpawnPosition =>
        _standingArenas.TryGetFirst(out int arena)
            ? objects.TRS.Get(arena).pos + _arenas.Get(arena).localBossPos
            : levelBounds.SpawnCenterWithPredict;

    public void Load(SubWave? subWave)
    {
        // Load is called again and again with the same sub-wave, which must leave the countdowns
        // alone.
        if (subWave == _currSubWave)
            return;
        _currSubWave = subWave;
        _spawners.Clear();
        buffer.Clear();
        buffer.MaxOnScene.Clear();
        foreach (WaveEnemyData enemy in subWave?.enemies ?? [])
        {
            IEntityView? prefab = templates.Find(enemy.prefab);
            // A rate of 3 brings the first pack after 3 seconds and then one every 3. A rate of -3
            // starts at 0, so the first pack comes in the next Run, and later ones every 3 seconds
            // as well.
            _spawners.Add(
                new Spawner
                {
                    enemy = enemy,
                    prefab = prefab,
                    timeLeft = MathF.Max(enemy.spawnRate, 0),
                }
            );
            // If two entries share a prefab, the later one's limit holds.
            if (prefab is not null)
                buffer.MaxOnScene[prefab] = enemy.maxOnScene;
        }
        if (subWave?.bossWaveSettings is { } settings)
            AnnounceBoss(subWave, settings);
    }

    public void Run()
    {
        for (int i = 0; i < _spawners.Count; i++)
        {
            Spawner spawner = _spawners[i];
            spawner.timeLeft -= time.deltaTime;
            if (!(spawner.timeLeft > 0))
            {
                SpawnEnemiesPack(spawner);
                // Adding instead of setting carries the overshoot into the next round, so the pace
                // doesn't drift. In a boss sub-wave the added time is so long that no second pack
                // comes.
                spawner.timeLeft += _currSubWave!.IsBoss ? float.MaxValue / 2 : MathF.Abs(spawner.enemy.spawnRate);
            }
            // Spawner is a struct, so the changed copy must be written back.
            _spawners[i] = spawner;
        }
    }

    /// <summary>Until the bosses are there, something must tell that the fight isn't over.</summary>
    private void AnnounceBoss(SubWave subWave, BossWaveSettings settings)
    {
        float longest = 0;
        IEntityView? marker = settings.spawningMarker.Length > 0 ? templates.Find(settings.spawningMarker) : null;
        foreach (WaveEnemyData enemy in subWave.enemies)
        {
            // Negative rates count as 0 here. Rates of 3 and 5 give 5, so the BossMarker entity
            // below gets 5.5 seconds, half a second more than the slowest boss needs.
            longest = MathF.Max(longest, enemy.spawnRate);
            if (marker is null)
                continue;
            int mark = world.Create();
            if (objects.CreateView(mark, marker, BossSpawnPosition, Quaternion.Identity) is not null)
                _lifetimes.GetOrAdd(mark).value = enemy.spawnRate;
        }
        int stay = world.Create();
        _bosses.Add(stay);
        _lifetimes.Add(stay).value = longest + MarkOverlap;
    }

    private void SpawnEnemiesPack(in Spawner spawner)
    {
        WaveEnemyData enemy = spawner.enemy;
        if (spawner.prefab is not { } prefab)
        {
            Log.Error("SpawnEnemies, WaveEnemyData or prefab is null.");
            return;
        }
        Vector3 center = levelBounds.SpawnCenterWithPredict;
        if (enemy.spawnPattern.type == SpawnPattern.BossArena)
        {
            Vector3 place = BossSpawnPosition;
            Quaternion facing = TRSExtentions.GetLookRotationYFromToPos(place, center);
            var settings = new UnitSetupSettings { dropData = enemy.specialReward, flags = UnitFlags.Boss };
            for (int i = 0; i < enemy.packCount; i++)
                factory.TryCreate(prefab, place, facing, settings, enemy.speedMult);
            return;
        }
        buffer.Add(
            new SpawnBuffer.SpawnData
            {
                prefab = prefab,
                dropData = enemy.specialReward,
                speedMult = enemy.speedMult,
                spawnArgs = new PointsGenerator.SpawnArgs
                {
                    pattern = enemy.spawnPattern,
                    count = enemy.packCount,
                    center = center,
                    minMaxRange = levelBounds.UnitMinMaxSpawnRange,
                    bounds = levelBounds.SpawnBounds,
                },
            }
        );
    }
}
