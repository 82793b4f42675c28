/*
 * Plays sounds through a SoundMixer and measures the samples that come out. The test class is
 * itself the sound output: the mixer hands it the fill callback at Start, and Hear calls that
 * callback to draw samples. Sound therefore moves on only as far as a test hears it, with no
 * device or clock involved. Tone makes sine waves of known height, so Peak shows how loud
 * something is, and Jump shows clicks as large steps between neighbouring samples.
 */
using System.Numerics;
using Engine.Sound;

namespace Engine.Tests.Sound;

public sealed class MixerTests : ISoundOutput
{
    private readonly SoundMixer _mixer = new();
    /// <summary>
    /// Set while the constructor runs, when the mixer calls Start back, so it is there before any
    /// test begins.
    /// </summary>
    private Action<Span<float>> _fill = null!;

    public MixerTests() => _mixer.Start(this);

    void ISoundOutput.Start(Action<Span<float>> fill) => _fill = fill;

    /// <summary>Left samples of what a player would hear, asked for in the odd lengths devices use.</summary>
    private float[] Hear(float seconds)
    {
        // Left and right alternate, so each moment takes two floats; 882 of them make 441 moments.
        var both = new float[(int)(seconds * SoundClip.Rate) * 2];
        for (int at = 0; at < both.Length; at += 882)
            _fill(both.AsSpan(at, Math.Min(882, both.Length - at)));
        return [.. both.Where((_, i) => i % 2 == 0)];
    }

    private static SoundClip Tone(float hertz = 220, float height = 0.3f, float seconds = 1, bool loops = true)
    {
        var samples = new short[(int)(seconds * SoundClip.Rate) * 2];
        // The whole-number division i / 2 gives both sides of a moment the same value.
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(short.MaxValue * height * MathF.Sin(i / 2 * hertz / SoundClip.Rate * MathF.Tau));
        return new SoundClip(samples, loops);
    }

    private static float Peak(float[] samples) => samples.Max(MathF.Abs);

