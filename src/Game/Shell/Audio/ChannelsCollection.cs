using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Toolkit.LocalEvents;

namespace Game.Shell.Audio;

public enum ChannelsType
{
    /// <summary>Flashes over the whole screen.</summary>
    FullScrFeedback = 0,
}

/// <summary>Channels between those who don't know each other, by what they are for.</summary>
public sealed class ChannelsCollection(params IReadOnlyList<(ChannelsType key, LESEventsChannel value)> channels) : IInitializable
{
    private readonly Dictionary<ChannelsType, LESEventsChannel> _channelsHash = [];
    private bool _isInitialized;

    /// <exception cref="ArgumentException">Two channels are meant for the same.</exception>
    public void Initialize()
    {
        if (_isInitialized)
            return;
        foreach ((ChannelsType key, LESEventsChannel value) in channels)
            _channelsHash.Add(key, value);
        _isInitialized = true;
    }

    public bool TryGetChannel(ChannelsType type, [NotNullWhen(true)] out LESEventsChannel? channel) =>
        _channelsHash.TryGetValue(type, out channel);
}
