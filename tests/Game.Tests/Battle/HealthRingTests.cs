/*
 * Checks the ring that shows lost health: green jumps to the new share, red slides after it, and
 * then the ring disappears. Time passes through the battle's frame loop, driven by Run.
 */
using Engine.Scenes;
using Game.Battle.Display;

namespace Game.Tests.Battle;

public class HealthRingTests
{
    private const float Frame = 0.05f;

    private readonly TestBattle _battle = new();

    [Fact]
    public void A_loss_slides_down_and_goes()
    {
        PlayerHealthUi ring = Add();
        // The arguments are health before, health after and the maximum, so 60 / 100 is green and
        // 80 / 100 is red.
        ring.ShowLoss(80, 60, 100);
        Assert.Equal((0.6f, 0.8f), (ring.Green, ring.Red));
        Run(0.3f);
        Assert.InRange(ring.Red, 0.61f, 0.79f);
        Run(0.2f);
        Assert.Equal(0.6f, ring.Red, 0.001f);
        Assert.True(ring.IsShown);
        Run(0.5f);
        Assert.False(ring.IsShown);
    }

    [Fact]
    public void It_goes_with_who_falls_right_after_another_hit()
    {
        PlayerHealthUi ring = Add();
        ring.ShowLoss(80, 60, 100);
        Run(0.2f);
        ring.ShowLoss(60, 0, 100);
        // At zero health it must go within 0.3 s, while after an ordinary loss it is still shown
        // at 0.5 s.
        Run(0.3f);
        Assert.False(ring.IsShown);
    }

    [Fact]
    public void What_is_regained_is_no_loss()
    {
        PlayerHealthUi ring = Add();
        ring.ShowLoss(60, 80, 100);
        Run(0.2f);
        Assert.False(ring.IsShown);
    }

    private PlayerHealthUi Add() => PlayerHealthUi.AddTo(_battle.Scene.Create("Hero"));

    private void Run(float seconds)
    {
        // Stopping half a frame early keeps float error from adding a frame: 0.3 s gives six
        // frames of 0.05.
        for (float time = 0; time < seconds - Frame / 2; time += Frame)
            _battle.Loop.RunFrame(Frame);
    }
}
