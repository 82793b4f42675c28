using System.Runtime.InteropServices;
using System.Text.Json.Serialization;
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Lists;

namespace Toolkit.LocalEvents;

/// <summary>
/// Where the parts of one object meet: an event raised here runs its listeners and those of all aggregators below.
/// It never travels up by itself. Being disabled doesn't keep an aggregator from hearing its parent.
/// </summary>
public sealed partial class LESAggregator : LESCodeEventsAggregatorBase
{
    private readonly List<LESAggregator> _children = [];
    private readonly List<ILESRawListener> _uninitialized = [];
    private readonly Dictionary<long, EventCallbacksContainer> _callbacks = [];
    private bool _isInitializing;

    public LESAggregator() => Channels = new ChannelsModule(this);

    /// <summary>The channels to hear from the start; later ones come and go by <see cref="Channels"/>.</summary>
    public List<LESEventsChannel> channels { get; } = [];

    public bool AllowRecieveChannelEvents { get; set; } = true;
    public bool AllowRecieveChannelEventsWhenDisabled { get; set; }

    /// <summary>The components to add at initialisation.</summary>
    public List<LESComponent> OnActiveteAddComponentsList { get; } = [];

    /// <summary>Takes in every listener on this object and below, so that nobody needs to list them.</summary>
    public bool AutoCollectListenersOnInit { get; set; }

    public bool AutoFindParentAggregatorOnInit { get; set; } = true;

    /// <summary>Whose initialisation comes before this one's.</summary>
    public LESAggregator? HashedParentAggregator { get; set; }

    /// <summary>When off, neither this aggregator nor what hangs below it hears the events from above.</summary>
    public bool AllowReceiveParentEvents { get; set; } = true;

    [JsonIgnore]
    public ChannelsModule Channels { get; }
    public LESAggregator? RootEventService { get; private set; }
    public LESAggregator? ParentEventService { get; private set; }
    public bool IsRootEventService => RootEventService is null;
    public int AggregatorsCount => _children.Count;
    public bool IsEnabled { get; private set; }
    public bool IsInited { get; private set; }
    public bool CanRecieveChannelEvent => AllowRecieveChannelEvents && (IsEnabled || AllowRecieveChannelEventsWhenDisabled);

    public override void Invoke<T>(T value)
    {
        // A selector of a derived class lands here too, and means the event it names.
        if (value is LESDoEventSelector selector)
            Invoke(selector);
        else if (LESUtils.IsEnumEvent(value, out long hash))
            InvokeFull(value, hash);
        else
            InvokeOnlyCodeEvents(value);
    }

    /// <summary>Fires a selector from here, once a frame.</summary>
    public void Invoke(LESDoEventSelector? selector) => selector?.DoEvent(this, oneCallPerFrame: true);

    public void InvokeFull<T>(T value, long hash)
    {
        base.Invoke(value);
        InvokeEnumByHashcodeSelf(hash);
        // Children may come and go while their siblings answer.
        for (int i = 0; i < _children.Count; i++)
            if (_children[i].AllowReceiveParentEvents)
                _children[i].InvokeFull(value, hash);
    }

    public void InvokeOnlyCodeEvents<T>(T value)
    {
        base.Invoke(value);
        for (int i = 0; i < _children.Count; i++)
            if (_children[i].AllowReceiveParentEvents)
                _children[i].InvokeOnlyCodeEvents(value);
    }

    public void InvokeEnumEventRecurcive(long hash)
    {
        InvokeEnumByHashcodeSelf(hash);
        for (int i = 0; i < _children.Count; i++)
            if (_children[i].AllowReceiveParentEvents)
                _children[i].InvokeEnumEventRecurcive(hash);
    }

    public void InvokeEnumByHashcodeSelf(long hash)
    {
        if (_callbacks.TryGetValue(hash, out EventCallbacksContainer? callbacks))
            callbacks.Run();
    }

    /// <summary>Runs once: when the event next arrives here, or when so many seconds of game time have passed.</summary>
    public PackedDataID AddOneShotCallback<T>(T value, float timeout, Action? callback)
        where T : struct, Enum => AddOneShotCallback(typeof(T), value, timeout, callback);

