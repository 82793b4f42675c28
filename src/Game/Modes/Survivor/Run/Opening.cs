using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Players;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Events;
using Game.Kinds;
using Game.Modes.Survivor.Display;
using Game.Profile.Saves;
using Game.Shell.Pause;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Run;

/// <summary>What all states of a run can do.</summary>
public abstract class ArenaState : StateBase<GameLoopStateMachineService, GameLoopContext>
{
    internal static SurvivorSceneCtrl Module =>
        DataPhaseMediator.Instance.Module as SurvivorSceneCtrl
        ?? throw new InvalidOperationException("A run needs its scene's module.");
}

/// <summary>Makes everything ready that a fight must not wait for.</summary>
internal sealed class Entry : ArenaState
{
    public override void Enter()
    {
        Context.PreparePools.PrepareAct(Context.Act);
        PlayerHero hero = Context.Player!;
        hero.SetGameLoopState(() => Context.Pace.GameplayState == GameplayState.Running);
        hero.SetIsFighting(() => Context.IsUnderWay);
        LookPoint.Instance?.SetTarget(hero.cameraPoint ?? hero.Transform, null);
        AddGlow(hero);
        hero.BecomeNoticed();
        ShowFrom(Context.Act.DefaultSubWaveCamPreset);
        Context.Heroes.UpdateRoster(0);
        Context.Heroes.BattleProgressor = false;
        Context.BestBefore = Context.Heroes.BestInArena;
        LocationCalledData location = DataPhaseMediator.Instance.LocationData;
        if (!location.ColdLaunch)
        {
            int next = Context.SavedRun.WaveIndexStarted;
            Context.IsCalm = next >= Context.Act.Waves.Length;
            Context.WaveStartNr = Math.Clamp(next, 0, Context.Act.Waves.Length - 1);
            Context.State.waveIndex = Context.WaveStartNr;
            Context.KillsBefore = Context.SavedRun.ActProgress.TotalKills;
            Context.Growth.Restore();
            // Before its second wave a run has none, but those of an older one may still be noted.
            if (next > 0)
                Context.Crystals.Restore();
        }
        location.ColdLaunch = false;
        GotoState<WaitForEndPlayerShowAnimation>();
    }

    /// <summary>The night is brightest where he is, so that the eye finds him in any crowd.</summary>
    private static void AddGlow(PlayerHero hero)
    {
        SceneObject glow = hero.Object.AddChild("Glow");
        glow.Transform.LocalScale = new Vector3(1 / hero.Transform.WorldScale.X);
        glow.Transform.Position = hero.Position + new Vector3(0, 14, 0);
        glow.Add<Lamp>(lamp => (lamp.Colour, lamp.Radius, lamp.Strength, lamp.Bloom) = (Colour.FromRgb(0xFFE0A8), 60, 2.4f, 0));
    }

    private void ShowFrom(CameraPresetType preset)
    {
        if (Context.Cameras.TryGetPreset(preset, out CameraData data))
            LookPoint.Instance?.SetData(data, 0);
        else
            Log.Error($"camera preset not found for {preset}");
    }
}

internal sealed class WaitForEndPlayerShowAnimation : ArenaState
{
    public override void Execute()
    {
        if (!Context.Pace.IsPlayerReady)
            return;
        // Whoever was thrown out after the last wave has only his prize to fetch.
        if (Context.IsCalm)
            GotoState<GameWin>();
        else
            GotoState<WaitForPlayerFirstMove>();
    }
}

/// <summary>Nothing comes before the player has found the stick.</summary>
internal sealed class WaitForPlayerFirstMove : ArenaState
{
    private const string RunsBegun = "ArenaRunsBegun";

    /// <summary>Whoever has been here before knows how to move. Only if nothing happens for so long he is told once more.</summary>
    private const float Patience = 10;

    private float _secondsIdle;
    private Pool<PlayerFirstMove> _firstMoves = null!;

    public override void OnCreated() => _firstMoves = Context.World.Pool<PlayerFirstMove>();

    public override void Enter()
    {
        if (!Context.World.TryUnpack(Context.Player!.Entity, out int player))
        {
            Log.Error("Player is dead or not inited");
            return;
        }
        _firstMoves.GetOrAdd(player);
        // Whoever falls may get up once.
        Context.World.Pool<ExtraLife>().GetOrAdd(player).Add(freeCount: 0, adCount: 1);
        UIEventServices.CallOnShowJoystick();
        UIEvents.ShowWindow(GameScreen.Default, new DefaultViewData(ShowCurrencyViewer: false, ShowPauseButton: true));
        UIEvents.ShowWindow(GameScreen.SurvivorGamePlay, default(WaveData));
        Context.Exp.Refresh();
        var visit = new ArenaVisit(Context.Loop.Get<Preferences>().GetInt(RunsBegun, 0), GoesOn: Context.WaveStartNr > 0);
        UIEvents.SendData(GameScreen.SurvivorGamePlay, visit);
        _secondsIdle = HandTutor.IsFor(visit.RunsBefore) ? float.PositiveInfinity : 0;
    }

    public override void Execute()
    {
        if (!Context.World.TryUnpack(Context.Player!.Entity, out int player))
            return;
        if (_firstMoves.Has(player))
        {
            WaitForMove();
            return;
        }
        Preferences preferences = Context.Loop.Get<Preferences>();
        // One that goes on was counted when it began.
        if (Context.WaveStartNr == 0)
            preferences.SetInt(RunsBegun, preferences.GetInt(RunsBegun, 0) + 1);
        GotoState<SetupNextSubWave>();
    }

    private void WaitForMove()
    {
        float before = _secondsIdle;
        _secondsIdle += Context.Loop.Clock.FixedDelta;
        if (before < Patience && _secondsIdle >= Patience)
            UIEvents.ShowWindow(TutorialScreen.Game_JoystickMove);
    }
}
