namespace Engine.Sound;

/// <summary>Holds a crowd of sounds at one loudness: a few pass as they are, hundreds are turned down together.</summary>
internal sealed class Leveller(float mostDecibels)
{
    private const float RiseSeconds = 0.03f;
    private const float FallSeconds = 0.3f;

    private readonly float _most = MathF.Pow(10, mostDecibels / 10);
    private float _power;
    private float _gain = 1;

    public void Apply(Span<float> block)
    {
        float sum = 0;
        foreach (float height in block)
            sum += height * height;
        float now = sum / block.Length;
        _power += (now - _power) * (1 - MathF.Exp(-SoundMixer.BlockSeconds / (now > _power ? RiseSeconds : FallSeconds)));
        float before = _gain;
        _gain = _power > _most ? MathF.Sqrt(_most / _power) : 1;
        for (int i = 0; i < block.Length; i++)
            block[i] *= before + (_gain - before) * i / block.Length;
    }
}
