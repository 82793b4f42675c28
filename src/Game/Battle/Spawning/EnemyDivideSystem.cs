/*
 * Turns a dying unit into a request for a pack of smaller ones. Nothing is created here: Run
 * raises a SpawnUnitPackEvent with the prefab, the components and the place, for others to act on.
 * The filter wants a DestroyRequest but no DestroyTag, so this must run after the request is made
 * and before the tag is set, while the unit still has its TRS.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Spawning;

/// <summary>Who comes out of a unit that bursts. What they are made of may say how they burst in turn.</summary>
public struct DivideEnemy
{
    public DividingEnemyData? enemyDevideData;
    /// <summary>
    /// Index into data of the entry to use at the next death. One outside the array ends the
    /// dividing: with two entries, 2 yields nothing.
    /// </summary>
    public int nextDivideIndex;
}

public sealed class DividingEnemyData
{
    public EnemyDivideData[] data = [];
}

public struct EnemyDivideData
{
    public EntityView? prefab;
    public EntityComponentsProvider? components;
    public int count;
}

public sealed class EnemyDivideSystem(World world, EventBus events, LevelBoundsService levelBounds) : ISystem
{
    private static readonly Vector2 s_range = new(0.25f, 0.75f);

    private readonly Pool<DivideEnemy> _divisions = world.Pool<DivideEnemy>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _dying = world
        .Filter<DivideEnemy>()
        .With<TRS>()
        .With<DivideOnDeathTag>()
        .With<DestroyRequest>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int unit in _dying)
        {
            DivideEnemy division = _divisions.Get(unit);
            int next = division.nextDivideIndex;
            if (division.enemyDevideData?.data is not { } data || next < 0 || next >= data.Length)
                continue;
            // The pattern is left unset and so is Chaotic, whose value is 0: the pieces come 0.25
            // to 0.75 away from where the unit died.
            events.New<SpawnUnitPackEvent>() = new SpawnUnitPackEvent
            {
                prefab = data[next].prefab,
                overrideComps = data[next].components,
                spawnArgs = new PointsGenerator.SpawnArgs
                {
                    count = data[next].count,
                    center = _places.Get(unit).pos,
                    minMaxRange = s_range,
                    bounds = levelBounds.SpawnBounds,
                },
            };
        }
    }
}
