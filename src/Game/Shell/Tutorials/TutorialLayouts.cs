/*
 * Builds the windows for two hints, how to move and how to fight. Both go through Hint, which
 * makes the same plate and label and leaves only the words to the caller.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Shell.Tutorials;

/// <summary>Hints over the game. They never stand in the pointer's way.</summary>
internal static class TutorialLayouts
{
    /// <summary>
    /// TellsHowTo adds a component that rewrites the label when a gamepad comes or goes, where the
    /// other hint sets its text once.
    /// </summary>
    public static readonly Template JoystickMove = Hint<JoystickMoveTutorial_Window>(
        "How to move",
        label => label.TellsHowTo("move")
    );

    public static readonly Template MovementTip = Hint<MovementTipTutorial_Window>(
        "How to fight",
        label => label.Text = "Your monster attacks by itself. Dodge!"
    );

    private static Template Hint<T>(string name, Action<Label> write)
        where T : UIWindowBase, new() =>
        Window<T>(
            name,
            (root, _) =>
            {
                root.Require<Canvas>().MeetsPointer = false;
                Rect plate = root.AddPanel("Hint", Style.Pill with { Radius = 52 }, 860, 130);
                // The plate sits higher on a tall screen than on a wide one, 330 against 70.
                plate.PinTo(0.5f, 0).Stand(tall => tall.At(0, 330), wide => wide.At(0, 70));
                Label words = plate.Object.AddLabel("", Style.Number);
                words.Object.Require<Rect>().Stretch(40, 40, 10, 14);
                // Runs last, when the label is already in place to take text or components.
                write(words);
            }
        );
}
