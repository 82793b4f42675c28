/*
 * Builds the two window templates of the floors: the display with level sign, streak and enemies'
 * bar, and the strip of rooms. Each helper first makes its scene objects and then adds the
 * component that drives them, handing over references to what was just made. After that the
 * components change these objects by themselves, mostly on data that comes through the window.
 * Moving an object to another parent can therefore break a component that hides or measures it.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Effects;
using Game.Shell.Indicators;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Floors.Display;

/// <summary>What lies over a battle on the floors.</summary>
public static class FloorsLayouts
{
    /// <summary>It fits between the streak and the pause button of a tall window.</summary>
    private const float BarWidth = 540;

    /// <summary>Below the rim, where the pause button is at home, too.</summary>
    private const float Top = -60;

    /// <summary>Every fifth floor has a boss.</summary>
    private static readonly IndicatorData s_way = new(
        Completed: Mark("Done", Icons.Check, Palette.Lime, 56),
        Current: new Template("Here", root => Glow(root, AddMark(root, Icons.Star, Palette.Sun, 80))),
        Next: Mark("Ahead", Icons.Star, 0xFFFFFF, 44, opacity: 0.5f),
        Boss: BossMark("Boss", isNow: false),
        CurrentBoss: BossMark("Boss here", isNow: true),
        EnvIcons: []
    );

    public static readonly Template Display = Window<UIGameFloorsWindow>(
        "GameFloors",
        (root, _) =>
        {
            AddLevel(root);
            AddStreak(root);
            AddEnemies(root);
        }
    );

    /// <summary>Under the bar of the enemies. The fight goes on below it, so that every press passes through.</summary>
    public static readonly Template Rooms = Window<UIGameProgressWindow>(
        "Rooms",
        static (root, window) =>
        {
            // Five rooms need four ways between them, hence Count - 1 below. The window takes both
            // lengths from its arrays, so another count needs no change there, but the strip gets
            // wider by one Step for each room.
            const int Count = 5;
            const float Step = 150;
            const float Size = 88;
            root.Require<Canvas>().MeetsPointer = false;
            // The strip has no size of its own: everything in it is placed from its origin to the
            // right. The window moves it left by half the used width when it opens, so the X given
            // here doesn't last.
            SceneObject strip = root.AddArea("Strip", 0, 0).PinTo(0.5f, 1).At(0, Top - 150).Object;
            window.Strip = strip.Require<Rect>();
            window.RoomTransitions = [.. Enumerable.Range(0, Count - 1).Select(Way)];
            window.RoomItems = [.. Enumerable.Range(0, Count).Select(Room)];
            // With five rooms this lies at 5 * 150 - 20 = 730, which is 130 beyond the middle of
            // the last room at 600.
            SceneObject far = strip.AddPanel("Far room", Style.Badge, 120, 70).At(Count * Step - 20, 0).Object;
            far.AddImage(Icons.Star, 60).Object.Require<Rect>().PinTo(0, 0.5f).At(-18, 0);
            // The label must stay a direct child of this plate, because the window shows and hides
            // the plate as the parent of SpecialText.
            window.SpecialText = far.AddLabel("", Style.Number);

            Slider Way(int place)
            {
                Slider way = strip.AddProgressBar("Way", Step, 26);
                // Half a step further than its room: way 0 lies at 75, between the rooms at 0 and
                // 150, and is as long as the distance between their middles.
                way.Object.Require<Rect>().At((place + 0.5f) * Step, 0);
                return way;
            }

            UIGameProgressItem Room(int place)
            {
                // The window reads the X of the last visible room to centre the strip. With three
                // rooms shown that is 300, so the strip goes to -150.
                SceneObject plate = strip.AddPanel("Room", Style.Tool, Size, Size).At(place * Step, 0).Object;
                Image star = plate.AddImage(Icons.Star, Size * 0.8f);
                Label number = plate.AddLabel("", Style.Number);
                return plate.Add<UIGameProgressItem>(item =>
                    (item.Background, item.Special, item.LvlNumText) = (plate.Require<Panel>(), star, number)
                );
            }
        }
    );

    private static void AddLevel(SceneObject root)
    {
        // This area carries the LevelViewer, which switches off its own object when the floor is
        // under way. Plate, name, hint and the way to the boss are inside it, so that they all
        // vanish together.
        SceneObject sign = root.AddArea("Floor", 940, 400).PinTo(0.5f, 1).At(0, -40).Object;
        SceneObject plate = sign.AddPanel("Level", Style.Main, 420, 130).PinTo(0.5f, 1).At(0, 0).Object;
        Label number = plate.AddLabel("", Style.Title);
        // The lower margin also spares the lip of the plate, so that the number is centred on its
        // face and not on the whole panel.
        number.Object.Require<Rect>().Stretch(30, 30, 8, 8 + Style.Main.Lip);
        Label name = sign.AddLabel("", Style.Title, 900, 80);
        name.Object.Require<Rect>().At(0, 20);
        Label hint = sign.AddLabel("", Style.Number, 860, 120);
        hint.Object.Require<Rect>().At(0, -75);
        SceneObject way = sign.AddArea("Way to the boss", 600, 90).At(0, -175).Object;
        // Lines up the marks by the width that AddMark lets each of them wish for.
        way.Add<LineLayout>(line => line.Spacing = new(14));
        // The bar gets the templates of the marks together with the object that they are to be put
        // into, which is the one it sits on.
        LevelProgressBar boss = way.Add<LevelProgressBar>(bar => (bar.IndicatorData, bar.IndictorsParent) = (s_way, way));
        sign.Add<LevelViewer>(viewer =>
            (viewer.LevelNr, viewer.FloorName, viewer.Hint, viewer.WayToBoss) = (number, name, hint, boss)
        );
    }

    /// <summary>
    /// AddMark tints at full opacity, so the tint is set again here with the wanted one; the marks
    /// ahead come out at 0.5.
    /// </summary>
    private static Template Mark(string name, Icon sign, int colour, float size, float opacity = 1) =>
        new(name, root => AddMark(root, sign, colour, size).Tint = Colour.FromRgb(colour, opacity));

    /// <summary>
    /// Gives the root the size of its picture and the same preferred width, since a line mixes
    /// marks from 44 to 130 wide.
    /// </summary>
    private static Image AddMark(SceneObject root, Icon sign, int colour, float size)
    {
        root.Add<Rect>().Sized(size, size);
        root.Add<LayoutElement>(wish => wish.PreferredWidth = size);
        Image mark = root.AddImage(sign, size);
        (mark.Tint, mark.Outline) = (Colour.FromRgb(colour), 4);
        return mark;
    }

    /// <summary>
    /// Both kinds of boss mark have a star and the same skull. For a boss that is still ahead the
    /// star is wholly transparent, yet its 90 units go on keeping the place in the line; for the
    /// current one it is 130 wide, sunny and glowing.
    /// </summary>
    private static Template BossMark(string name, bool isNow) =>
        new(
            name,
            root =>
            {
                Image shine = AddMark(root, Icons.Star, isNow ? Palette.Sun : Palette.Ink, isNow ? 130 : 90);
                shine.Tint = shine.Tint.WithOpacity(isNow ? 1 : 0);
                root.AddModel("skull-head", 84);
                if (isNow)
                    Glow(root, shine);
            }
        );

    /// <summary>
    /// Hands the picture and the two colours, sun and white, to the indicator on the same root. The
    /// picture must exist before this is called.
    /// </summary>
    private static void Glow(SceneObject root, Image mark) =>
        root.Add<CurrentIndicator>(now =>
            (now.Back, now.StartColor, now.EndColor) = (mark, Colour.FromRgb(Palette.Sun), Colour.White)
        );

    private static void AddStreak(SceneObject root)
    {
        SceneObject viewer = root.AddArea("Difficulty", 190, 84).PinTo(0, 1).At(64, -54).Object;
        viewer.Add<DifficultyViewer>(made => made.WinStreakIndicator = viewer.AddStreak());
    }

    private static void AddEnemies(SceneObject root)
    {
        SceneObject all = root.AddArea("Enemies", BarWidth, 84).PinTo(0.5f, 1).At(0, Top).Object;
        CanvasGroup group = all.Add<CanvasGroup>();
        // The two bars have the same size and place. The back one gets a pale fill, and the front
        // one a transparent ground, as otherwise it would cover what runs ahead behind it.
        Slider back = all.AddProgressBar("Ahead", BarWidth);
        back.Fill!.Object.Require<Panel>().Tint = Colour.White.WithOpacity(0.45f);
        Slider front = all.AddProgressBar("Fallen", BarWidth);
        front.Object.Require<Panel>().Tint = Colour.White.WithOpacity(0);
        // Empty as it begins, the bar alone would say nothing.
        front.Object.AddModel("skull-head", 76).PinTo(0, 0.5f).At(4, 4);
        // Beside the bar, which fades meanwhile.
        SceneObject stars = root.AddArea("Cleared", 1, 1).PinTo(0.5f, 1).At(0, Top - 42).Object;
        UIParticle cleared = stars.Add<UIParticle>(burst =>
        {
            (burst.Picture, burst.Tint, burst.Outline) = (Icons.Star, Colour.FromRgb(Palette.Sun), 4);
            (burst.Count, burst.Size, burst.Reach) = (12, 84, 240);
        });
        // The group and the component sit on the common parent, so one alpha fades both bars and
        // the skull. Swapping front and back here would make the bright bar lead.
        all.Add<UIEnemiesProgressBar>(bar =>
            (bar.CanvasGroup, bar.FrontSlider, bar.BackSlider, bar.CompletedFx) = (group, front, back, cleared)
        );
    }
}
