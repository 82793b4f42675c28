/*
 * Runs the window in which keys are spent on chests. ChestManager sends itself as the window's
 * data; opening the window then shuts all chests and calls Refresh. A tap goes from UIChestButton
 * to Open, which asks ChestManager for the content, already paid and saved, and only displays it.
 * Refresh derives keys, buttons and prize progress from the manager's state, so it has to follow
 * each change to that state.
 */
using System.Globalization;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Menu.Visuals;
using Game.Shell.WorldWindows;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Menu.BossChests;

/// <summary>One of the chests on the table.</summary>
public sealed class UIChestButton : Component
{
    /// <summary>
    /// Raised only by a chest that is still shut, so an open one can't cost a second key.
    /// </summary>
    public event Action<UIChestButton>? OnClick;

    public Button Button { get; set; } = null!;
    public Image Picture { get; set; } = null!;
    public Label Text { get; set; } = null!;
    public bool IsOpen { get; private set; }

    public void CloseChest(Surface chest) => (IsOpen, Picture.Surface, Text.Text) = (false, chest, "");

    /// <summary>
    /// IsOpen is set before the view refreshes, which lets the confirm key pass on to the next shut
    /// chest.
    /// </summary>
    public void OpenChest(Surface content, string text)
    {
        (IsOpen, Picture.Surface, Text.Text) = (true, content, text);
        Transform.PunchScale();
    }

    protected override void WhenCreated() =>
        Button.Clicked.Add(() =>
        {
            if (!IsOpen)
                OnClick?.Invoke(this);
        });
}

/// <summary>Eight chests and a few keys. Once for each boss more keys can be had for a present.</summary>
public sealed class UIChestsView : UIWindowBase
{
    /// <summary>What is offered has the player's eye first.</summary>
    private const float ShowExitBtnDelay = 3;

    /// <summary>
    /// Null until the data arrives and again after closing; the handlers then leave the saved state
    /// alone.
    /// </summary>
    private ChestManager? _chests;
    /// <summary>
    /// The wait that brings the exit in late while more keys are offered.
    /// </summary>
    private Tween _exit;

    public IReadOnlyList<UIChestButton> ChestsList { get; set; } = [];
    public IReadOnlyList<Image> KeysImageList { get; set; } = [];
    public Image PreviewMainReward { get; set; } = null!;
    public Label MainRewardText { get; set; } = null!;

    /// <summary>The main prize fills up with every chest.</summary>
    public GridProgressBar WayToMainReward { get; set; } = null!;
    public Button ExitBtn { get; set; } = null!;
    public Button RewardAddKeysBtn { get; set; } = null!;

    /// <summary>
    /// OnOpening refreshes at once and needs the manager by then; without it Refresh returns early
    /// and old contents stay on show.
    /// </summary>
    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<ChestManager>(chests => _chests = chests);
        foreach (UIChestButton chest in ChestsList)
            chest.OnClick += Open;
        ExitBtn.Clicked.Add(() =>
        {
            // Before closing, because OnClosed drops the manager and the offer would remain in the
            // save.
            _chests?.EndOffer();
            CloseWindow();
        });
        RewardAddKeysBtn.Clicked.Add(Reward_OnClick);
    }

    public override void OnOpening()
    {
        Surface closed = PartPictures.Of(Loop).Get(new("chest"));
        foreach (UIChestButton chest in ChestsList)
            chest.CloseChest(closed);
        Refresh();
    }

    /// <summary>The way out shows once the keys are used up. Whoever is torn away finds theirs next time, or the offer of more.</summary>
    public override void OnClosed() => _chests = null;

    /// <summary>
    /// Which chest is tapped doesn't decide what is in it: the manager deals out the next coin
    /// share, or the main prize when its count runs out. Without a key it returns null, and the
    /// chest stays shut.
    /// </summary>
    private void Open(UIChestButton chest)
    {
        GameSounds? sounds = Loop.TryGet<GameSounds>();
        if (_chests?.Open() is not { } content)
        {
            sounds?.Play(Effect.Refuse);
            return;
        }
        if (content.MainReward is { } prize)
        {
            chest.OpenChest(prize, content.Name);
            sounds?.Play(Effect.HeroWon);
            if (content.Friend is { } friend)
                UIEvents.ShowWindow(Screens3D.CasinoChestReward, friend);
        }
        else
        {
            chest.OpenChest(PartPictures.Of(Loop).Get(new("coin")), "");
            chest.Text.Append("+").AppendAmount(content.Coins).End();
            sounds?.Play(Effect.ChestOpen);
        }
        Refresh();
    }

    private void Reward_OnClick() =>
        Game.Shell.Mediation.AdsManager.showRewarded(
            Game.Shell.Mediation.AdConstants.BUBBLE_REWARD,
            isEarned =>
            {
                // Both ways end the offer, since AddKeys calls EndOffer itself.
                if (isEarned)
                    _chests?.AddKeys(BossChestData.KeysForBoss);
                else
                    _chests?.EndOffer();
                Refresh();
            }
        );

    private void Refresh()
    {
        if (_chests is not { } chests)
            return;
        for (int i = 0; i < KeysImageList.Count; i++)
            KeysImageList[i].Tint = Colour.White.WithOpacity(i < chests.Saved.Keys ? 1 : 0.25f);
        // Three cases: with keys left both buttons are hidden; with an offer the reward button
        // shows now and the exit 3 seconds later; with neither, the exit shows at once.
        bool isOut = !chests.HasKeys;
        RewardAddKeysBtn.Object.ActiveSelf = chests.OffersMoreKeys;
        // A wait left from an earlier refresh would otherwise bring the exit back after new keys
        // have come.
        _exit.Kill();
        ExitBtn.Object.ActiveSelf = isOut && !chests.OffersMoreKeys;
        if (chests.OffersMoreKeys)
            _exit = Loop.Get<Tweens>()
                .Wait(ShowExitBtnDelay, () => ExitBtn.Object.ActiveSelf = true)
                .InRealTime()
                .For(ExitBtn.Object);
        // Whoever just says yes opens one chest after the other, takes what is offered and goes.
        foreach (UIChestButton chest in ChestsList)
            chest.Object.Require<ConfirmKey>().Enabled = !isOut && !chest.IsOpen;
        // While the offer stands, confirming must not leave the window and so decline it.
        ExitBtn.Object.Require<ConfirmKey>().Enabled = !RewardAddKeysBtn.Object.ActiveSelf;
        // Alone it stands in the middle.
        if (RewardAddKeysBtn.Object.ActiveSelf)
            ExitBtn.Object.Require<Rect>().PinTo(0, 0).At(40, 40);
        else
            ExitBtn.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 40);
        // Runs from 6 down to 1: the manager sets it back to 6 in the same call that gives the
        // main prize.
        int left = chests.Saved.OpensToMainRewardLeft;
        MainRewardText.Text = string.Create(
            CultureInfo.InvariantCulture,
            $"{left} more {(left == 1 ? "chest" : "chests")} to the main prize"
        );
        Image full = WayToMainReward.Front;
        // The next friend's icon, or a gift once no friend is left to win. Both layers need the
        // same picture for the filling to line up.
        PreviewMainReward.Surface = full.Surface = chests.NextPet?.Icon ?? PartPictures.Of(Loop).Get(new("gift"));
        // Each chest lets a little more of it be seen.
        PreviewMainReward.Tint = Colour.FromRgb(0x150B2E);
        // With 2 chests to go the bar stands at 4 of 6; right after a main prize it is at 0.
        WayToMainReward.SetValue(BossChestData.OpensToMainReward - left, BossChestData.OpensToMainReward);
    }
}
