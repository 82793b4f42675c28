/*
 * Builds the boards of the popups that ask yes or no, plain or with a countdown. Build registers
 * four models, each under its own DesignType; BuildCounting registers one DesignManager under
 * Default, which holds two boards by preset. Both make their boards through Add, which creates the
 * texts and the two answers and hands them to the new model. What only one board has, such as the
 * streak, is set afterwards.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Indicators;
using Game.Shell.Popups.Confirmation;
using Game.Shell.Popups.CountDowner;

namespace Game.Shell.Popups;

/// <summary>Yes stands on the right and shines, unless it is a pity; no is always there and never hides.</summary>
internal static class QuestionLayouts
{
    public static void Build(SceneObject root, ConfirmationPopup popup)
    {
        root.AddShade();
        SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
        popup.Pop(body);
        popup.Models.Add(new(DesignType.Default, Add<Model>(body, "Question", Style.Action)));
        popup.Models.Add(new(DesignType.Alert, Add<Model>(body, "Alert", Style.Bad, isWarning: true)));

        // Add returns the model, whose Object is the board itself, so the extra label lands on the
        // same board as the question.
        Model_IntsPause pause = Add<Model_IntsPause>(body, "Break", Style.Action);
        pause.TimeDescription = AddExtra(pause.Object, Style.Price with { Size = 64 });
        popup.Models.Add(new(DesignType.Custom_interstitialPause, pause));

        Model_InApp_NoAds offer = Add<Model_InApp_NoAds>(body, "Offer", Style.Good);
        offer.RewardField = AddExtra(offer.Object, Style.Price with { Size = 64 });
        popup.Models.Add(new(DesignType.Custom_inApp_noAdds, offer));
        // The key never gives up: a question that counts down comes in the fight, and the plain one asks whether a run goes on.
        foreach ((DesignType design, Model model) in popup.Models)
            if (design != DesignType.Default)
                model.Decline?.Btn.Object.Add<BackKey>();
    }

    public static void BuildCounting(SceneObject root, CountDownerConfirmationPopup popup)
    {
        SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
        popup.Pop(body);
        SceneObject designs = body.AddChild("Designs").Add<Rect>().Stretch().Object;
        // The shade lies inside the designs here, not on the root as in Build, because the manager
        // needs it as its Back.
        Image shade = designs.AddShade(0.72f);
        Revive revive = Add<Revive>(designs, "Revive", Style.Side);
        ReviveWinStrike strike = Add<ReviveWinStrike>(designs, "Revive with streak", Style.Side);
        strike.WinStreakIndicator = strike.Object.AddStreak();
        strike.WinStreakIndicator.Object.Require<Rect>().At(0, -80);
        popup.Models.Add(
            new(
                DesignType.Default,
                designs.Add<DesignManager>(manager =>
                {
                    manager.Back = shade.Object;
                    manager.Presets.Add(CountDownerConfirmationPreset.Revive, revive);
                    manager.Presets.Add(CountDownerConfirmationPreset.ReviveStrike, strike);
                })
            )
        );
    }

    /// <param name="isWarning">The safe answer is the one that shines.</param>
    private static T Add<T>(SceneObject parent, string name, PanelLook ribbon, bool isWarning = false)
        where T : AQuestionModel, new()
    {
        (SceneObject board, Label title, Label text) = parent.AddBoard(name, ribbon);
        (PanelLook no, PanelLook yes) = isWarning ? (Style.Main, Style.Bad) : (Style.Tool, Style.Main);
        // The looks in Style are shared; "with" makes a changed copy and leaves them as they are.
        ButtonData decline = AddAnswer(board, "Decline", no with { Radius = 48, Border = 7, Lip = 16 }, 0, 48);
        ButtonData confirm = AddAnswer(board, "Confirm", yes with { Radius = 48, Border = 7, Lip = 16 }, 1, -48);
        // The key goes to yes on warnings as well; isWarning swaps only the looks.
        confirm.Btn.Object.Add<ConfirmKey>();
        return board.Add<T>(model =>
            (model.TitleField, model.MessField, model.Confirm, model.Decline) = (title, text, confirm, decline)
        );
    }

    /// <summary>
    /// The side is 0 for the left edge and 1 for the right, and x changes its sign with it: 48 and
    /// -48 move both answers inward by the same distance.
    /// </summary>
    private static ButtonData AddAnswer(SceneObject board, string name, PanelLook look, float side, float x)
    {
        // The label is looked up among the button's children, so the button has to come with one.
        Button button = board.AddTextButton("", look, Style.Caption, 396, 156);
        button.Object.Name = name;
        button.Object.Require<Rect>().PinTo(side, 0).At(x, 54);
        return new ButtonData(button, button.Object.GetInChildren<Label>()!);
    }

    /// <summary>
    /// Sits at the same height as the streak indicator, 80 below the middle, so a board has room
    /// for one such extra.
    /// </summary>
    private static Label AddExtra(SceneObject board, TextLook look)
    {
        Label extra = board.AddLabel("", look, 700, 90);
        extra.Object.Require<Rect>().At(0, -80);
        return extra;
    }
}
