/*
 * Runs the fight in the room whose index is in Context.CurrentActiveRoomIndex. Enter loads the
 * room's settings, shuts the doors and gathers the friends; Execute waits at each step until
 * nobody of this room is left, then sends the next wave that has enemies. When the waves are used
 * up, it marks the room as cleared, lets _timeToNextRoom run out, puts down the chests and goes to
 * WaitForActivateNextRoom. Exit then undoes what Enter set up and shows the rewards. A null
 * _settings after Enter means that nothing was set up, and Exit relies on that.
 */
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Kinds;
using Game.Looks.Rooms;
using Game.Looks.Sounds;
using Game.Modes.Floors.Display;
using Toolkit.Windows;

namespace Game.Modes.Floors.Levels;

/// <summary>The doors are shut, and wave after wave comes until nobody is left.</summary>
internal sealed class SpawnWavesInRoom : LevelState
{
    private const float TimeForRewards = 1;

    private Pool<CollectablesCollector> _collectors = null!;
    private Pool<SpawnEntitiesResult> _results = null!;
    private Filter[] _opponents = [];
    private Filter _inhabited = null!;
    private Filter _shots = null!;
    private Filter _vents = null!;
    private Filter _wheels = null!;
    private Filter _friends = null!;
    private InnerGates? _innerGates;
    /// <summary>
    /// Kept from Enter, since Exit has to report the same total again.
    /// </summary>
    private int _totalEnemies;
    private RoomSettings? _settings;
    private float _timeToNextRoom;

    public override void OnCreated()
    {
        base.OnCreated();
        World world = Context.World;
        (_collectors, _results) = (world.Pool<CollectablesCollector>(), world.Pool<SpawnEntitiesResult>());
        _inhabited = world.Filter<SpawnEntitiesResult>().With<RoomMarker>().Build();
        _shots = world.Filter<ProjectileMarker>().With<Owner>().Without<DestroyTag>().Build();
        _vents = world.Filter<SMB_NextStepByTime>().With<Static>().With<TRS>().Without<UnitMarker>().Build();
        _wheels = world.Filter<MultipleShot>().With<TRS>().Without<UnitMarker>().Build();
        _friends = world.Filter<TeleportToOwnerIfOutOfRange>().With<TRS>().Without<DestroyTag>().Build();
        _opponents =
        [
            world.Filter<UnitMarker>().Without<DestroyTag>().Build(),
            world.Filter<SpawnEnemyWithDelay>().Without<DestroyTag>().Build(),
            // A boss takes its time to die, and deserves it.
            world.Filter<BossMarker>().Build(),
        ];
    }

    private RoomProgression Progression => Context.RoomProgression!;
    private int RoomId => Context.CurrentActiveRoomIndex;

    public override void Enter()
    {
        // An index past the end of the level's rooms gives null here instead of an exception.
        _settings = RoomId < Context.LevelSettings.rooms.Length ? Context.LevelSettings.rooms[RoomId] : null;
        // The pattern fails for missing settings, for null waves and for an empty list of waves
        // alike.
        if (_settings is not { waves.Length: > 0 })
        {
            // It would wake again at every step.
            Log.Error(_settings is null ? $"No data in room with index {RoomId}" : $"Waves is null in room with index {RoomId}");
            // Exit takes null as the sign to do nothing: no door was shut and no collector
            // removed, so there is nothing to undo and no reward to show.
            _settings = null;
            Rooms.Get(FindRoom(RoomId)).isCleared = true;
            GotoState<WaitForActivateNextRoom>();
            return;
        }
        Progression.GetRoomProgression(RoomId, 0, out int killed, out _totalEnemies);
        Progression.UpdateRoomProgression(isActive: true, _totalEnemies, killed);
        SetDoorsActive(isActive: true, useAnim: true);
        BringFriendsIn(Rooms.Get(FindRoom(RoomId)).bounds);
        SetCollecting(false);
        bool isParted = Context.LevelInstance.Plan.Map.Things.Any(it => it.Sign == RoomThings.InnerGate && it.Room == RoomId);
        // Set on each entry, also to null, so that the gates of an earlier room are not ticked or
        // opened in this one.
        _innerGates = isParted ? new InnerGates(Context.World, Context.Events, Context.TimeService) : null;
        // Rewards get one second between the last death and the chests. With 0 the state is left
        // in the same step in which the room is cleared, as 0 less the step's time is not above 0.
        _timeToNextRoom = Progression.IsRoomContainsRewards(RoomId) && !Progression.IsBossOnlyFloor ? TimeForRewards : 0;
        Context.IsFighting = true;
    }

