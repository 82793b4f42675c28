/*
 * Lays the merge screen's small widgets on one board: a row of part icons, two kinds of progress
 * display, three purchase buttons and a loading circle. Each widget is put together by hand from
 * interface pieces, which are assigned to its component while that is being added. Only then is it
 * given its data, by calls such as Construct, Init or SetData. The early picture catches the icons
 * while they grow and the later one shows them at rest.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Parts;
using Game.Menu.Visuals;
using Game.Merge.Bar;
using Game.Merge.Board;
using Game.Merge.Purchase;
using Game.Merge.Shows;
using Game.Shell.Indicators;
using Toolkit.Animations;

namespace Gallery.Exhibits;

/// <summary>The small pieces around the merge board, side by side.</summary>
internal static class MergePiecesExhibit
{
    public static readonly Exhibit[] All = [new("merge/pieces", Show, 0.12f, 1) { Width = 720, Height = 900 }];

    /// <summary>
    /// Serves as the prefab of the parts grid, which is given the view on its prototype. Card, icon
    /// and animation are made first, because the view needs references to all three.
    /// </summary>
    private static readonly Template s_part = new(
        "Part",
        root =>
        {
            root.Add<Rect>().Sized(190, 190);
            Panel card = root.Add<Panel>();
            card.Look = Style.MonsterCard;
            Image icon = root.AddImage(Icons.Star, 150);
            CoroutineAnimation grow = root.Add<CoroutineAnimation>(shown =>
            {
                shown.DefaultDuration = 0.4f;
                // The icon grows past its size to 1.15 and settles at 1. Over 0.4 seconds the peak
                // comes at about 0.24, so the picture at 0.12 finds it half grown. One curve
                // serves all three axes and keeps the proportions.
                var size = Curve.Smooth((0, 0), (0.6f, 1.15f), (1, 1));
                shown.ScaleCurves = new AnimateCurves(size, size, size);
            });
            root.Add<UIPartView>(view => (view.BgImage, view.IcoImage, view.ShowAnim) = (card, icon, grow));
        }
    );

    private static void Show(Room room)
    {
        Models.ServeTo(room.Loop);
        SceneObject canvas = room.Scene.AddCanvas("Pieces");
        SceneObject board = canvas.AddPanel("Board", Style.Board, 980, 1180).Object;
        AddParts(room, board);
        AddProgress(board);
        AddPrices(room, board);
    }

    private static void AddParts(Room room, SceneObject board)
    {
        SceneObject row = board.AddArea("Parts", 900, 200).At(0, 430).Object;
        // Four parts of 190 with three gaps of 30 take 850 of the row's 900.
        row.Add<LineLayout>(line => line.Spacing = new(30));
        UIPartsGrid grid = row.Add<UIPartsGrid>(parts =>
            (parts.UiPartViewPrefab, parts.ContentTransform, parts.LockIcon) = (
                s_part.Prototype.Require<UIPartView>(),
                row,
                Icons.Lock
            )
        );
        PartItemToInfoDB infos = PartInfosContent.Of(room.Loop);
        // The grid gets its part infos before the first part is added, as it has to look up the
        // icons.
        grid.Construct(infos);
        // Only types that have an icon at level 1 count, and the first four of them are taken.
        // With fewer the row is just shorter.
        PartType[] types = [.. Enum.GetValues<PartType>().Where(type => infos.GetIcon(type, 1) is not null).Take(4)];
        // The first three are open; the fourth is closed and shows the lock.
        for (int i = 0; i < types.Length; i++)
            grid.Add(types[i], 1, isOpen: i < 3, playAnim: true);
    }

    private static void AddProgress(SceneObject board)
    {
        // The tuple below is evaluated from left to right, so the back bar becomes the earlier
        // child and the front one lies over it. The label is added last and lies over both.
        SceneObject way = board.AddArea("Progress", 760, 70).At(0, 220).Object;
        (Image back, Image front) = (AddBar(way, 0x3A2560), AddBar(way, Palette.Sun));
        GridProgressBar bar = way.Add<GridProgressBar>(made =>
            (made.Back, made.Front, made.ProgressText) = (back, front, way.AddLabel("", Style.Number))
        );
        bar.SetValue(3, 4);

        SceneObject row = board.AddArea("Level", 800, 110).At(0, 70).Object;
        // Added before the number and the text, so that it lies behind them.
        AddBar(row, 0x6B4BA8);
        Rect number = row.AddPanel("Number", Style.Badge, 120, 110).PinTo(0, 0.5f);
        Label text = row.AddLabel("", Style.Small, 420, 80);
        SpecialProgressionInfo info = row.Add<SpecialProgressionInfo>(made =>
        {
            (made.CanvasGroup, made.LevelNumBGImage) = (row.Add<CanvasGroup>(), number.Object.Require<Panel>());
            (made.LevelNumText, made.DescriptionText) = (number.Object.AddLabel("", Style.Number), text);
        });
        // Called after the component has its texts and images, as it fills them.
        info.Init(5, "Two more fists", 0);
    }

    private static void AddPrices(Room room, SceneObject board)
    {
        Surface coin = PartPictures.Of(room.Loop).Get(CurrencyType.GameSoft.Model());
        // One button for each state, all with the same price, so that only the state makes the
        // difference.
        PurchaseCellState[] states = [PurchaseCellState.LockAndHide, PurchaseCellState.Lock, PurchaseCellState.Ready];
        for (int i = 0; i < states.Length; i++)
        {
            Button button = board.AddButton("Cell", Style.Tool, 250, 270);
            // Centres at -290, 0 and 290 leave gaps of 40 between buttons 250 wide.
            button.Object.Require<Rect>().At(-290 + i * 290, -190);
            Image padlock = button.Object.AddImage(Icons.Lock, 110);
            padlock.Object.Require<Rect>().At(0, 65);
            Label cost = button.Object.AddLabel("", Style.Small, 220, 120);
            cost.Object.Require<Rect>().At(0, -50);
            // The price is written with a coin picture in the text, so the label must have it
            // before the data is set.
            cost.Sprites = [coin];
            PurchaseCellButton tag = button.Object.Add<PurchaseCellButton>(made =>
                (made.Button, made.LockImage, made.CostText) = (button, padlock, cost)
            );
            // The button wants a cell to sell; this one is an empty child made for the purpose.
            // Data goes in before the state is shown.
            tag.SetData(button.Object.AddChild("Place").Add<Cell>(), 1500);
            tag.UpdateView(states[i]);
        }
        SceneObject spinner = board.AddImage(Icons.Star, 130).Object;
        spinner.Require<Rect>().At(0, -450);
        // The component sits on the board but turns the star, which it is handed before it starts.
        board.Add<LoadCircle>(circle => circle.Circle = spinner).StartRotate();
    }

    /// <summary>
    /// Fills its parent from edge to edge. KeepsShape is off so that the image may be stretched to
    /// the long shape of a bar.
    /// </summary>
    private static Image AddBar(SceneObject to, int colour)
    {
        Image bar = to.AddChild("Bar").Add<Rect>().Stretch().Object.Add<Image>();
        (bar.Tint, bar.KeepsShape) = (Colour.FromRgb(colour), false);
        return bar;
    }
}
