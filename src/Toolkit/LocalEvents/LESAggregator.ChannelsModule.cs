namespace Toolkit.LocalEvents;

public sealed partial class LESAggregator
{
    /// <summary>
    /// The channels that an aggregator hears besides its parent. Until the aggregator is initialised there are none:
    /// what it is to hear from the start stands in <see cref="channels"/>.
    /// </summary>
    public sealed class ChannelsModule
    {
        private readonly LESAggregator _aggregator;
        private List<LESEventsChannel>? _channels;

        internal ChannelsModule(LESAggregator aggregator) => _aggregator = aggregator;

        public int Count => _channels?.Count ?? 0;

        public bool CanRecieveEvents
        {
            get => _aggregator.AllowRecieveChannelEvents;
            set => _aggregator.AllowRecieveChannelEvents = value;
        }

        public bool CanRecieveEventsWhenDisabled
        {
            get => _aggregator.AllowRecieveChannelEventsWhenDisabled;
            set
            {
                _aggregator.AllowRecieveChannelEventsWhenDisabled = value;
                if (value && !_aggregator.IsEnabled)
                    Subscribe();
            }
        }

        /// <summary>Once; from then on the list is this module's to change.</summary>
        public void Initialize(List<LESEventsChannel> channels) => _channels ??= channels;

        public void Subscribe()
        {
            for (int i = 0; i < Count; i++)
                _channels![i].Subscribe(_aggregator);
        }

        public void Unsubscribe()
        {
            for (int i = 0; i < Count; i++)
                _channels![i].Unsubscribe(_aggregator);
        }

        public void AddChannel(LESEventsChannel? channel)
        {
            if (channel is null || _channels is null || _aggregator.IsDestroyed || _channels.Contains(channel))
                return;
            _channels.Add(channel);
            channel.Subscribe(_aggregator);
        }

        public void RemoveChannel(LESEventsChannel? channel)
        {
            if (channel is not null && _channels is not null && _channels.Remove(channel))
                channel.Unsubscribe(_aggregator);
        }
    }
}
