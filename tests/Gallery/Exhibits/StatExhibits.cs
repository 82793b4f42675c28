/*
 * Shows two displays of numbers on one canvas: the stat line that belongs to a head part, and a
 * board with changes of stats. The line gets its part, its target and its focus through the same
 * calls in turn, while the board's two labels must be in Texts before ShowStat is called twice.
 * The models behind them are scenery.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Hero.Stats;
using Game.Kinds;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>What a part does for the hero, told in numbers.</summary>
internal static class StatExhibits
{
    private static readonly Surface[] s_symbols = [Icons.Star, Icons.Play];

    public static readonly Exhibit[] All = [new("screens/stats", Show, 0.5f) { Width = 540, Height = 960 }];

    private static void Show(Room room)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor();
        room.Show([InterfaceExhibits.Model("monster-body"), InterfaceExhibits.Model("monster-head")], turn: 8);
        room.Look(new Vector3(0, 1.35f, 12), new Vector3(0, 0.3f, 0), 28);
        // An empty object placed by hand near the model's head. The line takes its transform as
        // target, so it must be moved along if the model or the view changes.
        SceneObject head = room.Scene.Create("Head");
        head.Transform.Position = new Vector3(0.3f, 1.6f, 0.4f);
        head.Add<BodyPartUIAnchor>();

        SceneObject canvas = room.Scene.AddCanvas("Stats");
        PlayerLineStats line = StatLine.Add(canvas, PlayerItemType.Head, room.Camera);
        line.Object.Require<Rect>().At(300, 560);
        line.OnSetBodyPart(2, new ItemData { AdditionalHealthValue = 40 });
        line.SetTarget(head.Transform);
        line.SetActiveLine(true);
        line.OnFocus(3);
        SceneObject board = canvas.AddPanel("Changes", Style.Board, 700, 260).At(0, -700).Object;
        UIStatsLabels labels = board.Add<UIStatsLabels>(made =>
        {
            for (int i = 0; i < 2; i++)
            {
                Label text = board.AddLabel("", Style.Caption, 600, 90);
                // The two rows lie at 50 and -50, evenly about the middle of the board.
                text.Object.Require<Rect>().At(0, 50 - i * 100);
                text.Sprites = s_symbols;
                made.Texts.Add(text);
            }
        });
        labels.ShowStat(StatType.hp, 120, 250);
        // From one digit to five, to show how the label copes with a wide value.
        labels.ShowStat(StatType.damage, 9, 12345);
    }
}
