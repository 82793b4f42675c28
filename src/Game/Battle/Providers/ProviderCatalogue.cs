/*
 * Lists the components an entity can be built from and finds one by its key. Each row of All ties
 * a component type to a ProviderKind, which says what becomes of the component when its list is
 * applied, and to a group constant and a label. The rows are built when the class is initialised,
 * and s_byKey is then derived from them, so TryFind answers from the dictionary and never walks
 * the list. Nothing is added or removed afterwards: a new component becomes findable by getting a
 * row here, and its key must differ from those of the other rows.
 */
using System.Diagnostics.CodeAnalysis;
using Game.Battle.Animations;
using Game.Battle.Bonuses;
using Game.Battle.Effects;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Movement;
using Game.Battle.Navigation;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Puzzles;
using Game.Battle.Rooms;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using static Game.Battle.Providers.CatalogueEntry;
using static Game.Battle.Providers.CPGroups;
using static Game.Battle.Providers.ProviderKind;

namespace Game.Battle.Providers;

/// <summary>Every component that designers can build entities from.</summary>
public static class ProviderCatalogue
{
    /// <summary>
    /// The kind has to follow what the component does, since its name can mislead:
    /// ShootForwardOverride is an Override, but DropAreaOverride is Plain, and so is MoveEvents.
    /// LevelLaserGun and LevelLaserReciever are Containers because they stay on the entity and hand
    /// out a list through IContainsComponentProvider. OfPassive takes a label alone, without kind
    /// or group. One type may have two rows, as ExtraLife does, once as a passive and once as a
    /// Plain player component, provided that their keys differ. Labels need not resemble the type
    /// either: CallbackOnTrigger goes by "Color Button". Rows of one group stand together.
    /// </summary>
    public static readonly IReadOnlyList<CatalogueEntry> All =
    [
        Of<DefaultAttackLayer>(Plain, COMBAT, "Default Attack Layer"),
        Of<PenetratingBullet>(Plain, ATTACK, "Bullet penetration (opt.)"),
        Of<DamageArea>(Plain, ATTACK, "Damage Area"),
        Of<DashToPointRequest>(Request, ATTACK, "Dash to target"),
        Of<DashToPointAnim>(Plain, ATTACK, "Dash to target (Anim)"),
        Of<DefaultAttackAnim>(Plain, ATTACK, "Default Attack (Anim)"),
        Of<RunDefaultAttackRequest>(Request, ATTACK, "Default Attack (Request)"),
        Of<ExplosionRequest>(Request, ATTACK, "Explosion"),
        Of<ExplosionVisual>(Plain, ATTACK, "Explosion (anim)"),
        Of<DestroyOnExplosionTag>(Plain, ATTACK, "Explosion (self destroy tag)"),
        Of<JumpToTargetRequest>(Request, ATTACK, "Jump to target"),
        Of<JumpToTargetAnim>(Plain, ATTACK, "Jump to target (Anim)"),
        Of<NoSelfDamage>(Plain, ATTACK, "No Self Damage (opt.)"),
        Of<MultipleShot>(Plain, ATTACK, "Shoot multiple"),
        Of<MultipleShotEvent>(Event, ATTACK, "Shoot multiple (Event)"),
        Of<ShootForward>(Plain, ATTACK, "Shot forward"),
        Of<ShootForwardOverride>(Override, ATTACK, "Shot forward (override)"),
        Of<SpawnDamageAreaEvent>(Event, ATTACK, "Spawn dmg area on my pos (Event)"),
        Of<SpikyBody>(Plain, ATTACK, "Spiky body"),
        Of<SpawnCircleAreaEffectEvent>(Event, DMG_ZONE_INDICATOR, "Damage Zone (Circle)"),
        Of<SpawnMultLineAreaEffectEvent>(Event, DMG_ZONE_INDICATOR, "Damage Zone (Line)"),
        Of<MoveAroundTarget>(Plain, MOVEMENT, "Move Around Target"),
        Of<MoveForward>(Plain, MOVEMENT, "Move Forward"),
        Of<MoveToPointIfNoTarget>(Plain, MOVEMENT, "Move To Point If No Target"),
        Of<MoveToTarget>(Plain, MOVEMENT, "Move To Target"),
        Of<MoveAnim>(Plain, MOVEMENT, "Movement (Anim)"),
        Of<MoveEvents>(Plain, MOVEMENT, "Movement (Events)"),
        Of<RegisterNavAgentRequest>(Request, MOVEMENT, "Register Nav Agent Request"),
        OfPassive<DamageChangePassive>("Damage Change"),
        OfPassive<DamageChangeByHealthRatio>("Damage Change By Health Ratio"),
        OfPassive<DamageResistanceChangePassive>("Damage Resistance Change"),
        OfPassive<EnemiesHealthDecrease>("Enemies Health Decrease"),
        OfPassive<EnemiesSpeedChange>("Enemies Speed Change"),
        OfPassive<ExtraLife>("Extra Life"),
        OfPassive<HealthChangePassive>("Health Change"),
        OfPassive<HealthRegeneration>("Health Regeneration"),
        OfPassive<HealthVampireFromKilledEntities>("Health Vampire From Killed Entities"),
        OfPassive<ShieldExplosive>("Shield Explosive"),
        OfPassive<ShieldProjectileReflect>("Shield Projectile Reflect"),
        Of<PassiveAbilityCollectableView>(Plain, PASSIVE_ABILITIES_VISUAL, "Passive Ability Collectable View"),
        Of<FindPlayerTarget>(Plain, TARGETING, "Find Player Target"),
        Of<ConvertToUnitRequest>(Request, UNIT_SPAWN, "Convert To Unit Request"),
        Of<DivideEnemy>(Plain, UNIT_SPAWN, "Divide"),
        Of<DivideOnDeathTag>(Plain, UNIT_SPAWN, "Divide on death (Allow)"),
        Of<CallbackOnTrigger>(Plain, ENTITY, "Color Button"),
        Of<AddCompsOnDeath>(Container, ADD_COMPS_ON, "On death (events only)"),
        Of<AddCompsOnTargetInRange>(Container, ADD_COMPS_ON, "On target in range"),
        Of<AddCompsOnTargetOutOfRange>(Container, ADD_COMPS_ON, "On target out of range"),
        Of<AddCompsOnTimerEnd>(Container, ADD_COMPS_ON, "On timer end"),
        Of<DoLESEventsEvent>(Event, LES, "LES Event (support multiple events in one frame)"),
        Of<DoEventsOnTargetInRange>(Plain, LES, "LES Event - On target trigger"),
        Of<DoLESEventsRequest>(Request, LES, "LES Request (may override other requests. Perfomance)"),
        Of<DeadAnimPresets>(Plain, LIFECYCLE, "Ability-Death Animation"),
        Of<DestroyRequest>(Request, LIFECYCLE, "Destroy Request"),
        Of<HasDestroyAnimationTimer>(Plain, LIFECYCLE, "Has destroy anim timer"),
        Of<ExtraLife>(Plain, PLAYER, "Extra Life"),
        Of<PlayerFirstMove>(Plain, PLAYER, "First move trigger"),
        Of<JoystickInput>(Plain, PLAYER, "Joystick Input"),
        Of<PlayerDetectTargets>(Plain, PLAYER, "Player Detect Targets"),
        Of<PlayerGetDamageFromSpiky>(Plain, PLAYER, "Recieve dmg from spiky bodies"),
        Of<RichTextRef>(Plain, REF, "RichText"),
        Of<SMB_CreateRequest>(Request, SMB, "SMB Create Request"),
        Of<SMB_NextStepByTime>(Plain, SMB, "SMB Next step by timer"),
        Of<ImmortalTag>(Plain, STATS, "Immortal"),
        Of<ImmortalLifetime>(Plain, STATS, "Immortal - add timer"),
        Of<StatsBase>(Plain, STATS, "Stats - initial"),
        Of<StatsBaseOverride>(Override, STATS, "Stats - initial (override)"),
        Of<SpawnBossAreaRequest>(Request, LEVEL, "Boss arena converter"),
        Of<DestroyIfOutOfArenaTag>(Plain, LEVEL, "Destroy Out Of Arena Tag"),
        Of<DoorMarker>(Plain, LEVEL, "Door Marker"),
        Of<Elevator>(Plain, LEVEL, "Elevator"),
        Of<PlatformWinCondition>(Plain, LEVEL, "Platform Win Condition"),
        Of<RegisterNavObstacleRequest>(Request, LEVEL, "Register Nav Obstacle Request"),
        Of<RoomActivationTrigger>(Plain, LEVEL, "Room Activation Trigger"),
        Of<SpawnPassiveAbilitiesRequest>(Request, LEVEL, "Spawn Passive Abilities Request"),
        Of<Teleport>(Plain, LEVEL, "Teleport"),
        Of<ChoiceChestToOpenRequest>(Request, LOOT, "Choice Chest To Open Request"),
        Of<ChoiceChestToOpenRequestOverride>(Override, LOOT, "Choice Chest To Open Request (Override)"),
        Of<CollectablesCollector>(Plain, LOOT, "Collectables collector"),
        Of<DropAreaOverride>(Plain, LOOT, "Drop Area Override"),
        Of<DropCollectableRequest>(Request, LOOT, "Drop Collectable Request"),
        Of<HasCollectableContainerTag>(Plain, LOOT, "Has Collectable Container Tag"),
        Of<SpawnBonusEvent>(Event, LOOT, "Spawn Bonus (event)"),
        Of<CollectableContainer<SpecialDrop>>(Plain, LOOT, "SpecialDrop", "CollectableContainer:SpecialDrop"),
        Of<InteractableTimer>(Container, OTHER, "InteractableTimer"),
        Of<InteractWithTimers>(Plain, OTHER, "InteractWithTimers"),
        Of<LevelLaserGun>(Container, OTHER, "LevelLaserGun"),
        Of<LevelLaserReciever>(Container, OTHER, "LevelLaserReciever"),
        Of<ConvertChildsRequest>(Request, CONVERTERS, "Convert childs"),
        Of<CreateRaycastColliderRequest>(Request, CONVERTERS, "Raycastable collider converter"),
        Of<TRSOverride>(Override, TRANSFORM, "TRS (override)"),
        Of<AnimPingPongBetweenTransforms>(Plain, POSITION, "PingPong move anim"),
        Of<PositionAsOwnerTag>(Plain, POSITION, "Position As Owner"),
        Of<AsCameraRotateTag>(Plain, ROTATION, "As Camera Rotate"),
        Of<RotateAroundAxis>(Plain, ROTATION, "Rotate around axis"),
        Of<RotateAnim>(Plain, ROTATION, "Rotate around self y"),
        Of<RotateToTarget>(Plain, ROTATION, "Rotate To Target"),
        Of<AnimScale>(Plain, SCALE, "from-to (float3 only)"),
        Of<Static>(Plain, TRANSFORM_TAGS, "Static Tag"),
        Of<TeleportToOwnerIfOutOfRange>(Plain, TRANSFORM_TAGS, "Teleport To Owner If Out Of Range"),
        Of<UseWorldCoordsTag>(Plain, TRANSFORM_TAGS, "Use World Coords Tag"),
        Of<ProgressBar>(Plain, UI, "ProgressBar"),
        Of<PrefferedProgressBarPosition>(Plain, UI, "ProgressBar (preffered position)"),
        Of<ShowOutOfCameraUnit>(Plain, UI, "Show arrow to out of camera unit"),
        Of<CallWEvents>(Event, W_EVENTS_CALLER, "Call WEvent (Multiple)"),
        Of<CallWEvent>(Event, W_EVENTS_CALLER, "Call WEvent (Single)"),
        Of<AnimationSequence>(Plain, W_EVENTS_FUNCTIONS, "Animation Sequence"),
        Of<ControlLevelCamera>(Plain, W_EVENTS_FUNCTIONS, "Control Level Camera"),
        Of<DoorLock>(Plain, W_EVENTS_FUNCTIONS, "Door Lock"),
        Of<CreateWEventListenerRequest>(Request, W_EVENTS_LISTENER, "WEvent Listener"),
        Of<CreateWEventsListenerRequest>(Request, W_EVENTS_LISTENER, "WEvents Listener"),
    ];

    /// <summary>
    /// Has to stay below All, because static fields are initialised in the order in which they are
    /// written. Above it, All would still be null and ToDictionary would throw. It throws as well
    /// when two entries share a key, so a duplicate isn't dropped silently: the class fails to
    /// initialise, and whoever touches it first gets a TypeInitializationException, even if they
    /// only wanted to read All. The dictionary holds the same entry objects as the list, so both
    /// ways of reaching a component give the same instance.
    /// </summary>
    private static readonly Dictionary<string, CatalogueEntry> s_byKey = All.ToDictionary(entry => entry.Key);

    /// <summary>
    /// The key must match exactly, upper and lower case included, because the dictionary uses the
    /// default string comparison. It is compared with the entry's Key, so a label is no substitute
    /// for it. An unknown key gives false and a null entry, which lets a caller handle it without
    /// an exception, whereas a null key makes the dictionary throw. The attribute tells the
    /// compiler that entry isn't null after a true result, so callers need no check of their own in
    /// that branch.
    /// </summary>
    public static bool TryFind(string key, [NotNullWhen(true)] out CatalogueEntry? entry) => s_byKey.TryGetValue(key, out entry);
}
