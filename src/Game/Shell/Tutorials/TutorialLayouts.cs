using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using static Game.Shell.FlatWindows;

namespace Game.Shell.Tutorials;

/// <summary>Hints over the game. They never stand in the pointer's way.</summary>
internal static class TutorialLayouts
{
    public static readonly Template JoystickMove = Window<JoystickMoveTutorial_Window>(
        "How to move",
        (root, _) =>
        {
            root.Require<Canvas>().MeetsPointer = false;
            Rect plate = root.AddPanel("Hint", Style.Pill with { Radius = 52 }, 760, 130);
            plate.PinTo(0.5f, 0).Stand(tall => tall.At(0, 330), wide => wide.At(0, 70));
            plate.Object.AddLabel("Drag or press WASD to move", Style.Number).Object.Require<Rect>().Stretch(40, 40, 10, 14);
        }
    );
}
