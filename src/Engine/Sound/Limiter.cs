namespace Engine.Sound;

/// <summary>Keeps a crowd of sounds below full scale: turns down at once, comes back gently, and leaves quiet moments alone.</summary>
internal sealed class Limiter
{
    private const float Knee = 0.7f;
    private const float Ceiling = 0.95f;
    private const float ReleaseSeconds = 0.15f;

    private static readonly float s_release = MathF.Exp(-1 / (ReleaseSeconds * SoundClip.Rate));
    private float _peak;

    public void Apply(Span<float> frames)
    {
        for (int i = 0; i < frames.Length; i += 2)
        {
            _peak = MathF.Max(_peak * s_release, MathF.Max(MathF.Abs(frames[i]), MathF.Abs(frames[i + 1])));
            if (_peak <= Knee)
                continue;
            float allowed = Ceiling - (Ceiling - Knee) * MathF.Exp(-(_peak - Knee) / (Ceiling - Knee));
            float gain = allowed / _peak;
            frames[i] *= gain;
            frames[i + 1] *= gain;
        }
    }
}
