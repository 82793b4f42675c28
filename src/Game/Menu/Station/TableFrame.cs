/*
 * Builds three canvases around the merge board: the counter where parts are sold, the price, and
 * the frame with its messages, lock panel and style tabs. Build gives each canvas its camera, ties
 * the pieces to the board's controller and sales area, and returns the three. What the lock panel
 * previews is refilled whenever the controller raises StyleShown. Most places are given twice, for
 * a tall and for a wide window, so a change to one usually needs its counterpart.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Looks;
using Game.Menu.Parts;
using Game.Menu.Tabs;
using Game.Menu.Visuals;
using Game.Merge.Bar;
using Game.Merge.Board;
using Game.Merge.Table;
using Game.Shell.Texts;
using Toolkit.Animations;

namespace Game.Menu.Station;

/// <summary>The flat things that belong to the board itself: the styles' tabs above it, the lock over it, the place to sell.</summary>
internal static class TableFrame
{
    /// <summary>Between the windows that frame the board and the footer.</summary>
    private const int Order = 250;
    /// <summary>
    /// Counted from the top edge, to which a tall window pins the bar; without a footer Drop takes
    /// it to -596 - 96 = -692.
    /// </summary>
    private const float BarTop = -596;

    /// <summary>How far the board goes down while there is no footer.</summary>
    private const float Drop = 96;

    /// <summary>
    /// Side of a card. AddParts also needs it to work out how far a row has to shrink.
    /// </summary>
    private const float PartSize = 108;

    /// <summary>
    /// Its prototype serves the grid in AddParts as the prefab of a card. The icon takes 0.8 of the
    /// side, 108 * 0.8 = 86.4.
    /// </summary>
    private static readonly Template s_part = new(
        "Part to come",
        root =>
        {
            root.Add<Rect>().Sized(PartSize, PartSize);
            Panel card = root.Add<Panel>();
            card.Look = Style.Pill with { Radius = 26, Border = 3, Lip = 4 };
            Image icon = root.AddImage(Icons.Star, PartSize * 0.8f);
            // The curve overshoots: from 0 up to 1.15 at 0.6 of the time, then back to 1.
            CoroutineAnimation entrance = root.AddSpring(0.3f, (0, 0), (0.6f, 1.15f), (1, 1));
            root.Add<UIPartView>(view => (view.BgImage, view.IcoImage, view.ShowAnim) = (card, icon, entrance));
        }
    );

    /// <param name="behind">Shows what lies behind the table: the place to sell must not hide what is carried to it.</param>
    /// <param name="carried">Shows what is carried, over all that lies over the table.</param>
    public static SceneObject[] Build(Scene scene, MergeBoard board, Camera camera, Camera behind, Camera carried)
    {
        SceneObject sale = scene.AddCanvas("Sale", Order);
        sale.Require<Canvas>().RenderCamera = behind;
        SceneObject canvas = scene.AddCanvas("Table frame", Order);
        canvas.Require<Canvas>().RenderCamera = camera;
        board.Controller.WorldCanvas = canvas.Add<MergeWorldCanvas>();
        SceneObject price = scene.AddCanvas("Price", Order);
        price.Require<Canvas>().RenderCamera = carried;
        AddSellPanel(sale, price, board.Sales, camera);
        AddMessages(canvas);
        // The lock panel is built while the arguments are evaluated, so it joins the canvas before
        // the bar does, and the bar can hand it to its StylesBar.
        AddBar(canvas, board.Controller, AddLockPanel(canvas, board.Controller));
        canvas.Add<WidePlaces>(places => (places.Board, places.Camera) = (board, camera));
        canvas.Add<HomeFlight>(flight => (flight.Board, flight.Camera) = (board, camera));
        return [sale, price, canvas];
    }

    /// <param name="above">The price stands over the table and what is carried, or one couldn't read it.</param>
    private static void AddSellPanel(SceneObject canvas, SceneObject above, SalesArea area, Camera camera)
    {
        Rect place = canvas.AddArea("Counter", 304, MergeTabLayout.RowHeight);
        // Scaled about its middle, unlike the button below it.
        place.StandInRow(
            tall => tall.PinTo(0, 0).At(24, MergeTabLayout.RowBottom).Sized(304, MergeTabLayout.RowHeight),
            wide => wide.StandBelowBoard(0, 400)
        );
        // This is the table's camera, not the one behind it that the counter's own canvas renders
        // through.
        area.Object.Add<UnderPanel>(under => (under.Camera, under.Panel) = (camera, place));
        // Stretched over its place, so its size values are added to the place's own: (0, 0) just
        // covers the counter, while (16, 12) turns a width of 304 into 320. With the pivot at the
        // left middle the extra width goes to the right, and the extra height 6 up and 6 down.
        Rect panel = place.Object.AddPanel("Sell", Style.Bad with { Radius = 48 }, 0, 0);
        (panel.AnchorMin, panel.AnchorMax, panel.Pivot) = (new(0, 0), new(1, 1), new(0, 0.5f));
        (area.StartAreaSizeValue, area.EndAreaSizeValue) = (new(0, 0), new(16, 12));
        (panel.AnchoredPosition, panel.SizeDelta) = (Vector2.Zero, area.StartAreaSizeValue);

        SceneObject compact = panel.Object.AddArea("Compact offer", 0, 0).Stretch().Object;
        Label word = compact.AddLabel("", Style.Caption);
        // The first inset, 110, keeps the word clear of the coin, which starts at 26 and is 84
        // wide: 26 + 84 = 110.
        word.Says(texts => texts.Sell).Object.Require<Rect>().Stretch(110, 24, 8, 18);
        Picture(compact, new ModelKey("coin"), 84).PinTo(0, 0.5f).At(26, 4);
        Rect extended = above.AddPanel("Whole offer", Style.Pill, 350, 74).PinTo(0, 0);
        // In a tall window the price stands 44 above the row. In a wide one its right edge lies
        // 390 in from the board's left edge, so with a width of 350 it begins 40 in.
        extended.StandInRow(
            tall => tall.PinTo(0, 0).At(14, MergeTabLayout.RowBottom + MergeTabLayout.RowHeight + 44).Sized(350, 74),
            wide => wide.PinTo(1, 0).At(-WideMenu.Margin - WideMenu.BoardWidth + 390, 210).Sized(350, 74)
        );
        Label offer = extended.Object.AddLabel("", Style.Price with { Size = 42 });
        offer.Object.Require<Rect>().Stretch(20, 20, 0, 6);
        offer.Object.Add<CoinSymbol>();
        // The view joins pieces of two canvases, the panel and compact offer from one and the
        // whole offer from the other, so neither canvas can be dropped alone.
        area.View = panel.Object.Add<ViewSalesArea>(view =>
        {
            (view.CanvasGroup, view.Canvas, view.SalesOffer) = (panel.Object.Add<CanvasGroup>(), panel, offer);
            (view.CompactSaleOffer, view.ExtendSaleOfffer) = (compact, extended.Object);
        });
    }

    private static void AddMessages(SceneObject canvas)
    {
        SceneObject full = AddOverBoard(canvas, "Full board");
        SceneObject content = full.AddArea("Content", 0, 0).Object;
        // The line goes into Content, a child of the object with the component, so it can be
        // switched off without switching the component off too.
        full.Add<ClearGridMessage>(message => (message.Content, (message.Back, message.Text)) = (content, AddLine(content, "")));
        SceneObject closed = AddOverBoard(canvas, "Closed cell");
        closed.Add<LockCellMessage>(message => (message.Back, message.Text) = AddLine(closed, "This spot isn't open yet"));
    }

    /// <summary>
    /// A place without size: what is put there is laid out about a single point.
    /// </summary>
    private static SceneObject AddOverBoard(SceneObject canvas, string name) =>
        canvas.AddArea(name, 0, 0).Stand(tall => tall.PinTo(0.5f, 0.5f).At(0, -300), OverBoard).Object;

    private static (Panel Back, Label Text) AddLine(SceneObject place, string text)
    {
        PanelLook look = Style.Pill with { Border = 0, Lip = 0, Gloss = 0, Shadow = 0, Radius = 48 };
        Panel back = place.AddPanel("Back", look, 860, 96).Object.Require<Panel>();
        // The line lies over the board and must let presses through to the cells.
        back.MeetsPointer = false;
        return (back, back.Object.AddLabel(text, Style.Small with { Size = 46 }));
    }

    private static void OverBoard(Rect wide)
    {
        // The pivot is moved to the middle after pinning, so BoardX and BoardY place the centre of
        // whatever stands here, whatever its size.
        wide.PinTo(1, 0.5f).At(WideMenu.BoardX, WideMenu.BoardY);
        wide.Pivot = new(0.5f);
    }

    private static LockGridPanel AddLockPanel(SceneObject canvas, MergeController controller)
    {
        // The centre lies 168 below the middle of a tall window. Without a footer Drop takes it to
        // -168 - 96 = -264, in step with the board.
        Rect rect = canvas
            .AddPanel("Closed style", Style.Board with { Radius = 60, Border = 10 }, 760, 610)
            .Stand(tall => tall.PinTo(0.5f, 0.5f).At(0, -168), OverBoard, Drop);
        SceneObject panel = rect.Object;
        Image pattern = panel.AddPattern(Icons.Star, 90);
        pattern.Object.Add<BackgroundTextureAnimator>(drift => drift.RawImage = pattern);
        Image padlock = panel.AddImage(Icons.Lock, 130);
        // Heights on this panel count from its middle, with 305 to either edge: padlock 220, name
        // 112, parts -8, tokens -136, hint -230.
        padlock.Object.Require<Rect>().At(0, 220);
        padlock.Outline = 6;
        Label name = panel.AddLabel("", Style.Title, 680, 90);
        name.Object.Require<Rect>().At(0, 112);
        AddParts(panel, controller);
        Slider bar = panel.AddProgressBar("Tokens", 520);
        bar.Object.Require<Rect>().At(24, -136);
        Image token = bar.Object.AddImage(Icons.Star, 120);
        token.Object.Require<Rect>().PinTo(0, 0.5f).At(-56, 0);
        Label tokens = bar.Object.AddLabel("", Style.Number);
        panel.AddLabel("", Style.Small, 680, 50).Says(texts => texts.HowToOpen).Object.Require<Rect>().At(0, -230);
        return panel.Add<LockGridPanel>(lockPanel =>
        {
            (lockPanel.StyleText, lockPanel.TokensText, lockPanel.TokensSlider) = (name, tokens, bar);
            (lockPanel.TokenIcon, lockPanel.Card, lockPanel.Pattern) = (token, panel.Require<Panel>(), pattern);
            // Players know a style by its bare name.
            lockPanel.GridNameFormat = "{0}";
            // Starts out of sight. The handler from AddParts is subscribed by now and fills its
            // row even while the panel is inactive.
            panel.ActiveSelf = false;
        });
    }

    /// <summary>What the style would bring: its first parts at once, the others later.</summary>
    private static void AddParts(SceneObject panel, MergeController controller)
    {
        // Leaves 30 at each side of the panel, which is 760 wide.
        const float width = 700;
        const float gap = 12;
        SceneObject row = panel.AddArea("Parts to come", width, PartSize).At(0, -8).Object;
        row.Add<LineLayout>(line => line.Spacing = new(gap));
        UIPartsGrid parts = row.Add<UIPartsGrid>(grid =>
        {
            (grid.UiPartViewPrefab, grid.ContentTransform) = (s_part.Prototype.Require<UIPartView>(), row);
            grid.LockIcon = Icons.Lock;
        });
        parts.Construct(PartInfosContent.Of(panel.Loop));
        // Runs for each style shown. The old cards go first, or they would pile up. A card with
        // its gap takes 120, so five parts need 600 and keep their size, while seven need 840 and
        // shrink to 700 / 840, about 0.83. With no parts the division gives infinity, and the
        // minimum still yields 1.
        controller.StyleShown += (style, isOpen) =>
        {
            parts.Clear();
            // Many of them are smaller.
            row.Transform.LocalScale = new Vector3(MathF.Min(width / (style.parts.Length * (PartSize + gap)), 1));
            // An open style leaves the row empty. For a closed one, parts with an unlockCondition
            // of 0 show as open and the rest as locked.
            if (!isOpen)
                foreach (PartData part in style.parts)
                    parts.Add(part.type, 0, isOpen: part.unlockCondition == 0, playAnim: true);
        };
    }

    private static void AddBar(SceneObject canvas, MergeController controller, LockGridPanel lockPanel)
    {
        SceneObject bar = canvas
            .AddArea("Styles", 1080, StyleTab.Height)
            .Stand(
                tall =>
                {
                    // Both places set the scale, or a window turned from wide to tall would keep
                    // the smaller bar.
                    tall.PinTo(0.5f, 1).At(0, BarTop).Sized(1080, StyleTab.Height);
                    tall.Transform.LocalScale = Vector3.One;
                },
                wide =>
                {
                    // As high as the board, and hung on its side like the tabs of a binder.
                    wide.PinTo(1, 0.5f)
                        .At(-WideMenu.Margin - WideMenu.BoardWidth - 8, WideMenu.BoardY)
                        .Sized(StyleTab.Width, 976);
                    // Shrinks the whole bar, tabs included: its 976 come out as about 742.
                    wide.Transform.LocalScale = new Vector3(0.76f);
                },
                Drop
            )
            .Object;
        // An object of its own for the entrance, which leaves the bar's scale to the window's
        // shape.
        SceneObject tabs = bar.AddArea("Tabs", 0, 0).Stretch().Object;
        tabs.AddSpring(0.25f, (0, 0.92f), (0.6f, 1.015f), (1, 1)).PlayOnEnable = true;
        bar.Add<TabsPanel>(panel => panel.Container = tabs);
        // All styles are in sight in a wide window.
        SceneObject arrows = tabs.AddArea("Arrows", 0, 0)
            .Stretch()
            .Stand(tall => tall.Transform.LocalScale = Vector3.One, wide => wide.Transform.LocalScale = Vector3.Zero)
            .Object;
        Button back = arrows.AddIconButton("Style before", Icons.Play, Style.Tool with { Radius = 26 }, 64);
        back.Object.Require<Rect>().PinTo(0, 0.5f).At(10, 0);
        // Both buttons use the same icon, so this one is mirrored to point the other way.
        back.Object.GetInChildren<Image>()!.Transform.LocalScale = new Vector3(-1, 1, 1);
        Button next = arrows.AddIconButton("Next style", Icons.Play, Style.Tool with { Radius = 26 }, 64);
        next.Object.Require<Rect>().PinTo(1, 0.5f).At(-10, 0);

        // In a tall window 910 of the bar's 1080 leave 85 at each side, enough for the arrows,
        // which reach 10 + 64 = 74. The 16 beyond the tab's size give it 8 on either side before
        // the mask cuts.
        SceneObject window = tabs.AddArea("Window", 910, StyleTab.Height + 16).Object;
        window.Require<Rect>().Stand(tall => tall.Sized(910, StyleTab.Height + 16), wide => wide.Sized(StyleTab.Width + 16, 976));
        window.Add<RectMask>();
        window.Add<PointerBlocker>();
        ScrollView view = window.Add<ScrollView>();
        view.Content = window.AddArea("Content", 0, 0);
        LineLayout line = view.Content.Object.Add<LineLayout>(row => row.Spacing = new(10));
        // The strip runs sideways in a tall window and downwards in a wide one. Scroll direction,
        // layout axis and pinned edge have to change together. The side sized 0 is the one that
        // the layout fits to the tabs.
        view.Content.Stand(
            tall =>
            {
                (view.Horizontal, view.Vertical) = (true, false);
                (line.IsColumn, line.FitsWidth, line.FitsHeight) = (false, true, false);
                tall.PinTo(0, 0.5f).At(0, 0).Sized(0, StyleTab.Height + 16);
                // StylesBar is added only further down, so it may be missing the first time. Later
                // it brings the chosen tab back into sight after the strip was put back to its
                // start.
                bar.Get<StylesBar>()?.ScrollToChosen();
            },
            wide =>
            {
                (view.Horizontal, view.Vertical) = (false, true);
                (line.IsColumn, line.FitsWidth, line.FitsHeight) = (true, false, true);
                wide.PinTo(0.5f, 1).At(0, 0).Sized(StyleTab.Width + 16, 0);
            }
        );

        // Comes last because it takes the arrows, the scroll view and the lock panel made before
        // it.
        bar.Add<StylesBar>(styles =>
        {
            (styles.MergeController, styles.ScrollRect, styles.LockGridPanel) = (controller, view, lockPanel);
            (styles.BackButton, styles.NextButton, styles.MakeTab) = (back, next, StyleTab.Make);
        });
    }

    /// <summary>
    /// Shows a model as a flat picture and returns its rect, so that the caller can place it.
    /// </summary>
    private static Rect Picture(SceneObject to, ModelKey model, float size) =>
        Sized(to.AddImage(PartPictures.Of(to.Loop).Get(model), size));

    private static Rect Sized(Image image) => image.Object.Require<Rect>();
}
