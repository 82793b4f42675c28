using Engine.Sound;
using Game.Battle.Display;
using Game.Hero.Events;
using Game.Looks.Sounds;

namespace Game.Tests.Battle;

public sealed class HeartbeatTests : ISoundOutput
{
    private const float Frame = 0.05f;

    private TestBattle _battle = null!;
    private Action<Span<float>> _fill = null!;

    void ISoundOutput.Start(Action<Span<float>> fill) => _fill = fill;

    [Fact]
    public async Task Whoever_is_nearly_beaten_hears_his_heart_until_he_is_safe_for_a_while_or_the_fight_is_over()
    {
        var mixer = new SoundMixer();
        mixer.Start(this);
        var sounds = new GameSounds(mixer);
        await sounds.Prepare();
        // A game belongs to the thread that begins it.
        _battle = new TestBattle();
        _battle.Loop.Install(sounds);
        UnitHealth health = UnitHealth.AddTo(_battle.Scene.Create("Hero"));
        Heartbeat.AddTo(health.Object, health);
        health.Initialize(resetScale: false, 100);

        health.UpdateView(100, 60, 100);
        Assert.False(IsHeard(seconds: 2));
        health.UpdateView(60, 20, 100);
        Assert.True(IsHeard(seconds: 2));
        Assert.True(IsHeard(seconds: 4));
        IsHeard(seconds: 4);
        Assert.False(IsHeard(seconds: 2));

        health.UpdateView(20, 10, 100);
        Assert.True(IsHeard(seconds: 2));
        UIEventServices.CallOnHideJoystick();
        IsHeard(seconds: 0.5f);
        Assert.False(IsHeard(seconds: 2));
    }

    private bool IsHeard(float seconds)
    {
        var samples = new float[(int)(Frame * SoundClip.Rate) * 2];
        float loudest = 0;
        for (float time = 0; time < seconds - Frame / 2; time += Frame)
        {
            _battle.Loop.RunFrame(Frame);
            _fill(samples);
            loudest = MathF.Max(loudest, samples.Max(MathF.Abs));
        }
        return loudest > 0.001f;
    }
}
