/*
 * Keeps a list of components and adds them to each aggregator it connects to. Collecting has to
 * come before ConnectTo, which hands over only what the list holds at that moment. Destruction
 * undoes the connections still recorded, unless that is switched off.
 */
using Engine.Scenes;

namespace Toolkit.LocalEvents;

/// <summary>Plugs the listeners of its own object into other aggregators, and takes them along when it goes.</summary>
public sealed class LESConnector : Component
{
    public bool AutoCollectListenersOnAwake { get; set; }
    public bool AutoDisconnectOnDestroy { get; set; } = true;
    public List<LESComponent> AddComponentsList { get; } = [];
    public List<LESAggregator> ConnectedLocalEvents { get; } = [];

    public void CollectListeners() =>
        LESUtils.CollectListeners(null, Object, AddComponentsList, addComponentsAndSubscribe: false);

    public void ConnectTo(LESAggregator aggregator)
    {
        ConnectedLocalEvents.Add(aggregator);
        aggregator.AddComponents(AddComponentsList);
    }

    public void DisconnectFrom(LESAggregator aggregator)
    {
        ConnectedLocalEvents.Remove(aggregator);
        aggregator.RemoveComponents(AddComponentsList);
    }

    protected override void WhenCreated()
    {
        if (AutoCollectListenersOnAwake)
            CollectListeners();
    }

    protected override void WhenDestroyed()
    {
        if (!AutoDisconnectOnDestroy)
            return;
        // Each pass takes out one entry, even where an aggregator was connected twice, so the loop
        // ends.
        while (ConnectedLocalEvents.Count > 0)
            DisconnectFrom(ConnectedLocalEvents[^1]);
    }
}
