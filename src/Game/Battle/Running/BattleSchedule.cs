/*
 * Holds the sequence in which the systems of a battle step run, mixed with entries that clear a
 * component at a fixed point between them. Entries come from the ScheduleEntry helpers and can be
 * limited to one game mode or marked to run once a frame. Whoever runs a battle asks for the
 * entries of its mode and gets them in this order. A system sees in the same step what those above
 * it wrote, and what those below it write only in the next one.
 */
using Game.Battle.Animations;
using Game.Battle.Behaviours;
using Game.Battle.Bonuses;
using Game.Battle.Effects;
using Game.Battle.Fighting;
using Game.Battle.Ground;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Movement;
using Game.Battle.Navigation;
using Game.Battle.Passives;
using Game.Battle.Players;
using Game.Battle.Puzzles;
using Game.Battle.Rooms;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Kinds;
using static Game.Battle.Running.ScheduleEntry;

namespace Game.Battle.Running;

/// <summary>The order of a battle step, and with it how the battle behaves.</summary>
public static class BattleSchedule
{
    /// <summary>
    /// Moving an entry changes behaviour even where nothing fails. Stat changes belong between
    /// Start_StatsRecalcSystem and End_StatsRecalcSystem. Clearing DestroyRequest has to follow
    /// DestroyRequestToDestroyTagSystem, or requests would vanish unread. WinPlatformSystem stands
    /// ahead of AnimFlyToEntitySystem and AnimLocalPosYSystem, so a pull or lift it sets up can
    /// move in the same step, while its end is noticed in the next. BuildPhysicsSystem comes after
    /// movement and before detection and attacks, so that these ask about places of this step. A
    /// new system goes below whatever it reads and above whatever must react to it at once.
    /// </summary>
    public static readonly IReadOnlyList<ScheduleEntry> All =
    [
        // Spawning, and stats for whoever has just come.
        Removes<SpawningTag>(),
        Runs<PlayerSpawnSystem>(),
        Runs<ChoiceChestToOpenConverterSystem>(),
        Runs<SpawnBakedEntitiesSystem>(),
        Runs<BossWaveSystem>().OnlyIn(Gamemode.Survivor),
        Runs<UnitSpawnSystem>(),
        Runs<SpawnPassiveAbilitiesSystem>(),
        Runs<CollectPassiveAbilitiesSystem>(),
        Runs<SetupPassiveAbilityFromPresetSystem>(),
        Runs<EffectTimerSystem<StatMultChangeByCurve>>(),
        Runs<EffectTimerSystem<StaggerEffect>>(),
        Runs<Start_StatsRecalcSystem>(),
        Runs<EnemiesSpeedChangeSystem>(),
        Runs<Add_EffectStatsSystem<StaggerEffect>>(),
        Runs<Add_StatMultChangeByCurveSystem>(),
        Runs<Add_PlayerPassiveMultsSystem>(),
        Runs<End_StatsRecalcSystem>(),
        // World events, and what answers to them.
        Runs<CleanupWEventsSystem>(),
        Runs<CreateWEventListenerRequestSystem>(),
        Runs<ProcessWEventsSystem>(),
        Runs<AnimationSequenceSystem>(),
        Runs<LockDoorSystem>(),
        Runs<ColorButtonSystem>(),
        Runs<LevelLaserGunSystem>(),
        Runs<DisableCameraSystem>(),
        Runs<FindPlayerTargetSystem>(),
        Runs<SMB_CreateRequestSystem>(),
        Runs<SMB_NextStepByTimeSystem>(),
        Runs<SMB_EntitySystem>(),
        Runs<RefreshCameraBoundsSystem>(),
        Runs<LevelBoundsSystem>().OnlyIn(Gamemode.Survivor),
        Runs<LevelChunksSystem>().OnlyIn(Gamemode.Survivor),
        // Requests become entities, outlines and agents; doors and rooms.
        Runs<ConvertChildsRequestSystem>(),
        Runs<ConvertNavObstacleRequestSystem>(),
        Runs<ConvertNavAgentRequestSystem>(),
        Runs<SetDoorsActiveSystem>(),
        Runs<FloorRoomsSystem>().OnlyIn(Gamemode.Floors),
        // Who wants to go where; the crowd has the last word.
        Runs<JoystickMovemetSystem>(),
        Runs<MoveAroundTargetSystem>(),
        Runs<MoveToTargetSystem>(),
        Runs<MoveForwardSystem>(),
        Runs<PlayerMoveAnimationSystem>(),
        Runs<PlayerFirstMoveSystem>(),
        Runs<GuardBehaviorSystem>(),
        Runs<MoveToPointIfNoTargetSystem>(),
        Runs<DestroyIfOutOfArenaTagSystem>(),
        Runs<TeleportIfOutOfArenaTagSystem>(),
        Runs<NavMovementSystem>(),
        // Everyone's place as the queries see it.
        Runs<ConvertRaycastCollidersSystem>(),
        Runs<SyncRayCollidersSystem>(),
        Runs<BuildPhysicsSystem>(),
        // Turning, aiming, attacks and what they set flying.
        Runs<RotateToTargetSystem>(),
        Runs<RotateAnimSystem>(),
        Runs<PlayerDetectSystem>(),
        Runs<PlayerAbilitiesSystem>(),
        Runs<PlayerDamageByUnitBodiesSystem>(),
        Runs<ExplosionVisualSystem>(),
        Runs<ExplosionRequestSystem>(),
        Runs<ShootForwardSystem>(),
        Runs<ShootingInRadiusSystem>(),
        Runs<SpawnRocketSystem>(),
        Runs<RocketMovementSystem>(),
        Runs<SpawnAutoBulletSystem>(),
        Runs<AutoBulletMovementSystem>(),
        Runs<PhysicsBulletMovementSystem>(),
        Runs<SpawnPhysicsBulletSystem>(),
        Runs<SpawnBoomerangBulletSystem>(),
        Runs<BoomerangBulletMovementSystem>(),
        Runs<DamageAreaSystem>(),
        Runs<SpawnDamageAreaSystem>(),
        Runs<SpawnElectroArcBulletSystem>(),
        Runs<ElectroArcSystem>(),
        Runs<RunDefaultAttackRequestSystem>(),
        Runs<DefaultAttackSystem>(),
        Runs<JumpToTargetRequestSystem>(),
        Runs<JumpToTargetSystem>(),
        Runs<DashToPointRequestSystem>(),
        Runs<DashToPointPrepairSystem>(),
        Runs<DashToPointSystem>(),
        // Damage, health, death.
        Removes<FatalDamaged>(),
        Runs<DamageSystem>(),
        Runs<KillAllUnitsSystem>(),
        Runs<ImmortalLifetimeSystem>(),
        Runs<HealthRegenerationSystem>(),
        Runs<HealSystem>(),
        Runs<SetupExtraLifeSystem>(),
        Runs<PlayerRevivalSystem>(),
        Runs<HealthCheckSystem>(),
        Runs<UIHealthSystem>(),
        Runs<UnitHealthBarSystem>().OnlyIn(Gamemode.Floors),
        Runs<OnUnitKilledByDamageSystem>(),
        // Timers to stand by, things to pick up, what abilities and conditions bring.
        Removes<InteractTimerEndRequest>(),
        Runs<InteractWithTimersSystem>(),
        Runs<ChoiceChestToOpenSystem>(),
        Runs<InteractableTimerSystem>(),
        Runs<CollectablesCollectorSystem>(),
        Runs<ProcessPickUpEventsSystem>(),
        Runs<TriggerCollectableEffectSystem>(),
        Runs<DropFromContainerOnDeadSystem>(),
        Runs<SpawnBonusSystem>(),
        Runs<Magnet_CollectableSystem>(),
        Runs<Bomb_CollectableSystem>(),
        Runs<Heal_CollectableSystem>(),
        Runs<Box_CollectableSystem>(),
        Runs<SpecialDrop_CollectableSystem>(),
        Runs<BodyItemDrop_CollectableSystem>(),
        Runs<HeroShard_CollectableSystem>(),
        Runs<Orb_CollectableSystem>(),
        Runs<SetupHealthVampireFromKilledEntitieSystem>(),
        Runs<SetupDamageResistanceChangePassiveSystem>(),
        Runs<SetupHealthChangePassiveSystem>(),
        Runs<SetupDamageChangePassiveSystem>(),
        Runs<ShieldProjectileReflectSystem>(),
        Runs<EnemiesHealthDecreaseSystem>(),
        Runs<ShieldExplosiveSystem>(),
        Removes<TriggerCollectableEffectRequest>(),
        Removes<DropCollectableRequest>(),
        Runs<SpawnFloatingTextSystem>(),
        Runs<AddCompsOnTargetOutOfRangeSystem>(),
        Runs<AddCompsOnTargetInRangeSystem>(),
        Runs<AddCompsOnTimerEndSystem>(),
        Runs<AddCompsOnDeathSystem>(),
        Runs<EnemyDivideSystem>(),
        Runs<KillAllOrbsSystem>(),
        Runs<KillAllBonusesSystem>(),
        Runs<KillAllBonusesInBoxesSystem>(),
        Runs<HealthVampireFromKilledEntitiesSystem>(),
        Runs<DamageChangeByHealthRatioSystem>(),
        // The way out: last reactions, then views and memory go back, then the entity goes.
        Runs<DoLESDeadEventOnDestroySystem>(),
        Runs<UnitDestroySystem>(),
        Runs<AnimDeadEffectSystem>(),
        Runs<SetupAnimDeadSystem>(),
        Runs<DestroyAnimationTimerSystem>(),
        Runs<DestroyRequestToDestroyTagSystem>(),
        Removes<DestroyRequest>(),
        Runs<DisposeNumTextOnDestorySystem>(),
        Runs<AutoDisposeComponentSystem<SpawnEntitiesResult>>(),
        Runs<AutoDisposeComponentSystem<CollisionsHashset>>(),
        Runs<AutoDisposeComponentSystem<AnimationSequence>>(),
        Runs<AutoDisposeComponentSystem<WEventsListener>>(),
        Runs<AutoDisposeComponentSystem<NavObstacle>>(),
        Runs<DisposePoolViewSystem>(),
        Runs<DestroySystem>(),
        Runs<DestroyIfOwnerDeadSystem>(),
        Runs<LifetimeSystem>(),
        Removes<HealthChangedTag>(),
        // What the player sees and hears of it.
        Runs<DoEventsOnTargetInRangeSystem>(),
        Runs<DoLESEventsRequestSystem>(),
        Runs<DoLESEventsSystem>(),
        Runs<WinPlatformSystem>(),
        Runs<ElevatorSystem>(),
        Runs<TeleportSystem>(),
        Runs<ShowOutOfCameraUnitSystem>(),
        Runs<SpawnCircleAreaEffectSystem>(),
        Runs<SpawnMultLineAreaEffectEventSystem>(),
        Runs<SpawnLineAreaEffectSystem>(),
        Runs<AnimFlyFromToPosSystem>(),
        Runs<AnimPingPointBetweenTransfromsSystem>(),
        Runs<RotateAroundAxisSystem>(),
        Runs<AnimRichTextColorSystem>(),
        Runs<AnimAlphaSystem>(),
        Runs<AnimLocalPosYSystem>(),
        Runs<AnimScaleSystem>(),
        Runs<AnimFlyToEntitySystem>(),
        Runs<RotateToEntitySystem>(),
        Runs<AsCameraRotateTagSystem>(),
        Runs<BilliboardRotateSystem>(),
        Runs<RotateAsOwnerSystem>(),
        Runs<PositionAsOwnerSystem>(),
        Runs<TeleportToOwnerIfOutOfRangeSystem>(),
        Runs<RefreshLineRendererStateSystem>(),
        Runs<SpawningCollectableAnimationSystem>(),
        // The crowd plans its next step.
        Runs<NavMovementScheduleSystem>(),
        Runs<SyncTransformsSystem>().OnceAFrame(),
    ];

    /// <summary>
    /// Keeps the order of the list and leaves out what is bound to another mode: for
    /// Gamemode.Floors, BossWaveSystem, LevelBoundsSystem and LevelChunksSystem drop out, while
    /// FloorRoomsSystem and UnitHealthBarSystem stay. The result is lazy, so each pass over it
    /// filters the whole list again; a caller that needs it repeatedly should store it once.
    /// </summary>
    public static IEnumerable<ScheduleEntry> In(Gamemode mode) => All.Where(entry => entry.Counts(mode));
}
