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

    private static readonly Icon s_up = new("up", p => MathF.Max(MathF.Abs(p.X) * 0.87f - (p.Y + 0.8f) * 0.5f, p.Y - 0.7f));

    public static readonly Exhibit[] All = [new("screens/stats", Show, 0.5f) { Width = 540, Height = 960 }];

    private static void Show(Room room)
    {
        room.AddFloor();
        room.Show([InterfaceExhibits.Model("monster-body"), InterfaceExhibits.Model("monster-head")], turn: 8);
        room.Look(new Vector3(0, 1.35f, 12), new Vector3(0, 0.3f, 0), 28);
        SceneObject head = room.Scene.Create("Head");
        head.Transform.Position = new Vector3(0.3f, 1.6f, 0.4f);
        head.Add<BodyPartUIAnchor>();

        SceneObject canvas = room.Scene.AddCanvas("Stats");
        AddLine(canvas, room.Camera, head.Transform);
        SceneObject board = canvas.AddPanel("Changes", Style.Board, 700, 260).At(0, -700).Object;
        UIStatsLabels labels = board.Add<UIStatsLabels>(made =>
        {
            for (int i = 0; i < 2; i++)
            {
                Label text = board.AddLabel("", Style.Caption, 600, 90);
                text.Object.Require<Rect>().At(0, 50 - i * 100);
                text.Sprites = s_symbols;
                made.Texts.Add(text);
            }
        });
        labels.ShowStat(StatType.hp, 120, 250);
        labels.ShowStat(StatType.damage, 9, 12345);
    }

    private static void AddLine(SceneObject canvas, Camera camera, Transform target)
    {
        SceneObject root = canvas.AddArea("Head line", 0, 0).At(300, 560).Object;
        CanvasGroup group = root.Add<CanvasGroup>();
        Rect first = AddStroke(root);
        Rect second = AddStroke(root);
        Rect dot = root.AddPanel("Dot", Style.Badge, 34, 34);
        SceneObject plate = root.AddPanel("Plate", Style.Pill with { Radius = 30 }, 400, 150).Object;
        Label name = plate.AddLabel("", Style.Small, 200, 50);
        name.Object.Require<Rect>().At(-70, 36);
        Label level = plate.AddLabel("", Style.Number, 60, 60);
        level.Object.Require<Rect>().At(130, 0);
        Label bonus = plate.AddLabel("", Style.Number, 220, 60);
        bonus.Object.Require<Rect>().At(-70, -22);
        bonus.Sprites = s_symbols;
        Image arrow = plate.AddImage(s_up, 46);
        arrow.Object.Require<Rect>().At(176, 0);
        PlayerStatsBar bar = plate.Add(
            new PlayerStatsBar
            {
                ArrowIndicator = arrow,
                LevelBar = level.Object,
                Level = level,
                BodyPart = name,
                AddStat = bonus,
            }
        );
        PlayerLineStats line = root.Add(
            new PlayerLineStats
            {
                ItemType = PlayerItemType.Head,
                AffectStatType = AffectStatType.Health,
                StatsBar = bar,
                CanvasGroup = group,
                FirstStroke = first,
                SecondStroke = second,
                Dot = dot,
                PointA = root.AddArea("Bend", 0, 0).At(-120, -150).Transform,
                PointB = root.AddArea("End", 0, 0).At(-120, -70).Transform,
                Camera = camera,
            }
        );
        line.SetCanvas(canvas.Require<Rect>());
        line.SetBodyPartType();
        line.SetSymbolIndex();
        line.OnSetBodyPart(2, new ItemData { AdditionalHealthValue = 40 });
        line.SetTarget(target);
        line.SetActiveLine(true);
        line.OnFocus(3);
    }

    private static Rect AddStroke(SceneObject root)
    {
        PanelLook look = Style.Badge with { Radius = 5, Border = 0, Lip = 0, Shadow = 0 };
        return root.AddPanel("Stroke", look, 10, 10);
    }
}
