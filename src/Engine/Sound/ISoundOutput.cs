namespace Engine.Sound;

/// <summary>Takes finished stereo samples (44,100 a second, left and right in turn, -1 to 1). The engine mixes; a device only plays.</summary>
public interface ISoundOutput
{
    /// <summary>Calls <paramref name="fill"/> from a thread of its own whenever it needs more samples.</summary>
    void Start(Action<Span<float>> fill);
}
