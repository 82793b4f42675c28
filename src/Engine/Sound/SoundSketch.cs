namespace Engine.Sound;

/// <summary>
/// A sound in the making: instruments add their waves to it. In a loop, tails that pass the end ring on at the beginning.
/// </summary>
public sealed class SoundSketch
{
    private const int AttackFrames = 40;
    private const int ShortestRelease = 300;
    private const int LongestRelease = 1800;
    private const float SoftFrom = 0.6f;
    private const float SoftRange = 0.29f;

    private static readonly int[] s_leftEchoes = [1553, 1999, 2467, 3089];
    private static readonly int[] s_rightEchoes = [1613, 2083, 2549, 3203];

    private readonly float[] _left;
    private readonly float[] _right;
    private readonly bool _loops;
    private uint _noise = 1;

    public SoundSketch(float seconds, bool loops = false)
    {
        int frames = (int)MathF.Round(seconds * SoundClip.Rate);
        _left = new float[frames];
        _right = new float[frames];
        _loops = loops;
    }

    /// <summary>The next value of white noise, the same in every run.</summary>
    public float Noise()
    {
        _noise = _noise * 1664525 + 1013904223;
        return (_noise >> 8) / 8388608f - 1;
    }

    /// <summary>Adds a wave, given as its height at each second since its start. Its ends are softened against clicks.</summary>
    public void Add(float start, float seconds, float volume, float pan, Func<float, float> wave)
    {
        int first = (int)(start * SoundClip.Rate);
        int count = (int)(seconds * SoundClip.Rate);
        int release = ReleaseOf(count);
        float left = MathF.Sqrt(1 - pan) * volume;
        float right = MathF.Sqrt(1 + pan) * volume;
        for (int i = 0; i < count; i++)
        {
            int at = first + i;
            if (_loops)
                at %= _left.Length;
            else if (at >= _left.Length)
                return;
            float ends = MathF.Min(1, (count - i) / (float)release) * MathF.Min(1, i / (float)AttackFrames);
            float height = wave(i / (float)SoundClip.Rate) * ends;
            _left[at] += height * left;
            _right[at] += height * right;
        }
    }

    /// <summary>Puts everything so far into a small room: four damped echoes for each ear.</summary>
    public SoundSketch InRoom(float amount)
    {
        AddEchoes(_left, s_leftEchoes, amount);
        AddEchoes(_right, s_rightEchoes, amount);
        return this;
    }

    /// <summary>Finishes the sound. Its loudest twentieth of a second gets the given level; peaks above are rounded off.</summary>
    public SoundClip Finish(float decibels)
    {
        float gain = MathF.Pow(10, decibels / 20) / LoudestMoment();
        var samples = new short[_left.Length * 2];
        // Sounds that don't loop end in silence, even when their last echo was cut.
        int fade = _loops ? 0 : Math.Min(ReleaseOf(_left.Length), _left.Length);
        for (int i = 0; i < _left.Length; i++)
        {
            float end = fade > 0 ? MathF.Min(1, (_left.Length - 1 - i) / (float)fade) : 1;
            samples[2 * i] = Round(_left[i] * gain * end);
            samples[2 * i + 1] = Round(_right[i] * gain * end);
        }
        return new SoundClip(samples, _loops);
    }

    /// <summary>What still rings when its time is over dies away within its last fifth: a hard end sounds cut off.</summary>
    private static int ReleaseOf(int frames) => Math.Clamp(frames / 5, ShortestRelease, LongestRelease);

    private void AddEchoes(float[] channel, int[] delays, float amount)
    {
        float[] dry = [.. channel];
        foreach (int delay in delays)
        {
            var line = new float[delay];
            float damped = 0;
            int at = 0;
            // A loop goes round once unheard, so that its beginning already carries the echoes of its end.
            for (int round = _loops ? 0 : 1; round < 2; round++)
            {
                for (int i = 0; i < dry.Length; i++)
                {
                    float echo = line[at];
                    damped += (echo - damped) * 0.45f;
                    line[at] = dry[i] + damped * 0.72f;
                    at = at + 1 == delay ? 0 : at + 1;
                    if (round == 1)
                        channel[i] += echo * amount * 0.3f;
                }
            }
        }
    }

    private float LoudestMoment()
    {
        const int Window = SoundClip.Rate / 20;
        float loudest = 1e-9f;
        for (int start = 0; start == 0 || start + Window <= _left.Length; start += Window / 2)
        {
            int end = Math.Min(start + Window, _left.Length);
            float sum = 0;
            for (int i = start; i < end; i++)
                sum += (_left[i] * _left[i] + _right[i] * _right[i]) / 2;
            loudest = MathF.Max(loudest, MathF.Sqrt(sum / Window));
        }
        return loudest;
    }

    private static short Round(float value)
    {
        float height = MathF.Abs(value);
        if (height > SoftFrom)
            height = SoftFrom + SoftRange * MathF.Tanh((height - SoftFrom) / SoftRange);
        return (short)(MathF.CopySign(height, value) * short.MaxValue);
    }
}
