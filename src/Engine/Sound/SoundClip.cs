namespace Engine.Sound;

/// <summary>A finished sound in memory: stereo, 44,100 frames a second, 16 bits to keep the music small.</summary>
public sealed class SoundClip
{
    public const int Rate = 44100;

    private static int s_lastId;

    private readonly short[] _samples;

    /// <param name="samples">Left and right in turn.</param>
    /// <param name="loops">Whether the end runs into the beginning.</param>
    public SoundClip(short[] samples, bool loops = false)
    {
        _samples = samples;
        Loops = loops;
    }

    public int Id { get; } = Interlocked.Increment(ref s_lastId);

    public bool Loops { get; }

    public int Frames => Samples.Length / 2;

    public float Seconds => Frames / (float)Rate;

    /// <summary>Left and right in turn. Never changed once the clip is made: the audio thread reads them.</summary>
    public ReadOnlySpan<short> Samples => _samples;
}
