/*
 * Keeps the strength settings of waves by index, along with the one in force. Initialize fills the
 * table from RemoteConfigs if there is one; after that the current config comes from the table by
 * index, or is set directly.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Profile.Remote;

namespace Game.Battle.Running;

/// <summary>Makes the units of each wave stronger or weaker, as the game's balance or the mode itself says.</summary>
public sealed class WaveModefiersService(GameLoop loop) : IInitializable
{
    /// <summary>
    /// Stands for a wave without an entry; its multipliers are 0, which changes nothing.
    /// </summary>
    public static readonly WaveConfig DefaultWaveConfig = new() { waveIndex = -1 };

    private readonly Dictionary<int, WaveConfig> _waveConfigs = [];
    private WaveConfig _currWaveConfig;
    private int _currWaveIndex;

    public void Initialize()
    {
        if (loop.TryGet<RemoteConfigs>()?.battleWavesConfig.waves is not { } waves)
            return;
        foreach (WaveConfig wave in waves)
            _waveConfigs[wave.waveIndex] = wave;
        // An index set before Initialize was looked up in an empty table, so it is looked up
        // again.
        _currWaveConfig = GetWaveConfig(_currWaveIndex);
    }

    public WaveConfig GetWaveConfig(int waveIndex) => _waveConfigs.GetValueOrDefault(waveIndex, DefaultWaveConfig);

    public WaveConfig GetCurrWaveConfig() => _currWaveConfig;

    /// <summary>
    /// Leaves the index alone; the next SetCurrWaveIndex replaces this config.
    /// </summary>
    public void SetCurrWaveConfig(WaveConfig config) => _currWaveConfig = config;

    public void SetCurrWaveIndex(int waveIndex)
    {
        _currWaveIndex = waveIndex;
        _currWaveConfig = GetWaveConfig(waveIndex);
    }
}
