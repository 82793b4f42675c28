/*
 * Shows popups through the popups service in a bare game loop and checks what is on screen and
 * which callbacks are called. The constructor starts the log capture, installs the tweens and
 * creates the popup manager that the tests show their windows in. A test then shows a popup, lets
 * time pass with Run and presses buttons by name, while the callbacks add words to one shared list
 * whose content and order are compared. A clock scale of 0 plays a paused game and tells popups
 * that run on in a pause from those that wait.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Shell;
using Game.Shell.Effects;
using Game.Shell.Pads;
using Game.Shell.Popups;
using Game.Shell.Popups.AutoCloseInform;
using Game.Shell.Popups.CountDowner;
using Game.Shell.Popups.Informers;
using Game.Start;
using Toolkit.LocalEvents;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class PopupTests : IDisposable
{
    /// <summary>
    /// Sum only gives Amount its first value. Amount can be set afterwards without changing Sum.
    /// </summary>
    private sealed record Reward(double Sum, Action<Vector2, UITapEffect?>? OnAccept) : IRewardable
    {
        public double Amount { get; set; } = Sum;
    }

    /// <summary>
    /// Loaded once and shared by the tests, so a test that needs other messages makes a changed
    /// copy with a with expression.
    /// </summary>
    private static readonly PopupsCollection s_presets = PopupsCollection.Of(ContentFiles.Open());

    private readonly GameLoop _loop = new();
    private readonly PopupsService _popups = new(s_presets);
    private readonly SceneObject _root;
    private readonly List<string> _heard = [];
    private readonly List<LogLine> _log = [];
    private readonly IDisposable _capture;

    public PopupTests()
    {
        // The capture starts before the layout is created, so that errors from building it are in
        // the log too.
        _capture = Log.Capture(_log);
        Tweens.Install(_loop);
        _root = PopupLayouts.Manager.Create(_loop.Lasting);
    }

    /// <summary>
    /// Names each case as type and value, such as "NotificationPreset.HeroPurchased", which Show
    /// takes apart again. The names are read from the enums, so a new value is tested without a
    /// change here; a value called None is left out.
    /// </summary>
    public static TheoryData<string> Presets =>
        [
            .. Names<NotificationPreset>(),
            .. Names<AutoNotificationPreset>(),
            .. Names<ConfirmationPreset>(),
            .. Names<CountDownerConfirmationPreset>(),
            .. Names<BattleNotificationPreset>(),
            .. Names<UnlockerItems>(),
        ];

    public void Dispose() => _capture.Dispose();

    [Fact]
    public void A_gamepads_hand_lies_over_every_popup()
    {
        int hand = PadCursor.Layer.Create(_loop.Lasting).Require<Canvas>().Order;
        // InRange includes both ends, so the limit of hand - 1 keeps a popup strictly below the
        // hand.
        Assert.All(_root.Require<PopupManager>().Prefabs, popup => Assert.InRange(popup.Order, 0, hand - 1));
    }

    private static IEnumerable<string> Names<T>()
        where T : struct, Enum => Enum.GetNames<T>().Where(name => name != "None").Select(name => $"{typeof(T).Name}.{name}");

    /// <summary>
    /// Advances the loop in frames of 0.02 seconds. Stopping 0.01 short of the goal keeps rounding
    /// errors in the sum from adding a frame: for 0.5 the 25th frame starts at about 0.48, and at
    /// about 0.5 the loop ends.
    /// </summary>
    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds - 0.01f; passed += 0.02f)
            _loop.RunFrame(0.02f);
    }

    private Action Note(string what) => () => _heard.Add(what);

    private bool IsOpen => UIEvents.IsAnyWindowOpen<PopupsType>();

    /// <summary>
    /// Asks the pointer what it would hit at one fixed spot. A hit after closing means that
    /// something invisible still catches the taps.
    /// </summary>
    private bool IsInTheWay => Stage.Of(_loop).Pointer.ObjectAt(new Vector2(540, 100)) is not null;

    /// <summary>
    /// Splits a name from Presets and calls the service method that fits its enum. Whatever matches
    /// no other arm is parsed as an UnlockerItems value, so another enum added to Presets needs its
    /// own arm here, or the parsing throws.
    /// </summary>
    private bool Show(string name)
    {
        string[] parts = name.Split('.');
        return parts[0] switch
        {
            nameof(NotificationPreset) => _popups.ShowNotification(Enum.Parse<NotificationPreset>(parts[1]), "a"),
            nameof(AutoNotificationPreset) => _popups.ShowAutoHideNotification(
                Enum.Parse<AutoNotificationPreset>(parts[1]),
                "a",
                "b"
            ),
            nameof(ConfirmationPreset) => _popups.ShowConfirmation(Enum.Parse<ConfirmationPreset>(parts[1]), null),
            nameof(CountDownerConfirmationPreset) => Ask(Enum.Parse<CountDownerConfirmationPreset>(parts[1])),
            nameof(BattleNotificationPreset) => _popups.ShowBattleInformer(
                Enum.Parse<BattleNotificationPreset>(parts[1]),
                new MessDataInformer("3")
            ),
            _ => Unlock(Enum.Parse<UnlockerItems>(parts[1])),
        };
    }

    /// <summary>
    /// The name is put before the answer, so "old " is heard as "old yes" or "old no" and two
    /// questions can be told apart.
    /// </summary>
    private bool Ask(CountDownerConfirmationPreset preset = CountDownerConfirmationPreset.Revive, string name = "") =>
        _popups.ShowCountDownerConfirmation(preset, Note(name + "yes"), Note(name + "no"));

    private bool Unlock(UnlockerItems item) =>
        _popups.ShowUnlocker(
            UnlockerPreset.NewFunction,
            item,
            null,
            new Vector2(100),
            null,
            Note($"start {item}"),
            Note($"done {item}")
        );

    /// <summary>Presses a button by its name, wherever it can be seen.</summary>
    private void Press(string name)
    {
        // Assert.Single hands back the one match and fails on none or several, so a press also
        // proves that exactly one active button has that name.
        var buttons = new List<Button>();
        _root.Collect(buttons);
        Assert.Single(buttons, button => button.Object.Name == name && button.IsActiveAndEnabled).Click();
    }

    [Theory]
    [MemberData(nameof(Presets))]
    public void Every_preset_comes_and_goes_and_leaves_no_wall(string preset)
    {
        // The second round runs in a pause. It also shows that a popup which was closed from
        // outside can be opened again.
        foreach (float scale in (float[])[1, 0])
        {
            _loop.Clock.Scale = scale;
            Assert.True(Show(preset));
            Run(0.5f);
            Assert.True(IsOpen);

            UIEvents.HideAllWindowsByType<PopupsType>();
            // No frame runs between hiding and these checks, so closing this way has to take
            // effect at once, without waiting for an animation.
            Assert.False(IsOpen);
            Assert.False(IsInTheWay);
        }
        Assert.DoesNotContain(_log, line => line.Level == LogLevel.Error);
    }

    /// <summary>
    /// With both values null the text stays as it is. As soon as one is given, a missing other
    /// becomes the red error mark, while an empty string counts as given and simply vanishes:
    /// "{p0}{p0}!" becomes "!".
    /// </summary>
    [Theory]
    [InlineData("{p0} of {p1}", "3", "9", "3 of 9")]
    [InlineData("{p0} of {p1}", null, null, "{p0} of {p1}")]
    [InlineData("{p0} of {p1}", null, "9", "<color=red>#ERR</color> of 9")]
    [InlineData("{p0}{p0}!", "", null, "!")]
    [InlineData("Plain", "3", null, "Plain")]
    public void Placeholders_are_filled(string message, string? first, string? second, string expected)
    {
        var presets = new Dictionary<NotificationPreset, MessData> { [NotificationPreset.MetaPatsTip] = new("", message) };
        var popups = new PopupsService(s_presets with { Notifications = presets });

        Assert.Equal(expected, popups.GetMessage(NotificationPreset.MetaPatsTip, first, second));
        // The preset itself must stay untouched, or the first filling would be seen by whoever
        // asks for the message later.
        Assert.Equal(message, presets[NotificationPreset.MetaPatsTip].message);
        // This preset is not in the replaced dictionary: its message is empty, and showing it
        // returns false and opens nothing.
        Assert.Equal("", popups.GetMessage(NotificationPreset.HeroPurchased));
        Assert.False(popups.ShowNotification(NotificationPreset.HeroPurchased));
        Assert.False(IsOpen);
    }

    [Fact]
    public void A_count_down_runs_in_a_pause_and_ends_as_a_no()
    {
        _loop.Clock.Scale = 0;
        Ask();
        // The time runs out between 4.8 and 5.4 seconds although the clock stands still. The 6
        // seconds after that prove that the "no" isn't repeated.
        Run(4.8f);
        Assert.Empty(_heard);
        Run(0.6f);
        Assert.Equal(["no"], _heard);
        Assert.False(IsOpen);
        Run(6);
        Assert.Equal(["no"], _heard);
    }

    [Fact]
    public void A_count_down_is_answered_once_whatever_happens_to_it()
    {
        Ask();
        Run(1);
        Press("Confirm");
        // The button can still be found right after the first press, so it is the popup that has
        // to ignore the second one. The 7 seconds then outlast the count down, which must not add
        // a "no".
        Press("Confirm");
        Run(7);
        Assert.Equal(["yes"], _heard);

        // A second question has its full time, and the first is forgotten.
        _heard.Clear();
        Ask(name: "old ");
        Run(3);
        Ask(CountDownerConfirmationPreset.ReviveStrike, "new ");
        // By now 7.5 seconds have passed since the old question, more than its full time, but only
        // 4.5 since the new one. The replaced question gets no answer, not even a "no".
        Run(4.5f);
        Assert.Empty(_heard);
        Run(1);
        Assert.Equal(["new no"], _heard);

        _heard.Clear();
        Ask();
        // Being closed from outside counts as a "no", and the timer must not add another later.
        UIEvents.HideAllWindowsByType<PopupsType>();
        Run(6);
        Assert.Equal(["no"], _heard);
    }

    [Fact]
    public void A_question_that_nothing_can_show_is_declined()
    {
        // The window is created beforehand so that its DesignManager exists and can be emptied.
        // With no design to show, the "no" has to come within half a second instead of after the
        // count down.
        _root.GetInChildren<PopupManager>()!.GetOrCreateWindow(PopupsType.CountDownerConfirmation, allowInstantiate: true);
        _root.GetInChildren<DesignManager>(includeInactive: true)!.Presets.Clear();
        Ask();
        Run(0.5f);
        Assert.Equal(["no"], _heard);
        Assert.False(IsOpen);
    }

    [Fact]
    public void An_answer_can_ask_the_next_question()
    {
        // The second question opens from within the callback of the first, while that one is being
        // answered. Closing the first must not take the second with it or lose its callback.
        PopupsService.ShowConfirmation("1", "", "", "", () => PopupsService.ShowConfirmation("2", "", "", "", Note("second")));
        Press("Confirm");
        Run(1);
        Assert.True(IsOpen);
        Press("Confirm");
        Run(1);
        Assert.Equal(["second"], _heard);
        Assert.False(IsOpen);
    }

    [Fact]
    public void A_new_note_takes_over_from_the_last_one()
    {
        _loop.Clock.Scale = 0;
        PopupsService.ShowAutoNotification("one", 1);
        Run(0.9f);
        PopupsService.ShowAutoNotification("two", 1);
        // 2.3 seconds after the first note and 1.4 after the second, the popup must still be open;
        // 0.2 later it is gone. The time therefore counts from the newer note, and in a pause too.
        Run(1.4f);
        Assert.True(IsOpen);
        Run(0.2f);
        Assert.False(IsOpen);

        // The end of a note must not take one of another design with it.
        _loop.Clock.Scale = 1;
        PopupsService.ShowAutoNotification("one", 0.5f);
        Run(0.4f);
        PopupsService.ShowAutoNotification("two", 2, DesignType.Info);
        // The first note's half second ends in this stretch, while the second, of another design,
        // still has time left.
        Run(1.5f);
        Assert.True(IsOpen);
    }

    [Fact]
    public void Banners_wait_with_the_battle_and_close_behind_the_last()
    {
        _popups.ShowBattleInformer(BattleNotificationPreset.Boss, new MessDataInformer(""));
        Run(1);
        _popups.ShowBattleInformer(BattleNotificationPreset.Elite, new MessDataInformer(""));
        _loop.Clock.Scale = 0;
        // Unlike count downs and notes, a banner stands still in the pause, so these 5 seconds
        // don't count. After it the popup closes between 1.5 and 1.9 seconds later, measured from
        // the second banner.
        Run(5);
        Assert.True(IsOpen);
        _loop.Clock.Scale = 1;
        Run(1.5f);
        Assert.True(IsOpen);
        Run(0.4f);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Unlocks_play_one_after_another_even_in_a_pause_and_survive_being_closed()
    {
        _loop.Clock.Scale = 0;
        Unlock(UnlockerItems.HeroSelector);
        Unlock(UnlockerItems.PvP);
        // The unlocker gets 2.2 seconds before its Continue button is pressed. The next in line
        // starts only after the first has reported that it is done.
        Run(2.2f);
        Press("Continue");
        Run(0.7f);
        Assert.Equal(["start HeroSelector", "done HeroSelector", "start PvP"], _heard);

        Unlock(UnlockerItems.MetaMerge);
        UIEvents.HideAllWindowsByType<PopupsType>();
        // Closing ends the one that plays and the one that waits. MetaMerge reports "done" without
        // ever having reported "start", so nobody who waits for the end of an unlock is left
        // hanging.
        Assert.Equal(["done PvP", "done MetaMerge"], _heard[3..]);

        // After being closed the queue must be empty and usable, so a new unlock plays from start
        // to end.
        Unlock(UnlockerItems.Customizer);
        Run(2.2f);
        Press("Continue");
        Run(0.7f);
        Assert.Equal(["start Customizer", "done Customizer"], _heard[5..]);
        Assert.False(IsOpen);
    }

    [Fact]
    public void A_reward_is_given_once()
    {
        var reward = new Reward(1500, (_, _) => _heard.Add("given"));
        Assert.True(_popups.ShowReward(RewardPreset.Offline, reward));
        // The same reward is shown again while it is still open, and its button is clicked twice
        // below; neither may give it a second time.
        _popups.ShowReward(RewardPreset.Offline, reward);
        var labels = new List<Label>();
        _root.Collect(labels, includeInactive: false);
        Assert.Contains(labels, label => label.Text == "+1500");
        Button claim = _root.GetInChildren<Game.Shell.Popups.Rewards.Offline>()!.ClaimBtn!;
        claim.Click();
        claim.Click();
        Run(1);
        Assert.Equal(["given"], _heard);
        Assert.False(IsOpen);

        // The view for abilities can't show an amount.
        _popups.ShowReward(RewardPreset.Boosters, reward);
        Run(1);
        Assert.False(IsOpen);
    }

    [Fact]
    public void A_note_can_leave_its_moves_to_others()
    {
        // This first note only brings the ModelInfo into being, so that it can be set up. The
        // second note is the one whose events are heard.
        PopupsService.ShowAutoNotification("", 1, DesignType.Info);
        ModelInfo note = _root.GetInChildren<ModelInfo>()!;
        (note.OverrideAnims, note.LesAgr) = (true, note.Object.Add<LESAggregator>());
        note.LesAgr.AddCodeEventListener<AutoCloseEventsType>(this, told => _heard.Add(told.ToString()));
        PopupsService.ShowAutoNotification("", 1, DesignType.Info);
        Run(0.9f);
        Assert.Equal(["OnStartShow"], _heard);
        // OnHide comes between 0.9 and 1.3 seconds, but the window stays open a little longer,
        // which leaves the listener time for its own closing move. By 1.8 seconds it is closed.
        Run(0.4f);
        Assert.Equal(["OnStartShow", "OnHide"], _heard);
        Assert.True(IsOpen);
        Run(0.5f);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Checks_hold_the_player_up_only_as_long_as_they_must()
    {
        // IsReachable starts as false, so the first "Try again" has to leave the popup open.
        var line = new Line();
        _loop.Install<IReach>(line);
        PopupsService.ShowNotification("", "", DesignType.Custom_internetVerifier);
        Press("Try again");
        Run(1);
        Assert.True(IsOpen);
        line.IsReachable = true;
        Press("Try again");
        Run(0.5f);
        Assert.False(IsOpen);

        // No advertisement ever comes.
        PopupsService.ShowNotification("", "", DesignType.Custom_forceInterstitial);
        // The popup may wait for an advertisement for 5 seconds, but must give up by itself before
        // 12 have passed.
        Run(5);
        Assert.True(IsOpen);
        Run(7);
        Assert.False(IsOpen);
    }

    /// <summary>
    /// Full minutes are told without seconds, the others with two digits. Minutes don't turn into
    /// hours: 3605 seconds are 60 minutes and 5 seconds, so "60:05".
    /// </summary>
    [Theory]
    [InlineData(90, "1:30")]
    [InlineData(120, "2")]
    [InlineData(3605, "60:05")]
    public void A_break_is_told_in_minutes(int seconds, string expected)
    {
        _popups.ShowConfirmation(ConfirmationPreset.InterstitialsPause, null, null, new IntsPauseTime(seconds));
        var labels = new List<Label>();
        _root.Collect(labels, includeInactive: false);
        Assert.Contains(labels, label => label.Text == $"Play without ads for {expected} minutes?");
        Assert.Contains(labels, label => label.Text == $"{expected} mins");
    }

    /// <summary>
    /// Answers each question from the one switch, with tasks that are already finished, so a check
    /// has its result without a wait. The server number makes no difference.
    /// </summary>
    private sealed class Line : IReach
    {
        public bool IsReachable { get; set; }

        public Task<bool> Ping(int server) => Task.FromResult(IsReachable);

        public Task<bool> Fetch() => Task.FromResult(IsReachable);
    }
}
