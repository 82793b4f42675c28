/*
 * Checks that the battle stays held while at least one holder is left, be it a named one or the
 * game's pause, and that a delayed pause gives way to a newer wish. The pause arrives through
 * EventAggregator, so the hold must be initialized before a test sends one.
 */
using Engine.Scenes;
using Game.Battle.Running;
using Game.Shell.Pause;
using Toolkit.Events;

namespace Game.Tests.Battle;

public sealed class BattleHoldTests
{
    private readonly GameLoop _loop = new();
    private readonly BattleHold _hold;
    private int _changes;

    public BattleHoldTests()
    {
        _hold = new BattleHold(_loop);
        _hold.Initialize();
        _hold.Changed += () => _changes++;
    }

    [Fact]
    public void The_battle_goes_on_when_nobody_holds_it_any_more()
    {
        _hold.Hold("choice");
        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused: true));
        _hold.LetGo("choice");
        Assert.True(_hold.IsHeld);
        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused: false));
        Assert.False(_hold.IsHeld);
        // Four calls make two changes: the first hold and the last release. Those between leave
        // the state as it was.
        Assert.Equal(2, _changes);
    }

    [Fact]
    public void A_newer_wish_replaces_the_one_that_waits()
    {
        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused: true, delayBeforeActivate: 0.05f));
        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused: false));
        Wait();
        Assert.False(_hold.IsHeld);

        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused: true, delayBeforeActivate: 0.05f));
        Assert.False(_hold.IsHeld);
        Wait();
        Assert.True(_hold.IsHeld);
    }

    /// <summary>
    /// The loop does not run here, so the ticks are given by hand; ten must last longer than the
    /// delay of 0.05.
    /// </summary>
    private void Wait()
    {
        for (int i = 0; i < 10; i++)
            _hold.FixedTick();
    }
}
