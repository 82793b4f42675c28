/*
 * Runs any number of spreads side by side, each held in a pooled SpreadContext. RunSpread only
 * checks its input, fills a context and lists it; the work is done in EveryStep, which moves the
 * items of each spread and then may launch a new one. A spread goes from Running, perhaps by way
 * of WaitForItemsDone, to Complete, and EveryStep then clears its context and gives it back to the
 * pool. Hooks are called in the midst of this and may call back in, so the loops here are built to
 * bear lists that change under them.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Scenes;
using Orix.ClassicPool;
using Orix.Pool;
using Toolkit.Utils;

namespace Orix.ItemsSpread;

/// <summary>
/// Lets coins and the like stream out of one place and fly to another. To be derived for the resources <typeparamref name="T"/>
/// of a game and the list <typeparamref name="T2"/> of their items.
/// </summary>
public abstract class ItemsSpreadBase<T, T2> : Component
    where T : unmanaged, Enum
    where T2 : SpreadItemsBaseSO<T>
{
    private readonly List<SpreadContext<T, T2>> _spreadsList = [];
    /// <summary>
    /// Raised before use, so the first spread is number 1 and 0 stays free to mean refusal.
    /// </summary>
    private ulong _nextSpreadID;

    /// <summary>While set, nothing moves and nothing new comes.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Where items appear.</summary>
    public Transform? DefaultSpawnTransform { get; set; }
    public T2? DefaultSpreadItemsSO { get; set; }
    public SpreadSettings<T, T2>? DefaultSpreadSetting { get; set; }

    /// <summary>
    /// Starts a spread and gives its number, or 0 if something is missing. The hooks hear of each item before it is made, when
    /// it sets off and when its flight is over, and answer with what they want changed.
    /// </summary>
    public virtual ulong RunSpread(
        Transform? endPoint,
        T currencyType,
        SpreadSettings<T, T2>? spreadSettings = null,
        OverrideSettings overrideSettings = default,
        object? itemContext = null,
        Func<ItemPreCreateData, ItemPreCreateData>? onPreCreate = null,
        Func<ItemOnPathStartData, ItemOnPathStartData>? onPathStart = null,
        Func<ItemOnPathEndData, ItemOnPathEndData>? onPathEnd = null
    )
    {
        if (!Exists(endPoint))
            return Refuse("endPoint Transform is null.");
        if ((spreadSettings ?? DefaultSpreadSetting) is not { } settings)
            return Refuse(
                "spread setting is null. You should check the default settings in the inspector or your reference to SpreadSetting in the input arguments RunSpread method."
            );
        if ((settings.UseCustomItemsList ? settings.SpreadItemsSO : DefaultSpreadItemsSO) is not { } items)
            return Refuse("defaut or overridden SpreadItemsSO is null. You should check insprector.");
        // Has to come before any item is picked, since it fills the table that GetItemPrefab
        // reads. Later calls return at once.
        items.Init();
        // Reset has left a used context Running with no wait before its first item. It doesn't
        // clear the settings, item list or currency type, so these must be set here each time.
        SpreadContext<T, T2> spread = ClassicPool<SpreadContext<T, T2>>.Instance.GetItem();
        spread.SpreadID = ++_nextSpreadID;
        // Counts only if the settings have UseFixedSpreadDuration on; otherwise the spread runs
        // until it is stopped or its end point is gone.
        spread.SpreadEndTimeLeft = overrideSettings.OverrideSpreadLifetime
            ? overrideSettings.SpreadLifetime
            : settings.SpreadDuration;
        (spread.Settings, spread.OverrideSettings) = (settings, overrideSettings);
        (spread.CurrencyType, spread.ItemsPrefabsSO, spread.ItemContext) = (currencyType, items, itemContext);
        spread.EndTransform = endPoint;
        (spread.OnPreCreate, spread.OnPathStart, spread.OnPathEnd) = (onPreCreate, onPathStart, onPathEnd);
        _spreadsList.Add(spread);
        return spread.SpreadID;
    }

    /// <summary>No more items come; those in flight arrive, or go at once. False if there is no such spread.</summary>
    public virtual bool StopSpread(ulong id, bool waitForItemsDone)
    {
        foreach (SpreadContext<T, T2> spread in _spreadsList)
        {
            if (spread.SpreadID != id)
                continue;
            Disable(spread, waitForItemsDone);
            // Leaving at once matters: a hook called by Disable may have started a spread, and
            // going on through the changed list would throw.
            return true;
        }
        return false;
    }

    public virtual void StopAllSpreads(bool waitForItemsDone)
    {
        // The count is taken first, so spreads that hooks start meanwhile are not stopped along
        // with the others.
        int count = _spreadsList.Count;
        for (int i = 0; i < count; i++)
            Disable(_spreadsList[i], waitForItemsDone);
    }

    protected override void EveryStep()
    {
        // Hooks may start and stop spreads; only this loop takes them off the list.
        for (int i = 0; i < _spreadsList.Count; i++)
        {
            SpreadContext<T, T2> spread = _spreadsList[i];
            if (!IsPaused)
                Advance(spread, Clock.FixedDelta);
            // Checked while paused as well, so a spread that was stopped at once is cleared away
            // without waiting for the pause to end.
            if (spread.SpreadState == SpreadState.WaitForItemsDone && spread.ItemsList.Count == 0)
                spread.SpreadState = SpreadState.Complete;
            if (spread.SpreadState != SpreadState.Complete)
                continue;
            // Stepping back keeps the spread that slides into this place from being skipped. The
            // context leaves the list before it goes to the pool, where another spread may pick it
            // up.
            _spreadsList.RemoveAt(i--);
            spread.Reset();
            ClassicPool<SpreadContext<T, T2>>.Instance.ReturnObject(spread);
        }
    }

    /// <summary>Items belong to their pool and would outlive this, hanging in the air.</summary>
    protected override void WhenDestroyed() => StopAllSpreads(waitForItemsDone: false);

    private void Advance(SpreadContext<T, T2> spread, float delta)
    {
        if (spread.Settings.UseFixedSpreadDuration && (spread.SpreadEndTimeLeft -= delta) <= 0)
            Disable(spread, waitForItemsDone: true);
        // Without an end point there is nowhere to fly to, so items go now, before MoveItems would
        // ask for its position.
        if (!Exists(spread.EndTransform))
            Disable(spread, waitForItemsDone: false);
        MoveItems(spread, delta);
        // Asked only after the items have moved, because a hook called there may have stopped the
        // spread.
        if (spread.SpreadState == SpreadState.Running)
            SpawnNext(spread, delta);
    }

    private static void MoveItems(SpreadContext<T, T2> spread, float delta)
    {
        List<SpreadItem> items = spread.ItemsList;
        for (int i = 0; i < items.Count; i++)
        {
            SpreadItem item = items[i];
            // Checked before time is added, so an item is seen at its goal for a step before it
            // goes. With a flight of 1 second and steps of 0.25, T reaches 1 in the fourth step
            // and the item ends in the fifth.
            if (!spread.StillCarries(item) || item.T >= 1 || item.ForceDoneInNextUpdate)
            {
                items.RemoveAt(i--);
                EndPath(spread, item, isEffectAllowed: true);
                continue;
            }
            item.T += delta / spread.FlyDuration;
            spread.Place(item);
        }
    }

    private void SpawnNext(SpreadContext<T, T2> spread, float delta)
    {
        spread.NextSpawnTimeLeft -= delta;
        if (spread.NextSpawnTimeLeft > 0)
            return;
        // Added rather than set, so that time overrun isn't lost. With steps of 0.02 and a delay
        // of 0.05, the first step goes to -0.02, launches and leaves 0.03; the third goes to
        // -0.01, launches and leaves 0.04. The delay is spent even if no item comes of it below,
        // and a step launches one item at most.
        spread.NextSpawnTimeLeft += spread.NextDelay;
        OverrideSettings overrides = spread.OverrideSettings;
        // With the switch on, an empty SpawnPoint does not fall back to the default.
        Transform? spawnPoint = overrides.OverrideSpawnPoint ? overrides.SpawnPoint : DefaultSpawnTransform;
        if (!Exists(spawnPoint))
        {
            Log.Warning("ItemsSpreadBase - spawnTransform is null");
            return;
        }
        // May be null here. Only the hook's answer is checked, so a hook can supply an item for a
        // resource that has none.
        SpreadItem? prefab = spread.ItemsPrefabsSO.GetItemPrefab(spread.CurrencyType);
        int currencyType = UnsafeUtils.ToInt(spread.CurrencyType);
        ItemPreCreateData data = Ask(
            spread.OnPreCreate,
            new ItemPreCreateData(prefab, CancelSpawn: false, spread.SpreadID, currencyType, 0, spread.ItemContext)
        );
        if (data.Prefab is null)
            Log.Warning($"ItemsSpreadBase - prefab of type {spread.CurrencyType} is null");
        else if (!data.CancelSpawn && ItemsPool.GetItem(data.Prefab) is { } item)
        {
            // The item is placed and owned before the start hook hears of it, so what the hook
            // changes on it holds from the next step on.
            spread.Launch(item, spawnPoint, data);
            StartPath(spread, item);
        }
    }

    private static void StartPath(SpreadContext<T, T2> spread, SpreadItem item)
    {
        var data = new ItemOnPathStartData(item, spread.Settings.OnStartSpawnFX, spread.Settings.OnStartFXScaleMult);
        data = Ask(spread.OnPathStart, data);
        // The hook may have sent the item back to its pool, and then there is nothing left to show
        // an effect for.
        if (data.IsSpawnParticle && spread.StillCarries(item))
            data.Item.StartPathFX.Spawn(data.Item.MyTransform.Position, data.ParticleScaleMult);
    }

    /// <summary>
    /// Callers take the item off the list first, so a hook that stops the spread from in here can't
    /// end the same item twice. One that was called back to its pool is passed over without a word
    /// to the hook.
    /// </summary>
    private static void EndPath(SpreadContext<T, T2> spread, SpreadItem item, bool isEffectAllowed)
    {
        if (!spread.StillCarries(item))
            return;
        var data = new ItemOnPathEndData(item, spread.Settings.OnEndSpawnFX, spread.Settings.OnEndFXScaleMult);
        data = Ask(spread.OnPathEnd, data);
        if (data.IsSpawnParticle && isEffectAllowed)
            data.Item.EndPathFX.Spawn(data.Item.MyTransform.Position, data.ParticleScaleMult);
        item.ReturnToPool();
    }

    private static void Disable(SpreadContext<T, T2> spread, bool waitForItemsDone)
    {
        spread.SpreadState = waitForItemsDone ? SpreadState.WaitForItemsDone : SpreadState.Complete;
        // Starts from the front each time instead of counting, since a hook may empty the list
        // through another stop.
        while (!waitForItemsDone && spread.ItemsList.Count > 0)
        {
            SpreadItem item = spread.ItemsList[0];
            spread.ItemsList.RemoveAt(0);
            EndPath(spread, item, isEffectAllowed: false);
        }
    }

    /// <summary>What a hook makes of its data; one that fails changes nothing.</summary>
    private static TData Ask<TData>(Func<TData, TData>? hook, TData data)
    {
        try
        {
            return hook is null ? data : hook(data);
        }
        catch (Exception e)
        {
            // Only a hook that was called can throw, so it is not null here.
            Faults.Report(hook!, $"A hook of a spread failed to handle {typeof(TData).Name}.", e);
            return data;
        }
    }

    private static bool Exists([NotNullWhen(true)] Transform? place) => place is not null && place.Object.Exists();

    private static ulong Refuse(string reason)
    {
        Log.Warning($"ItemsSpreadBase - Can't start spread because {reason}");
        return 0;
    }
}
