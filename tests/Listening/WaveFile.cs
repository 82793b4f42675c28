/*
 * Stands in for the loudspeakers: Start keeps the mixer's fill callback, and Hear calls it for as
 * much sound as the caller asks, so time passes only by these calls. The samples pile up until
 * Take or the instance Save empties them, while Loudness measures them and leaves them there.
 */
using Engine.Sound;

namespace Listening;

/// <summary>Takes what a mixer would send to the loudspeakers and writes it into a wav file.</summary>
internal sealed class WaveFile : ISoundOutput
{
    private readonly List<float> _heard = [];
    private Action<Span<float>> _fill = static _ => { };

    public void Start(Action<Span<float>> fill) => _fill = fill;

    public (double Lufs, double Peak) Loudness => Listening.Loudness.Measure([.. _heard]);

    /// <returns>The highest peak of what came.</returns>
    public float Hear(double seconds)
    {
        // Cut to whole frames before doubling, so left and right stay paired: 1/60 second at
        // 44,100 gives 735 frames, 1470 values. Less than one frame would make Max throw on an
        // empty array.
        var samples = new float[(int)(seconds * SoundClip.Rate) * 2];
        _fill(samples);
        _heard.AddRange(samples);
        return samples.Max(MathF.Abs);
    }

    /// <summary>All so far. It begins anew after that.</summary>
    public float[] Take()
    {
        float[] heard = [.. _heard];
        _heard.Clear();
        return heard;
    }

    public void Save(string path) =>
        Save(path, [.. Take().Select(height => (short)(Math.Clamp(height, -1, 1) * short.MaxValue))]);

    public static void Save(string path, ReadOnlySpan<short> samples)
    {
        using var file = new BinaryWriter(File.Create(path));
        int size = samples.Length * sizeof(short);
        file.Write("RIFF"u8);
        // Counts what follows this field: the 36 remaining bytes of the header and the samples.
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(SoundClip.Rate);
        file.Write(SoundClip.Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        foreach (short sample in samples)
            file.Write(sample);
    }
}
