using System.Numerics;
using Engine.Worlds;
using Game.Battle.Spawning;
using Game.Battle.Views;

namespace Game.Battle.Loot;

/// <summary>What drops of one kind look like, and how far they fly unless told otherwise.</summary>
public interface ICollectableSpawnDataFiller<T>
    where T : struct
{
    Vector2 SpawnPosSpread { get; }

    /// <summary>None for what can't be shown; the reason is logged.</summary>
    EntityView? FindView(in T value);
}

public static class CollectableDataExtentions
{
    private const int RetryAttempts = 200;

    // All drops are placed one after the other.
    [ThreadStatic]
    private static Vector3[]? t_bufferPositions;

    /// <summary>Lets the values fall out, thrown from the centre or lying at their places at once.</summary>
    public static void Spawn<T>(
        this ICollectableSpawnDataFiller<T> filler,
        List<T> values,
        EventBus events,
        PointsGenerator generator,
        PointsGenerator.SpawnArgs args,
        bool useDropAnimation
    )
        where T : struct
    {
        if (values.Count == 0)
            return;
        args = args with
        {
            count = values.Count,
            minMaxRange = args.minMaxRange == default ? filler.SpawnPosSpread : args.minMaxRange,
        };
        t_bufferPositions ??= new Vector3[64];
        int found = generator.GetPoints(args, ref t_bufferPositions, RetryAttempts);
        for (int i = 0; i < values.Count; i++)
        {
            if (filler.FindView(values[i]) is not { } view)
                continue;
            // Where there is no room left it stays where it fell.
            Vector3 place = i < found ? t_bufferPositions[i] : args.center;
            events.New<SpawnCollectableEvent<T>>() = new SpawnCollectableEvent<T>
            {
                prefab = view,
                spawnPos = useDropAnimation ? args.center : place,
                animFlyToPos = useDropAnimation ? place : null,
                data = values[i],
                pickUpAnimation = true,
            };
        }
    }
}
