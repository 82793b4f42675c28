/*
 * Prepares a duel, or gives it up. Enter runs SetUp, which loads the rules and the arena, places
 * the player, creates and places the opponent, and aims the camera. Each missing piece throws, and
 * Enter turns any such failure into the Broken state, which tells the player and leaves for the
 * menu. If all goes well, WaitForGameActivation takes over. The steps of SetUp build on each
 * other, so their order matters.
 */
using System.Collections;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Battle.Waves;
using Game.Hero;
using Game.Modes.PvP.Arena;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Orix.Addressed;

namespace Game.Modes.PvP.Run;

/// <summary>Builds the arena, makes the opponent, and puts both heroes face to face.</summary>
internal sealed class Setup : PvPGameCtrl.BaseState
{
    public override void Enter()
    {
        try
        {
            SetUp();
        }
        // Whatever is wrong with a duel, the player must not be stuck in it.
        catch (Exception e)
        {
            Log.Error("The duel can't begin.", e);
            GotoState<Broken>();
            return;
        }
        // Stands outside the try, so only failures of SetUp itself lead to Broken.
        GotoState<WaitForGameActivation>();
    }

    private void SetUp()
    {
        // It counts before anybody's strength is worked out.
        Context.WaveModefiers?.SetCurrWaveConfig(Context.AiPlayerService.GetCurrentAIPreset());
        Context.phaseData =
            DataPhaseMediator.Instance.Data as PvPGameData ?? throw new InvalidOperationException("Phase data isn't PvPGameData");
        // What another battle gathered and never brought home is no prize for this one.
        Context.SavesService.ActualData.SurvivorData.LvlData.ForgetDrops();

        // Needs the phase data set above. An arena reference of another type becomes null here.
        Context.levelCtrl.Initialize(Context.phaseData.testArena as ObjectReference<PvPLevelView>);
        PvPLevelView level = Context.levelCtrl.LevelInstance ?? throw new InvalidOperationException("Level instance is null");
        // Point 0 is the player's and point 1 the opponent's. An arena that lacks either can't
        // hold a duel.
        if (!level.TryGetSpawnPoint(0, out Vector3 playerPlace))
            throw new InvalidOperationException("Player spawn point is null");
        if (!level.TryGetSpawnPoint(1, out Vector3 enemyPlace))
            throw new InvalidOperationException("Enemy spawn point is null");
        Vector3 center = level.WorldLevelBounds.Center;
        // Throws if there is no player, which is why ShowArena may later take him for granted.
        int player = SetupPlayerLikeCharacter(Context.Player, playerPlace, center);
        Context.Ecs.World.Pool<StatsRecalcRequest>().GetOrAdd(player);
        Context.Ecs.World.Pool<ExtraLife>().Remove(player);

        // Whoever comes here without a search, after a restart, still finds somebody.
        if (!Context.AiPlayerService.GetNextEnemyInfo(out _, out _))
            Context.AiPlayerService.GenerateNextPvPEnemy();
        // May be null. SetupPlayerLikeCharacter then throws, so the last line of this method is
        // reached only with an opponent.
        HeroBuilder? opponent = Context.AiPlayerService.AddAIPlayer();
        // Comes before the opponent is placed, because placing throws unless he is in battle and
        // his entity can be unpacked.
        Context.DiContainer.Create<PlayerSpawnSystem>().InitAIPlayers();
        SetupPlayerLikeCharacter(opponent?.Value, enemyPlace, center);

        Context.HeroesService.UpdateRoster(0);
        Context.HotBtnsService?.HidePinnedButtons();
        ShowArena(opponent!.Value);
    }

    /// <returns>His entity.</returns>
    private int SetupPlayerLikeCharacter(PlayerHero? hero, Vector3 place, Vector3 center)
    {
        if (hero is null)
            throw new InvalidOperationException("Character is null");
        // Both callbacks look at the state when they are asked, not now, so the heroes notice the
        // start and the end of the fight without being told.
        hero.SetGameLoopState(() => Context.Pace.GameplayState == GameplayState.Running);
        hero.SetIsFighting(() => Context.levelCtrl.IsFighting);
        World world = Context.Ecs.World;
        if (!hero.PlayerSharedData.IsInBattle || !world.TryUnpack(hero.Entity, out int entity))
            throw new InvalidOperationException("Player entity is null");
        Context.DiContainer.Resolve<WorldObjectAspect>().ForceSetPosition(entity, place);
        // A reference, so the turn is written into the component itself. From (0, 0, -6) with the
        // centre at the origin, the direction is (0, 0, 6).
        ref TRS standing = ref world.Pool<TRS>().Get(entity);
        standing.LookRotationYByDirection(center - place);
        // Copied at once, so the visible hero faces the centre too.
        hero.Transform.Rotation = standing.rot;
        return entity;
    }

    private void ShowArena(PlayerHero opponent)
    {
        // Without a look point there is no framing, and the controller's tick skips it.
        if (LookPoint.Instance is not { } look)
            return;
        look.SetTarget(Context.Player!.Transform, null);
        if (Context.CameraPresets.TryGetPreset(CameraPresetType.CamDist_135, out CameraData distance))
            look.SetData(distance, 0);
        Context.framing = new DuelFraming(Context.Player!, opponent);
        // Sets the offset in one go; the ticks would only creep towards it.
        Context.framing.Begin(look);
    }
}

/// <summary>There is no duel to be had here: says so, and leads back to the menu. It counts as nothing.</summary>
internal sealed class Broken : PvPGameCtrl.BaseState
{
    private const float ReadingTime = 2.5f;

    public override void Enter()
    {
        // Set first: the arena may be half built, and this keeps the controller from ticking it or
        // looking for a winner.
        Context.Pace.GameplayState = GameplayState.Ended;
        RunEnumerator(TellAndLeave());
    }

    private static IEnumerator TellAndLeave()
    {
        PopupsService.ShowAutoNotification("The arena is closed today.<br>Back to the menu!", ReadingTime);
        // As long as the notice is given, and in real time, so a stopped clock can't keep the
        // player here.
        yield return new WaitRealSeconds(ReadingTime);
        Module.Leave();
    }
}
