/*
 * Checks by listening when the heartbeat can be heard. Health changes go through UnitHealth, which
 * the Heartbeat is attached to, and IsHeard runs frames while it measures the sound produced. The
 * prepared sounds are shared through the test collection and must be installed in the loop first.
 */
using Engine.Sound;
using Game.Battle.Display;
using Game.Hero.Events;
using Game.Tests.Looks;

namespace Game.Tests.Battle;

[Collection(nameof(PreparedSounds))]
public sealed class HeartbeatTests(PreparedSounds prepared)
{
    private const float Frame = 0.05f;

    private readonly TestBattle _battle = new();

    [Fact]
    public void Whoever_is_nearly_beaten_hears_his_heart_until_he_is_safe_for_a_while_or_the_fight_is_over()
    {
        _battle.Loop.Install(prepared.Sounds);
        UnitHealth health = UnitHealth.AddTo(_battle.Scene.Create("Hero"));
        Heartbeat.AddTo(health.Object, health);
        health.Initialize(resetScale: false, 100);

        health.UpdateView(100, 60, 100);
        Assert.False(IsHeard(seconds: 2));
        health.UpdateView(60, 20, 100);
        Assert.True(IsHeard(seconds: 2));
        Assert.True(IsHeard(seconds: 4));
        // The result is dropped: somewhere in these seconds the beating may end. It must last for
        // the first six and be silent after ten.
        IsHeard(seconds: 4);
        Assert.False(IsHeard(seconds: 2));

        health.UpdateView(20, 10, 100);
        Assert.True(IsHeard(seconds: 2));
        UIEventServices.CallOnHideJoystick();
        // Half a second is allowed for the sound to die away.
        IsHeard(seconds: 0.5f);
        Assert.False(IsHeard(seconds: 2));
    }

    private bool IsHeard(float seconds)
    {
        // Holds one frame of sound with two values per sample.
        var samples = new float[(int)(Frame * SoundClip.Rate) * 2];
        float loudest = 0;
        for (float time = 0; time < seconds - Frame / 2; time += Frame)
        {
            _battle.Loop.RunFrame(Frame);
            prepared.Listen(samples);
            loudest = MathF.Max(loudest, samples.Max(MathF.Abs));
        }
        return loudest > 0.001f;
    }
}