    public PackedDataID AddOneShotCallback<T>(Type? enumType, T value, float timeout, Action? callback)
    {
        PackedDataID oneShot = LES_DataSystems.OneShotCallbacksSystem.Add(
            new LES_OneShotCallbackTimeout(timeout, callback, this),
            UpdateMethod.Update
        );
        CallbacksOf(LESUtils.GetHashCode(enumType, value)).AddOneShot(oneShot);
        return oneShot;
    }

    /// <summary>
    /// Raises an event and waits for the one that answers it. Where nobody here listens there is nothing to wait for,
    /// and the callback runs at once.
    /// </summary>
    public PackedDataID InvokeWithCallback<TEvent, TAnswer>(TEvent value, TAnswer answer, float timeout, Action? callback)
        where TEvent : struct, Enum
        where TAnswer : struct, Enum
    {
        long hash = LESUtils.GetHashCode(typeof(TEvent), value);
        PackedDataID oneShot = default;
        if (_callbacks.TryGetValue(hash, out EventCallbacksContainer? listening) && listening.HasListeners)
            oneShot = AddOneShotCallback(answer, timeout, callback);
        else
            Faults.CallEach(callback);
        InvokeEnumEventRecurcive(hash);
        return oneShot;
    }

    /// <summary>Forgets those that wait for an event, without running them.</summary>
    public void RemoveOneShotCallbacksByEventType<T>(T value)
        where T : struct, Enum
    {
        if (_callbacks.TryGetValue(LESUtils.GetHashCode(typeof(T), value), out EventCallbacksContainer? callbacks))
            callbacks.ProcessOneShotCalbacksList(invokeCallbacks: false);
    }

    public void RemoveAllOneShotCallbacks()
    {
        foreach (EventCallbacksContainer callbacks in _callbacks.Values)
            callbacks.ProcessOneShotCalbacksList(invokeCallbacks: false);
    }

    public void AddListener(ILESRawListener? listener)
    {
        if (listener is null)
            return;
        listener.SetCurrentLocalEventsService(this);
        AddListenerToInitQueue(listener);
        if (listener is not ILESListener reacting)
            return;
        reacting.HashCallbacks();
        for (int i = 0; i < reacting.ContainersCount; i++)
            if (reacting.GetContainer(i) is { EnumValue: not null } container)
                CallbacksOf(container.EventHashCode).Add(container.Callback);
    }

    public void RemoveListener(ILESRawListener? listener)
    {
        if (listener is null)
            return;
        listener.SetCurrentLocalEventsService(null);
        if (listener is not ILESListener reacting)
            return;
        for (int i = 0; i < reacting.ContainersCount; i++)
            if (
                reacting.GetContainer(i) is { EnumValue: not null } container
                && _callbacks.TryGetValue(container.EventHashCode, out EventCallbacksContainer? callbacks)
            )
                callbacks.Remove(container.Callback);
    }

    /// <summary>Sets up this aggregator, after those above it that still wait for the same.</summary>
    public void Initialize()
    {
        if (IsInited)
            return;
        LES_DataSystems.Initialize();
        if (AutoFindParentAggregatorOnInit)
            HashedParentAggregator ??= Object.GetInParents<LESAggregator>(includeSelf: false);
        if (HashedParentAggregator is { IsInited: false } parent)
            parent.Initialize();
        // The one above reaches only those it has taken in.
        InitializeInternal();
    }

    public void CollectChildComponents(bool addComponentsAndSubscribe)
    {
        LESUtils.CollectListeners(this, Object, OnActiveteAddComponentsList, addComponentsAndSubscribe);
        if (addComponentsAndSubscribe)
            AddHashedComponents();
    }

    /// <summary>Adds what is listed and isn't here yet.</summary>
    public void AddHashedComponents()
    {
        for (int i = 0; i < OnActiveteAddComponentsList.Count; i++)
            if (!Has(OnActiveteAddComponentsList[i]))
                AddComponent(OnActiveteAddComponentsList[i]);
    }

