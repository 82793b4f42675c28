/*
 * Describes two windows as templates: the pause button shown in battle and the board that it leads
 * to. Each builder adds its elements under the root and hands those that the window works with to
 * the window's properties. Position and style are settled here, behaviour in the window classes.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu;
using Game.Menu.Settings;
using Game.Shell.Pause;
using Game.Shell.Popups;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Pause;

/// <summary>What all modes have: the way into the pause, and its window.</summary>
public static class PauseLayouts
{
    public static readonly Template Button = Window<UIGameDefaultWindow>(
        "Battle",
        (root, window) =>
        {
            window.PauseGameButton = root.AddIconButton("Pause button", Icons.Pause, Style.Tool);
            // The board's "Go on" button carries the same key, so it leads into the pause and out
            // again.
            window.PauseGameButton.Object.Add<BackKey>();
            window.PauseGroup = window.PauseGameButton.Object.Add<CanvasGroup>();
            window.PauseGameButton.Object.Require<Rect>().PinTo(1, 1).At(-42, -42);
            window.CurrencyView = root.AddCoins(out _, "Battle coins", wideX: 130).Object;
            // The coins are built with the window but start hidden, so whoever wants them seen
            // must turn them on.
            window.CurrencyView.ActiveSelf = false;
        }
    );

    public static readonly Template Board = Window<UIGamePauseWindow>(
        "Pause",
        (root, window) =>
        {
            root.AddShade();
            SceneObject board = root.AddPanel("Board", Style.Board, 820, 760).StandSmaller().Object;
            // Not above the ribbon of the question that may come over it.
            SceneObject ribbon = board.AddPanel("Ribbon", Style.Action, 600, 150).PinTo(0.5f, 1).At(0, 40).Object;
            ribbon.AddLabel("Pause", Style.Title).Object.Require<Rect>().Stretch(40, 40, 8, 8 + Style.Action.Lip);
            window.CloseButton = board.AddTextButton("Go on", Style.Good, Style.Title, 600, 190);
            window.CloseButton.Object.Add<BackKey>();
            // Both keys belong to "Go on"; "Leave" has neither, so no confirm key ends the game by
            // accident.
            window.CloseButton.Object.Add<ConfirmKey>();
            window.CloseButton.Object.Require<Rect>().At(0, 120);
            window.ExitPhaseButton = board.AddTextButton("Leave", Style.Bad, Style.Caption, 420, 140);
            window.ExitPhaseButton.Object.Require<Rect>().At(0, -110);
            // In a wide window the settings stand 58 units higher, at -232 instead of -290.
            root.AddSettings().Object.Require<Rect>().Stand(tall => tall.At(0, -290), wide => wide.At(0, -232));
        }
    );
}
