/*
 * Listens to the game's sounds through the shared PreparedSounds fixture, which stands in for the
 * sound device and fills a buffer on request. Effects are played and heard one after another,
 * tunes are examined as raw samples, and the choice between takes is tested apart from the mixer.
 * As the mixer is shared, each effect must have ended before the next is played.
 */
using Engine.Sound;
using Game.Looks.Sounds;

namespace Game.Tests.Looks;

[Collection(nameof(PreparedSounds))]
public sealed class SoundTests(PreparedSounds prepared)
{
    [Fact]
    public void Every_sound_is_heard_and_every_tune_loops_without_a_seam()
    {
        GameSounds sounds = prepared.Sounds;
        foreach (Effect effect in Enum.GetValues<Effect>())
        {
            PlayingSound sound = sounds.Play(effect);
            Assert.True(sound.IsPlaying, $"{effect}");
            float[] heard = Hear(4);
            // Loud enough to be heard, yet below the full scale of 1. Within the 4 seconds the
            // effect must also have ended in silence.
            Assert.InRange(heard.Max(MathF.Abs), 0.05f, 0.96f);
            Assert.False(sound.IsPlaying, $"{effect}");
            Assert.Equal(0, heard[^1]);
        }
        foreach (Tune tune in Enum.GetValues<Tune>())
        {
            SoundClip clip = sounds.ClipOf(tune)!;
            short[] samples = clip.Samples.ToArray();
            // The step over the seam must not stand out from those around it.
            int seam = Math.Abs(samples[0] - samples[^2]);
            // Samples of two channels alternate, so neighbours of one channel lie two apart, and
            // samples[^2] belongs with samples[0]. The seam may exceed the largest step near the
            // start by 200: with 900 as usual, 1100 still passes.
            int usual = Enumerable.Range(1, 2000).Max(i => Math.Abs(samples[2 * i] - samples[2 * i - 2]));
            Assert.True(clip.Loops && seam <= usual + 200, $"{tune}: {seam} against {usual}");
        }
    }

    [Fact]
    public void A_crowd_has_several_voices_but_what_comes_at_once_is_one_sound()
    {
        SoundClip[] clips = [.. Enumerable.Range(0, 3).Select(_ => new SoundClip(new short[2], loops: false))];
        var takes = new Takes(clips);
        // Sounds less than 0.03 apart share a take: 1, 1.01 and 1.02 are one, 1.1 and 1.11 the
        // next, 1.2 the third, and 1.3 starts over. The takes are numbered relative to the first
        // one heard, so it does not matter which that is; adding 3 keeps the remainder from being
        // negative.
        SoundClip[] heard = [.. new double[] { 1, 1.01, 1.02, 1.1, 1.11, 1.2, 1.3 }.Select(now => takes.Next(now, gap: 0.03f))];
        Assert.Equal(
            [0, 0, 0, 1, 1, 2, 0],
            heard.Select(clip => (Array.IndexOf(clips, clip) - Array.IndexOf(clips, heard[0]) + 3) % 3)
        );
    }

    private float[] Hear(float seconds)
    {
        // Two values for each moment, one per channel.
        var samples = new float[(int)(seconds * SoundClip.Rate) * 2];
        prepared.Listen(samples);
        return samples;
    }
}
