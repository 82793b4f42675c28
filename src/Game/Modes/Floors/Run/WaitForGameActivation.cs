using Engine.Worlds;
using Game.Battle.Players;
using Game.Modes.Floors.Display;
using Game.Screens;
using Game.Toolkit.Windows;
using Game.Tutorials;

namespace Game.Modes.Floors.Run;

/// <summary>The hero drops in; then everything waits for the player's first move.</summary>
internal sealed class WaitForGameActivation : FloorsState
{
    private const float CameraTime = 0.5f;

    private bool _isWaitingForMove;
    private Pool<PlayerFirstMove> _firstMoves = null!;

    public override void OnCreated() => _firstMoves = Context.World.Pool<PlayerFirstMove>();

    public override void Enter()
    {
        UIEvents.HideAllWindowsByType<GameScreen>();
        ShowInfo(new FloorsUIData(Context.HeroService.TotalFloorsCompleteByAllHeroes + 1, -1));
        UIEvents.ShowWindow(GameScreen.Default);
        SetCameraPreset(Context.PhaseData.Floors.IntroCameraPreset, 0);
    }

    public override void Execute()
    {
        if (!Context.IsPlayerReady || Context.IsPaused || !Context.IsPlayerAlive)
            return;
        Context.World.TryUnpack(Context.Player!.Entity, out int player);
        if (!_isWaitingForMove)
        {
            _isWaitingForMove = true;
            _firstMoves.GetOrAdd(player);
            UIEventServices.CallOnShowJoystick();
            UIEvents.ShowWindow(TutorialScreen.Game_JoystickMove);
        }
        else if (!_firstMoves.Has(player))
        {
            GotoState<Running>();
        }
    }

    public override void Exit()
    {
        SetCameraPreset(Context.PhaseData.Floors.GamePlayCameraPreset, CameraTime);
        ShowInfo(new FloorsUIData(-1, Context.WinStreakService.GetCurrentWinStreakLevel()));
    }
}
