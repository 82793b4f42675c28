using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Lets a key press the button on this object, as long as a pointer could do the same.</summary>
public abstract class ButtonKey(string action) : Component
{
    /// <summary>So long after it came to light it doesn't listen: the press may have been meant for what was there before.</summary>
    protected virtual float Deaf => 0;

    private double _listensFrom;
    private bool _wasShown;

    protected internal override void WhenEnabled() => _listensFrom = Clock.RealNow + Deaf;

    protected internal override void EveryFrame()
    {
        // A closed window only takes its canvas away.
        bool isShown = Object.GetInParents<Canvas>() is not { IsShown: false };
        if (isShown && !_wasShown)
            WhenEnabled();
        _wasShown = isShown;
        if (
            Loop.TryGet<InputState>() is { } input
            && input.WasPressed(action)
            && Clock.RealNow >= _listensFrom
            && Object.Require<Button>() is { IsActiveAndEnabled: true, CanBeClicked: true } button
            && Object.Require<Rect>().IsInReach()
        )
        {
            // What opens or comes to light by this press must not take it for its own.
            input.Forget(action);
            button.IsSpent = false;
            Stage.Of(Loop).ButtonPressed.Call(button);
            if (!button.IsSpent)
                button.Click();
        }
    }
}

/// <summary>For the button that goes back.</summary>
public sealed class BackKey() : ButtonKey(ActionMap.Back);

/// <summary>For the button that says yes. Both hands may still be in a fight when it appears.</summary>
public sealed class ConfirmKey() : ButtonKey(ActionMap.Confirm)
{
    protected override float Deaf => 0.4f;
}

/// <summary>For one of a few cards in a row.</summary>
/// <param name="number">From 1.</param>
public sealed class NumberKey(int number) : ButtonKey(ActionMap.Choose(number))
{
    protected override float Deaf => 0.4f;
}

/// <summary>For keys that stand for a press.</summary>
public static class Reach
{
    /// <summary>Whether a pointer on its middle would meet it.</summary>
    public static bool IsInReach(this Rect rect)
    {
        Stage stage = Stage.Of(rect.Loop);
        for (SceneObject? hit = stage.Pointer.ObjectAt(rect.ToPixel(rect.Centre)); hit is not null; hit = hit.Parent)
            if (hit == rect.Object)
                return true;
        return false;
    }
}
