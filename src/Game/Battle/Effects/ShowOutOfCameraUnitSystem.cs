using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Effects;

/// <summary>Whoever carries it is shown the way to enemies while none is to be seen.</summary>
public struct ShowOutOfCameraUnit
{
    public Entity arrowEntity;
}

/// <summary>Nobody has to search a whole floor for the last one, and nobody is surprised by a pack from beside the picture.</summary>
public sealed class ShowOutOfCameraUnitSystem(
    World world,
    LevelBoundsService levelBounds,
    SpawnMarkersDB markers,
    DestroyAspect destroy,
    WorldObjectAspect objects
) : ISystem
{
    private const float AtOnce = float.MaxValue / 2;

    private readonly Pool<ShowOutOfCameraUnit> _shown = world.Pool<ShowOutOfCameraUnit>();
    private readonly Pool<DestroyIfOwnerDeadTag> _bound = world.Pool<DestroyIfOwnerDeadTag>();
    private readonly Pool<PositionAsOwnerTag> _following = world.Pool<PositionAsOwnerTag>();
    private readonly Pool<RotateToEntity> _turns = world.Pool<RotateToEntity>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Filter _lookers = world.Filter<ShowOutOfCameraUnit>().With<TRS>().Without<DestroyTag>().Build();

    /// <summary>Who lets sleepers lie has finished with them: nothing leads back.</summary>
    private readonly Filter _units = world
        .Filter<UnitMarker>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<GuardBehavior>()
        .Build();

    public void Run()
    {
        foreach (int looker in _lookers)
        {
            ref ShowOutOfCameraUnit shown = ref _shown.Get(looker);
            if (TryFindUnseen(looker, out int unit))
                ShowArrow(ref shown, looker, unit);
            else
                HideArrow(ref shown);
        }
    }

    public void HideArrow(ref ShowOutOfCameraUnit shown)
    {
        if (world.TryUnpack(shown.arrowEntity, out int arrow))
            destroy.SoftKill(arrow);
        shown.arrowEntity = default;
    }

    public void ShowArrow(ref ShowOutOfCameraUnit shown, int owner, int unit)
    {
        if (world.TryUnpack(shown.arrowEntity, out int arrow))
        {
            if (_owners.Has(arrow) && _owners.Get(arrow).value == world.Pack(owner))
            {
                // It keeps to one enemy as long as that one lives, or it would jump to and fro between two.
                if (!_turns.Has(arrow) || !world.IsAlive(_turns.Get(arrow).target))
                    Aim(arrow, unit);
                return;
            }
            HideArrow(ref shown);
        }
        if (markers.ArrowToUnit is null)
        {
            Log.Error("ArrowToUnit is not set in SpawnMarkersDB");
            return;
        }
        arrow = world.Create();
        TRS place = objects.TRS.Get(owner);
        // It points the right way at once, also while the battle's clock stands still.
        if (
            objects.CreateView(arrow, markers.ArrowToUnit, place.pos, place.GetLookRotationYToPos(objects.TRS.Get(unit).pos))
            is null
        )
            return;
        _bound.Add(arrow);
        _owners.Add(arrow).value = world.Pack(owner);
        _following.Add(arrow);
        Aim(arrow, unit);
        shown.arrowEntity = world.Pack(arrow);
    }

    private void Aim(int arrow, int unit) =>
        _turns.GetOrAdd(arrow) = new RotateToEntity { target = world.Pack(unit), degreesPerSecond = AtOnce };

    /// <summary>The nearest, if none at all is to be seen.</summary>
    private bool TryFindUnseen(int looker, out int nearest)
    {
        nearest = -1;
        Vector3 from = objects.TRS.Get(looker).pos;
        float least = float.PositiveInfinity;
        foreach (int unit in _units)
        {
            Vector3 at = objects.TRS.Get(unit).pos;
            if (levelBounds.CameraBounds.ContainsPoint(at))
                return false;
            float distance = Vector3.DistanceSquared(from, at);
            if (distance < least)
                (nearest, least) = (unit, distance);
        }
        return nearest >= 0;
    }
}
