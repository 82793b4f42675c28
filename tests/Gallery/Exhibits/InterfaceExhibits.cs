/*
 * Lays out the widgets of the interface by hand, on a canvas with a plain coloured backdrop that
 * Begin makes, so that their look can be checked: buttons, balances, sliders, fills, lists, grids,
 * rich text and icons. Whole menus come from MenuExhibit and are only listed here, at three window
 * sizes. Model and Picture, which turn a name into a mesh or its picture, draw on one library
 * shared by the whole class. The press exhibit is the one that changes with time, by means of a
 * small component that lets a button go.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>Every widget, and one whole screen made of them at the sizes that windows have.</summary>
internal static class InterfaceExhibits
{
    /// <summary>
    /// Made when the first model is asked for and kept from then on, so exhibits that need no model
    /// do not pay for it.
    /// </summary>
    private static readonly Lazy<ModelLibrary> s_models = new(() => new ModelLibrary(Sculptures.All));

    public static readonly Exhibit[] All =
    [
        new("interface/widgets", ShowWidgets) { Width = 1080, Height = 1920 },
        new("interface/text", ShowText) { Width = 1080, Height = 1920 },
        new("interface/icons", ShowIcons) { Width = 1080, Height = 1080 },
        new("interface/press", ShowPress, 0.1f, 0.2f, 0.5f) { Width = 540, Height = 960 },
        new("interface/menu", MenuExhibit.Show) { Width = 1080, Height = 1920 },
        new("interface/menu-small", MenuExhibit.Show) { Width = 540, Height = 960 },
        new("interface/menu-wide", MenuExhibit.Show) { Width = 1920, Height = 1080 },
    ];

    public static Surface Picture(string model) => PartPictures.Of(Model(model));

    public static ModelMesh Model(string name, int level = 0) => s_models.Value.Get(new ModelKey(name, level));

    private static SceneObject Begin(Room room)
    {
        SceneObject canvas = room.Scene.AddCanvas("Exhibit");
        canvas.AddChild("Backdrop").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>().Tint = Colour.FromRgb(0x6B4CC0);
        return canvas;
    }

    private static void ShowWidgets(Room room)
    {
        SceneObject canvas = Begin(room);
        canvas.AddLabel("Widgets", Style.Title, 900, 90).Object.Require<Rect>().At(0, 880);

        canvas.AddTextButton("FIGHT!", Style.Main, Style.Shout, 640, 184).Object.Require<Rect>().At(-180, 720);
        Button off = canvas.AddTextButton("Locked", Style.Main, Style.Caption, 320, 150);
        // Switched off to show the look of a button that can't be pressed.
        off.Interactable = false;
        off.Object.Require<Rect>().At(340, 720);
        PanelLook[] looks = [Style.Action, Style.Good, Style.Bad, Style.Side, Style.Tool];
        string[] words = ["Action", "Good", "Bad", "Side", "Tool"];
        for (int i = 0; i < looks.Length; i++)
            canvas.AddTextButton(words[i], looks[i], Style.Number, 190, 130).Object.Require<Rect>().At(i * 205 - 410, 540);

        // AddBalance returns the label, so the pill that has to be moved is the label's parent.
        canvas.AddBalance("Coins", Picture("coin"), "12.5K").Object.Parent!.Require<Rect>().At(-330, 410);
        canvas.AddBalance("Gems", Picture("gem"), "340").Object.Parent!.Require<Rect>().At(0, 410);
        canvas.AddSlider("Volume", 0.65f, 460).Object.Require<Rect>().At(-260, 290);
        canvas.AddSlider("Empty", 0, 460).Object.Require<Rect>().At(260, 290);

        SceneObject bars = canvas.AddArea("Fills", 1000, 160).At(0, 160).Object;
        bars.Add<LineLayout>().Spacing = new Vector2(40);
        // One chest for each fill mode there is, all at 70 percent, so that a newly added mode
        // turns up here by itself.
        foreach (FillMode mode in Enum.GetValues<FillMode>())
        {
            Image image = bars.AddImage(Picture("chest"), 150);
            (image.Fill, image.FillMode) = (0.7f, mode);
        }

        SceneObject board = canvas.AddPanel("List", Style.Board, 620, 780).At(-200, -340).Object;
        ScrollView list = board.AddList("Entries", 560, 710);
        list.Object.Require<Rect>().At(-16, 6);
        for (int i = 1; i <= 12; i++)
        {
            SceneObject entry = list.Content!.Object.AddPanel($"Entry {i}", Style.SpiritCard, 100, 110).Object;
            entry.AddLabel($"Entry <color=#FFD23F>{i}</color>", Style.Number).Object.Require<Rect>().Stretch(0, 0, 0, 12);
        }
        // A frame is run once the entries are in, and only then is the list scrolled, so that the
        // place is applied to a list that has been through a frame with its full content. Keep
        // this order.
        room.Loop.RunFrame(0.01f);
        list.Place = new Vector2(0, 0.35f);

        SceneObject grid = canvas.AddPanel("Grid", Style.Board, 360, 780).At(320, -340).Object;
        // The board is 360 wide: two cells of 140 with a gap of 14 fit beside the padding, while
        // three would need 448 without it.
        GridLayout cells = grid.Add<GridLayout>();
        (cells.CellSize, cells.Spacing, cells.Padding) = (new Vector2(140), new Vector2(14), new Vector4(20, 30, 20, 20));
        foreach (Icon icon in Icons.All.Take(8))
            grid.AddIconButton(icon.Name, icon, Style.Action with { Radius = 34 }, 140);
    }

    /// <summary>A balance: the dark pill with its coin at the left end. The label takes the amount.</summary>
    internal static Label AddBalance(this SceneObject parent, string name, Surface coin, string amount)
    {
        SceneObject pill = parent.AddPanel(name, Style.Pill, 270, 78).Object;
        // The coin, 104 across, is bigger than the pill, which is 78 high, so it stands out past
        // the edges on purpose.
        pill.AddImage(coin, 104).Object.Require<Rect>().PinTo(0, 0.5f).At(-24, 0);
        Label label = pill.AddLabel(amount, Style.Number);
        // The wide inset of 84 on one side keeps the amount clear of the coin.
        label.Object.Require<Rect>().Stretch(84, 20, 0, 4);
        return label;
    }

    private static void ShowText(Room room)
    {
        SceneObject canvas = Begin(room);
        string[] lines =
        [
            "The quick brown fox jumps over the lazy dog 0123456789",
            "Съешь же ещё этих мягких французских булок",
            "Merge <color=#FFD23F>3 parts</color> and <size=150%>GROW</size> your <color=#9BE04A>monster</color>",
            "Reward: <sprite=0> 250 and <SPRITE=1> 12",
            "AVATAR  Tower  To  LT  «quotes»  — 50% +7,5 × 2",
            "First line<br>second line<br><size=30>and a small third</size>",
        ];
        for (int i = 0; i < lines.Length; i++)
        {
            Label label = canvas.AddLabel(lines[i], Style.Caption, 980, 200);
            // The number in a sprite tag is an index into this list: 0 is the coin and 1 the gem.
            // One line writes its tag in capitals, to show that case as well.
            label.Sprites = [Picture("coin"), Picture("gem")];
            label.Object.Require<Rect>().At(0, 820 - i * 200);
        }
        TextLook gradient = Style.Shout with
        {
            GradientTop = Colour.FromRgb(0xFFF7B0),
            GradientBottom = Colour.FromRgb(0xFF9A2E),
        };
        canvas.AddLabel("VICTORY!", gradient, 1000, 180).Object.Require<Rect>().At(0, -420);
        // Holds the left edge of the next sample. Each label is twice its size wide and placed by
        // its centre, hence x + size; then x moves on by the width and a gap of 30. The first, of
        // 18, is centred at -472 and the second, of 24, starts at -424 and is centred at -400.
        float x = -490;
        foreach (float size in (float[])[18, 24, 34, 50, 80, 130])
        {
            canvas
                .AddLabel("Aa", new TextLook(size) { Thickness = size / 12 }, size * 2, 200)
                .Object.Require<Rect>()
                .At(x + size, -620);
            x += size * 2 + 30;
        }
        // The insets leave 400 by 88 for a text that is far too long for it at its usual size, so
        // the label has to shrink it.
        SceneObject narrow = canvas.AddPanel("Narrow", Style.Board, 460, 130).At(-250, -820).Object;
        narrow
            .AddLabel("A long text that makes itself small enough to fit", Style.Caption)
            .Object.Require<Rect>()
            .Stretch(30, 30, 16, 26);
        canvas
            .AddLabel("No outline", new TextLook(60, Palette.Cream) { Thickness = 0 }, 400, 100)
            .Object.Require<Rect>()
            .At(260, -820);
    }

    private static void ShowIcons(Room room)
    {
        SceneObject canvas = Begin(room);
        SceneObject grid = canvas.AddArea("Grid", 1060, 1060).Object;
        GridLayout cells = grid.Add<GridLayout>();
        (cells.CellSize, cells.Spacing, cells.Columns) = (new Vector2(230), new Vector2(20), 4);
        foreach (Icon icon in Icons.All)
            grid.AddIconButton(icon.Name, icon, Style.Tool, 230);
        canvas.Transform.LocalScale = new Vector3(1.7f, 1.7f, 1);
    }

    private static void ShowPress(Room room)
    {
        SceneObject canvas = Begin(room);
        Button button = canvas.AddTextButton("FIGHT!", Style.Main, Style.Shout, 640, 184);
        canvas.AddTextButton("Idle", Style.Main, Style.Shout, 640, 184).Object.Require<Rect>().At(0, 260);
        // Pressed while the scene is being built, so the button is already on its way down at the
        // first moment; the second button stays untouched for comparison.
        button.PointerDown(default);
        room.Scene.Create("Release").Add<Release>().Button = button;
    }

    private sealed class Release : Component
    {
        public Button? Button { get; set; }

        protected override void EveryFrame()
        {
            // The moment 0.1 falls before the release, 0.2 and 0.5 after it. The condition stays
            // true, so PointerUp is sent again in each later frame.
            if (Clock.Now > 0.15)
                Button?.PointerUp(default);
        }
    }
}
