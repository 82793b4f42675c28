/*
 * Checks the timing of a result screen on a bare game loop, with the hints, cards and chest put
 * together by hand. Time passes only when Run steps that loop, so each test builds its objects,
 * lets some seconds go by and reads their state. One test follows a card that has hints and a
 * chest to wait for, the other a chest from its opening to its closing.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Results;

namespace Game.Tests.Modes;

/// <summary>What comes up on the result screen beside the rewards, and what waits for it.</summary>
public sealed class ResultHintTests
{
    private readonly GameLoop _loop = new();

    public ResultHintTests() => Tweens.Install(_loop);

    [Fact]
    public void Cards_wait_until_the_last_hint_is_closed()
    {
        Button close = _loop.Lasting.Create("Close").Add<Button>();
        var hint = _loop.Lasting.Create("Hint").Add<WinStreakInform>(made => made.CloseBtn = close);
        // It gets no close button, and though it stays open to the end it must not hold the card
        // back.
        var note = _loop.Lasting.Create("Note").Add<WinStreakInform>();
        CasinoChestProgression chest = MakeChest();
        hint.Open(0);
        note.Open(0);
        chest.Open(0.1f, new CasinoChestRewardData(1, 2, 3, NoReward.Instance), null, null, null, null);
        RewardItem first = MakeCard();
        // The delay of 0.2 seconds is long over when the scale is checked after 3, so a scale of 0
        // there comes from waiting for the list and not from the delay.
        first.UpdateData(null, null, 5, delayView: 0.2f, addedOrder: 0, [hint, note, chest]);
        MakeCard().UpdateData(null, null, 5, delayView: 0.2f, addedOrder: 0, []);

        Run(3);
        Assert.False(chest.IsOpened);
        Assert.Equal(0, first.Transform.LocalScale.X);

        close.Click();
        Run(1);
        Assert.Equal(1, first.Transform.LocalScale.X);
        Assert.False(hint.Object.ActiveSelf);
        Assert.True(note.Object.ActiveSelf);
    }

    [Fact]
    public void A_chest_fills_by_its_step_and_goes_even_if_nobody_can_open_it()
    {
        CasinoChestProgression chest = MakeChest();
        int closed = 0;
        chest.OnClose = () => closed++;
        chest.Open(0.1f, new CasinoChestRewardData(2, 3, 3, new Gold()), null, null, null, null);
        Assert.True(chest is { IsOpened: true, IsRewardable: true });
        // Five seconds are enough for the chest to close, as the same run after the pause shows;
        // until then OnClose must not be called.
        chest.Pause(true);
        Run(5);
        Assert.Equal((true, 0), (chest.IsOpened, closed));

        chest.Pause(false);
        Run(5);
        Assert.Equal((false, 1), (chest.IsOpened, closed));
        Assert.Equal("3/3", chest.ProgressText.Text);
        Assert.Equal(1, chest.ProgressSlider.Value);
    }

    private sealed record Gold : ARewardData
    {
        public override RewardsType RewardType => RewardsType.Gold;
    }

    private RewardItem MakeCard() =>
        _loop
            .Lasting.Create("Card")
            .Add<RewardItem>(card =>
                (card.Icon, card.Amount) = (
                    _loop.Lasting.Create("Icon").Add<Image>(),
                    _loop.Lasting.Create("Amount").Add<Label>()
                )
            );

    private CasinoChestProgression MakeChest() =>
        _loop
            .Lasting.Create("Chest")
            .Add<CasinoChestProgression>(chest =>
                (chest.ProgressText, chest.ProgressSlider) = (
                    _loop.Lasting.Create("Text").Add<Label>(),
                    _loop.Lasting.Create("Bar").Add<Slider>()
                )
            );

    /// <summary>
    /// Goes in steps of 0.05 seconds, twenty to the second: Run(3) makes 60 frames.
    /// </summary>
    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 20; i++)
            _loop.RunFrame(0.05f);
    }
}
