using System.Diagnostics.CodeAnalysis;
using Game.Toolkit.LocalEvents;

namespace Game.Screens;

public enum ChannelsType
{
    /// <summary>Flashes over the whole screen.</summary>
    FullScrFeedback = 0,
}

/// <summary>Channels between those who don't know each other, by what they are for.</summary>
public sealed class ChannelsCollection
{
    private readonly Dictionary<ChannelsType, LESEventsChannel> _channels = Enum.GetValues<ChannelsType>()
        .ToDictionary(type => type, _ => new LESEventsChannel());

    public bool TryGetChannel(ChannelsType type, [NotNullWhen(true)] out LESEventsChannel? channel) =>
        _channels.TryGetValue(type, out channel);
}
