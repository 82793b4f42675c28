using System.Collections;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Shell.Pause;
using Toolkit.Events;
using Toolkit.Routines;

namespace Game.Battle.Cameras;

/// <summary>Flies to the boss, gives the player a moment to be scared, and comes back. The battle waits for it.</summary>
public sealed class BossLevelCamera : Component
{
    private const string Holder = "Boss";

    public required VirtualCamera BossCamera { get; init; }
    public float DelayOnEnableBossCamera { get; init; } = 1;
    public float DurationOnBoss { get; init; } = 1;
    public float ToBossSpeed { get; init; } = 1;
    public Ease ToBossCurve { get; init; } = Ease.InOutSine;
    public float ReturnPlayerSpeed { get; init; } = 0.5f;
    public Ease ReturnPlayerCurve { get; init; } = Ease.InOutSine;

    /// <summary>Who dies a few times sees it as often, so it doesn't take long.</summary>
    /// <param name="boss">Or whatever else the player must not miss, such as chests to choose from.</param>
    /// <param name="distance">A share of the usual one.</param>
    public static void Introduce(LookPoint view, Transform boss, float distance = 0.6f)
    {
        VirtualCamera usual = view.Object.Require<VirtualCamera>();
        SceneObject flight = view.Object.Scene!.Create("Boss camera");
        VirtualCamera camera = flight.Add<VirtualCamera>(made =>
        {
            (made.Priority, made.Target) = (usual.Priority + 1, boss);
            made.Framing = usual.Framing with { Distance = usual.Framing.Distance * distance, Place = new(0.5f, 0.55f) };
        });
        flight.Add(
            new BossLevelCamera
            {
                BossCamera = camera,
                DelayOnEnableBossCamera = 0.1f,
                ToBossSpeed = 0.5f,
                DurationOnBoss = 1.2f,
            }
        );
    }

    protected override void WhenEnabled() => BossCamera.Enabled = false;

    protected override void WhenStarted()
    {
        SetShown(true);
        StartRoutine(FlyOver());
    }

    private IEnumerator FlyOver()
    {
        yield return Yielders.WaitForSeconds(DelayOnEnableBossCamera);
        LookPoint.Instance?.SetSpeed(ToBossSpeed, ToBossCurve);
        BossCamera.Enabled = true;
        yield return Yielders.WaitForSeconds(DurationOnBoss);
        LookPoint.Instance?.SetSpeed(ReturnPlayerSpeed, ReturnPlayerCurve);
        BossCamera.Enabled = false;
        yield return Yielders.WaitForSeconds(ReturnPlayerSpeed);
        SetShown(false);
    }

    private static void SetShown(bool isShown)
    {
        UIEventServices.CallOnShowBoss(isShown);
        EventAggregator.Invoke(new SetGamePauseStateEvent { isPaused = isShown, Holder = Holder });
    }
}
