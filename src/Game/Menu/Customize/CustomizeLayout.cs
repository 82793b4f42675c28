/*
 * Builds the templates of the wardrobe: its window, the tab of a kind, the scrolling shelf and the
 * item card. Window leaves two anchors for tabs and content, while Tab packs the other three
 * templates into the TabInfo that a kind carries. Tabs and cards change their look through events:
 * a selector holds an enum value, the object's LESAggregator receives it, and the callbacks
 * registered here redress the panel. CustomizeUIItem decides which event a card raises, so its
 * selectors and CardLook have to match.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Footer;
using Game.Shell.Composition;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;
using static Game.Shell.FlatWindows;

namespace Game.Menu.Customize;

/// <summary>The wardrobe takes the merge table's place: below the hero, or beside him in a wide window.</summary>
internal static class CustomizeLayout
{
    private const int Columns = 4;
    private const float CardWidth = 230;
    private const float CardHeight = 250;
    private const float Gap = 14;
    /// <summary>
    /// 4 cards of 230, 3 gaps of 14 and 2 margins of 24 make 1010.
    /// </summary>
    private const float Width = Columns * CardWidth + (Columns - 1) * Gap + 2 * Margin;
    private const float Margin = 24;
    private const float TabsHeight = 128;

    /// <summary>In a wide window all of it is as wide as the board.</summary>
    private const float WideSize = WideMenu.BoardWidth / Width;

    private static readonly PanelLook s_card = Style.Tool with { Radius = 36, Border = 5, Lip = 10 };
    /// <summary>
    /// Static fields are set in the order they are written, so this one has to stay below s_card,
    /// which it copies.
    /// </summary>
    private static readonly PanelLook s_chosen = s_card with { Edge = Colour.FromRgb(Palette.Sun), Border = 11, Gloss = 0.2f };
    private static readonly PanelLook s_locked = Style.Pill with { Radius = 36, Border = 5, Lip = 8 };

    /// <summary>What a picture is dipped in that nobody is to recognise yet.</summary>
    public static readonly Colour Secret = Colour.FromRgb(0x150B2E);

    public static readonly Template Window = Window<UICustomizeWindow>(
        "Wardrobe",
        (root, window) =>
        {
            window.TabType = MainMenu.Customize;
            SceneObject board = root.AddPanel("Shelves", Style.Board, Width, 0)
                .Stand(
                    tall =>
                    {
                        tall.PinTo(0.5f, 0).At(0, FooterLayout.Height + 16).Sized(Width, 870);
                        // The wide arrangement scales the board, so this one has to put the scale
                        // back.
                        tall.Transform.LocalScale = System.Numerics.Vector3.One;
                    },
                    wide =>
                    {
                        // The height is divided by the scale that is applied next, so that the
                        // scaled board still spans 1080 less both margins.
                        wide.PinTo(1, 0.5f).At(-WideMenu.Margin, 0).Sized(Width, (1080 - 2 * WideMenu.Margin) / WideSize);
                        wide.Transform.LocalScale = new System.Numerics.Vector3(WideSize);
                    }
                )
                .Object;
            // PinRow replaces the anchors and size that Stretch has set, so it has to come last.
            window.AnchorTabs = board.AddArea("Tabs", 0, 0).Stretch(Margin, Margin, Margin, 0).PinRow();
            window.AnchorTabs.Object.Add<LineLayout>(row => (row.Spacing, row.FillsAcross) = (new(Gap), true));
            // The tab row ends 24 + 114 = 138 below the top; content starts at 152, which leaves
            // one gap of 14.
            window.AnchorContent = board.AddArea("Content", 0, 0).Stretch(Margin, Margin, Margin + TabsHeight, Margin + 8);
            root.AddCoins(out _, "Wardrobe coins", wideX: WideMenu.BoardWidth + 24);
        }
    );

    private static readonly Template s_tab = new(
        "Kind",
        root =>
        {
            root.Add<Rect>().Sized(Width / 2 - Margin - Gap, TabsHeight - Gap);
            // Two tabs fill the row: 2 x 474 and a gap of 14 make 962, the board's 1010 less both
            // margins.
            root.Add<LayoutElement>(wish => wish.PreferredWidth = Width / 2 - Margin - Gap / 2);
            root.Add<Panel>().Look = Style.Tool;
            Label caption = root.AddLabel("", Style.Caption with { Size = 52 });
            caption.Object.Require<Rect>().Stretch(10, 10, 6, 18);
            LESAggregator events = root.Add<LESAggregator>();
            root.Add<TabSelectorButton>(tab =>
            {
                (tab.Button, tab.Captions, tab.Aggregator) = (root.Add<Button>(), [caption], events);
                (tab.OnSelect, tab.OnUnselect) = (new(TabLook.Active), new(TabLook.Inactive));
            });
            events.AddCallback(TabLook.Active, () => root.Require<Panel>().Look = Style.Main with { Radius = 30, Lip = 12 });
            events.PlayOn(TabLook.Active, caption.Object.AddHop());
            events.AddCallback(TabLook.Inactive, () => root.Require<Panel>().Look = Style.Tool);
        }
    );

    private static readonly Template s_shelf = new(
        "Shelf",
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<RectMask>();
            root.Add<PointerBlocker>();
            ScrollView view = root.Add<ScrollView>();
            // Stretched at first, then tied to the top edge, so that the height the grid gives it
            // grows downwards.
            view.Content = root.AddArea("Cards", 0, 0).Stretch();
            (view.Content.AnchorMin, view.Content.AnchorMax, view.Content.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
            // Four columns need 4 x 230 + 3 x 14 = 962, just the width the content area has.
            view.Content.Object.Add<GridLayout>(grid =>
            {
                (grid.CellSize, grid.Columns) = (new(CardWidth, CardHeight), Columns);
                (grid.Spacing, grid.FitsHeight, grid.Padding) = (new(Gap), true, new(0, 0, 0, 12));
            });
            root.Add<UICustomizeContentView>(shown => shown.Anchor = view.Content);
        }
    );

    private static readonly Template s_item = new("Card", BuildCard);

    private enum TabLook
    {
        Active,
        Inactive,
    }

    /// <summary>
    /// What a card can look like. The loop in BuildCard gives a new value its Dress callback, but
    /// its selector and its list of pieces have to be added there by hand.
    /// </summary>
    private enum CardLook
    {
        Chosen,
        Owned,
        Presents,
        Floor,
        Price,
        Elsewhere,
    }

    /// <summary>
    /// Kinds share the three templates and differ in name and camera alone.
    /// </summary>
    public static TabInfo Tab(string name, CameraSetupType camera) => new(name, s_item, s_tab, s_shelf, camera);

    /// <summary>
    /// Sets a row across the top: 48 narrower than its parent, 114 tall and 24 below the edge.
    /// </summary>
    private static Rect PinRow(this Rect row)
    {
        (row.AnchorMin, row.AnchorMax, row.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (row.SizeDelta, row.AnchoredPosition) = (new(-2 * Margin, TabsHeight - Gap), new(0, -Margin));
        return row;
    }

    private static void BuildCard(SceneObject root)
    {
        root.Add<Rect>().Sized(CardWidth, CardHeight);
        Panel panel = root.Add<Panel>();
        panel.Look = s_card;
        // The cross is there until CustomizeUIItem sets a picture, and stays if none is found.
        Image picture = root.AddImage(Icons.Close, 168);
        picture.Object.Require<Rect>().At(0, 26);
        Label name = root.AddLabel("", Style.Small);
        name.Object.Require<Rect>().Stretch(12, 12, CardHeight - 66, 18);

        SceneObject plate = root.AddPanel("Missing", Style.Pill with { Radius = 28 }, CardWidth - 28, 58)
            .PinTo(0.5f, 0)
            .At(0, 14)
            .Object;
        Label missing = plate.AddLabel("", Style.Small with { Size = 36 });
        missing.Object.Require<Rect>().Stretch(58, 12, 2, 6);
        // All three signs sit on the same spot of the plate, for a look shows one at most.
        SceneObject padlock = Sign(plate.AddImage(Icons.Lock, 40).Object);
        SceneObject coin = Sign(plate.AddModel("coin", 58).Object);
        SceneObject gift = Sign(plate.AddModel("gift", 62).Object);
        SceneObject secret = root.AddLabel("?", Style.Shout).Object;
        secret.Require<Rect>().Stretch(0, 0, 10, 60);

        LESAggregator events = root.Add<LESAggregator>();
        root.Add<CustomizeUIItem>(item =>
        {
            (item.ItemSprites, item.ItemNameFields, item.Missing) = ([picture], [name], missing);
            (item.Button, item.Aggregator) = (root.Add<Button>(), events);
            (item.OnSelected, item.OnUnlock) = (new(CardLook.Chosen), new(CardLook.Owned));
            (item.OnAdsLock, item.OnLvlNumLock) = (new(CardLook.Presents), new(CardLook.Floor));
            (item.OnPriceLock, item.OnDefaultLock) = (new(CardLook.Price), new(CardLook.Elsewhere));
        });
        // Each pass has its own look variable, so each callback keeps the value it was registered
        // for.
        foreach (CardLook look in Enum.GetValues<CardLook>())
            events.AddCallback(look, () => Dress(look));
        events.AddComponent(
            root.Add<LES_GObjActivator>(pieces =>
            {
                // Missing may keep an old text on owned cards and those from elsewhere, since
                // their looks leave the plate out.
                pieces.AllEngineObjects = [name.Object, secret, plate, padlock, coin, gift];
                pieces.Events =
                [
                    Only(CardLook.Chosen, name.Object),
                    Only(CardLook.Owned, name.Object),
                    Only(CardLook.Floor, plate, padlock),
                    Only(CardLook.Price, plate, coin),
                    Only(CardLook.Presents, plate, gift),
                    Only(CardLook.Elsewhere, secret),
                ];
            })
        );

        // White matters as much as Secret: it clears the dark tint once a card moves on from
        // Elsewhere.
        void Dress(CardLook look)
        {
            bool isOwned = look is CardLook.Chosen or CardLook.Owned;
            panel.Look =
                look == CardLook.Chosen ? s_chosen
                : isOwned ? s_card
                : s_locked;
            // What comes from elsewhere keeps its secret.
            picture.Tint = look == CardLook.Elsewhere ? Secret : Colour.White;
        }

        static ModelObjEventContainer Only(CardLook look, params SceneObject[] shown) =>
            new()
            {
                EnumValue = look,
                Behavior = ModelObjEventContainer.Actions.WhiteList,
                ActivateObjsList = shown,
            };
    }

    private static SceneObject Sign(SceneObject sign)
    {
        sign.Require<Rect>().PinTo(0, 0.5f).At(10, 2);
        return sign;
    }
}
