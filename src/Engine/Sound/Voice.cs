namespace Engine.Sound;

/// <summary>
/// One clip being played. The main thread fills a free voice and hands it over by its state alone; the audio thread
/// hands it back the same way when the sound has ended. So neither ever waits for the other.
/// </summary>
internal sealed class Voice
{
    private const int Free = 0;
    private const int Ready = 1;

    private volatile int _state;
    private volatile bool _stopping;
    private double _position;
    private double _fadeStep;
    private float _fade;
    private float _left;
    private float _right;
    private bool _begun;

    /// <summary>Counts up with each use, so that old handles can't touch a new sound.</summary>
    public int Use { get; private set; }
    public long Started { get; private set; }
    public SoundClip Clip { get; private set; } = null!;
    public int Priority { get; private set; }
    public SoundGroup Group { get; private set; }
    public bool DucksMusic { get; private set; }
    public bool DucksCrowd { get; private set; }
    public float Volume { get; private set; }
    public float Pitch { get; private set; }
    public float Pan { get; private set; }

    public bool IsFree => _state == Free;

    public bool IsStopping => _stopping;

    /// <summary>Main thread, free voices only.</summary>
    public void Begin(SoundClip clip, in PlayOptions options, float pitch, long now)
    {
        Use++;
        Started = now;
        Clip = clip;
        Priority = options.Priority;
        Group = options.Group;
        DucksMusic = options.DucksMusic;
        DucksCrowd = options.DucksCrowd;
        Volume = options.Volume;
        Pitch = pitch;
        Pan = options.Pan;
        _position = 0;
        _begun = false;
        _fade = options.FadeIn > 0 ? 0 : 1;
        _fadeStep = StepOf(options.FadeIn);
        _stopping = false;
        _state = Ready;
    }

    /// <summary>Main thread: goes on louder and from elsewhere. The next blocks glide there.</summary>
    public void Move(float volume, float pan) => (Volume, Pan) = (volume, pan);

    /// <summary>Fades out and then frees the voice. Even a hard stop takes a few milliseconds, or it would click.</summary>
    public void Stop(float seconds)
    {
        _fadeStep = -StepOf(seconds);
        _stopping = true;
    }

    /// <summary>Audio thread: adds one block to the output at the given group volume.</summary>
    public void Mix(Span<float> output, float groupVolume)
    {
        _fade = Math.Clamp(_fade + (float)_fadeStep, 0, 1);
        float volume = Volume * groupVolume * _fade;
        // Moving from side to side keeps the power the same.
        float left = volume * MathF.Sqrt(Math.Clamp(1 - Pan, 0, 2));
        float right = volume * MathF.Sqrt(Math.Clamp(1 + Pan, 0, 2));
        if (!_begun)
        {
            (_left, _right) = _fade < 1 ? (0, 0) : (left, right);
            _begun = true;
        }
        bool ended = AddSamples(output, left, right);
        (_left, _right) = (left, right);
        if (ended || (_stopping && _fade <= 0))
            _state = Free;
    }

    private bool AddSamples(Span<float> output, float left, float right)
    {
        ReadOnlySpan<short> samples = Clip.Samples;
        int frames = Clip.Frames;
        int count = output.Length / 2;
        float leftStep = (left - _left) / count;
        float rightStep = (right - _right) / count;
        double step = Math.Clamp(Pitch, 0.1f, 8);
        for (int i = 0; i < count; i++)
        {
            if (_position >= frames)
            {
                if (!Clip.Loops)
                    return true;
                _position -= frames;
            }
            int at = (int)_position;
            int next = at + 1 < frames ? at + 1 : 0;
            float between = (float)(_position - at);
            float gainLeft = (_left + leftStep * i) / short.MaxValue;
            float gainRight = (_right + rightStep * i) / short.MaxValue;
            output[2 * i] += gainLeft * (samples[2 * at] + (samples[2 * next] - samples[2 * at]) * between);
            output[2 * i + 1] += gainRight * (samples[2 * at + 1] + (samples[2 * next + 1] - samples[2 * at + 1]) * between);
            _position += step;
        }
        return false;
    }

    private static double StepOf(float seconds) => SoundMixer.BlockSeconds / Math.Max(seconds, SoundMixer.BlockSeconds);
}
