/*
 * Steps tweens by hand and checks the values they write, their callbacks, their end and their
 * garbage. Run makes a linear tween from 0 to 10 that writes into _seen, and Step passes time to
 * _tweens, so the values in _seen show the progress after each step. Two tests install tweens in a
 * GameLoop instead, where RunFrame moves them.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Tests.Motion;

public sealed class TweenTests
{
    private readonly Tweens _tweens = new();
    private readonly List<float> _seen = [];

    private Tween Run(float duration = 1) => _tweens.Value(0, 10, duration, _seen.Add).With(Ease.Linear);

    private void Step(params float[] deltas)
    {
        foreach (float delta in deltas)
            _tweens.Advance(delta);
    }

    /// <summary>
    /// The steps bring the tween to 0.25, 0.75, 1.25, 1.75 and 2.25 rounds. At 1.25, FromStart
    /// gives 2.5 again, PingPong is on its way back at 7.5, and Onward adds a full 10 to reach
    /// 12.5.
    /// </summary>
    [Theory]
    [InlineData(Repeat.FromStart, new[] { 2.5f, 7.5f, 2.5f, 7.5f, 2.5f })]
    [InlineData(Repeat.PingPong, new[] { 2.5f, 7.5f, 7.5f, 2.5f, 2.5f })]
    [InlineData(Repeat.Onward, new[] { 2.5f, 7.5f, 12.5f, 17.5f, 22.5f })]
    public void Rounds_follow_each_other(Repeat repeat, float[] expected)
    {
        Run().Forever(repeat);
        Step(0.25f, 0.5f, 0.5f, 0.5f, 0.5f);
        Assert.Equal(expected, _seen);
    }

    [Fact]
    public void The_last_step_clamps()
    {
        int ends = 0;
        Run().WhenDone(() => ends++);
        // The third step would reach 1.25, so it writes 10 and ends the tween; the fourth finds
        // nothing to move.
        Step(0.25f, 0.5f, 0.5f, 0.5f);
        Assert.Equal([2.5f, 7.5f, 10], _seen);
        Assert.Equal((1, 0), (ends, _tweens.Count));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void Without_duration_the_end_value_is_written_once(float duration)
    {
        int ends = 0;
        // Forever has no effect without a duration: the tween writes 10 and ends in the first
        // step.
        Run(duration).Forever().WhenDone(() => ends++);
        Step(0.1f, 0.1f);
        Assert.Equal([10], _seen);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Callbacks_may_kill_start_and_break()
    {
        var lines = new List<LogLine>();
        using IDisposable capture = Log.Capture(lines);
        bool killedEnded = false;
        Tween victim = default;
        // Made before its victim, this wait fires before the victim's first write in the same
        // step, so _seen stays empty. A killed tween does not call WhenDone.
        _tweens.Wait(0.1f, () => victim.Kill());
        victim = Run().WhenDone(() => killedEnded = true);
        Tween self = default;
        int selfWrites = 0;
        self = _tweens.Value(
            0,
            1,
            0.1f,
            _ =>
            {
                selfWrites++;
                self.Kill();
            }
        );
        _tweens.Wait(0.1f, () => throw new InvalidOperationException("broken"));
        float late = 0;
        // A tween started inside a callback first moves in the next step, even with duration 0, so
        // late is still 0 after the step that made it.
        _tweens.Wait(0.1f, () => _tweens.Value(0, 1, 0, value => late = value));
        Step(0.2f);
        Assert.Equal(0, late);
        Step(0.2f, 2);
        Assert.Equal(1, late);
        Assert.Empty(_seen);
        Assert.False(killedEnded);
        Assert.Equal(1, selfWrites);
        Assert.Single(lines);
    }

    [Fact]
    public void An_old_handle_does_not_touch_the_tween_that_reuses_its_place()
    {
        Tween old = Run(0.1f);
        Step(1);
        Tween next = Run();
        // The tween behind this handle has ended, so killing and pausing through it must leave the
        // new one to reach 5 at half its time.
        old.Kill();
        old.IsPaused = true;
        Step(0.5f);
        Assert.True(next.IsRunning);
        Assert.Equal([10, 5], _seen);
    }

    [Fact]
    public void Steps_of_a_sequence_hand_on_their_spare_time_and_repeat()
    {
        var calls = new List<string>();
        Sequence sequence = _tweens
            .Sequence()
            .Then(Run(0.5f))
            .And(_tweens.Wait(0.25f, () => calls.Add("short")))
            .Wait(0.25f)
            .Call(() => calls.Add("call"));
        sequence.Tween.Forever();
        // One round lasts 0.75. The third step goes from 0.625 to 0.875, which leaves 0.125 for
        // the next round, and Run writes 0.125 / 0.5 × 10 = 2.5. The later 0.625 reaches 1.5, the
        // end of round two.
        Step(0.25f, 0.375f, 0.25f);
        Assert.Equal([5, 10, 2.5f], _seen);
        Step(0.625f);
        Assert.Equal(["short", "call", "short", "call"], calls);
    }

    [Fact]
    public void Tweens_end_silently_with_their_object_and_stand_still_with_game_time()
    {
        var loop = new GameLoop();
        Tweens tweens = Tweens.Install(loop);
        var thing = loop.Lasting.Create("thing");
        bool done = false;
        float real = 0;
        thing.Transform.MoveTo(Vector3.UnitX, 1).With(Ease.Linear).WhenDone(() => done = true);
        tweens.Value(0, 1, 0.2f, value => real = value).InRealTime();
        loop.Clock.Scale = 0;
        loop.RunFrame(0.2f);
        Assert.Equal((0, 1), (thing.Transform.Position.X, real));
        loop.Clock.Scale = 1;
        loop.RunFrame(0.2f);
        Assert.Equal(0.2f, thing.Transform.Position.X, 4);
        thing.Destroy();
        loop.RunFrame(0.2f);
        Assert.Equal(0.2f, thing.Transform.Position.X, 4);
        Assert.False(done);
        Assert.Equal(0, tweens.Count);
    }

    /// <param name="atOnce">Whatever the player does may have several reasons to swing, all before the first has begun.</param>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 0)]
    [InlineData(1, 0.1f)]
    public void A_button_hammered_on_keeps_its_size(int atOnce, float delay)
    {
        var loop = new GameLoop();
        var button = loop.Lasting.Create("button");
        int hits = 0;
        // As the interface does, before the tweens move.
        loop.Hook(
            GameLoop.Phase.BeforeFrame,
            -100,
            () =>
            {
                // With 3 at once the 20 hits are spent in 7 frames, with 1 they take all 20. A
                // delay of 0.1 outlasts a frame of 0.07, so the next hit comes before the last
                // swing has begun.
                for (int i = 0; hits < 20 && i < atOnce; i++)
                    if (hits++ % 2 == 0)
                        button.Transform.PunchScale().After(delay);
                    else
                        button.Transform.ShakeScale(0.5f, seed: hits).After(delay);
            }
        );
        Tweens.Install(loop);
        for (int i = 0; i < 20; i++)
            loop.RunFrame(0.07f);
        // One more second lets the last swing end. The scale must be exactly 1 again, which fails
        // if a swing takes an already swollen scale as its base.
        for (int i = 0; i < 10; i++)
            loop.RunFrame(0.1f);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
    }

    [Fact]
    public void Running_allocates_nothing()
    {
        for (int i = 0; i < 50; i++)
            _tweens.Value(0, 1, 1, static _ => { }).Forever(Repeat.PingPong);
        Step(0.1f);
        long garbage = Garbage.Of(() =>
        {
            // Advance is called directly because the params array of Step would count as garbage.
            // The 100 steps cover 1.6, so they include a turn of the ping-pong.
            for (int i = 0; i < 100; i++)
                _tweens.Advance(0.016f);
        });
        Assert.Equal(0, garbage);
    }
}
