/*
 * Drives the toolkit's windows by static events, with a Channel as the manager for the ids in
 * Offers. Each exhibit with windows first calls Begin for the canvas and the diary, then adds a
 * Channel with its prefab, then shows a window, and leaves the later steps to a timed script run
 * by Play. OfferWindow writes the data and the stages of its life into the diary, so a picture
 * also tells what happened before it. ShowPrices needs no window and compares number formats.
 */
using System.Globalization;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>Windows as the game opens them: by their ids, through the manager of their channel.</summary>
internal static class WindowExhibits
{
    /// <summary>
    /// The numbers after the methods lie between the steps of the scripts: in windows/life 1.1
    /// comes after the stock at 0.8, 1.35 after the hiding at 1.2, and 2.05 between reopening and
    /// hiding all.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        new("windows/life", ShowLife, 0.08f, 0.6f, 1.1f, 1.35f, 2.05f, 2.4f) { Width = 540, Height = 960 },
        new("windows/layer", ShowLayer, 0.1f, 0.7f, 1.4f, 2.3f) { Width = 540, Height = 960 },
        new("windows/prices", ShowPrices) { Width = 1080, Height = 1920 },
    ];

    private enum Offers
    {
        Chest = 1,
        Gift = 2,
    }

    private readonly record struct Price(double Coins);

    private readonly record struct Stock(int Left);

    /// <summary>
    /// Empty, as it just ties the generic manager to the ids in Offers; events name the same enum
    /// to reach it.
    /// </summary>
    private sealed class Channel : UIManagerBase<Offers>;

    /// <summary>Sells a chest. The price must be there when it opens, the stock may come later.</summary>
    private sealed class OfferWindow : UIWindowBase
    {
        /// <summary>
        /// These three are filled in by the Offer template, not by the window. Diary may stay null,
        /// and then nothing is noted.
        /// </summary>
        public Label? Cost { get; set; }
        public Label? Left { get; set; }
        public Label? Diary { get; set; }

        public override bool IsRecieveDataBeforeOpen => true;

        public override void OnCreated()
        {
            // Data is matched by its type, which is why Price and Stock are types of their own and
            // not bare numbers.
            RegisterDataListener<Price>(price =>
            {
                Cost.AppendShortNum(price.Coins, ShortNumFormat.OneDecimal).End();
                Note($"price {price.Coins}");
            });
            RegisterDataListener<Stock>(stock =>
            {
                Left.AppendFormat("{#} left", stock.Left, char1: '#').End();
                Note($"stock {stock.Left}");
            });
        }

        public override void OnOpening() => Note("opening");

        public override void OnOpened() => Note("opened");

        public override void OnClosing() => Note("closing");

        public override void OnClosed() => Note("closed");

        /// <summary>
        /// Adds to one line of text, with a comma before all but the first entry: "opening" and
        /// then "opened" give "opening, opened".
        /// </summary>
        private void Note(string what)
        {
            if (Diary is not null)
                Diary.Text += Diary.Text.Length == 0 ? what : $", {what}";
        }
    }

    /// <summary>
    /// Builds the prefab of a window. With a diary the window reports to it; without one it stays
    /// silent.
    /// </summary>
    private static Template Offer(string title, Label? diary = null) =>
        new(
            title,
            root =>
            {
                root.Add<Rect>().Stretch();
                root.Add<Canvas>();
                SceneObject board = root.AddPanel("Board", Style.Board, 820, 900).Object;
                board.AddLabel(title, Style.Title, 700, 110).Object.Require<Rect>().At(0, 350);
                board.AddImage(InterfaceExhibits.Picture("chest"), 430).Object.Require<Rect>().At(0, 70);
                Label left = board.AddLabel("", Style.Small, 600, 60);
                left.Object.Require<Rect>().At(0, -190);
                Button buy = board.AddTextButton("", Style.Main, Style.Caption, 420, 150);
                buy.Object.Require<Rect>().At(0, -310);
                root.Add<OfferWindow>(window =>
                {
                    (window.Cost, window.Left, window.Diary) = (buy.Object.GetInChildren<Label>(), left, diary);
                    window.Pop(board);
                });
            }
        );

    /// <summary>
    /// The diary hangs on the canvas beside the windows and not among them, so it outlives a closed
    /// window and does not fade with their layer.
    /// </summary>
    private static SceneObject Begin(Room room, out Label diary)
    {
        SceneObject canvas = room.Scene.AddCanvas("Exhibit");
        canvas.AddChild("Backdrop").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>().Tint = Colour.FromRgb(0x6B4CC0);
        SceneObject paper = canvas.AddPanel("Diary", Style.Pill, 980, 330).At(0, -740).Object;
        diary = paper.AddLabel("", Style.Number);
        diary.Object.Require<Rect>().Stretch(30, 30, 20, 20);
        return canvas;
    }

    private static void Play(Room room, params (float At, Action Act)[] steps) =>
        room.Scene.Create("Script").StartRoutine(Script(steps));

    /// <summary>
    /// Times count from the start of the script and must not decrease, since each wait is the
    /// difference to the step before: 0.8, 1.2, 2.0 and 2.1 become waits of 0.8, 0.4, 0.8 and 0.1.
    /// </summary>
    private static System.Collections.IEnumerator Script((float At, Action Act)[] steps)
    {
        float now = 0;
        foreach ((float at, Action act) in steps)
        {
            yield return new WaitSeconds(at - now);
            now = at;
            act();
        }
    }

    private static void ShowLife(Room room)
    {
        SceneObject canvas = Begin(room, out Label diary);
        canvas
            .AddChild("Windows")
            .Add<Rect>()
            .Stretch()
            .Object.Add<Channel>(channel => channel.Prefabs.Add(new(Offers.Chest, Offer("Chest!", diary))));
        // The price goes with the call, as the window wants data before it opens. The stock
        // follows at 0.8, while the window is open.
        UIEvents.ShowWindow(Offers.Chest, new Price(12345));
        Play(
            room,
            (0.8f, () => UIEvents.SendData(Offers.Chest, new Stock(3))),
            (1.2f, () => UIEvents.HideWindow(Offers.Chest)),
            (2.0f, () => UIEvents.ShowWindow(Offers.Chest, new Price(3.4e6))),
            (2.1f, UIEvents.HideAllWindowsByType<Offers>)
        );
    }

    private static void ShowLayer(Room room)
    {
        SceneObject canvas = Begin(room, out Label diary);
        SceneObject layer = canvas.AddChild("Windows").Add<Rect>().Stretch().Object;
        // Sits on the same object as the channel, for the fading of the whole layer that the
        // script asks for.
        layer.Add<CanvasGroup>();
        layer.Add<Channel>(channel => channel.Prefabs.Add(new(Offers.Gift, Offer("Gift!"))));
        // Both kinds of data go along at once here, unlike in ShowLife.
        UIEvents.ShowWindow(Offers.Gift, new Price(500), new Stock(1));
        diary.Text = "The layer fades out and in again; the note stays.";
        Play(
            room,
            (0.5f, () => UIEvents.SetAlphaGlobal<Offers>(false, 0.5f)),
            (1.5f, () => UIEvents.SetAlphaGlobal<Offers>(true, 0.5f))
        );
    }

    private static void ShowPrices(Room room)
    {
        SceneObject canvas = room.Scene.AddCanvas("Exhibit");
        canvas.AddChild("Backdrop").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>().Tint = Colour.FromRgb(0x6B4CC0);
        // Several neighbours lie on either side of a power of ten, such as 999 and 1000 or 999999
        // and 1e6, where rounding or a change of unit would show.
        double[] prices =
        [
            999,
            1000,
            9999,
            10000,
            12345,
            999999,
            1e6,
            3.456e6,
            1e9,
            7.89e10,
            1e12,
            1e15,
            1e18,
            1e21,
            1e24,
            1e27,
            1e30,
        ];
        for (int i = 0; i < prices.Length; i++)
        {
            // The 17 rows run from 850 down to -846, each 96 high with a gap of 10. They nearly
            // fill the 1920 of the picture, so more prices need a smaller step.
            float y = 850 - i * 106;
            canvas.AddPanel($"Row {i}", Style.Pill, 1020, 96).At(0, y);
            // The invariant culture keeps the picture the same on each machine: 12345 is written
            // 12,345.
            string plain = prices[i].ToString("#,0", CultureInfo.InvariantCulture);
            Put(canvas, -300, y, 400, Style.Small).Text = plain;
            Put(canvas, 30, y, 200, Style.Price).AppendShortNum(prices[i]).End();
            Put(canvas, 220, y, 200, Style.Number).AppendShortNum(prices[i], ShortNumFormat.OneDecimal).End();
            Put(canvas, 410, y, 200, Style.Number).AppendShortNum(prices[i], ShortNumFormat.TwoDecimal).End();
        }
    }

    private static Label Put(SceneObject canvas, float x, float y, float width, TextLook look)
    {
        Label label = canvas.AddLabel("", look, width, 80);
        // Without wrapping a long number stays on its one line, even where it is wider than the
        // label.
        label.Wraps = false;
        label.Object.Require<Rect>().At(x, y);
        return label;
    }
}
