using Engine.Interface;
using Engine.Motion;

namespace Game.Shell.Popups.AutoCloseInform;

/// <summary>Part of a note that fades, and how clear it is when the note is there.</summary>
public sealed class FadeableItem(CanvasGroup item)
{
    public CanvasGroup Item => item;
    public float InitAlpha { get; } = item.Alpha;
}

/// <summary>Fades in, stays for some time of the game's clock, and fades out. The fades keep real time, so that it can be read in a pause.</summary>
public abstract class AFadingModel : Model
{
    protected const float FadeInTime = 0.25f;
    protected const float FadeOutTime = 0.5f;

    public List<FadeableItem> FadeableItems { get; } = [];

    public override void SetAsHidden()
    {
        StopTweens();
        foreach (FadeableItem part in FadeableItems)
            part.Item.Alpha = 0;
    }

    public void FadeAllItems(bool isIn, float duration)
    {
        foreach (FadeableItem part in FadeableItems)
            Loop.Get<Tweens>()
                .Value(part.Item.Alpha, isIn ? part.InitAlpha : 0, duration, alpha => part.Item.Alpha = alpha)
                .InRealTime()
                .For(Object);
    }

    protected void After(float seconds, Action then) => Loop.Get<Tweens>().Wait(seconds, then).For(Object);
}
