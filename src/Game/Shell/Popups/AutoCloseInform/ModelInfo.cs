using System.Numerics;
using Engine.Motion;
using Toolkit.LocalEvents;

namespace Game.Shell.Popups.AutoCloseInform;

/// <summary>What a note tells those that move it in its place.</summary>
public enum AutoCloseEventsType
{
    OnStartShow = 0,
    OnHide = 1,
}

/// <summary>Pops up with a shake and shrinks away, on the game's clock.</summary>
public sealed class ModelInfo : Model
{
    private const float ShrinkTime = 0.5f;

    /// <summary>Leaves the coming and going to whoever listens to the aggregator; the time it takes stays the same.</summary>
    public bool OverrideAnims { get; set; }
    public LESAggregator? LesAgr { get; set; }

    public override void SetAsHidden()
    {
        StopTweens();
        if (OverrideAnims)
            LesAgr?.Invoke(AutoCloseEventsType.OnHide);
        else
            Transform.LocalScale = Vector3.Zero;
    }

    public override void Show(string message, float timeOnScreen)
    {
        SetText(message);
        StopTweens();
        if (OverrideAnims)
        {
            LesAgr?.Invoke(AutoCloseEventsType.OnStartShow);
            Loop.Get<Tweens>().Wait(timeOnScreen, Leave).For(Object);
            return;
        }
        Transform.LocalScale = Vector3.One;
        Transform.ShakeScale(0.5f, 0.5f);
        Transform.ScaleTo(0, ShrinkTime).After(timeOnScreen).WhenDone(() => OnDone?.Invoke());
    }

    private void Leave()
    {
        SetAsHidden();
        Loop.Get<Tweens>().Wait(ShrinkTime, () => OnDone?.Invoke()).For(Object);
    }
}
