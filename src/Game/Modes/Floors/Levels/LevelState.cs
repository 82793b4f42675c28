/*
 * Gives the states of a floor their shared tools: finding rooms, shutting doors, spawning chests
 * and waves, and presenting bosses. OnCreated caches pools and filters from the world in Context,
 * and the lookups and spawns read them, so it has to run first. FindRoom turns a room's id into
 * its entity; SpawnWave expects that entity, while the states call SpawnChests with the id. Doors
 * and spawns are raised as events in Context.Events, except chests to choose from, which go to
 * Context.ChoiceOfChests.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Units;
using Game.Kinds;
using Game.Looks.Sounds;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Modes.Floors.Levels;

/// <summary>What all states of a floor can do.</summary>
public abstract class LevelState : StateBase<FloorsLevelCtrl, LevelContext>
{
    /// <summary>Farther away is no better.</summary>
    private const float Safe = 35;

    private Filter _triggers = null!;
    private Filter _aliveBosses = null!;
    private Pool<RoomActivationTrigger> _activations = null!;
    private Pool<Owner> _owners = null!;

    protected Pool<RoomMarker> Rooms { get; private set; } = null!;
    protected Pool<TRS> Places { get; private set; } = null!;
    protected Filter AllRooms { get; private set; } = null!;

    public override void OnCreated()
    {
        World world = Context.World;
        (Rooms, Places, _owners) = (world.Pool<RoomMarker>(), world.Pool<TRS>(), world.Pool<Owner>());
        _activations = world.Pool<RoomActivationTrigger>();
        AllRooms = world.Filter<RoomMarker>().With<TRS>().Build();
        _triggers = world.Filter<RoomActivationTrigger>().With<TRS>().With<Owner>().Build();
        // A boss tagged for destruction no longer counts, even while its entity still exists.
        _aliveBosses = world.Filter<BossMarker>().Without<DestroyTag>().Build();
    }

    /// <summary>-1 for none.</summary>
    protected int FindRoom(int id)
    {
        // A negative id matches no room, whatever a marker holds. The result is the entity, not
        // the id.
        foreach (int room in AllRooms)
            if (id >= 0 && Rooms.Get(room).id == id)
                return room;
        return -1;
    }

    /// <summary>The uncleared room whose floor the player treads on, -1 for none.</summary>
    protected int FindRoomOfPlayer()
    {
        if (!Context.World.TryUnpack(Context.Player, out int player) || !Places.Has(player))
            return -1;
        foreach (int trigger in _triggers)
        {
            // A trigger is an entity of its own and names its room through Owner. Cleared rooms
            // are passed over, so walking back into one finds nothing.
            if (
                Context.World.TryUnpack(_owners.Get(trigger).value, out int room)
                && Rooms.Has(room)
                && !Rooms.Get(room).isCleared
                && _activations.Get(trigger).IsInTrigger(Places.Get(trigger), Places.Get(player).pos)
            )
                return room;
        }
        return -1;
    }

    /// <summary>Active doors are shut.</summary>
    protected void SetDoorsActive(bool isActive, bool useAnim)
    {
        ref SetDoorsActiveEvent doors = ref Context.Events.Single<SetDoorsActiveEvent>().Raise();
        (doors.isActive, doors.useAnim) = (isActive, useAnim);
    }

    protected void PlaySound(Effect effect) => Context.Scene.Loop.TryGet<GameSounds>()?.Play(effect);

    protected void RefreshBossBar()
    {
        if (!_aliveBosses.TryGetFirst(out _) && UIEvents.IsWindowOpen(GameScreen.BossHealthBar))
            UIEvents.HideWindow(GameScreen.BossHealthBar);
    }

    /// <summary>The first boss of a floor is shown to the player before the fight with it begins.</summary>
    protected void IntroduceBoss()
    {
        // Before a boss has spawned this returns with the flag unset, so a later call can still
        // introduce him.
        if (Context.IsBossIntroduced || !_aliveBosses.TryGetFirst(out int boss))
            return;
        // Set before the camera is tried: without a transform or a LookPoint the introduction is
        // skipped, and not tried again while the flag stands.
        Context.IsBossIntroduced = true;
        if (Context.Objects.TransformRef.Get(boss).value is { } place && LookPoint.Instance is { } view)
            BossLevelCamera.Introduce(view, place);
    }

    protected void SpawnChests(int roomId, SpawnType spawnType)
    {
        bool isStatic = Owner.IsStaticUnitsLvl;
        if (
            !Context.Features.TryGetFeature(out LevelChests? feature)
            || !(isStatic ? feature.wavesImmediately : feature.wavesNormal)
        )
            return;
        int room = FindRoom(roomId);
        // The id is also the index into the settings. FindRoom gives -1 for negative ids, so the
        // index below stays in range; with 3 rooms, id 3 ends here.
        if (room < 0 || roomId >= Context.LevelSettings.rooms.Length)
        {
            Log.Error($"Room {roomId} - room not found");
            return;
        }
        foreach (AddtionalEntitiesSettings group in Context.LevelSettings.rooms[roomId].chests)
            if (group.spawnType == spawnType)
                SpawnChests(room, group);
    }

    private void SpawnChests(int room, AddtionalEntitiesSettings group)
    {
        // A group with a choice is handed over whole, in place of one spawn event for each entry.
        if (group.choose > 0)
        {
            Context.ChoiceOfChests.Spawn(Places.Get(room), group);
            return;
        }
        foreach (EntityInfo chest in group.entities)
            Context.Events.New<SpawnBakedEntitiesEvent>() = new SpawnBakedEntitiesEvent
            {
                prefab = chest.GetPrefab(Context.Templates),
                amount = chest.amount,
                parentTRS = Places.Get(room),
                positions = chest.localPositions,
                rotations = chest.localRotations,
                flags = chest.flags,
                overrideProviders = chest.overrideComps,
                dropData = chest.dropData,
            };
    }

    /// <summary>The room keeps a list of who came for it.</summary>
    protected void SpawnWave(int room, WaveSettings wave, bool useDelayedSpawn)
    {
        // One event stands for a whole entry, and amount says how many come. The packed room tells
        // where the result is written.
        foreach (EnemyInfo enemy in wave.enemies)
            Context.Events.New<SpawnBakedEnemiesEvent>() = new SpawnBakedEnemiesEvent
            {
                writeResultToEntity = Context.World.Pack(room),
                useDelayedSpawn = useDelayedSpawn,
                prefab = enemy.GetPrefab(Context.Templates),
                amount = enemy.amount,
                parentTRS = Places.Get(room),
                positions = FarFromHero(room, enemy),
                rotations = enemy.localRotations,
                flags = enemy.flags,
                overrideProviders = enemy.overrideComps,
                dropData = enemy.dropData,
            };
    }

    /// <summary>A boss never rises beside the hero: it takes the other side of the room then, and a twin stays beside it.</summary>
    private Vector3[] FarFromHero(int room, EnemyInfo enemy)
    {
        if (!enemy.flags.Any(flags => flags.Has(UnitFlags.Boss)) || !Context.World.TryUnpack(Context.Player, out int player))
            return enemy.localPositions;
        // Counted from the room, as the enemy's local positions are, so that the two can be
        // compared.
        Vector3 hero = Places.Get(player).pos - Places.Get(room).pos;
        Vector3[] sides = [Vector3.One, -Vector3.One, new Vector3(1, 1, -1)];
        // A layout scores by its place nearest to the hero, capped at Safe, and the first of
        // equals wins, so the given places stay if all are at least 35 away. With the hero at (0,
        // 0, 10) and a boss at (0, 0, 12) the scores are 2, 22 and 22, and the second layout is
        // taken. All places of an entry flip together.
        return sides
            .Select(side => enemy.localPositions.Select(place => place * side).ToArray())
            .MaxBy(places => places.Min(place => MathF.Min(Vector3.Distance(place, hero), Safe)))!;
    }
}