    public override void Execute()
    {
        RefreshBossBar();
        _innerGates?.Tick();
        IntroduceBoss();
        int room = FindRoom(RoomId);
        // Held by reference: the wave counter and isCleared are written straight into the room's
        // own marker, which other states and the arrow read.
        ref RoomMarker marker = ref Rooms.Get(room);
        // The counter is one ahead of the wave being fought. After the first wave has come it
        // stands at 1, so wave 0 is reported; before that, Max keeps 0 from becoming -1.
        Progression.TryUpdateRoomProgression(RoomId, Math.Max(marker.nextWaveIndex - 1, 0));
        // Comes before the spawning, so a wave starts only when the one before it is gone. It also
        // halts the countdown below if an opponent turns up after the last wave.
        if (IsWaveBusy(room))
            return;
        while (marker.nextWaveIndex < _settings!.waves.Length)
        {
            // Counted on before the wave is spawned, so no wave can come twice. With waves of 0
            // and 3 enemies, the first is logged and passed over, the second is spawned in the
            // same step, and the counter ends at 2.
            WaveSettings wave = _settings.waves[marker.nextWaveIndex++];
            if (wave.enemies.Length > 0)
            {
                SpawnWave(room, wave, useDelayedSpawn: true);
                return;
            }
            Log.Warning($"Room {RoomId}, Wave {marker.nextWaveIndex - 1} - no enemies");
        }
        // From here on the code runs again at each step until the countdown ends, so what it does
        // must bear repeating.
        marker.isCleared = true;
        EndShotsOfTheFallen();
        Calm<SMB_NextStepByTime>(_vents, marker.bounds);
        Calm<MultipleShot>(_wheels, marker.bounds);
        // Counts only while the room is empty. From 1 second with steps of 0.25 it takes four of
        // them: 0.75, 0.5, 0.25 and 0, and at 0 the state is left.
        _timeToNextRoom -= Context.TimeService.deltaTime;
        if (_timeToNextRoom > 0)
            return;
        SpawnChests(RoomId, SpawnType.AfterRoomCleared);
        GotoState<WaitForActivateNextRoom>();
    }

    public override void Exit()
    {
        if (_settings is null)
            return;
        Progression.UpdateRoomProgression(isActive: false, _totalEnemies, -1);
        SetDoorsActive(isActive: false, useAnim: true);
        _innerGates?.Open();
        // The player needs the collector back before all the loot is called in by the event below.
        SetCollecting(true);
        PlaySound(Effect.LevelUp);
        Context.Events.CollectAllCollectables(Context.Player);
        ShowReward(Context.FloorRewardsDistributor.GetRewardByRoom());
        Progression.TryGetRewardCurrency(RoomId, out IReadOnlyList<CurrencyPack> packs);
        foreach (CurrencyPack pack in packs)
            ShowReward(pack);
        Context.IsFighting = false;
        ShowWhatIsAhead();
    }

