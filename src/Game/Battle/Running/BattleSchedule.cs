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
    /// <summary>The last one runs once a frame.</summary>
    public static int FrameEntry => All.Count;

    public static readonly IReadOnlyList<ScheduleEntry> All =
    [
        // Spawning, and stats for whoever has just come.
        Removes<SpawningTag>(1),
        Runs<PlayerSpawnSystem>(2),
        Runs<ChoiceChestToOpenConverterSystem>(3),
        Runs<SpawnBakedEntitiesSystem>(4),
        Runs<BossWaveSystem>(5).OnlyIn(Gamemode.Survivor),
        Runs<UnitSpawnSystem>(6),
        Runs<SpawnPassiveAbilitiesSystem>(7),
        Runs<CollectPassiveAbilitiesSystem>(8),
        Runs<SetupPassiveAbilityFromPresetSystem>(9),
        Runs<EffectTimerSystem<StatMultChangeByCurve>>(10),
        Runs<EffectTimerSystem<StaggerEffect>>(11),
        Runs<Start_StatsRecalcSystem>(12),
        Runs<EnemiesSpeedChangeSystem>(13),
        Runs<Add_EffectStatsSystem<StaggerEffect>>(14),
        Runs<Add_StatMultChangeByCurveSystem>(15),
        Runs<Add_PlayerPassiveMultsSystem>(16),
        Runs<End_StatsRecalcSystem>(17),
        // World events, and what answers to them.
        Runs<CleanupWEventsSystem>(18),
        Runs<CreateWEventListenerRequestSystem>(19),
        Runs<ProcessWEventsSystem>(20),
        Runs<AnimationSequenceSystem>(21),
        Runs<LockDoorSystem>(22),
        Runs<ColorButtonSystem>(23),
        Runs<LevelLaserGunSystem>(24),
        Runs<DisableCameraSystem>(25),
        Runs<FindPlayerTargetSystem>(26),
        Runs<SMB_CreateRequestSystem>(27),
        Runs<SMB_NextStepByTimeSystem>(28),
        Runs<SMB_EntitySystem>(29),
        Runs<RefreshCameraBoundsSystem>(30),
        Runs<LevelBoundsSystem>(31).OnlyIn(Gamemode.Survivor),
        Runs<LevelChunksSystem>(32).OnlyIn(Gamemode.Survivor),
        // Requests become entities, outlines and agents; doors and rooms.
        Runs<ConvertChildsRequestSystem>(33),
        Runs<ConvertNavObstacleRequestSystem>(34),
        Runs<ConvertNavAgentRequestSystem>(35),
        Runs<SetDoorsActiveSystem>(36),
        Runs<FloorRoomsSystem>(37).OnlyIn(Gamemode.Floors),
        // Who wants to go where; the crowd has the last word.
        Runs<JoystickMovemetSystem>(38),
        Runs<MoveAroundTargetSystem>(39),
        Runs<MoveToTargetSystem>(40),
        Runs<MoveForwardSystem>(41),
        Runs<PlayerMoveAnimationSystem>(42),
        Runs<PlayerFirstMoveSystem>(43),
        Runs<GuardBehaviorSystem>(44),
        Runs<MoveToPointIfNoTargetSystem>(45),
        Runs<DestroyIfOutOfArenaTagSystem>(46),
        Runs<TeleportIfOutOfArenaTagSystem>(47),
        Runs<NavMovementSystem>(48),
        // Everyone's place as the queries see it.
        Runs<ConvertRaycastCollidersSystem>(49),
        Runs<SyncRayCollidersSystem>(50),
        Runs<BuildPhysicsSystem>(51),
        // Turning, aiming, attacks and what they set flying.
        Runs<RotateToTargetSystem>(52),
        Runs<RotateAnimSystem>(53),
        Runs<PlayerDetectSystem>(54),
        Runs<PlayerAbilitiesSystem>(55),
        Runs<PlayerDamageByUnitBodiesSystem>(56),
        Runs<ExplosionVisualSystem>(57),
        Runs<ExplosionRequestSystem>(58),
        Runs<ShootForwardSystem>(59),
        Runs<ShootingInRadiusSystem>(60),
        Runs<SpawnRocketSystem>(61),
        Runs<RocketMovementSystem>(62),
        Runs<SpawnAutoBulletSystem>(63),
        Runs<AutoBulletMovementSystem>(64),
        Runs<PhysicsBulletMovementSystem>(65),
        Runs<SpawnPhysicsBulletSystem>(66),
        Runs<SpawnBoomerangBulletSystem>(67),
        Runs<BoomerangBulletMovementSystem>(68),
        Runs<DamageAreaSystem>(69),
        Runs<SpawnDamageAreaSystem>(70),
        Runs<SpawnElectroArcBulletSystem>(71),
        Runs<ElectroArcSystem>(72),
        Runs<RunDefaultAttackRequestSystem>(73),
        Runs<DefaultAttackSystem>(74),
        Runs<JumpToTargetRequestSystem>(75),
        Runs<JumpToTargetSystem>(76),
        Runs<DashToPointRequestSystem>(77),
        Runs<DashToPointPrepairSystem>(78),
        Runs<DashToPointSystem>(79),
        // Damage, health, death.
        Removes<FatalDamaged>(80),
        Runs<DamageSystem>(81),
        Runs<KillAllUnitsSystem>(82),
        Runs<ImmortalLifetimeSystem>(83),
        Runs<HealthRegenerationSystem>(84),
        Runs<HealSystem>(85),
        Runs<SetupExtraLifeSystem>(86),
        Runs<PlayerRevivalSystem>(87),
        Runs<HealthCheckSystem>(88),
        Runs<UIHealthSystem>(89),
        Runs<UnitHealthBarSystem>(90).OnlyIn(Gamemode.Floors),
        Runs<OnUnitKilledByDamageSystem>(91),
        // Timers to stand by, things to pick up, what abilities and conditions bring.
        Removes<InteractTimerEndRequest>(92),
        Runs<InteractWithTimersSystem>(93),
        Runs<ChoiceChestToOpenSystem>(94),
        Runs<InteractableTimerSystem>(95),
        Runs<CollectablesCollectorSystem>(96),
        Runs<ProcessPickUpEventsSystem>(97),
        Runs<TriggerCollectableEffectSystem>(98),
        Runs<DropFromContainerOnDeadSystem>(99),
        Runs<SpawnBonusSystem>(100),
        Runs<Magnet_CollectableSystem>(101),
        Runs<Bomb_CollectableSystem>(102),
        Runs<Heal_CollectableSystem>(103),
        Runs<Box_CollectableSystem>(104),
        Runs<SpecialDrop_CollectableSystem>(105),
        Runs<BodyItemDrop_CollectableSystem>(106),
        Runs<HeroShard_CollectableSystem>(107),
        Runs<Orb_CollectableSystem>(108),
        Runs<SetupHealthVampireFromKilledEntitieSystem>(109),
        Runs<SetupDamageResistanceChangePassiveSystem>(110),
        Runs<SetupHealthChangePassiveSystem>(111),
        Runs<SetupDamageChangePassiveSystem>(112),
        Runs<ShieldProjectileReflectSystem>(113),
        Runs<EnemiesHealthDecreaseSystem>(114),
        Runs<ShieldExplosiveSystem>(115),
        Removes<TriggerCollectableEffectRequest>(116),
        Removes<DropCollectableRequest>(117),
        Runs<SpawnFloatingTextSystem>(118),
        Runs<AddCompsOnTargetOutOfRangeSystem>(119),
        Runs<AddCompsOnTargetInRangeSystem>(120),
        Runs<AddCompsOnTimerEndSystem>(121),
        Runs<AddCompsOnDeathSystem>(122),
        Runs<EnemyDivideSystem>(123),
        Runs<KillAllOrbsSystem>(124),
        Runs<KillAllBonusesSystem>(125),
        Runs<KillAllBonusesInBoxesSystem>(126),
        Runs<HealthVampireFromKilledEntitiesSystem>(127),
        Runs<DamageChangeByHealthRatioSystem>(128),
        // The way out: last reactions, then views and memory go back, then the entity goes.
        Runs<DoLESDeadEventOnDestroySystem>(129),
        Runs<UnitDestroySystem>(130),
        Runs<AnimDeadEffectSystem>(131),
        Runs<SetupAnimDeadSystem>(132),
        Runs<DestroyAnimationTimerSystem>(133),
        Runs<DestroyRequestToDestroyTagSystem>(134),
        Removes<DestroyRequest>(135),
        Runs<DisposeNumTextOnDestorySystem>(136),
        Runs<AutoDisposeComponentSystem<SpawnEntitiesResult>>(137),
        Runs<AutoDisposeComponentSystem<CollisionsHashset>>(138),
        Runs<AutoDisposeComponentSystem<AnimationSequence>>(139),
        Runs<AutoDisposeComponentSystem<WEventsListener>>(140),
        Runs<AutoDisposeComponentSystem<NavObstacle>>(141),
        Runs<DisposePoolViewSystem>(142),
        Runs<DestroySystem>(143),
        Runs<DestroyIfOwnerDeadSystem>(144),
        Runs<LifetimeSystem>(145),
        Removes<HealthChangedTag>(146),
        // What the player sees and hears of it.
        Runs<DoEventsOnTargetInRangeSystem>(147),
        Runs<DoLESEventsRequestSystem>(148),
        Runs<DoLESEventsSystem>(149),
        Runs<WinPlatformSystem>(150),
        Runs<ElevatorSystem>(151),
        Runs<TeleportSystem>(152),
        Runs<ShowOutOfCameraUnitSystem>(153),
        Runs<SpawnCircleAreaEffectSystem>(154),
        Runs<SpawnMultLineAreaEffectEventSystem>(155),
        Runs<SpawnLineAreaEffectSystem>(156),
        Runs<AnimFlyFromToPosSystem>(157),
        Runs<AnimPingPointBetweenTransfromsSystem>(158),
        Runs<RotateAroundAxisSystem>(159),
        Runs<AnimRichTextColorSystem>(160),
        Runs<AnimAlphaSystem>(161),
        Runs<AnimLocalPosYSystem>(162),
        Runs<AnimScaleSystem>(163),
        Runs<AnimFlyToEntitySystem>(164),
        Runs<RotateToEntitySystem>(165),
        Runs<AsCameraRotateTagSystem>(166),
        Runs<BilliboardRotateSystem>(167),
        Runs<RotateAsOwnerSystem>(168),
        Runs<PositionAsOwnerSystem>(169),
        Runs<TeleportToOwnerIfOutOfRangeSystem>(170),
        Runs<RefreshLineRendererStateSystem>(171),
        Runs<SpawningCollectableAnimationSystem>(172),
        // The crowd plans its next step.
        Runs<NavMovementScheduleSystem>(173),
        // Once a frame.
        Runs<SyncTransformsSystem>(174),
    ];

    public static IEnumerable<ScheduleEntry> In(Gamemode mode) => All.Where(entry => entry.Counts(mode));
}
