/*
 * Runs once on entry to set up a floor and then hands over to the next state. It reads the plan,
 * builds the scene, checks the templates, places the hero, and only then fills in the settings and
 * the progression that the spawning relies on. The level's views become entities before doors are
 * addressed or anyone is spawned. What it makes is left in the shared Context for the states that
 * follow.
 */
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Hero;
using Game.Shell;

namespace Game.Modes.Floors.Levels;

/// <summary>Puts the floor into the scene and into the battle, with all who wait there from the start.</summary>
internal sealed class CreateLevel : LevelState
{
    public override void Enter()
    {
        FloorPlan plan = FloorsContent.ReadFloor(GameContent.Of(Context.Scene.Loop), Context.Level, Context.Round);
        // Must come before the checks and the hero's placing below: both read the plan, the
        // settings or the spawn point from the built level.
        Context.LevelInstance = FloorBuilder.Build(Context.Scene, Context.Templates, plan);
        ReadTemplates();
        PlaceHero();
        // From here on LevelSettings is what counts, not DefaultSettings: the rewards, the
        // progression and the spawning below all use the settings with the tokens put in.
        Context.LevelSettings = Context.NextTokens.PutInto(Context.LevelInstance.DefaultSettings);
        Context.FloorRewardsDistributor.SetFloorData(Context.LevelSettings);
        var progression = new RoomProgression(Context.LevelSettings, Context.World, Context.BattleStatistics, Context.Templates);
        Context.RoomProgression = progression;
        // The tag sits on an entity of its own, as a mark for the whole world and not for one
        // unit.
        if (progression.IsStaticUnitsOnlyFloor)
            Context.World.Pool<IsStaticEnemiesOnlyLevelTag>().Add(Context.World.Create());
        Context.LevelInstance.ConvertLevelToEntities(Context.World);

        // First the doors in general are set open at once, then those under the Locked key are
        // told to shut. FloorBuilder gives that key to gates that wait for keys.
        SetDoorsActive(isActive: false, useAnim: false);
        Context.Events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent { key = FloorBuilder.Locked, isActive = true };
        for (int room = 0; room < Context.LevelSettings.rooms.Length; room++)
        {
            // Only what is there from the start is spawned: immediate chests and immediate waves.
            // The ordinary waves are not touched here.
            SpawnChests(room, SpawnType.Immediately);
            foreach (WaveSettings wave in Context.LevelSettings.rooms[room].wavesImmediate)
                SpawnWave(FindRoom(room), wave, useDelayedSpawn: false);
        }
        Context.LevelBoundsService.SetReferenceSettings(
            new ArenaSpawnSettings { bounds = Context.LevelInstance.WorldLevelBounds }
        );
        Context.LevelBoundsService.RefreshBounds();
        if (progression.IsStaticUnitsOnlyFloor)
            GotoState<StaticEnemiesOnlyState>();
        else
            GotoState<WaitForActivateNextRoom>();
    }

    /// <summary>A floor that lacks someone should fail now, not in the middle of the fight.</summary>
    private void ReadTemplates()
    {
        // Any fault text stops the floor before its templates are looked up one by one.
        if (FloorCheck.FindFaultOfLocks(Context.LevelInstance.Plan, Context.Templates) is { } fault)
            throw new InvalidOperationException(fault);
        foreach (RoomSettings room in Context.LevelInstance.DefaultSettings.rooms)
        {
            // Takes the later waves along with the immediate ones, so that a missing enemy shows
            // up before its wave is due.
            foreach (EnemyInfo enemy in room.waves.Concat(room.wavesImmediate).SelectMany(wave => wave.enemies))
                AskForModels(enemy.GetPrefab(Context.Templates));
            // The result is dropped on purpose: the lookup itself is the check.
            foreach (EntityInfo chest in room.chests.SelectMany(group => group.entities))
                chest.GetPrefab(Context.Templates);
        }
    }

    /// <summary>Bodies are baked while the hero still walks up to them.</summary>
    private void AskForModels(EntityView template)
    {
        // Without a library nothing is asked for, and a template without a HeroFigure has no parts
        // to ask for.
        if (Context.Scene.Loop.TryGet<ModelLibrary>() is { } library)
            foreach (ModelKey part in template.Object.GetInChildren<HeroFigure>()?.Parts ?? [])
                library.Ask(part);
    }

    /// <summary>Before anything asks what is near.</summary>
    private void PlaceHero()
    {
        // A floor cannot start without its hero, so a dead or missing entity ends the set-up here.
        if (!Context.World.TryUnpack(Context.Player, out int player))
            throw new InvalidOperationException("Player entity is null");
        Context.Objects.ForceSetPosition(player, Context.LevelInstance.PlayerSpawnPoint);
    }
}
