using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>
/// Fits something to the window's shape: whenever it appears, and each time the window is resized or the menu's tabs
/// take their room or give it back.
/// </summary>
public abstract class ShapeFollower : Component
{
    protected override void WhenEnabled()
    {
        Stage.Of(Loop).Resized.Add(FitAgain);
        FooterRoom.Of(Loop).Changed.Add(FitAgain);
        Fit(Stage.Of(Loop));
    }

    protected override void WhenDisabled()
    {
        Stage.Of(Loop).Resized.Remove(FitAgain);
        FooterRoom.Of(Loop).Changed.Remove(FitAgain);
    }

    protected abstract void Fit(Stage stage);

    private void FitAgain()
    {
        // One that was fitted before it may have put this one out of sight.
        if (IsActiveAndEnabled)
            Fit(Stage.Of(Loop));
    }
}
