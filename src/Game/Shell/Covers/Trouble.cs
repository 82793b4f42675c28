using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Shell.Covers;

/// <summary>Says that the game can't go on, above everything else, so that nobody waits in front of a cover for ever.</summary>
public static class Trouble
{
    private const int Layer = 2000;

    public static SceneObject Show(GameLoop loop, string what, string remedy = "Please start the game again.")
    {
        SceneObject canvas = loop.Lasting.AddCanvas("Trouble", Layer);
        SceneObject board = canvas.AddPanel("Board", Style.Board, 900, 620).Object;
        board.AddLabel("Oh no!", Style.Title, 800, 110).Object.Require<Rect>().At(0, 210);
        board.AddLabel($"{what} Your progress is safe. {remedy}", Style.Number, 780, 240).Object.Require<Rect>().At(0, 40);
        board
            .AddTextButton("Close the game", Style.Bad, Style.Caption, 620, 140, () => loop.Get<InputState>().RequestClose())
            .Object.Require<Rect>()
            .At(0, -190);
        return canvas;
    }
}
