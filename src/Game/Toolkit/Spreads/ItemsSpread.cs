/*
 * Runs any number of item streams at once, each a Spread with its own clock and its own items in
 * flight. Every frame a stream first moves its items and then may launch one from the pool; once
 * it is stopped and empty it leaves the list. Callbacks run in the middle of this work and may
 * call back into the component, so items leave their list before their end is announced, and loops
 * allow for lists that change.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Toolkit.Utils;
using Orix.Pool;

namespace Orix.ItemsSpread;

/// <summary>Lets coins and the like stream out of one place and fly to another.</summary>
public sealed class ItemsSpread : Component
{
    private readonly List<Spread> _spreadsList = [];
    private ulong _nextSpreadID;

    public bool IsPaused { get; set; }

    private sealed record Spread(
        ulong Id,
        Transform From,
        Transform To,
        IReadOnlyList<SpreadItem> Templates,
        SpreadSettings Settings,
        Action<SpreadItem>? OnPathStart,
        Action<SpreadItem>? OnPathEnd
    )
    {
        public List<SpreadItem> Items { get; } = [];
        public float TimeLeft { get; set; } = Settings.SpreadDuration;
        public float NextSpawn { get; set; }
        /// <summary>
        /// Ends launching only; the stream stays listed until its last item is gone.
        /// </summary>
        public bool IsStopped { get; set; }
    }

    /// <summary>Starts a stream and gives its number; each thing is a copy of one of the templates.</summary>
    public ulong RunSpread(
        Transform from,
        Transform to,
        IReadOnlyList<SpreadItem> templates,
        SpreadSettings? settings = null,
        Action<SpreadItem>? onPathStart = null,
        Action<SpreadItem>? onPathEnd = null
    )
    {
        // Ids start at 1, so 0 can serve callers as "no stream".
        _spreadsList.Add(new Spread(++_nextSpreadID, from, to, templates, settings ?? new(), onPathStart, onPathEnd));
        return _nextSpreadID;
    }

    /// <summary>No more come; those in flight arrive, or are collected at once. False if there is no such stream.</summary>
    public bool StopSpread(ulong id, bool waitForItemsDone)
    {
        Spread? spread = _spreadsList.Find(running => running.Id == id);
        if (spread is not null)
            Stop(spread, waitForItemsDone);
        return spread is not null;
    }

    public void StopAllSpreads(bool waitForItemsDone)
    {
        // Works on a copy, as OnPathEnd may start streams and so change the list. Streams started
        // that way aren't stopped by this call.
        foreach (Spread spread in _spreadsList.ToArray())
            Stop(spread, waitForItemsDone);
    }

    protected override void EveryFrame()
    {
        if (IsPaused)
            return;
        // Whoever hears of a start or an end may start and stop streams; only this loop takes them off the list.
        for (int i = 0; i < _spreadsList.Count; i++)
        {
            Spread spread = _spreadsList[i];
            Move(spread, Clock.Delta);
            Spawn(spread, Clock.Delta);
            // The step back of i keeps the stream that slides into this place from being skipped.
            if (spread.IsStopped && spread.Items.Count == 0)
                _spreadsList.RemoveAt(i--);
        }
    }

    protected override void WhenDisabled() => StopAllSpreads(waitForItemsDone: false);

    private static void Move(Spread spread, float delta)
    {
        for (int i = spread.Items.Count - 1; i >= 0; i--)
        {
            // OnPathEnd may have stopped this stream and emptied the list during the last round,
            // so i can lie past its end.
            if (i >= spread.Items.Count)
                continue;
            SpreadItem item = spread.Items[i];
            // An item whose target is gone ends here too, with callback and effect, as if it had
            // arrived.
            if (!item.IsInPool && !item.HasArrived && spread.To.Object.Exists())
            {
                item.Fly(spread.To, spread.Settings, delta);
                continue;
            }
            spread.Items.RemoveAt(i);
            End(spread, item, hasEffect: true);
        }
    }

    private static void Spawn(Spread spread, float delta)
    {
        spread.TimeLeft -= delta;
        spread.NextSpawn -= delta;
        // Checked before launching, so a stream whose duration is no longer than the first frame
        // sends nothing.
        spread.IsStopped |= spread.TimeLeft <= 0 || !spread.From.Object.Exists() || !spread.To.Object.Exists();
        if (spread.IsStopped || spread.NextSpawn > 0)
            return;
        // Adding to the remainder keeps the average pace: at -0.006 a delay of 0.1 leaves 0.094.
        // At most one item starts per frame, and the first comes at once, as NextSpawn begins at
        // 0.
        spread.NextSpawn += spread.Settings.SpawnDelayRange.RandomRange();
        if (ItemsPool.GetItem(spread.Templates.GetOneRandom()) is not { } item)
            return;
        item.Launch(spread.From, spread.Settings);
        // A delta of 0 sets position and scale for the start of the path; otherwise the copy would
        // show for a frame where it last was.
        item.Fly(spread.To, spread.Settings, 0);
        // Listed before the callback, so that a StopSpread called from there collects this item
        // too.
        spread.Items.Add(item);
        Faults.CallEach(spread.OnPathStart, item);
        RawFXPool.Instance.UniversalSpawnParticle(item.StartPathFX, spread.From.Position);
    }

    private static void Stop(Spread spread, bool waitForItemsDone)
    {
        spread.IsStopped = true;
        while (!waitForItemsDone && spread.Items.Count > 0)
        {
            SpreadItem item = spread.Items[^1];
            spread.Items.RemoveAt(spread.Items.Count - 1);
            End(spread, item, hasEffect: false);
        }
    }

    private static void End(Spread spread, SpreadItem item, bool hasEffect)
    {
        // Something else has already returned the item, so neither callback nor effect follows.
        if (item.IsInPool)
            return;
        Faults.CallEach(spread.OnPathEnd, item);
        if (hasEffect)
            RawFXPool.Instance.UniversalSpawnParticle(item.EndPathFX, item.Transform.Position);
        // Comes last: the listener and the effect still need the item and its position.
        item.ReturnToPool();
    }
}
