/*
 * Builds the template of what is drawn over an arena fight: experience, wave and kill bars, clock,
 * earnings, tutorial parts and boss caption. The callback stretches the root, calls one Add method
 * per group and adds SurvGamePlay last. The Add methods create their objects first and then give
 * the components their references, so a part that is replaced has to be matched in those
 * assignments. Experience, wave, clock and earnings also hand a CanvasGroup to HiddenByChoice.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Tutorials;

namespace Game.Modes.Survivor.Display;

/// <summary>What lies over a fight in the arena. It keeps to the upper rim: the flood comes from all sides.</summary>
internal static class ArenaLayouts
{
    /// <summary>Over the display itself, under all that asks for a choice.</summary>
    private const int SheetOrder = 111;

    private static readonly PanelLook s_plate = Style.Pill with { Radius = 34 };
    private static readonly Colour s_fallen = Colour.FromRgb(Palette.Rose);
    private static readonly Colour s_fresh = Colour.FromRgb(Palette.Cream);

    public static readonly Template Display = new(
        SurvivorScene.Name,
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<Canvas>().MeetsPointer = false;
            // Starts fully transparent and ignores the pointer, so it neither shows nor blocks
            // anything until ScreenFlash uses it.
            Image white = root.AddChild("Flash").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>();
            (white.Tint, white.MeetsPointer) = (Colour.White.WithOpacity(0), false);
            white.Object.Add<ScreenFlash>(flash => flash.White = white);
            AddExperience(root);
            AddWave(root);
            AddBossCaption(root);
            AddBalance(root);
            AddGuidance(root);
            root.Add<SurvGamePlay>();
        }
    );

    private static void AddExperience(SceneObject root)
    {
        const float Left = 42;
        const float Right = 172;
        // Anchored to both upper corners, so the width follows the window. At 1080 wide, the size
        // is 1080 - 42 - 172 = 866 and the middle moves by (42 - 172) / 2 = -65, which leaves 42
        // free on the left and 172 on the right.
        Rect place = root.AddArea("Experience", 0, 0);
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (place.SizeDelta, place.AnchoredPosition) = (new(-Left - Right, 56), new((Left - Right) / 2, -44));
        SceneObject top = place.Object;
        top.Add<HiddenByChoice>(hidden => hidden.Groups = [top.Add<CanvasGroup>()]);
        Slider bar = top.AddProgressBar("Bar", 0, 56);
        // Replaces the width of 0 given above by that of the area around it.
        bar.Object.Require<Rect>().Stretch();
        PanelLook sparks = Style.Good with { Radius = 22, Border = 0, Lip = 5, Gloss = 0.25f, Shadow = 0 };
        bar.Fill!.Object.Require<Panel>().Look = sparks;
        Label level = top.AddLabel("Lv.1", Style.Number with { Size = 40 }, 150, 56);
        level.Object.Require<Rect>().PinTo(0, 0.5f).At(18, 0);
        top.Add<UIGamePlayerExp>(exp => (exp.PrgFiller, exp.TField_lvl) = (bar, level));
    }

    private static void AddWave(SceneObject root)
    {
        // Two nested areas: the outer one carries the CanvasGroup for HiddenByChoice, the inner
        // one the Bar, so each works on an object of its own.
        SceneObject place = root.AddArea("Wave place", 300, 60).PinTo(0.5f, 1).At(0, -104).Object;
        SceneObject bar = place.AddArea("Wave bar", 300, 60).Object;
        bar.Add<Bar>();
        SceneObject plate = bar.AddPanel("Wave", s_plate, 300, 60).Object;
        Label number = plate.AddLabel("", Style.Number with { Size = 42 });
        number.Object.Require<Rect>().Stretch(14, 14, 2, 6);
        AddKills(bar);
        // The clock hangs from the root, not from the bar, so it needs its own CanvasGroup in the
        // list below and has to be handed to the viewer.
        SceneObject clockwork = root.AddArea("Clock", 160, 110).PinTo(0.5f, 1).At(0, -196).Object;
        Label timer = clockwork.AddLabel("", Style.Title);
        root.Add<HiddenByChoice>(hidden => hidden.Groups = [place.Add<CanvasGroup>(), clockwork.Add<CanvasGroup>()]);
        plate.Add<WaveDataViewer>(viewer => (viewer.WaveNumber, viewer.WaveTimer, viewer.Clockwork) = (number, timer, clockwork));
    }

    private static void AddKills(SceneObject plate)
    {
        const float Height = 26;
        // The offset of -26 - 4 = -30 puts the strip wholly below the bar, with a gap of 4.
        SceneObject bar = plate.AddArea("Kills", 270, Height).PinTo(0.5f, 0).At(0, -Height - 4).Object;
        SceneObject body = bar.AddArea("Body", 270, Height).Object;
        Slider back = body.AddProgressBar("Fallen", 270, Height);
        PanelLook run = Style.Good with { Radius = 9, Border = 0, Lip = 0, Gloss = 0, Shadow = 0 };
        // Top and bottom share a colour, so each fill is flat, and the rose front can be told from
        // the cream behind it.
        back.Fill!.Object.Require<Panel>().Look = run with { Top = s_fresh, Bottom = s_fresh };
        Slider front = back.AddFront(run with { Top = s_fallen, Bottom = s_fallen });
        body.Add<WaveIndicator>(kills => (kills.Progress, kills.ProgressFront) = (back, front));
    }

    /// <summary>Where the pause button leaves room.</summary>
    private static void AddBalance(SceneObject root)
    {
        SceneObject place = root.AddArea("Earned", 330, 92).PinTo(1, 1).At(-36, -196).Object;
        place.Add<HiddenByChoice>(hidden => hidden.Groups = [place.Add<CanvasGroup>()]);
        SceneObject body = place.AddPanel("Balance", s_plate, 330, 92).Object;
        // The coin is 100 wide and starts at -14, so it ends at 86, about where the amount begins.
        Rect coin = body.AddModel("coin", 100).PinTo(0, 0.5f).At(-14, 4);
        Label amount = body.AddLabel("", Style.Price);
        amount.Object.Require<Rect>().Stretch(84, 24, 4, 8);
        body.Add<BalanceBar>(bar => bar.PlayerBalanceText = amount);
        SceneObject burst = root.AddArea("Earned coins", 0, 0).At(0, 200).Object;
        // The spread creates all eight coins now. A bare Select would create none until something
        // ran through it.
        Rect[] coins = [.. Enumerable.Range(0, 8).Select(_ => burst.AddModel("coin", 84))];
        burst.Add<DnaImagePool>(pool => (pool.DnaImages, pool.BalancePoint) = (coins, coin));
    }

    /// <summary>What stands there until the player runs off.</summary>
    private static void AddGuidance(SceneObject root)
    {
        // Transparent and deaf to the pointer at first; the Tutor gets it as its BlackoutImage.
        Image dark = root.AddChild("Dark").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>();
        (dark.Tint, dark.MeetsPointer) = (Colour.FromRgb(Palette.Ink, 0), false);
        root.AddArea("Tutor", 0, 0).Object.Add<Tutor>(tutor => tutor.BlackoutImage = dark);

        // Measured from the lower rim: 300 up in a tall window, but 40 in a wide one, which has
        // less height to spare.
        SceneObject guide = root.AddArea("Guide", 600, 360)
            .PinTo(0.5f, 0)
            .Stand(tall => tall.At(0, 300), wide => wide.At(0, 40))
            .Object;
        Label level = guide.AddLabel("", Style.Title, 600, 90);
        level.Object.Require<Rect>().PinTo(0.5f, 1).At(0, 0);
        Rect hand = guide.AddModel("pointing-hand", 140);
        Label words = guide.AddLabel("", Style.Number, 700, 70).TellsHowTo("run");
        words.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 0);
        guide.Add<HandTutor>(tutor => (tutor.Hand, tutor.LevelText) = (hand, level));

        // The display lets every press through to the stick; this button is there to be pressed.
        SceneObject sheet = root.AddCanvas("Way back", SheetOrder);
        sheet.Require<Rect>().Stretch();
        // Makes SheetOrder count for this canvas in place of its parent's order.
        sheet.Require<Canvas>().OverridesSorting = true;
        SceneObject back = sheet.AddTextButton("Back to the board", Style.Tool, Style.Number, 440, 120).Object;
        back.Require<Rect>().PinTo(0, 0).At(42, 42);
        // It hangs from the root and not from the sheet, so the button has to be given it as
        // TutorMessage below.
        SceneObject message = root.AddArea("Board hint", 640, 100).PinTo(0, 0).At(42, 200).Object;
        SceneObject plate = message.AddPanel("Body", s_plate, 640, 92).Object;
        plate.AddLabel("You can change your parts, or just run", Style.Small).Object.Require<Rect>().Stretch(24, 24, 4, 8);
        CanvasGroup group = message.Add<CanvasGroup>();
        message.Add<UpgradeTutorMessage>(hint => (hint.Body, hint.Group) = (plate.Require<Rect>(), group));
        back.Add<MetaButton>(meta => meta.TutorMessage = message);
    }

    private static void AddBossCaption(SceneObject root)
    {
        Label words = root.AddLabel("BOSS!", Style.Shout, 700, 130);
        // In a tall window the clock ends at 196 + 110 = 306 below the rim, so 350 keeps the
        // caption clear of it. A wide window has less height, and there the caption goes up to
        // 205.
        words.Object.Require<Rect>().Stand(tall => tall.PinTo(0.5f, 1).At(0, -350), wide => wide.PinTo(0.5f, 1).At(0, -205));
        words.Object.Add<BossCaption>(caption => caption.BossText = words);
    }
}
