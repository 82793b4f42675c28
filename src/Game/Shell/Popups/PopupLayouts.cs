/*
 * Describes the popup manager with its windows, and builds the message popup. Manager ties each
 * PopupsType to a window class and to the method that fills it, some of them here and some in the
 * other layout classes. AddShade, AddSky and AddBoard are the common pieces such a method puts
 * together. BuildMessages uses them to give InformPopup one model per design, and the design named
 * in the data picks among them.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Pads;
using static Game.Shell.FlatWindows;

namespace Game.Shell.Popups;

/// <summary>The popups that ask something of the player, and the frame they all share.</summary>
public static class PopupLayouts
{
    /// <summary>Everything the popups need, ready to be put into the game. Notes lie on top: they never take a click.</summary>
    public static readonly Template Manager = new(
        "UI - Popups",
        root =>
        {
            root.Add<Rect>();
            root.Add<Canvas>().Order = 1000;
            root.Add<CanvasGroup>();
            root.Add<PopupManager>(manager =>
            {
                // Goes with PreCreate being false for each window below: none is made ahead, so
                // the manager has to make them when they are first shown.
                manager.AllowAutoInstantiateWindows = true;
                // A new popup needs its PopupsType, window class and build method here. The
                // numbers keep the notes, at 1050, above the rest and the battle banners, at 170,
                // far below, where a pause can still dim them.
                manager.Prefabs.AddRange([
                    new(PopupsType.BattleInformer, Window<WaveInformer>(BannerLayouts.Build), 170, PreCreate: false),
                    new(PopupsType.Message, Window<InformPopup>(BuildMessages), 1010, PreCreate: false),
                    new(PopupsType.Confirmation, Window<ConfirmationPopup>(QuestionLayouts.Build), 1020, PreCreate: false),
                    new(
                        PopupsType.CountDownerConfirmation,
                        Window<CountDownerConfirmationPopup>(QuestionLayouts.BuildCounting),
                        1030,
                        PreCreate: false
                    ),
                    new(PopupsType.Rewards, Window<RewardPopup>(RewardLayout.Build), 1035, PreCreate: false),
                    new(PopupsType.Unlocker, Window<UnlockPopup>(UnlockerLayout.Build), 1040, PreCreate: false),
                    new(PopupsType.AutoCloseMessage, Window<AutoCloseMessage>(NoteLayouts.Build), 1050, PreCreate: false),
                ]);
            });
        }
    );

    /// <summary>Dims what lies behind and keeps the pointer from it.</summary>
    /// <param name="stickPoints">The left stick moves the gamepad's hand meanwhile, unless the window has a use for it.</param>
    internal static Image AddShade(this SceneObject parent, float opacity = 0.62f, bool stickPoints = true)
    {
        // Add the shade before the window's content, as BuildMessages does, so that the content
        // lies in front of it and still gets the pointer.
        Image shade = parent.AddChild("Shade").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>();
        shade.Tint = Colour.FromRgb(0x1A0F33, opacity);
        if (stickPoints)
            shade.Object.Add<StickPoints>();
        return shade;
    }

    /// <summary>What lies behind is gone: there is something to celebrate.</summary>
    internal static Image AddSky(this SceneObject parent)
    {
        // Taken from the shade to keep its hold on the pointer and the stick; full opacity and two
        // colours then hide what the shade would only dim.
        Image sky = parent.AddShade(1);
        (sky.Tint, sky.TintBelow) = (Colour.FromRgb(0x3A2291), Colour.FromRgb(0x8A56E6));
        return sky;
    }

    /// <summary>The board of a popup with its title on a ribbon. The look says what kind of news it is.</summary>
    internal static (SceneObject Board, Label Title, Label Text) AddBoard(this SceneObject parent, string name, PanelLook ribbon)
    {
        SceneObject board = parent.AddPanel(name, Style.Board, 920, 720).StandSmaller().Object;
        // Pinned to the middle of the board's top edge and raised by 62, so the ribbon sticks out
        // over the board.
        SceneObject band = board.AddPanel("Ribbon", ribbon, 780, 150).PinTo(0.5f, 1).At(0, 62).Object;
        Label title = band.AddLabel("", Style.Title);
        // The ribbon's Lip is added to one inset only, which keeps the title in the middle of its
        // face whatever look is passed in.
        title.Object.Require<Rect>().Stretch(40, 40, 8, 8 + ribbon.Lip);
        Label text = board.AddLabel("", Style.Caption, 800, 330);
        // Raised from the middle to leave the lower part of the board to the buttons, which
        // callers pin to its bottom edge.
        text.Object.Require<Rect>().At(0, 70);
        return (board, title, text);
    }

    private static void BuildMessages(SceneObject root, InformPopup popup)
    {
        root.AddShade();
        SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
        // Only the body pops; the shade is its sibling and stays out of the movement.
        popup.Pop(body);
        popup.Models.Add(new(DesignType.Default, AddMessage(body, "Message", Style.Action)));
        popup.Models.Add(new(DesignType.Alert, AddMessage(body, "Alert", Style.Bad)));
        popup.Models.Add(
            new(
                DesignType.Custom_internetVerifier,
                AddOnline<Game.Shell.Popups.Inform.Model_internetVerifier>(body, "Verifier", "Looking for a connection...")
            )
        );
        popup.Models.Add(
            new(
                DesignType.Custom_forceInterstitial,
                AddOnline<Game.Shell.Popups.Inform.Model_InterstitialForce>(body, "Interstitial", "One moment...")
            )
        );
    }

    private static Game.Shell.Popups.Inform.Model AddMessage(SceneObject body, string name, PanelLook ribbon)
    {
        (SceneObject board, Label title, Label text) = body.AddBoard(name, ribbon);
        Button close = board.AddTextButton("OK", Style.Main, Style.Title, 400, 156);
        // There is one way out of a message, so the back key and the confirm key both press the
        // same button.
        close.Object.Add<BackKey>();
        close.Object.Add<ConfirmKey>();
        close.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 54);
        return board.Add<Game.Shell.Popups.Inform.Model>(model =>
            (model.TitleField, model.MessField, model.CloseBtn) = (title, text, close)
        );
    }

    /// <summary>
    /// Makes two panels under one parent: a waiting note with fixed words, and an offline board
    /// whose title and text come with the data. The model sits on the parent and gets both panels,
    /// so it stays active itself when either of them is switched off.
    /// </summary>
    private static T AddOnline<T>(SceneObject body, string name, string waiting)
        where T : Game.Shell.Popups.Inform.AOnlineModel, new()
    {
        SceneObject both = body.AddChild(name).Add<Rect>().Stretch().Object;
        SceneObject wait = both.AddPanel("Checking", Style.Board, 820, 220).Object;
        wait.AddLabel(waiting, Style.Caption).Object.Require<Rect>().Stretch(40, 40, 30, 42);
        (SceneObject board, Label title, Label text) = both.AddBoard("Offline", Style.Bad);
        Button again = board.AddTextButton("Try again", Style.Main, Style.Title, 480, 156);
        // Only the confirm key presses this one, while the button of AddMessage takes the back key
        // as well.
        again.Object.Add<ConfirmKey>();
        again.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 54);
        return both.Add<T>(model =>
        {
            (model.TitleField, model.MessField, model.CloseBtn) = (title, text, again);
            (model.VerifyObj, model.PopupObj) = (wait, board);
        });
    }
}
