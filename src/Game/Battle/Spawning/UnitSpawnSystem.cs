/*
 * Turns spawn requests into units in a fixed order: entities to convert, marks whose delay has run
 * out, baked groups, then packs. The first three go to UnitFactory in every game mode. Packs wait
 * in SpawnBuffer for its Process call, which comes in Survivor only while the loop's wave timer
 * runs, and in Floors without physics. In Survivor, WaveSpawners fills the same buffer and empties
 * it when the sub-wave changes.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Battle.Waves;
using Game.Kinds;

namespace Game.Battle.Spawning;

/// <summary>Brings all units into the battle: from waves, from rooms, from marks on the ground, from others that burst.</summary>
public sealed class UnitSpawnSystem(
    World world,
    EventBus events,
    TimeService time,
    EcsPhysics physics,
    UnitFactory factory,
    SpawnBuffer buffer,
    WaveSpawners spawners,
    WaveModefiersService waves,
    CurrentGamemode gamemode,
    IWaveLoop? loop = null
) : ISystem
{
    private const int NoWave = -1;

    private readonly Pool<ConvertToUnitRequest> _conversions = world.Pool<ConvertToUnitRequest>();
    private readonly Pool<SpawnEnemyWithDelay> _delays = world.Pool<SpawnEnemyWithDelay>();
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _converted = world.Filter<ConvertToUnitRequest>().Without<DestroyTag>().Without<UnitMarker>().Build();
    private readonly Filter _marks = world.Filter<SpawnEnemyWithDelay>().With<TRS>().Without<DestroyTag>().Build();

    public void Init()
    {
        if (loop is null)
            waves.SetCurrWaveIndex(NoWave);
    }

    public void Run()
    {
        foreach (int entity in _converted)
        {
            // The settings are read out before the request goes, and removing it makes sure that
            // it is used only once.
            UnitSetupSettings settings = _conversions.Get(entity).settings;
            _conversions.Remove(entity);
            factory.SetupEntity(entity, settings);
        }
        RunDelayed();
        foreach (ref SpawnBakedEnemiesEvent baked in events.Take<SpawnBakedEnemiesEvent>())
            for (int i = 0; i < baked.amount; i++)
                SpawnBaked(baked, i);

        if (gamemode.Type == Gamemode.Survivor && loop is { IsWaveTimerPaused: false })
        {
            // Load comes first because it clears the buffer on a new sub-wave and would drop packs
            // taken before it. Process comes last so that it handles in this step what both
            // sources have added.
            spawners.Load(loop.CurrSubWave);
            TakePacks();
            spawners.Run();
            buffer.Process(physics);
        }
        else if (gamemode.Type == Gamemode.Floors)
        {
            TakePacks();
            buffer.Process(physics: null);
        }
    }

    private void RunDelayed()
    {
        foreach (int mark in _marks)
        {
            ref SpawnEnemyWithDelay delay = ref _delays.Get(mark);
            if ((delay.timeLeft -= time.deltaTime) > 0)
                continue;
            // A copy, since the factory still needs the prefab and the settings after the
            // component behind the ref is removed.
            SpawnEnemyWithDelay due = delay;
            // It comes once, even if something holds the mark's end up.
            _delays.Remove(mark);
            _requests.GetOrAdd(mark);
            factory.TryCreate(due.prefab, _places.Get(mark).pos, _places.Get(mark).rot, due.settings);
        }
    }

    private void SpawnBaked(in SpawnBakedEnemiesEvent baked, int unit)
    {
        TRS parent = baked.parentTRS;
        // Unlike the lists below, positions must have an entry for each unit up to amount.
        Vector3 pos = parent.TransformPoint(baked.positions[unit]);
        // A missing or all-zero quaternion is no rotation, so the unit then takes its parent's
        // alone.
        Quaternion rot = parent.rot * (At(baked.rotations, unit) is { } turn && turn != default ? turn : Quaternion.Identity);
        var settings = new UnitSetupSettings
        {
            writeResultToEntity = baked.writeResultToEntity,
            flags = At(baked.flags, unit),
            dropData = At(baked.dropData, unit),
            overrideComps = At(baked.overrideProviders, unit),
        };
        if (baked.useDelayedSpawn)
            factory.CreateDelayed(baked.prefab, pos, rot, settings, unit);
        else
            factory.TryCreate(baked.prefab, pos, rot, settings);
    }

    private void TakePacks()
    {
        foreach (ref SpawnUnitPackEvent pack in events.Take<SpawnUnitPackEvent>())
            buffer.Add(
                new SpawnBuffer.SpawnData
                {
                    prefab = pack.prefab,
                    overrideComps = pack.overrideComps,
                    spawnArgs = pack.spawnArgs,
                    speedMult = 1,
                }
            );
    }

    /// <summary>
    /// With a null list the comparison is false, so it gives default just as a short list does; for
    /// a struct that is its zero value, not null.
    /// </summary>
    private static T? At<T>(T[]? list, int index) => index < list?.Length ? list[index] : default;
}
