using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu;
using Game.Shell.Effects;
using Game.Shell.Effects.Buttons;
using Game.Shell.Popups;

namespace Game.Modes.EndGame;

/// <summary>
/// What all results of a run have in common: a title, a bar, some lines, the sum and one button to take it. A view fills in
/// what it has to tell and hides the rest.
/// </summary>
public sealed class EndBoard
{
    private const float LineHeight = 70;

    /// <summary>Over what is left of the battle. Not wanted where somebody stands there to be seen.</summary>
    public required SceneObject Shade { get; init; }
    public required Label Title { get; init; }

    /// <summary>Paper for a victory.</summary>
    public required SceneObject Confetti { get; init; }

    /// <summary>How far the run went.</summary>
    public required UIProgressBar Waves { get; init; }
    public required Label[] Lines { get; init; }

    /// <summary>Beside a coin, which goes with it.</summary>
    public required Label Total { get; init; }

    /// <summary>Beside the total: parts that were found on the way.</summary>
    public required SceneObject Found { get; init; }

    /// <summary>News that deserve a shout.</summary>
    public required SceneObject Badge { get; init; }
    public required Button Claim { get; init; }
    public required Label ClaimText { get; init; }
    public required UIParticle Coins { get; init; }

    /// <param name="lines">How many the view has at most.</param>
    internal static EndBoard AddTo(SceneObject root, int lines)
    {
        Image shade = root.AddShade(0.5f);
        float height = 350 + lines * LineHeight;
        SceneObject board = root.AddPanel("Board", Style.Board, 820, height).StandBeside(-40, 10).Object;
        Slider bar = board.AddProgressBar("Waves", 700);
        bar.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -60);
        Label total = AddTotal(board);
        SceneObject found = board.AddPanel("Found", Style.Groove, 220, 110).PinTo(0.5f, 0).At(255, 50).Object;
        found.ActiveSelf = false;
        SceneObject badge = board.AddPanel("News", Style.Badge with { Radius = 36 }, 310, 78).PinTo(0, 1).At(-70, 34).Object;
        badge.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.09f);
        badge.AddLabel("New record!", Style.Number).Object.Require<Rect>().Stretch(16, 16, 4, 10);
        Button claim = root.AddTextButton("Claim", Style.Main, Style.Shout with { Size = 84 }, 560, 170);
        claim.Object.Require<Rect>().StandBeside(-height / 2 - 170, -height / 2 - 100);
        claim.Object.Add<ContinueButton>();
        claim.Object.Add<ConfirmKey>();
        claim.Object.Add<ButtonShine>();
        SceneObject confetti = root.AddArea("Confetti", 0, 0).Object;
        confetti.Add<Confetti>();
        root.AddCoins(out Rect coin, "Result coins").Delay = 0.6f;
        return new EndBoard
        {
            Shade = shade.Object,
            Title = AddTitle(root, height),
            Confetti = confetti,
            Waves = bar.Object.Add<UIProgressBar>(waves =>
                (waves.Fill, waves.ValueText, waves.FillAnimTime) = (bar, bar.Object.AddLabel("", Style.Number), 1)
            ),
            Lines = [.. Enumerable.Range(0, lines).Select(line => AddLine(board, line))],
            Total = total,
            Found = found,
            Badge = badge,
            Claim = claim,
            ClaimText = claim.Object.GetInChildren<Label>()!,
            Coins = root.AddArea("Flying coins", 0, 0)
                .StandBeside(-height / 2 - 170, -height / 2 - 100)
                .Object.Add<UIParticle>(coins =>
                {
                    (coins.Count, coins.Size, coins.Reach, coins.Lifetime) = (16, 92, 260, (0.65f, 1.05f));
                    coins.Attractor = coin;
                }),
        };
    }

    private static Label AddTitle(SceneObject root, float height)
    {
        Label title = root.AddLabel("", new TextLook(108) { Thickness = 6, Shadow = 0.35f }, 1000, 180);
        // In a wide window the purse is near.
        title
            .Object.Require<Rect>()
            .Stand(tall => tall.At(0, height / 2 + 90), wide => wide.At(Standings.Aside - 50, height / 2 + 110));
        return title;
    }

    private static Label AddLine(SceneObject board, int line)
    {
        Label label = board.AddLabel("", Style.Number, 720, LineHeight);
        label.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -175 - line * LineHeight);
        return label;
    }

    private static Label AddTotal(SceneObject board)
    {
        SceneObject row = board.AddPanel("Total", Style.Groove, 460, 110).PinTo(0.5f, 0).At(0, 50).Object;
        row.AddModel("coin", 120).PinTo(0, 0.5f).At(-20, 4);
        Label total = row.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) });
        total.Object.Require<Rect>().Stretch(110, 30, 4, 8);
        return total;
    }
}