    /// <summary>How long the floor still is. After the last fight there is only the way out.</summary>
    private void ShowWhatIsAhead()
    {
        // Positions in this list are numbers of fights, not of rooms: if only rooms 1 and 2 have
        // waves, it holds 1 and 2, and room 2 is the second fight.
        int[] fights = [.. Context.LevelSettings.rooms.Index().Where(it => it.Item.waves.Length > 0).Select(it => it.Index)];
        // FindRoom gives a negative number for a room that isn't there, and such a room doesn't
        // count as done. The room just left does, as Execute has marked it already.
        int done = fights.Count(id => FindRoom(id) is >= 0 and var room && Rooms.Get(room).isCleared);
        if (done == 0 || done >= fights.Length || UIEvents.IsWindowOpen(GameScreen.BossHealthBar))
            return;
        // Searches from the first fight after those done. The result is a position in the whole
        // list, so with 2 of 4 done and the last one special it is 3, shown as 4 because the bar
        // counts from 1. Without a special fight ahead it is -1 and becomes null.
        int special = Array.FindIndex(fights, done, id => Context.LevelSettings.rooms[id].IsSpecial);
        UIEvents.ShowWindow(
            GameScreen.LevelProgress,
            new PhaseProgressBarData(done, done, fights.Length, special < 0 ? null : special + 1)
        );
    }

    /// <summary>Whoever lives in another room can't come through the doors, and is fought there.</summary>
    private bool IsWaveBusy(int room)
    {
        // Whoever has just burst is gone already, and those who come out of it aren't there yet.
        if (Context.Events.Has<SpawnUnitPackEvent>())
            return true;
        // One opponent in any of the filters is enough. Those still waiting for their delayed
        // spawn count too, or the pause before they appear would pass for a won wave.
        foreach (Filter opponents in _opponents)
        foreach (int opponent in opponents)
            if (!LivesElsewhere(Context.World.Pack(opponent), room))
                return true;
        return false;
    }

    /// <summary>
    /// Looks for the opponent in the spawn lists of the other rooms. One that stands in no list,
    /// such as a summoned one, counts for this room and holds up its waves.
    /// </summary>
    private bool LivesElsewhere(Entity opponent, int room)
    {
        foreach (int other in _inhabited)
            if (other != room && _results.Get(other).entities?.Contains(opponent) == true)
                return true;
        return false;
    }

    /// <summary>Nobody should die of a fight that is won.</summary>
    private void EndShotsOfTheFallen()
    {
        Pool<Owner> owners = Context.World.Pool<Owner>();
        // A shot ends if its owner no longer exists or is marked for destruction. Those of the
        // living, the player's among them, fly on.
        foreach (int shot in _shots)
            if (!Context.World.TryUnpack(owners.Get(shot).value, out int shooter) || Context.Destroy.DestroyTag.Has(shooter))
                Context.Destroy.ForceKill(shot);
    }

    /// <summary>They would burn who fetches the chest. Without its clock a vent stays at the step it has come to.</summary>
    private void Calm<T>(Filter fires, Polygon? room)
        where T : struct
    {
        foreach (int fire in fires)
            if (room?.ContainsPoint(Places.Get(fire).pos) == true)
                Context.World.Pool<T>().Remove(fire);
    }

    /// <summary>Who came last would stand behind the door for the whole fight.</summary>
    private void BringFriendsIn(Polygon? room)
    {
        if (!Context.World.TryUnpack(Context.Player, out int player))
            return;
        // Compared with false on purpose: a room without bounds gives null, and then nobody is
        // moved. Friends already inside stay where they are.
        foreach (int friend in _friends)
            if (room?.ContainsPoint(Places.Get(friend).pos) == false)
                Context.Objects.ForceSetPosition(friend, Places.Get(player).pos);
    }

    /// <summary>Loot waits until the room is cleared, and then comes all at once.</summary>
    private void SetCollecting(bool isOn)
    {
        if (!Context.World.TryUnpack(Context.Player, out int player))
            return;
        // Written over whatever is there, so the player comes out of the fight with the default
        // collector.
        if (isOn)
            _collectors.GetOrAdd(player) = Context.PlayerData.default_CollectablesCollector;
        else
            _collectors.Remove(player);
    }

    /// <summary>Only shown: the end of the run pays.</summary>
    private void ShowReward(CurrencyPack pack) =>
        Context.Hero?.ShowLevelReward(new OnShowLevelReward(LevelRewardType.Currency, pack));
}
