using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Lets the key that goes back press the button on this object, as long as a pointer could do the same.</summary>
public sealed class BackKey : Component
{
    protected internal override void EveryFrame()
    {
        if (Loop.TryGet<InputState>() is { } input && input.WasPressed(ActionMap.Back) && IsInReach())
        {
            // What opens or comes to light by this press must not take it for its own.
            input.Forget(ActionMap.Back);
            Button button = Object.Require<Button>();
            Stage.Of(Loop).ButtonPressed.Call(button);
            button.Click();
        }
    }

    private bool IsInReach()
    {
        Rect rect = Object.Require<Rect>();
        for (SceneObject? hit = Stage.Of(Loop).Pointer.ObjectAt(rect.ToPixel(rect.Centre)); hit is not null; hit = hit.Parent)
            if (hit == Object)
                return true;
        return false;
    }
}