    /// <summary>One that is let go keeps its link to the root it had.</summary>
    public void SetParentService(LESAggregator? parent)
    {
        LESAggregator? oldRoot = RootEventService;
        if (parent is not null)
            (ParentEventService, RootEventService) = (parent, parent.RootEventService ?? parent);
        else if (RootEventService == ParentEventService)
            (ParentEventService, RootEventService) = (null, null);
        else
            ParentEventService = RootEventService;
        if (RootEventService != oldRoot)
            for (int i = 0; i < _children.Count; i++)
                _children[i].SetParentService(this);
    }

    /// <summary>Lets go of everyone who listens here.</summary>
    public void ForceClean()
    {
        ClearCodeEventSubscribes();
        Channels.Unsubscribe();
        RemoveAllComponents();
    }

    public override void RemoveAllComponents()
    {
        RemoveAllOneShotCallbacks();
        // Whoever hears of it may want to leave by itself, and finds that done.
        ILESComponent[] members = [.. Members];
        base.RemoveAllComponents();
        _children.Clear();
        _callbacks.Clear();
        foreach (ILESComponent component in members)
            (component as ILESRawListener)?.SetCurrentLocalEventsService(null);
    }

    protected override void OnAddComponent(ILESComponent component)
    {
        if (component is ILESRawListener listener)
            AddListener(listener);
        else if (component is LESAggregator child)
        {
            _children.Add(child);
            child.SetParentService(this);
        }
    }

    protected override void OnRemoveComponent(ILESComponent component)
    {
        if (component is ILESRawListener listener)
            RemoveListener(listener);
        else if (component is LESAggregator child)
        {
            _children.Remove(child);
            child.SetParentService(null);
        }
    }

    protected override void WhenCreated() => Initialize();

    protected override void WhenEnabled()
    {
        IsEnabled = true;
        Channels.Subscribe();
    }

    protected override void WhenDisabled()
    {
        IsEnabled = false;
        if (!AllowRecieveChannelEventsWhenDisabled)
            Channels.Unsubscribe();
    }

    protected override void WhenDestroyed()
    {
        // A hero changes parts all the time; the old ones must not pile up in it.
        ParentEventService?.RemoveComponent(this);
        ForceClean();
    }

    private EventCallbacksContainer CallbacksOf(long hash)
    {
        ref EventCallbacksContainer? callbacks = ref CollectionsMarshal.GetValueRefOrAddDefault(_callbacks, hash, out _);
        return callbacks ??= new EventCallbacksContainer();
    }

    private void InitializeInternal()
    {
        if (IsInited || _isInitializing)
            return;
        _isInitializing = true;
        Channels.Initialize(channels);
        if (AllowRecieveChannelEventsWhenDisabled)
            Channels.Subscribe();
        if (AutoCollectListenersOnInit)
            CollectChildComponents(addComponentsAndSubscribe: true);
        else
            AddHashedComponents();
        for (int i = 0; i < _children.Count; i++)
            _children[i].InitializeInternal();
        InitializeListenersInQueue();
        IsInited = true;
    }

    private void InitializeListenersInQueue()
    {
        // Whoever is set up may bring others that want the same.
        while (_uninitialized.Count > 0)
        {
            ILESRawListener next = _uninitialized[0];
            _uninitialized.RemoveAt(0);
            SetUp(next);
        }
    }

    private static void SetUp(ILESRawListener listener)
    {
        try
        {
            listener.Initialize();
        }
        catch (Exception e)
        {
            Faults.Report(listener, $"{listener.GetType().Name} can't be set up for its local events.", e);
        }
    }

    /// <summary>The listeners of a tree that is still being set up wait together, in the order they ask for.</summary>
    private void AddListenerToInitQueue(ILESRawListener listener)
    {
        if (IsInited)
        {
            SetUp(listener);
            return;
        }
        List<ILESRawListener> queue = RootEventService is { IsInited: false } root ? root._uninitialized : _uninitialized;
        int at = queue.FindIndex(queued => queued.InitializeOrder >= listener.InitializeOrder);
        queue.Insert(at < 0 ? queue.Count : at, listener);
    }
}
