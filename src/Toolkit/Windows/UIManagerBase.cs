/*
 * Keeps one layer of windows that are looked up by an enum id. Initialize indexes the prefabs and
 * creates those marked PreCreate. Later, opening goes through TryGetWindow and GetOrCreateWindow,
 * which may create a missing window, while sending data, closing by id and asking whether one is
 * open go through Find and pass over an id without a window. Created windows sit in a dictionary
 * for access by id and in a list that the frame calls and the mass closing walk. WhenCreated or
 * WhenStarted may initialize, EveryFrame drops destroyed windows, and WhenDestroyed unsubscribes.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;

namespace Toolkit.Windows;

/// <summary>
/// Shows the windows of one channel by their ids. It creates each window once, below its own object,
/// and keeps it for good. A channel is the enumeration of its ids; <see cref="UIEvents"/> finds it by that.
/// </summary>
public abstract class UIManagerBase<TId> : Component, IUIManager
    where TId : struct, Enum
{
    /// <summary>
    /// Filled in Initialize alone, with the first non-null prefab of each defined id; an id that is
    /// missing here can't be created.
    /// </summary>
    private readonly Dictionary<TId, WindowPrefab<TId>> _typeToWindowInfo = [];
    /// <summary>
    /// A window enters here before its Init and the list only after it; a destroyed one leaves when
    /// Find next meets it.
    /// </summary>
    private readonly Dictionary<TId, UIWindowBase> _typeToWindow = [];
    /// <summary>
    /// In the order in which creation finished: a window that another one creates during its Init
    /// stands before that other.
    /// </summary>
    private readonly List<UIWindowBase> _createdWindows = [];
    private CanvasGroup? _canvasGroup;
    private LayerFade? _fade;
    private bool _isInited;

    public bool DontDestroyOnLoad { get; set; }
    public InitializeMethod InitializeMethod { get; set; }
    public bool OverrideCanvasesOrder { get; set; } = true;

    /// <summary>Creates a window when it is first opened, if it wasn't in advance.</summary>
    public bool AllowAutoInstantiateWindows { get; set; }
    public bool UseUIEvents { get; set; } = true;
    public List<WindowPrefab<TId>> Prefabs { get; } = [];

    public virtual Type WindowEnumType => typeof(TId);

    /// <summary>Of the whole layer; 0 without a canvas group on this object.</summary>
    public float CurrAlpha
    {
        // The group is looked up in Initialize, so until then this reads 0 and setting it changes
        // nothing.
        get => Math.Clamp(_canvasGroup?.Alpha ?? 0, 0, 1);
        set
        {
            if (_canvasGroup is not null)
                _canvasGroup.Alpha = Math.Clamp(value, 0, 1);
        }
    }

    /// <summary>The created windows with their ids.</summary>
    protected IReadOnlyDictionary<TId, UIWindowBase> Windows => _typeToWindow;

    public virtual void Initialize()
    {
        if (_isInited)
            return;
        // Set before the work, so that a call that comes back here from a window created below
        // returns at once.
        _isInited = true;
        _canvasGroup = Object.Get<CanvasGroup>();
        if (_canvasGroup is not null)
            _fade = new LayerFade(_canvasGroup);
        if (UseUIEvents)
            UIEvents.Subscribe(this);
        foreach (WindowPrefab<TId> prefab in Prefabs)
        {
            // An id that the enumeration doesn't define is passed over without a warning. Of two
            // prefabs with the same id the first stays, and the second is only logged.
            if (prefab.Prefab is null)
                Log.Warning($"UIManager contains null prefab with type {prefab.Type}.");
            else if (Enum.IsDefined(prefab.Type) && !_typeToWindowInfo.TryAdd(prefab.Type, prefab))
                Log.Warning($"UIManager contains two or more items with type {prefab.Type}.");
        }
        // A second pass, when all ids are known, so that a window may ask for any other while it
        // is being created. The comparison leaves out duplicates that lost above. Records compare
        // by value, so an equal copy gets through, but then GetOrCreateWindow just returns the
        // existing window.
        foreach (WindowPrefab<TId> prefab in Prefabs)
            if (prefab.PreCreate && _typeToWindowInfo.GetValueOrDefault(prefab.Type) == prefab)
                GetOrCreateWindow(prefab.Type, allowInstantiate: true);
        OnInitialized();
    }

    public void OpenWindow(TId id)
    {
        if (TryGetWindow(id, out UIWindowBase? window))
            window.Open();
    }

    public void OpenWindow<T>(TId id, T data) => Open(id, data, static (window, d) => window.RefreshData(d));

    /// <summary>
    /// The values travel as one tuple, so the static lambda captures nothing. The window still
    /// delivers them one by one: 5 and "a" arrive as RefreshData(5), then RefreshData("a").
    /// </summary>
    public void OpenWindow<T1, T2>(TId id, T1 data1, T2 data2) =>
        Open(id, (data1, data2), static (window, d) => window.RefreshData(d.data1, d.data2));

    public void OpenWindow<T1, T2, T3>(TId id, T1 data1, T2 data2, T3 data3) =>
        Open(id, (data1, data2, data3), static (window, d) => window.RefreshData(d.data1, d.data2, d.data3));

    public void OpenWindow<T1, T2, T3, T4>(TId id, T1 data1, T2 data2, T3 data3, T4 data4) =>
        Open(id, (data1, data2, data3, data4), static (window, d) => window.RefreshData(d.data1, d.data2, d.data3, d.data4));

    /// <summary>For windows that exist, open or not.</summary>
    public void SendData<T>(TId id, T data) => Find(id)?.RefreshData(data);

    public void SendData<T1, T2>(TId id, T1 data1, T2 data2) => Find(id)?.RefreshData(data1, data2);

    public void SendData<T1, T2, T3>(TId id, T1 data1, T2 data2, T3 data3) => Find(id)?.RefreshData(data1, data2, data3);

    public void SendData<T1, T2, T3, T4>(TId id, T1 data1, T2 data2, T3 data3, T4 data4) =>
        Find(id)?.RefreshData(data1, data2, data3, data4);

    public void CloseWindow(TId id) => Find(id)?.CloseWindow();

    public virtual void CloseAllWindows() => CloseAllWindows(callDefabrication: true);

    /// <summary>At once, without animations; only on demand do the windows hear of it.</summary>
    public void CloseAllWindows(bool callDefabrication)
    {
        // By index, because a part that hears of the closing may create a window, and a foreach
        // would throw when the list grows. Windows already closed or destroyed return early from
        // Close.
        for (int i = 0; i < _createdWindows.Count; i++)
            _createdWindows[i].Close(callDefabrication, force: true);
    }

    /// <summary>Closes what belongs to the scene that ends.</summary>
    public void CloseWindowsOfScene()
    {
        for (int i = 0; i < _createdWindows.Count; i++)
            if (!_createdWindows[i].OutlivesScene)
                _createdWindows[i].Close(callInternalMethod: true, force: true);
    }

    /// <summary>
    /// Also true while the window is still opening or closing, since IsActive covers those states.
    /// </summary>
    public bool IsWindowOpen(TId id) => Find(id) is { IsActive: true };

    public bool IsAnyWindowOpen()
    {
        // A destroyed window stays in the list until the next EveryFrame, hence the second
        // condition.
        foreach (UIWindowBase window in _createdWindows)
            if (window is { IsActive: true, IsDestroyed: false })
                return true;
        return false;
    }

    public bool TryGetWindow(TId id, [NotNullWhen(true)] out UIWindowBase? window)
    {
        window = GetOrCreateWindow(id, AllowAutoInstantiateWindows);
        // With automatic creation allowed, GetOrCreateWindow has already logged why there is no
        // window.
        if (window is null && !AllowAutoInstantiateWindows)
            Log.Warning($"UIManager: Can't Show {id} window, because auto instantiate is not allowed or prefab is null");
        return window is not null;
    }

    public UIWindowBase? GetOrCreateWindow(TId id, bool allowInstantiate)
    {
        if (Find(id) is { } known)
            return known;
        if (!allowInstantiate)
            return null;
        if (!_typeToWindowInfo.TryGetValue(id, out WindowPrefab<TId>? prefab))
        {
            Log.Warning($"{GetType().Name}: Can't create {id} window, because prefab is null.");
            return null;
        }
        UIWindowBase window;
        try
        {
            // The prefab can't be null here, as Initialize indexes no null ones. If creation
            // throws, nothing has been registered yet, so the next request tries again.
            window = InstantiateWindow(prefab.Prefab!, Object);
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name}: the window {id} could not be created.", e);
            return null;
        }
        // Known before its parts begin: one of them may ask for this very window.
        _typeToWindow[id] = window;
        // Init must come first, because it finds the canvas that Close switches off. A new
        // window's state is Undefined, not Closed, so Close does its work and hides the window
        // without telling the parts.
        window.Init();
        window.Close(callInternalMethod: false, force: true);
        if (OverrideCanvasesOrder)
            window.SetCanvasOrder(prefab.Order);
        // Added last, so that frame calls and mass closing don't reach a window before it is set
        // up.
        _createdWindows.Add(window);
        return window;
    }

    public void ShowCanvasGroup(float duration) => _fade?.Start(isVisible: true, duration);

    public void HideCanvasGroup(float duration) => _fade?.Start(isVisible: false, duration);

    /// <summary>
    /// An exception thrown here or in an override is logged by GetOrCreateWindow, which then
    /// returns null.
    /// </summary>
    protected virtual UIWindowBase InstantiateWindow(Template template, SceneObject container) =>
        template.AddTo(container).Require<UIWindowBase>();

    protected virtual void OnInitialized() { }

    protected override void WhenCreated()
    {
        // Moved first, so that the windows Initialize creates go below an object that is already
        // in the lasting scene.
        if (DontDestroyOnLoad)
            Object.MoveTo(Loop.Lasting);
        if (InitializeMethod == InitializeMethod.AtCreation)
            Initialize();
    }

    protected override void WhenStarted()
    {
        // With FromScript neither this nor WhenCreated initializes; other code has to call
        // Initialize.
        if (InitializeMethod == InitializeMethod.AtFirstFrame)
            Initialize();
    }

    protected override void WhenDestroyed()
    {
        // The flag is read again here, so it must keep the value it had in Initialize for the two
        // calls to match.
        if (UseUIEvents)
            UIEvents.Unsubscribe(this);
    }

    protected override void EveryFrame()
    {
        // The list shrinks nowhere else, so no index shifts while one of the loops is running.
        _createdWindows.RemoveAll(static window => window.IsDestroyed);
        // By index: a window may create others, and those are reached in the same pass.
        for (int i = 0; i < _createdWindows.Count; i++)
            _createdWindows[i].DoUpdate();
        _fade?.Advance(Clock.Delta);
    }

    protected override void EveryFrameLate()
    {
        for (int i = 0; i < _createdWindows.Count; i++)
            _createdWindows[i].DoLateUpdate();
    }

    protected override void EveryStep()
    {
        for (int i = 0; i < _createdWindows.Count; i++)
            _createdWindows[i].DoFixedUpdate();
    }

    /// <summary>
    /// Open ignores a window that is already open, but the data is delivered all the same, so a
    /// second call refreshes it.
    /// </summary>
    private void Open<TData>(TId id, TData data, Action<UIWindowBase, TData> deliver)
    {
        if (!TryGetWindow(id, out UIWindowBase? window))
            return;
        // Read once, so that the data arrives exactly once, whatever the opening changes.
        bool isDataFirst = window.RecieveDataBeforeShowInternal;
        if (isDataFirst)
            deliver(window, data);
        window.Open();
        if (!isDataFirst)
            deliver(window, data);
    }

    /// <summary>A window that something destroyed makes room for a new one.</summary>
    private UIWindowBase? Find(TId id)
    {
        if (!_typeToWindow.TryGetValue(id, out UIWindowBase? window))
            return null;
        if (!window.IsDestroyed)
            return window;
        _typeToWindow.Remove(id);
        return null;
    }
}
