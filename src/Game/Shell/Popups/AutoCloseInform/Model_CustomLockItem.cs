using System.Numerics;
using Engine.Motion;

namespace Game.Shell.Popups.AutoCloseInform;

/// <summary>Floats upwards past its place, as if the locked thing had shrugged it off.</summary>
public sealed class Model_CustomLockItem : AFadingModel
{
    /// <summary>Where it comes from and goes to, above its place.</summary>
    public float DeltaYStart { get; set; } = -10;
    public float DeltaYEnd { get; set; } = 50;

    public override void SetAsHidden()
    {
        base.SetAsHidden();
        Transform.LocalPosition = Rest + new Vector3(0, DeltaYStart, 0);
    }

    public override void Show(string message, float timeOnScreen)
    {
        SetAsHidden();
        SetText(message);
        FadeAllItems(isIn: true, FadeInTime);
        Transform.MoveLocalTo(Rest, 0.25f).With(Ease.OutSine).InRealTime().WhenDone(() => After(timeOnScreen, FloatAway));
    }

    private void FloatAway()
    {
        FadeAllItems(isIn: false, FadeOutTime);
        Transform
            .MoveLocalTo(Rest + new Vector3(0, DeltaYEnd, 0), FadeOutTime)
            .With(Ease.InSine)
            .InRealTime()
            .WhenDone(() => OnDone?.Invoke());
    }
}
