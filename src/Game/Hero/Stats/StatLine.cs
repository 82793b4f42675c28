/*
 * Builds the whole stat line of one slot below a canvas. Add makes an empty root, gives it two
 * strokes, a dot, the plate and two points, and hands them all to a PlayerLineStats on that same
 * root. AddPlate does the same for the labels and the arrow with a PlayerStatsBar. All texts start
 * empty. Slot and stat are set while the line is created, before the calls at the end of Add,
 * which don't pass them.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;

namespace Game.Hero.Stats;

/// <summary>Puts a <see cref="PlayerLineStats"/> together: a plate, and below it the line to the hero.</summary>
public static class StatLine
{
    /// <summary>
    /// Negative inside a triangle with its tip at (0, -0.8) and its base at Y = 0.7, where half its
    /// width is 1.5 * 0.5 / 0.87, about 0.86.
    /// </summary>
    private static readonly Icon s_up = new("up", p => MathF.Max(MathF.Abs(p.X) * 0.87f - (p.Y + 0.8f) * 0.5f, p.Y - 0.7f));

    /// <param name="camera">Sees the hero.</param>
    public static PlayerLineStats Add(SceneObject canvas, PlayerItemType slot, Camera camera)
    {
        SceneObject root = canvas.AddArea($"{slot} line", 0, 0).Object;
        CanvasGroup group = root.Add<CanvasGroup>();
        Rect first = AddStroke(root);
        Rect second = AddStroke(root);
        Rect dot = root.AddPanel("Dot", Style.Badge, 34, 34);
        PlayerLineStats line = root.Add(
            new PlayerLineStats
            {
                ItemType = slot,
                AffectStatType = AffectStatType.Health,
                StatsBar = AddPlate(root),
                CanvasGroup = group,
                FirstStroke = first,
                SecondStroke = second,
                Dot = dot,
                PointA = root.AddArea("Bend", 0, 0).At(-120, -130).Transform,
                PointB = root.AddArea("End", 0, 0).At(-120, -60).Transform,
                Camera = camera,
            }
        );
        line.SetCanvas(canvas.Require<Rect>());
        line.SetBodyPartType();
        line.SetSymbolIndex();
        return line;
    }

    private static PlayerStatsBar AddPlate(SceneObject root)
    {
        SceneObject plate = root.AddPanel("Plate", Style.Pill with { Radius = 30 }, 400, 136).Object;
        Label name = plate.AddLabel("", Style.Small, 240, 50);
        name.Object.Require<Rect>().At(-70, 34);
        // The two stat labels are 184 apart and 180 wide, which leaves a gap of 4 between them.
        Label bonus = AddStat(plate, -92);
        Label damage = AddStat(plate, 92);
        Label level = plate.AddLabel("", Style.Number, 60, 60);
        level.Object.Require<Rect>().At(96, 32);
        // The arrow is 56 from the level, just half of 60 and half of 52, so the two touch without
        // overlapping.
        Image arrow = plate.AddImage(s_up, 52);
        arrow.Object.Require<Rect>().At(152, 32);
        // Level and LevelBar are one object here, so moving the bar among its siblings moves the
        // level's label.
        return plate.Add(
            new PlayerStatsBar
            {
                ArrowIndicator = arrow,
                LevelBar = level.Object,
                Level = level,
                BodyPart = name,
                AddStat = bonus,
                AddDamage = damage,
            }
        );
    }

    private static Label AddStat(SceneObject plate, float x)
    {
        Label stat = plate.AddLabel("", Style.Number, 180, 60);
        stat.Object.Require<Rect>().At(x, -26);
        stat.Object.Add<StatSymbols>();
        return stat;
    }

    private static Rect AddStroke(SceneObject root)
    {
        // Without border, lip and shadow a plain bar is left; a radius of 5 is half its first size
        // of 10, so it starts out round.
        PanelLook look = Style.Badge with { Radius = 5, Border = 0, Lip = 0, Shadow = 0 };
        return root.AddPanel("Stroke", look, 10, 10);
    }
}
