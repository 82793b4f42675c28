/*
 * Offers a single passive ability in a pop-up while the fight is paused. The template builds the
 * board and hands its labels, picture and buttons to the window, and OnCreated wires the buttons
 * and the listener that stores the offer. OnOpening shows that stored offer and sends the pause;
 * OnClosed sends the release. Taking goes through the offer's ShowReward, whose callback decides
 * whether the window closes.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Passives;
using Game.Hero.Skills;
using Game.Looks;
using Game.Shell.Pause;
using Game.Shell.Popups;
using Toolkit.Events;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Survivor.Growth;

/// <summary>A crystal with something special: take it, or leave it where it lies. The fight waits.</summary>
public sealed class PassiveAbilityOfferWindow : UIWindowBase
{
    /// <summary>
    /// Goes out with the pause and with its release, so that both events carry the same holder.
    /// </summary>
    private const string Holder = "crystal";

    public static readonly Template Template = PopUp<PassiveAbilityOfferWindow>(
        (body, window) =>
        {
            (SceneObject board, Label title, Label text) = body.AddBoard("Crystal", Style.Good);
            text.Object.Require<Rect>().At(0, -70);
            Image icon = board.AddImage(Icons.Star, 210);
            icon.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -110);

            (window.NameText, window.DescriptionText, window.Picture) = (title, text, icon);
            window.CloseButton = Answer(board, "Leave it", Style.Tool, 0);
            window.CloseButton.Object.Add<BackKey>();
            window.WatchRewardButton = Answer(board, "Take it", Style.Main, 1);
            window.WatchRewardButton.Object.Add<ConfirmKey>();
        }
    );

    private PopupsService? _popupService;
    private PassiveAbilityRewardOffer? _data;

    public Label NameText { get; set; } = null!;
    public Label DescriptionText { get; set; } = null!;
    public Image Picture { get; set; } = null!;
    public Button WatchRewardButton { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;
    public override bool MustBeRead => true;

    public void Construct(PopupsService? popupService = null) => _popupService = popupService;

    public override void OnCreated()
    {
        CloseButton.Clicked.Add(CloseWindow);
        WatchRewardButton.Clicked.Add(OnWatchReward_Click);
        RegisterDataListener<PassiveAbilityRewardOffer>(offer => _data = offer);
    }

    public override void OnOpening()
    {
        // Returns before the pause is sent, as there is nothing to show.
        if (_data is null)
        {
            Log.Error("No data passed or ability provider is null!");
            CloseWindow();
            return;
        }
        PassiveVisualInfo info = _data.abilityProvider.VisualInfo;
        (NameText.Text, DescriptionText.Text) = (info.name, $"{info.desc}.\nThe other crystal goes out.");
        Picture.Surface = info.icon is null ? Icons.Star : ModelIcons.Of(Loop, info.icon);
        SetPause(isPaused: true);
    }

    /// <summary>
    /// Drops the offer, so that a later opening without data meets the null check instead of
    /// showing the old crystal.
    /// </summary>
    public override void OnClosing() => _data = null;

    public override void OnClosed() => SetPause(isPaused: false);

    private static void SetPause(bool isPaused) =>
        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused) { Holder = Holder });

    private static Button Answer(SceneObject board, string text, PanelLook look, float side)
    {
        Button button = board.AddTextButton(text, look with { Radius = 48, Border = 7, Lip = 16 }, Style.Caption, 396, 156);
        // The side is both the anchor and the direction: 0 pins to the left corner and moves 48 to
        // the right, 1 pins to the right corner and moves 48 to the left.
        button.Object.Require<Rect>().PinTo(side, 0).At(side > 0 ? -48 : 48, 54);
        return button;
    }

    private void OnWatchReward_Click() =>
        _data?.ShowReward(isEarned =>
        {
            // When nothing was earned the window stays open with its offer, and the player can try
            // again or leave.
            if (isEarned)
                CloseWindow();
            else
                _popupService.TellNotReady();
        });
}
