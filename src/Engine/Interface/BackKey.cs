using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Lets the key that goes back press the button on this object, as long as a pointer could do the same.</summary>
public sealed class BackKey : Component
{
    protected internal override void EveryFrame()
    {
        if (Loop.TryGet<InputState>() is { } input && input.WasPressed(ActionMap.Back) && Object.Require<Rect>().IsInReach())
        {
            // What opens or comes to light by this press must not take it for its own.
            input.Forget(ActionMap.Back);
            Button button = Object.Require<Button>();
            Stage.Of(Loop).ButtonPressed.Call(button);
            button.Click();
        }
    }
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
