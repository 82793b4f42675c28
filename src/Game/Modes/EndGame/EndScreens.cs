/*
 * Makes the templates for the end of a battle: two bare screens that stand for won and lost, and
 * the two windows that show the result. Each window gets the views of the mode and a plain screen
 * to fall back on.
 */
using Engine.Scenes;
using Game.Shell.Covers;
using static Game.Shell.FlatWindows;

namespace Game.Modes.EndGame;

/// <summary>How the phase framework's end screens reach the window that shows them.</summary>
internal static class EndScreens
{
    public static readonly Template Won = new("Won", root => root.Add<UIGameWinStraelProxy>());
    public static readonly Template Lost = new("Lost", root => root.Add<UIGameLoseStraelProxy>());

    public static Template WonWindow(IEnumerable<Template> views) => Window("Win", LoadScreens.Win, views);

    public static Template LostWindow(IEnumerable<Template> views) => Window("Loss", LoadScreens.Lose, views);

    private static Template Window(string name, Template plain, IEnumerable<Template> views) =>
        Window<EndWindow>(
            name,
            (root, window) =>
            {
                // All views start hidden; EndWindow.TryShow wakes the one that accepts the result.
                foreach (Template view in views)
                    view.AddTo(root).ActiveSelf = false;
                (window.Plain, window.UseCanvasFeature) = (plain, false);
            }
        );
}
