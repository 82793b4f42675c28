using System.Numerics;
using Engine.Motion;

namespace Game.Menu.Popups.AutoCloseInform;

/// <summary>Pops up with a shake and shrinks away, on the game's clock.</summary>
public sealed class ModelInfo : Model
{
    public override void SetAsHidden()
    {
        StopTweens();
        Transform.LocalScale = Vector3.Zero;
    }

    public override void Show(string message, float timeOnScreen)
    {
        SetText(message);
        StopTweens();
        Transform.LocalScale = Vector3.One;
        Transform.ShakeScale(0.5f, 0.5f);
        Transform.ScaleTo(0, 0.5f).After(timeOnScreen).WhenDone(() => OnDone?.Invoke());
    }
}
