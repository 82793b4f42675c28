/*
 * Keeps a row of tap pictures in step with the taps that are left. Build brings the row to the
 * wanted length and resets it, and each OnTap hands the use on to the next item in the list. How
 * an item looks when it is reset or used is up to the event selectors set on it.
 */
using Engine.Motion;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Modes.Floors.Chest;

/// <summary>A tap that the player has.</summary>
public sealed class TapItem : Component
{
    public LESDoEventSelector? EventOnReset { get; set; }
    public LESDoEventSelector? EventOnUse { get; set; }

    private LESAggregator Aggregator => field ??= Object.Require<LESAggregator>();

    public void Reset() => EventOnReset?.DoEvent(Aggregator, oneCallPerFrame: false);

    public void OnUse()
    {
        EventOnUse?.DoEvent(Aggregator, oneCallPerFrame: false);
        Transform.PunchScale();
    }
}

/// <summary>The row of taps; each goes out as it is used.</summary>
public sealed class TapsViewerManager : Component
{
    private readonly List<TapItem> _tapItems = [];
    private int _used = -1;

    public Template TapItem { get; set; } = null!;
    public SceneObject Container { get; set; } = null!;

    public void Build(int count)
    {
        // Going from the end keeps the lower indexes valid while items are removed: from five
        // items down to three, index 4 goes, then 3.
        for (int i = _tapItems.Count - 1; i >= count; i--)
        {
            _tapItems[i].Object.Destroy();
            _tapItems.RemoveAt(i);
        }
        while (_tapItems.Count < count)
            _tapItems.Add(TapItem.AddTo(Container).Require<TapItem>());
        Reset();
    }

    public void Reset()
    {
        _used = -1;
        foreach (TapItem tap in _tapItems)
            tap.Reset();
    }

    public void OnTap()
    {
        // Counting from -1 makes the first tap use item 0. A tap beyond the row is still counted
        // but touches no item.
        _used++;
        if (_used < _tapItems.Count)
            _tapItems[_used].OnUse();
    }
}
