using Engine.Diagnostics;
using Engine.Interface;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Players;
using Game.Battle.Waves;
using Game.Hero.Events;
using Game.Kinds;
using Game.Modes.Floors.Display;
using Game.Modes.Floors.Levels;
using Toolkit.Windows;

namespace Game.Modes.Floors.Run;

/// <summary>The hero drops in; then everything waits for the player's first move.</summary>
internal sealed class WaitForGameActivation : FloorsState
{
    private const float CameraTime = 0.5f;

    /// <summary>The index of the floor from which on thirty may come at once.</summary>
    private const int FirstHorde = 5;
    private const int FloorsToLearn = 2;
    private const float Patience = 5;

    private BoosterOffer_2D _boosterOffer;
    private bool _isWaitingForMove;
    private bool _isPlayerMissed;
    private bool _isTold;
    private float _secondsIdle;
    private Pool<PlayerFirstMove> _firstMoves = null!;

    private enum BoosterOffer_2D
    {
        IsDisabled = 0,
        IsNotReady = 1,
        IsOffering = 2,
        IsDone = 3,
    }

    public override void OnCreated() => _firstMoves = Context.World.Pool<PlayerFirstMove>();

    public override void Enter()
    {
        Owner.SetGameUIActive(false);
        FloorPlan floor = Context.LevelCtrl.LevelInstance.Plan;
        int own = Context.HeroService.ActiveHeroNextFloorIndex + 1;
        ShowInfo(new FloorsUIData(Context.HeroService.TotalFloorsCompleteByAllHeroes + 1, -1, floor.Name, floor.Hint, own));
        UIEvents.ShowWindow(GameScreen.Default);
        OfferBoosters();
        SetCameraPreset(Context.PhaseData.Floors.IntroCameraPreset, 0);
        if (LookPoint.Instance is { } look)
            look.Offset = RoomFraming.Ahead;
    }

    /// <summary>Whoever has won floors knows how to move. Only if nothing happens for long it is said once more.</summary>
    private void TellHowToMove()
    {
        // Nobody reads two things at once, and who chooses isn't idle.
        if (_isTold || _boosterOffer == BoosterOffer_2D.IsOffering)
            return;
        _secondsIdle += Context.Loop.Clock.FixedDelta;
        bool isNew = Context.HeroService.TotalFloorsCompleteByAllHeroes < FloorsToLearn;
        if (!isNew && _secondsIdle < Patience)
            return;
        _isTold = true;
        UIEvents.ShowWindow(TutorialScreen.Game_JoystickMove);
    }

    public override void Execute()
    {
        if (!Context.IsPlayerAlive)
        {
            TellOfMissingPlayer();
            return;
        }
        if (!Context.IsPlayerReady || Context.IsPaused)
            return;
        Context.World.TryUnpack(Context.Player!.Entity, out int player);
        if (!_isWaitingForMove)
        {
            _isWaitingForMove = true;
            _firstMoves.GetOrAdd(player);
            if (Context.LevelCtrl.LevelInstance.Plan.RoofedWaysTo.Length > 0)
                RoofedCorridor.Lead(Context.Player!, Context.Events);
            // Help that is still on offer gives it back by itself.
            if (_boosterOffer != BoosterOffer_2D.IsOffering)
                UIEventServices.CallOnShowJoystick();
        }
        else if (!_firstMoves.Has(player) && _boosterOffer != BoosterOffer_2D.IsOffering)
        {
            GotoState<Running>();
        }
        else
        {
            TellHowToMove();
        }
    }

    public override void Exit()
    {
        SetCameraPreset(FindFraming(), CameraTime);
        Context.HotBtnsService?.ShowPinnedButtons();
        ShowInfo(new FloorsUIData(-1, Context.WinStreakService?.GetCurrentWinStreakLevel() ?? -1));
    }

    /// <summary>
    /// A boss needs room around it, sleeping guards are best seen from afar, and a horde needs still more. A wide window shows
    /// most of a room as it is.
    /// </summary>
    private CameraPresetType FindFraming() =>
        Context.LevelCtrl.IsBossOnlyLvl ? CameraPresetType.Boss_155
        : Context.HeroService.ActiveHeroNextFloorIndex >= FirstHorde
            ? (Stage.Of(Context.Loop).IsWide ? CameraPresetType.CamDist_155 : CameraPresetType.Horde_175)
        : Context.PhaseData.Floors.GamePlayCameraPreset;

    /// <summary>The run begins once the player has chosen.</summary>
    private void OfferBoosters()
    {
        if (Context is not { WinStreakService: { } streak, BoostersService: { } boosters })
            return;
        bool isOffered = Context.IsHelpDue && streak.BoosterOfferReady;
        _boosterOffer = isOffered ? BoosterOffer_2D.IsOffering : BoosterOffer_2D.IsNotReady;
        if (isOffered)
            boosters.GiveBoosters(() => _boosterOffer = BoosterOffer_2D.IsDone);
    }

    private void TellOfMissingPlayer()
    {
        if (!_isPlayerMissed)
            Log.Error("Player is dead or not inited");
        _isPlayerMissed = true;
    }
}