    private static float Jump(float[] samples) => samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(a - b)).Max();

    [Fact]
    public void At_most_four_of_one_effect_sound_at_once_and_the_newest_is_heard()
    {
        // The clip outlasts the 0.35 seconds in which all seven start, so the first three can only
        // have been pushed out.
        SoundClip clip = Tone(seconds: 2, loops: false);
        List<PlayingSound> sounds = [];
        for (int i = 0; i < 7; i++)
        {
            sounds.Add(_mixer.Play(clip, PlayOptions.Plain));
            Hear(0.05f);
        }
        Assert.Equal([false, false, false, true, true, true, true], sounds.Select(sound => sound.IsPlaying));
        Hear(2);
        Assert.DoesNotContain(sounds, sound => sound.IsPlaying);
    }

    [Fact]
    public void When_all_voices_are_taken_the_least_important_gives_way()
    {
        // Tone makes a new clip at each call, so the limit of four for one clip doesn't come into
        // play and only priority decides.
        PlayingSound important = _mixer.Play(Tone(), PlayOptions.Plain with { Priority = 2 });
        PlayingSound first = _mixer.Play(Tone(), PlayOptions.Plain);
        for (int i = 0; i < 60; i++)
        {
            _mixer.Play(Tone(), PlayOptions.Plain with { Priority = 1 });
            Hear(0.02f);
        }
        Assert.Equal((true, false), (important.IsPlaying, first.IsPlaying));
        // Everything still playing outranks a plain sound, so a new one is turned away at once.
        Assert.False(_mixer.Play(Tone(), PlayOptions.Plain).IsPlaying);
    }

    [Fact]
    public void A_crowd_of_loud_sounds_never_clips()
    {
        for (int i = 0; i < 30; i++)
            _mixer.Play(Tone(90 + i, height: 1), PlayOptions.Plain);
        float[] heard = Hear(1);
        // The lower bound matters too: it rules out a mixer that avoids clipping by making the
        // crowd quiet.
        Assert.InRange(Peak(heard), 0.7f, 0.96f);
    }

    [Fact]
    public void Starting_pausing_and_stopping_make_no_click()
    {
        SoundClip clip = Tone();
        // The steepest step of the tone itself, height times the angle it moves per sample, added
        // to the steps heard in silence. Fades may go up to 1.6 times that.
        float smooth = Jump(Hear(0.1f)) + 0.3f * 220 / SoundClip.Rate * MathF.Tau;
        PlayingSound sound = _mixer.Play(clip, PlayOptions.Plain);
        // 0.503 seconds is about 110.7 waves, so the pause falls in the middle of one, where a
        // hard cut would click.
        List<float> heard = [.. Hear(0.503f)];
        _mixer.IsPaused = true;
        heard.AddRange(Hear(0.2f));
        Assert.Equal(0, Peak(Hear(0.5f)));
        Assert.False(_mixer.Play(Tone(), PlayOptions.Plain).IsPlaying);
        _mixer.IsPaused = false;
        heard.AddRange(Hear(0.301f));
        sound.Stop();
        heard.AddRange(Hear(0.1f));
        Assert.InRange(Jump([.. heard]), 0, smooth * 1.6f);
        Assert.Equal(0, Peak(Hear(0.1f)));
    }

    [Fact]
    public void Music_fades_over_and_makes_room_for_a_fanfare()
    {
        SoundClip first = Tone();
        _mixer.PlayMusic(first, fadeSeconds: 0.5f);
        // A tenth of the fade has passed, so an even rise would reach about 0.03 of the full 0.3.
        Assert.InRange(Peak(Hear(0.05f)), 0, 0.05f);
        Hear(1);
        Assert.Equal(0.3f, Peak(Hear(0.1f)), 0.01f);
        // Half a second of silence, as it takes two samples per moment. It adds nothing to the
        // peak, so the drop to 0.15 is all due to the music being lowered.
        SoundClip silence = new(new short[SoundClip.Rate], loops: false);
        _mixer.Play(silence, PlayOptions.Plain with { DucksMusic = true });
        Hear(0.2f);
        Assert.Equal(0.15f, Peak(Hear(0.1f)), 0.01f);
        Hear(2);
        Assert.Equal(0.3f, Peak(Hear(0.1f)), 0.01f);
        _mixer.IsMusicLow = true;
        Hear(0.2f);
        Assert.Equal(0.15f, Peak(Hear(0.1f)), 0.01f);
        (_mixer.IsMusicLow, _mixer.Volume) = (false, 0.2f);
        Hear(2);
        // The volume of 0.2 times the tone's 0.3.
        Assert.Equal(0.06f, Peak(Hear(0.1f)), 0.01f);
        _mixer.Volume = 1;
        _mixer.PlayMusic(null, fadeSeconds: 0.5f);
        Hear(0.6f);
        Assert.Equal(0, Peak(Hear(0.1f)));
    }

    [Fact]
    public void Of_several_at_once_the_nearest_is_heard()
    {
        _mixer.Listener = new Listener(Vector3.Zero, Vector3.UnitX, Near: 10, Far: 100);
        SoundClip clip = Tone();
        // The nearest is played second, so neither the first nor the last wins by its place. All
        // lie on the Z axis, off to neither side, and 5 is within Near, so the winner is heard at
        // its full 0.3.
        _mixer.PlayAt(clip, new Vector3(0, 0, 80), PlayOptions.Plain);
        _mixer.PlayAt(clip, new Vector3(0, 0, 5), PlayOptions.Plain);
        _mixer.PlayAt(clip, new Vector3(0, 0, 60), PlayOptions.Plain);
        Assert.Equal(0.3f, Peak(Hear(0.1f)), 0.01f);
    }

    [Fact]
    public void A_sound_is_heard_from_its_side_and_fades_with_distance()
    {
        _mixer.Listener = new Listener(Vector3.Zero, Vector3.UnitX, Near: 10, Far: 100);
        // At the listener's own place there is no direction to work with, and the sound must still
        // be full and centred.
        Assert.Equal((1, 0), _mixer.Listener.Hear(Vector3.Zero));
        (float volume, float pan) = _mixer.Listener.Hear(new Vector3(-40, 0, 0));
        Assert.InRange(volume, 0.1f, 0.9f);
        Assert.InRange(pan, -1, -0.5f);
        // At the Far distance nothing is left to hear, so the sound isn't even started.
        Assert.False(_mixer.PlayAt(Tone(), new Vector3(0, 0, 100), PlayOptions.Plain).IsPlaying);
    }
}
