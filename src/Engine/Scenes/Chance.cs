namespace Engine.Scenes;

/// <summary>
/// The game's one source of chance. Its whole state is one number, so that a run can be stopped, kept and gone on with.
/// </summary>
public sealed class Chance(ulong state = 1) : Random(0)
{
    public ulong State { get; set; } = state;

    public override int Next() => Next(int.MaxValue);

    public override void NextBytes(Span<byte> buffer)
    {
        for (int i = 0; i < buffer.Length; i++)
            buffer[i] = (byte)(Draw() >> 56);
    }

    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());

    protected override double Sample() => (Draw() >> 11) * (1.0 / (1UL << 53));

    /// <summary>SplitMix: short, even, and good from any state, zero included.</summary>
    private ulong Draw()
    {
        State += 0x9E3779B97F4A7C15;
        ulong mixed = (State ^ (State >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
