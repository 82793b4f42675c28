using Engine.Interface;
using Engine.Motion;

namespace Game.Menu.Popups.AutoCloseInform;

/// <summary>Fades in, stays for some time of the game's clock, and fades out. The fades keep real time, so that it can be read in a pause.</summary>
public abstract class AFadingModel : Model
{
    protected const float FadeOutTime = 0.5f;
    private const float FadeInTime = 0.25f;

    public CanvasGroup? Fadeable { get; set; }

    public override void SetAsHidden()
    {
        StopTweens();
        Fadeable?.Alpha = 0;
    }

    protected void FadeAllItems(bool isIn) =>
        Loop.Get<Tweens>()
            .Value(Fadeable?.Alpha ?? 0, isIn ? 1 : 0, isIn ? FadeInTime : FadeOutTime, alpha => Fadeable?.Alpha = alpha)
            .InRealTime()
            .For(Object);

    protected void After(float seconds, Action then) => Loop.Get<Tweens>().Wait(seconds, then).For(Object);
}
