using Engine.Composition;

namespace Game.Battle.Running;

/// <summary>Makes the units of each wave stronger or weaker.</summary>
/// <param name="waves">Of the balance that is in force; none where the mode sets the modifiers itself.</param>
public sealed class WaveModefiersService(IReadOnlyList<WaveConfig>? waves = null) : IInitializable
{
    public static readonly WaveConfig DefaultWaveConfig = new() { waveIndex = -1 };

    private readonly Dictionary<int, WaveConfig> _waveConfigs = [];
    private WaveConfig _currWaveConfig;
    private int _currWaveIndex;

    public void Initialize()
    {
        if (waves is null)
            return;
        foreach (WaveConfig wave in waves)
            _waveConfigs[wave.waveIndex] = wave;
        _currWaveConfig = GetWaveConfig(_currWaveIndex);
    }

    public WaveConfig GetWaveConfig(int waveIndex) => _waveConfigs.GetValueOrDefault(waveIndex, DefaultWaveConfig);

    public WaveConfig GetCurrWaveConfig() => _currWaveConfig;

    public void SetCurrWaveConfig(WaveConfig config) => _currWaveConfig = config;

    public void SetCurrWaveIndex(int waveIndex)
    {
        _currWaveIndex = waveIndex;
        _currWaveConfig = GetWaveConfig(waveIndex);
    }
}
