/*
 * Works out the arena's box and spawn centres from reference settings and the player's place.
 * SetReferenceSettings stores the rules, and RefreshBounds derives the current ones that the
 * properties read, so new settings show only after a refresh. RefreshBounds also moves the centres
 * and, for arenas that follow the player, the box. RefreshCameraBounds is independent of this and
 * projects the screen's corners onto the floor.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero;
using Toolkit.Utils;

namespace Game.Battle.Space;

/// <summary>Knows the box that the battle takes place in, where spawning is centred, and what the camera sees of the floor.</summary>
public sealed class LevelBoundsService(
    GameLoop loop,
    World world,
    Joystick joystick,
    TimeService timeService,
    HeroBuilderService heroBuilder
)
{
    /// <summary>
    /// Share of the remaining gap closed per refresh, whatever the step's length: towards 10 from 0
    /// the centre goes to 2, then 3.6.
    /// </summary>
    private const float PredictSharpness = 0.2f;
    private const float ZeroLengthSquared = 9.9999994e-11f;

    /// <summary>As far as a camera that looks at the horizon is taken to see.</summary>
    private const float FarthestSight = 500;

    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private ArenaSpawnSettings _refSpawnRules;
    private ArenaSpawnSettings _currSpawnRules;

    public LevelType LevelType { get; set; }

    public Vector3 SpawnCenter { get; set; }

    /// <summary>Ahead of the player, towards where the stick points.</summary>
    public Vector3 SpawnCenterWithPredict { get; set; }
    public Bounds ArenaPhysicsBounds { get; set; }

    /// <summary>The part of the floor that the camera sees.</summary>
    public Polygon CameraBounds { get; } = new();
    public Bounds SpawnBounds => _currSpawnRules.bounds;
    public Bounds PhysicsBounds => _currSpawnRules.bounds;
    public Vector2 UnitMinMaxSpawnRange => _currSpawnRules.unitMinMaxRange;
    public Vector2 TeleportMinMaxSpawnRange => _currSpawnRules.tpMinMaxRange;
    public PlayerHero? PlayerHero => heroBuilder.ActiveHero?.Value;

    public void SetReferenceSettings(in ArenaSpawnSettings rules) => _refSpawnRules = rules;

    /// <param name="overrideBounds">Of a boss arena; a zero box leaves the level's own in force.</param>
    public void RefreshBounds(in Bounds overrideBounds = default)
    {
        // Starts from the reference each time, so no earlier shift of the box lingers, and comes
        // first because RefreshCenters reads the current rules. Without a living, placed hero it
        // ends here: the centres and ArenaPhysicsBounds keep their last values.
        _currSpawnRules = _refSpawnRules;
        if (PlayerHero is not { } hero || !world.TryUnpack(hero.Entity, out int player) || !_places.Has(player))
            return;
        // Height is dropped to keep the centres on the floor. Without stats the speed is next to
        // zero, so the prediction stays at the player.
        RefreshCenters(_places.Get(player).pos with { Y = 0 }, _stats.Has(player) ? _stats.Get(player).moveSpeed : float.Epsilon);
        if (LevelType != LevelType.WithBounds)
            _currSpawnRules = _currSpawnRules with
            {
                bounds = _currSpawnRules.bounds with { Center = ModifyCenterByArenaType(SpawnCenter) },
            };
        // Either part being non-zero is enough, so a box centred on the origin still counts. The
        // override reaches ArenaPhysicsBounds only; SpawnBounds and PhysicsBounds keep the level's
        // own box.
        bool isOverridden =
            overrideBounds.Center.LengthSquared() >= ZeroLengthSquared
            || overrideBounds.Extents.LengthSquared() >= ZeroLengthSquared;
        ArenaPhysicsBounds = isOverridden ? overrideBounds : _currSpawnRules.bounds;
    }

    /// <summary>
    /// Pins the axis that the arena doesn't follow: (3, 0, 7) becomes (0, 0, 7) for VerticalLine
    /// and (3, 0, 0) for HorizontalLine. Other types return it unchanged.
    /// </summary>
    public Vector3 ModifyCenterByArenaType(Vector3 position) =>
        LevelType switch
        {
            LevelType.VerticalLine => position with { X = 0 },
            LevelType.HorizontalLine => position with { Z = 0 },
            _ => position,
        };

    public void RefreshCameraBounds()
    {
        // Without visuals or a main camera the former polygon stays as it was.
        if (Visuals.Of(loop) is not { MainCamera: { } camera } visuals)
            return;
        Vector2 size = visuals.ScreenSize;
        CameraLens lens = camera.Lens;
        CameraBounds.Clear();
        // The corners go round the screen in order; swapping two would make the outline cross
        // itself and spoil ContainsPoint.
        CameraBounds.AddVertex(FloorAt(lens, Vector2.Zero));
        CameraBounds.AddVertex(FloorAt(lens, new Vector2(size.X, 0)));
        CameraBounds.AddVertex(FloorAt(lens, size));
        CameraBounds.AddVertex(FloorAt(lens, new Vector2(0, size.Y)));
    }

    private void RefreshCenters(Vector3 player, float moveSpeed)
    {
        // With a step of 0.02, a multiplier of 50 and speed 5, a fully pushed stick of length 1
        // aims 5 units ahead.
        float ahead = timeService.deltaTime * _currSpawnRules.spawnPredictMult * moveSpeed;
        Vector3 predicted = player + joystick.Direction.ToVector3XZ() * ahead;
        SpawnCenter = player;
        SpawnCenterWithPredict = Vector3.Lerp(SpawnCenterWithPredict, predicted, PredictSharpness);
    }

    /// <summary>A ray that never comes down would meet the floor behind the camera.</summary>
    private static Vector2 FloorAt(in CameraLens lens, Vector2 screen)
    {
        Ray ray = lens.RayThrough(screen);
        // From height 10, a direction with Y -0.5 lands after 20. At Y -0.01 it would take 1000,
        // so it is cut to 500 and the point's ground position is used though it still hangs above
        // the floor.
        float distance = ray.Direction.Y < 0 ? MathF.Min(-ray.Start.Y / ray.Direction.Y, FarthestSight) : FarthestSight;
        Vector3 point = ray.Start + ray.Direction * distance;
        return point.ToVector2XZ();
    }
}
