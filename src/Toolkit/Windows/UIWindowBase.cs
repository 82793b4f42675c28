using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Utils;

namespace Toolkit.Windows;

public enum WindowState
{
    Undefined = 0,
    Opening = 1,
    Opened = 2,
    Closing = 3,
    Closed = 4,
}

/// <summary>
/// A window or popup, on the root of its template. Its manager creates it once and from then on opens, closes and feeds it.
/// It tells its parts (everything below that is an <see cref="IWindowComponent"/>, itself included) of every step.
/// </summary>
public abstract class UIWindowBase
    : Component,
        IUIWindow,
        IWindowLifeCircleHandler,
        IWindowUpdateHandler,
        IWindowFixedUpdateHandler,
        IWindowLateUpdateHandler
{
    // Filled and emptied within one collection, which calls none of the parts.
    [ThreadStatic]
    private static List<IWindowComponent>? s_allComponentsBuffer;

    private readonly ComponentsExecuter _componentsExecuter;
    private readonly DataReceivers _dataReceivers = new();
    private int _changes;
    private Canvas? _selfCanvas;
    private CanvasGroup? _selfCanvasGroup;
    private bool _isInteractableByUser;
    private bool _isRaycastableByUser;
    private bool _isAnimating;

    protected UIWindowBase() => _componentsExecuter = new ComponentsExecuter(this, () => _changes);

    /// <summary>Whether the window opens with its animation. That needs a canvas group on it; so does the closing.</summary>
    public bool UseOpenAnimation { get; set; }
    public bool UseCloseAnimation { get; set; }
    public CoroutineAnimation? OpenAnimation { get; set; }
    public CoroutineAnimation? CloseAnimation { get; set; }

    /// <summary>False: the whole object is switched off while closed, not just its canvas.</summary>
    public bool UseCanvasFeature { get; set; } = true;

    /// <summary>Whether data that comes with the opening arrives first, for windows whose opening needs it.</summary>
    public virtual bool IsRecieveDataBeforeOpen => false;

    /// <summary>The end of the scene that it was opened in doesn't close it.</summary>
    public virtual bool OutlivesScene => false;

    /// <summary>It asks something: a press while it is only just springing up was meant for what lay there before.</summary>
    public virtual bool MustBeRead => false;

    internal bool RecieveDataBeforeShowInternal => IsRecieveDataBeforeOpen;

    public WindowState State { get; private set; }
    public bool IsActive => State is WindowState.Opening or WindowState.Opened or WindowState.Closing;
    public bool IsRaycastable => !IsAnimating && _isRaycastableByUser;
    public bool IsInteractable => !IsAnimating && _isInteractableByUser;
    public float OpenAnimationTime => OpenAnimation?.Duration ?? 0;
    public float CloseAnimationTime => CloseAnimation?.Duration ?? 0;

    /// <summary>Keeps the player's hands off while something moves.</summary>
    public bool IsAnimating
    {
        get => _isAnimating;
        set
        {
            _isAnimating = value;
            UpdateCanvasGroupState();
        }
    }

    /// <summary>Once, before anything else.</summary>
    public void Init()
    {
        _selfCanvas = Object.Get<Canvas>();
        if (_selfCanvas is not null)
            _selfCanvas.OverridesSorting = true;
        else
            UseCanvasFeature = false;

        _selfCanvasGroup = Object.Get<CanvasGroup>();
        if (_selfCanvasGroup is not null)
            (_isInteractableByUser, _isRaycastableByUser) = (_selfCanvasGroup.Interactable, _selfCanvasGroup.BlocksPointer);
        else if (UseOpenAnimation || UseCloseAnimation)
        {
            Log.Warning($"{Object.Name} - You can't use animations without canvas group :(");
            (UseOpenAnimation, UseCloseAnimation) = (false, false);
        }
        if (UseOpenAnimation && OpenAnimation is not null)
            OpenAnimation.OnAnimationEnd += OnAnimationDone;
        if (UseCloseAnimation && CloseAnimation is not null)
            CloseAnimation.OnAnimationEnd += OnAnimationDone;

        if (MustBeRead)
            Stage.Of(Loop).ButtonPressed.Add(KeepFromHaste);

        RegisterInterfacesRecursively(this);
        _componentsExecuter.Execute<IWindowCreatedHandler>();
        _componentsExecuter.Execute<IWindowDataListener>();
    }

    /// <summary>Adds the parts at and below an object: what a window creates later joins it here.</summary>
    public void RegisterInterfacesRecursively<T>(T item)
        where T : Component
    {
        List<IWindowComponent> parts = s_allComponentsBuffer ??= [];
        ObjectsUtils.CollectObjectsByType(item.Transform, parts);
        foreach (IWindowComponent part in parts)
            _componentsExecuter.AddComponent(part);
        parts.Clear();
    }

    public void OpenWindow() => Open();

    public void Open()
    {
        if (IsDestroyed || State is WindowState.Opening or WindowState.Opened)
            return;
        StopAnimations();
        bool isAnimated = TryPlay(UseOpenAnimation, OpenAnimation);
        SetWindowState(isAnimated ? WindowState.Opening : WindowState.Opened, callEvents: true);
    }

    public void CloseWindow() => CloseWindow(forceClose: false);

    public void CloseWindow(bool forceClose) => Close(callInternalMethod: true, forceClose);

    /// <summary>Forced, it is gone at once; without the internal methods, none of its parts hears of it.</summary>
    public void Close(bool callInternalMethod, bool force)
    {
        if (IsDestroyed || State is WindowState.Closing or WindowState.Closed)
            return;
        StopAnimations();
        bool isAnimated = !force && TryPlay(UseCloseAnimation, CloseAnimation);
        SetWindowState(isAnimated ? WindowState.Closing : WindowState.Closed, callInternalMethod);
    }

    public void SetCanvasOrder(int order)
    {
        if (_selfCanvas is not null)
            _selfCanvas.Order = order;
    }

    public void DoUpdate()
    {
        if (State == WindowState.Opened)
            _componentsExecuter.Execute<IWindowUpdateHandler>();
    }

    public void DoLateUpdate()
    {
        if (State == WindowState.Opened)
            _componentsExecuter.Execute<IWindowLateUpdateHandler>();
    }

    public void DoFixedUpdate()
    {
        if (State == WindowState.Opened)
            _componentsExecuter.Execute<IWindowFixedUpdateHandler>();
    }

    public void RegisterDataListener<T>(Action<T>? handler) => RegisterDataListenerInternal(handler);

    internal void RegisterDataListenerInternal<T>(Action<T>? handler)
    {
        if (handler is not null)
            _dataReceivers.Add(handler);
    }

    public void RefreshData<T>(T data)
    {
        if (!_dataReceivers.Deliver(data))
            Log.Warning($"Window {GetType().Name} dont have reciever for {typeof(T).Name} data type");
    }

    public void RefreshData<T1, T2>(T1 data1, T2 data2)
    {
        RefreshData(data1);
        RefreshData(data2);
    }

    public void RefreshData<T1, T2, T3>(T1 data1, T2 data2, T3 data3)
    {
        RefreshData(data1, data2);
        RefreshData(data3);
    }

    public void RefreshData<T1, T2, T3, T4>(T1 data1, T2 data2, T3 data3, T4 data4)
    {
        RefreshData(data1, data2);
        RefreshData(data3, data4);
    }

    public virtual void OnCreated() { }

    public virtual void OnOpening() { }

    public virtual void OnOpened() { }

    public virtual void OnClosing() { }

    public virtual void OnClosed() { }

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnFixedUpdate() { }

    private void KeepFromHaste(Button pressed) =>
        pressed.IsSpent |= State == WindowState.Opening && pressed.Object.GetInParents<UIWindowBase>() == this;

    private static bool TryPlay(bool isUsed, CoroutineAnimation? animation)
    {
        if (!isUsed || animation is null)
            return false;
        animation.Play();
        return true;
    }

    private void StopAnimations()
    {
        OpenAnimation?.Stop();
        CloseAnimation?.Stop();
    }

    private void OnAnimationDone(CoroutineAnimation animation)
    {
        // One that was over when it was stopped still reports its end, and may do so in the time of the other.
        if (State == WindowState.Opening && animation == OpenAnimation)
            SetWindowState(WindowState.Opened, callEvents: true);
        else if (State == WindowState.Closing && animation == CloseAnimation)
            SetWindowState(WindowState.Closed, callEvents: true);
    }

    /// <summary>
    /// With events, the parts always hear of the way before they hear of the arrival. One of them may open or close
    /// the window while it is told: then that change holds, and this one ends where it is.
    /// </summary>
    private void SetWindowState(WindowState next, bool callEvents)
    {
        int change = ++_changes;
        if (callEvents && next == WindowState.Closed && State != WindowState.Closing)
        {
            State = WindowState.Closing;
            CallWindowStateChangeEvent();
        }
        else if (callEvents && next == WindowState.Opened && State != WindowState.Opening)
        {
            if (State == WindowState.Closed)
                SetCanvasActive(true);
            State = WindowState.Opening;
            CallWindowStateChangeEvent();
        }
        if (change != _changes)
            return;
        State = next;
        UpdateCanvasGroupState();
        if (State == WindowState.Opening)
            SetCanvasActive(true);
        if (callEvents)
            CallWindowStateChangeEvent();
        if (change == _changes && State == WindowState.Closed)
            SetCanvasActive(false);
    }

    private void CallWindowStateChangeEvent()
    {
        switch (State)
        {
            case WindowState.Opening:
                _componentsExecuter.Execute<IWindowOpeningHandler>();
                break;
            case WindowState.Opened:
                _componentsExecuter.Execute<IWindowOpenedHandler>();
                break;
            case WindowState.Closing:
                _componentsExecuter.Execute<IWindowClosingHandler>();
                break;
            case WindowState.Closed:
                _componentsExecuter.Execute<IWindowClosedHandler>();
                break;
        }
    }

    /// <summary>A closed window's object stays active where it can, so that its parts go on living out of sight.</summary>
    private void SetCanvasActive(bool on)
    {
        if (UseCanvasFeature && _selfCanvas is not null)
            _selfCanvas.Enabled = on;
        else
            Object.ActiveSelf = on;
    }

    private void UpdateCanvasGroupState()
    {
        if (_selfCanvasGroup is not null)
            (_selfCanvasGroup.BlocksPointer, _selfCanvasGroup.Interactable) = (IsRaycastable, IsInteractable);
    }
}
