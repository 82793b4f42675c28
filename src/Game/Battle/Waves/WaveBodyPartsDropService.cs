/*
 * Keeps the drop schedule of the current wave and pays it out on request. RecalculateData refills
 * the schedule and restarts the clock, Tick moves the clock on, and TrySpawnBodyItems spawns what
 * has come due.
 */
using System.Numerics;
using Game.Battle.Loot;
using Game.Battle.Space;
using Game.Battle.Spawning;

namespace Game.Battle.Waves;

/// <summary>Lets the next kill leave what is due of a wave's parts.</summary>
public sealed class WaveBodyPartsDropService(PartDrops parts, LevelBoundsService levelBounds)
{
    private readonly List<WaveBodyPartsDropData.DropInfo> _itemsForDrop = [];
    private int _currItemIndex;
    private float _currWaveTime;

    /// <summary>A wave begins.</summary>
    public void RecalculateData(WaveBodyPartsDropData? drops, float totalTime)
    {
        (_currItemIndex, _currWaveTime) = (0, 0);
        _itemsForDrop.Clear();
        // Without drop data the list stays empty and nothing spawns in this wave.
        drops?.FillData(_itemsForDrop, totalTime);
    }

    public void Tick(float delta) => _currWaveTime += delta;

    public void TrySpawnBodyItems(Vector3 position)
    {
        int due = 0;
        // Relies on ascending times, and the index never steps back within a wave, so no drop is
        // paid twice. With single items at 10, 20 and 30 seconds, a first call at 25 spawns two
        // together.
        for (; _currItemIndex < _itemsForDrop.Count && _itemsForDrop[_currItemIndex].time <= _currWaveTime; _currItemIndex++)
            due += _itemsForDrop[_currItemIndex].itemsAmount;
        if (due > 0)
            parts.Spawn(due, new PointsGenerator.SpawnArgs { center = position, bounds = levelBounds.SpawnBounds });
    }
}
