using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Kinds;

namespace Game.Battle.Players;

/// <summary>Something the hero may attack. Boxes count as targets but are not looked at.</summary>
public readonly record struct NearTarget(Entity Entity, IEntityView? View);

/// <summary>What a hero's body, parts and skills know about the battle around it.</summary>
public sealed class PlayerSharedData
{
    private readonly List<NearTarget> _nearestEnemies = [];
    private World? _world;

    /// <summary>The battle it is in. A hero is dressed before its battle begins, and in the menu there is none.</summary>
    public World ecsWorld => _world ?? throw new InvalidOperationException("The hero is in no battle.");
    public EcsPhysics? ecsPhysics { get; set; }
    public bool IsInBattle => _world is not null;
    public CharacterStats stats { get; } = new();
    public Entity playerEntity { get; private set; }

    /// <summary>The one it aims at, if any.</summary>
    public Entity? nearestEnemy { get; set; }
    public IEntityView? enemyView { get; set; }
    public float minLookDistance { get; set; } = 4;
    public Gamemode gamemodeType { get; set; }

    /// <summary>By which share it reaches further for things than its collector says.</summary>
    public float magnetRadius { get; set; }

    /// <summary>How it picks things up, for whoever has kept it from that for a while.</summary>
    public CollectablesCollector default_CollectablesCollector { get; set; }
    public int maxEnemiesCount { get; set; } = 100;

    /// <summary>It aims at a box with a bonus.</summary>
    public bool boxTargeting { get; set; }

    public IReadOnlyList<NearTarget> nearestEnemies => _nearestEnemies;

    public void Enter(World world, Entity player) => (_world, playerEntity) = (world, player);

    public void ClearNearestEnemies() => _nearestEnemies.Clear();

    /// <summary>Forgets those that are gone or about to go.</summary>
    public void ClearDeathEnemy(Pool<DestroyTag> dying)
    {
        for (int i = _nearestEnemies.Count - 1; i >= 0; i--)
            if (!ecsWorld.TryUnpack(_nearestEnemies[i].Entity, out int enemy) || dying.Has(enemy))
                _nearestEnemies.RemoveAt(i);
    }

    public void AddNearestEnemy(Entity entity, IEntityView? view) => Add(new NearTarget(entity, view));

    public void AddNearestBox(Entity entity, IEntityView? view)
    {
        (nearestEnemy, enemyView, boxTargeting) = (entity, view, true);
        Add(new NearTarget(entity, null));
    }

    /// <summary>Whom the hero's attacks hit.</summary>
    public PhysicsLayer GetLayers() =>
        ecsWorld.TryUnpack(playerEntity, out int player)
            ? ecsWorld.Pool<DefaultAttackLayer>().GetAttackLayerOrDefault(player)
            : PhysicsLayer.None;

    /// <summary>The body of any enemy around.</summary>
    public Transform? GetRandomEnemies(Random random)
    {
        if (!CheckAvailableEnemies())
            return null;
        int left = random.Next(CountViews());
        foreach (NearTarget enemy in _nearestEnemies)
            if (enemy.View is { } view && left-- == 0)
                return BodyOf(view);
        return null;
    }

    public bool CheckAvailableEnemies() => CountViews() > 0;

    public Transform? GetLastEnemy() => FindLastEnemy() is { View: { } view } ? BodyOf(view) : null;

    /// <summary>The farthest of those around.</summary>
    public NearTarget? FindLastEnemy()
    {
        for (int i = _nearestEnemies.Count - 1; i >= 0; i--)
            if (_nearestEnemies[i].View is not null)
                return _nearestEnemies[i];
        return null;
    }

    private static Transform BodyOf(IEntityView view) => view.ModelTransform ?? view.transform;

    private int CountViews()
    {
        int count = 0;
        foreach (NearTarget enemy in _nearestEnemies)
            count += enemy.View is null ? 0 : 1;
        return count;
    }

    private void Add(NearTarget target)
    {
        foreach (NearTarget known in _nearestEnemies)
            if (known.Entity == target.Entity)
                return;
        _nearestEnemies.Add(target);
    }
}
