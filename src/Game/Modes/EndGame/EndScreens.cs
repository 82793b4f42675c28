using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Covers;

namespace Game.Modes.EndGame;

/// <summary>How the phase framework's end screens reach the windows that show them, and the plainest of these.</summary>
internal static class EndScreens
{
    public static readonly Template Won = new("Won", root => root.Add<UIGameWinStraelProxy>());
    public static readonly Template Lost = new("Lost", root => root.Add<UIGameLoseStraelProxy>());

    public static readonly Template WonWindow = Plain("Plain win", LoadScreens.Win);
    public static readonly Template LostWindow = Plain("Plain loss", LoadScreens.Lose);

    private static Template Plain(string name, Template screen) =>
        new(
            name,
            root =>
            {
                root.Add<Rect>().Stretch();
                root.Add<Canvas>();
                root.Add<PlainEndWindow>(window => (window.Screen, window.UseCanvasFeature) = (screen, false));
            }
        );
}
