using System.Collections;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Toolkit.Routines;

namespace Game.Battle.Cameras;

/// <summary>Flies to the boss as soon as the level starts, gives the player a moment to be scared, and comes back.</summary>
public sealed class BossLevelCamera : Component
{
    public required VirtualCamera BossCamera { get; init; }
    public float DelayOnEnableBossCamera { get; init; } = 1;
    public float DurationOnBoss { get; init; } = 1;
    public float ToBossSpeed { get; init; } = 1;
    public Ease ToBossCurve { get; init; } = Ease.InOutSine;
    public float ReturnPlayerSpeed { get; init; } = 0.5f;
    public Ease ReturnPlayerCurve { get; init; } = Ease.InOutSine;

    protected override void WhenEnabled() => BossCamera.Enabled = false;

    protected override void WhenStarted()
    {
        UIEventServices.CallOnShowBoss(true);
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
        UIEventServices.CallOnShowBoss(false);
    }
}
