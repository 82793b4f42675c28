using System.Numerics;
using Engine.Scenes;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Spawning;

/// <summary>Packs of units that wait to be placed, a few in each step, so that no step has to make a whole horde.</summary>
public sealed class SpawnBuffer(
    UnitFactory factory,
    ExpWaveService expWaveService,
    LevelBoundsService levelBounds,
    ObjectPools pools,
    Chance chance
)
{
    private const int MAX_UNITS_IN_FRAME = 8;
    private const int MostPacksInFrame = 10;
    private const int RetryAttempts = 30;

    private readonly Queue<SpawnData> _packs = new(32);
    private readonly PointsGenerator _pointsGenerator = new(chance);
    private Vector3[] _positionsArray = new Vector3[64];
    private int _currBufferSpawned;

    /// <summary>The same units, all round one point.</summary>
    public struct SpawnData
    {
        public IEntityView? prefab;
        public UnitDropData? dropData;
        public EntityComponentsProvider? overrideComps;
        public PointsGenerator.SpawnArgs spawnArgs;
        public float speedMult;
    }

    /// <summary>The most of one template that live at once. The others come in any number.</summary>
    public Dictionary<IEntityView, int> MaxOnScene { get; } = [];

    public void Add(in SpawnData pack)
    {
        if (pack is { prefab: not null, spawnArgs.count: > 0 })
            _packs.Enqueue(pack);
    }

    /// <summary>The experience of those who didn't come goes to others.</summary>
    public void Clear()
    {
        while (_packs.TryDequeue(out SpawnData pack))
        {
            expWaveService.ReturnUnitToBank(pack.spawnArgs.count - _currBufferSpawned);
            _currBufferSpawned = 0;
        }
    }

    /// <param name="physics">With it nobody appears at an obstacle.</param>
    public void Process(EcsPhysics? physics)
    {
        int budget = MAX_UNITS_IN_FRAME;
        for (int i = 0; i < MostPacksInFrame && budget > 0 && _packs.TryPeek(out SpawnData pack); i++)
        {
            int first = _currBufferSpawned;
            int take = Math.Min(pack.spawnArgs.count - first, budget);
            _currBufferSpawned += take;
            bool isLast = _currBufferSpawned >= pack.spawnArgs.count;
            // Whoever is one too many doesn't come later, but leaves his experience to others.
            int most = Math.Min(take, RoomFor(pack.prefab!));
            expWaveService.ReturnUnitToBank(take - most);
            take = most;
            if (take > 0)
                budget -= Place(pack, first, take, physics);
            if (!isLast)
                continue;
            _packs.Dequeue();
            _currBufferSpawned = 0;
        }
    }

    private int RoomFor(IEntityView prefab) =>
        MaxOnScene.TryGetValue(prefab, out int most) && prefab is EntityView { Object.Template: { } template }
            ? Math.Max(most - pools.Of(template).ActiveCount, 0)
            : int.MaxValue;

    private int Place(in SpawnData pack, int first, int count, EcsPhysics? physics)
    {
        PointsGenerator.SpawnArgs args = pack.spawnArgs with { count = count, first = first };
        int found = _pointsGenerator.GetPoints(args, ref _positionsArray, RetryAttempts, physics);
        var settings = new UnitSetupSettings { overrideComps = pack.overrideComps, dropData = pack.dropData };
        for (int i = 0; i < found; i++)
            factory.TryCreate(pack.prefab, _positionsArray[i], FacingOf(i, found, args), settings, pack.speedMult);
        expWaveService.ReturnUnitToBank(count - found);
        return found;
    }

    /// <summary>Everyone looks to the middle, but lines march side by side.</summary>
    private Quaternion FacingOf(int unit, int units, in PointsGenerator.SpawnArgs args)
    {
        Vector3 pos = _positionsArray[unit];
        if (args.pattern.type != SpawnPattern.Lines)
            return TRSExtentions.GetLookRotationYFromToPos(pos, args.center);
        if (args.pattern.arg4 == 1)
            return TRSExtentions.GetLookRotationYByDirection(TRSExtentions.BACK);
        return levelBounds.LevelType switch
        {
            LevelType.VerticalLine => TRSExtentions.GetLookRotationYByDirection(
                pos.Z < args.center.Z ? TRSExtentions.FORWARD : TRSExtentions.BACK
            ),
            LevelType.HorizontalLine => TRSExtentions.GetLookRotationYByDirection(
                pos.X < args.center.X ? TRSExtentions.RIGHT : TRSExtentions.LEFT
            ),
            _ => TRSExtentions.GetLookRotationYFromToPos(_positionsArray[units / 2], args.center),
        };
    }
}
