/*
 * Finds where the player should go next and makes the arrow that shows it. FindNextMoveTarget
 * picks the target, Create builds an arrow entity that follows its owner and turns to the target,
 * and SoftKill takes it away again. The entities handed out are packed, so a caller can keep one
 * after it has died: unpacking it then fails, and the methods treat it as nothing.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Views;

namespace Game.Modes.Floors.Levels;

/// <summary>Makes the arrows that lead from a cleared room to the next, and in the end to the way out.</summary>
public sealed class WorldArrowToTargetFabric(World world, WorldObjectAspect wObjAspect, DestroyAspect destroyAspect)
{
    /// <summary>
    /// Degrees per second, so many that the arrow faces its target without a visible turn.
    /// </summary>
    private const float AtOnce = float.MaxValue / 2;

    private readonly Pool<CorridorMarker> _corridors = world.Pool<CorridorMarker>();
    private readonly Pool<RoomMarker> _rooms = world.Pool<RoomMarker>();
    private readonly Filter _filterCorridors = world.Filter<CorridorMarker>().With<TRS>().Build();
    private readonly Filter _filterLifts = world.Filter<PlatformWinCondition>().With<TRS>().Build();

    /// <summary>An arrow that goes with someone and points to the target. Empty if that can't be.</summary>
    public Entity Create(EntityView? prefab, Entity attachTo, Entity target)
    {
        // Only the prefab and a placed owner are required. A target that is gone is no error: the
        // arrow then starts with the owner's rotation.
        if (prefab is null || !world.TryUnpack(attachTo, out int owner) || !wObjAspect.TRS.Has(owner))
        {
            Log.Error(
                $"WorldArrowToTargetFabric: Invalid arguments Prefab:{prefab?.Object.Name}, AttachTo: {attachTo}, Target: {target}"
            );
            return default;
        }
        int arrow = world.Create();
        TRS place = wObjAspect.TRS.Get(owner);
        // It points the right way at once, also while the battle's clock stands still.
        Quaternion rot =
            world.TryUnpack(target, out int aim) && wObjAspect.TRS.Has(aim)
                ? TRSExtentions.GetLookRotationYFromToPos(place.pos, wObjAspect.TRS.Get(aim).pos)
                : place.rot;
        if (wObjAspect.CreateView(arrow, prefab, place.pos, rot) is null)
            return default;
        // The two tags below work through this owner: the arrow moves with it and goes when it
        // dies.
        world.Pool<Owner>().GetOrAdd(arrow).value = attachTo;
        world.Pool<DestroyIfOwnerDeadTag>().GetOrAdd(arrow);
        world.Pool<PositionAsOwnerTag>().GetOrAdd(arrow);
        wObjAspect.TargetEntity.GetOrAdd(arrow).value = target;
        world.Pool<RotateToEntity>().Set(arrow, new RotateToEntity { target = target, degreesPerSecond = AtOnce });
        return world.Pack(arrow);
    }

    public void SoftKill(Entity arrow)
    {
        // An empty or outdated arrow doesn't unpack, so hiding twice does no harm.
        if (world.TryUnpack(arrow, out int entity))
            destroyAspect.SoftKill(entity);
    }

    /// <summary>The nearest corridor that leads to a room with work left in it, or else the nearest way out.</summary>
    public Entity FindNextMoveTarget(Entity player)
    {
        if (!world.TryUnpack(player, out int entity) || !wObjAspect.TRS.Has(entity))
            return default;
        Vector3 place = wObjAspect.TRS.Get(entity).pos;
        int best = FindNearest(place, _filterCorridors, LeadsOn);
        // The ways out are tried only when no corridor leads on, so an exit close by can't draw
        // the player away from rooms that still have to be cleared.
        if (best < 0)
            best = FindNearest(place, _filterLifts, static _ => true);
        return best < 0 ? default : world.Pack(best);
    }

    /// <summary>
    /// A room that doesn't exist counts as cleared, so a corridor with an open end is judged by its
    /// other end alone.
    /// </summary>
    public bool IsRoomCleared(Entity room) =>
        !world.TryUnpack(room, out int entity) || !_rooms.Has(entity) || _rooms.Get(entity).isCleared;

    private bool LeadsOn(int corridor)
    {
        CorridorMarker marker = _corridors.Get(corridor);
        // One room with work left is enough, on either side. Between a cleared and an uncleared
        // room the corridor counts; between two cleared ones it doesn't.
        return !IsRoomCleared(marker.connectedRoomEntity_1) || !IsRoomCleared(marker.connectedRoomEntity_2);
    }

    /// <summary>
    /// Measures in a straight line, not along the way. The condition is asked only of candidates
    /// nearer than the best so far, and -1 means that none has met it.
    /// </summary>
    private int FindNearest(Vector3 place, Filter candidates, Func<int, bool> counts)
    {
        (int best, float bestDistance) = (-1, float.MaxValue);
        foreach (int candidate in candidates)
        {
            float distance = Vector3.Distance(place, wObjAspect.TRS.Get(candidate).pos);
            if (distance < bestDistance && counts(candidate))
                (best, bestDistance) = (candidate, distance);
        }
        return best;
    }
}
