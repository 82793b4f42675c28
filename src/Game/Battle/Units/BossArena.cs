using System.Numerics;
using Game.Battle.Space;

namespace Game.Battle.Units;

/// <summary>Where player and boss begin, seen from the arena.</summary>
public struct BossArenaMarker
{
    public Vector3 localPlayerPos;
    public Vector3 localBossPos;
    public Bounds bounds;
}

/// <summary>Builds an arena with walls that hurt.</summary>
public struct SpawnBossAreaRequest
{
    public Bounds safeAreaBounds;
    public Bounds navBounds;
    public float damage;
    public Bounds damageBounds;
    public BossArenaMarker bossArena;
}
