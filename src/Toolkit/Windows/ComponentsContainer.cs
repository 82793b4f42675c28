using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Windows;

/// <summary>
/// The parts of a window that share one interface, in the order they came. They may come, go and call each other
/// while they are being called: newcomers have their turn too.
/// </summary>
/// <param name="moment">Changes with the window's state: steps and frames then out of date spare the parts that are left.</param>
public sealed class ComponentsContainer<T>(IUIWindow ownerWindow, Func<int>? moment = null)
    where T : class, IWindowComponent
{
    /// <summary>For interfaces that nothing calls.</summary>
    public static readonly Action EmptyAction = static () => { };

    private readonly List<T?> _components = [];
    private int _runs;

    public void Add(T component) => _components.Add(component);

    /// <summary>Leaves a gap, for a call under way counts its steps; the gaps close after it.</summary>
    public void Remove(T component)
    {
        int index = _components.IndexOf(component);
        if (index < 0)
            return;
        _components[index] = null;
        CloseGaps();
    }

    /// <summary>What calls the parts the way their interface wants it.</summary>
    public Action GetExecuteHandler() =>
        typeof(T) switch
        {
            var type when type == typeof(IWindowDataListener) => OnDataListener,
            var type when type == typeof(IWindowCreatedHandler) => OnCreate,
            var type when type == typeof(IWindowOpeningHandler) => OnOpening,
            var type when type == typeof(IWindowOpenedHandler) => OnOpened,
            var type when type == typeof(IWindowClosingHandler) => OnClosing,
            var type when type == typeof(IWindowClosedHandler) => OnClosed,
            var type when type == typeof(IWindowUpdateHandler) => OnUpdate,
            var type when type == typeof(IWindowLateUpdateHandler) => OnLateUpdate,
            var type when type == typeof(IWindowFixedUpdateHandler) => OnFixedUpdate,
            _ => EmptyAction,
        };

    public void OnDataListener() => CallAll(static (part, window) => ((IWindowDataListener)part).OnRegisterDataCallbacks(window));

    public void OnCreate() => CallAll(static (part, _) => ((IWindowCreatedHandler)part).OnCreated());

    public void OnOpening() => CallInTime(static (part, _) => ((IWindowOpeningHandler)part).OnOpening());

    public void OnOpened() => CallInTime(static (part, _) => ((IWindowOpenedHandler)part).OnOpened());

    public void OnClosing() => CallInTime(static (part, _) => ((IWindowClosingHandler)part).OnClosing());

    public void OnClosed() => CallInTime(static (part, _) => ((IWindowClosedHandler)part).OnClosed());

    public void OnUpdate() =>
        CallInTime(
            static (part, _) =>
            {
                if (part.isActiveAndEnabled)
                    ((IWindowUpdateHandler)part).OnUpdate();
            }
        );

    public void OnLateUpdate() =>
        CallInTime(
            static (part, _) =>
            {
                if (part.isActiveAndEnabled)
                    ((IWindowLateUpdateHandler)part).OnLateUpdate();
            }
        );

    public void OnFixedUpdate() =>
        CallInTime(
            static (part, _) =>
            {
                if (part.isActiveAndEnabled)
                    ((IWindowFixedUpdateHandler)part).OnFixedUpdate();
            }
        );

    private void CallAll(Action<T, IUIWindow> call) => Call(call, null);

    private void CallInTime(Action<T, IUIWindow> call) => Call(call, moment);

    /// <summary>One part that fails is logged once and stops no other.</summary>
    private void Call(Action<T, IUIWindow> call, Func<int>? now)
    {
        int begun = now?.Invoke() ?? 0;
        _runs++;
        for (int i = 0; i < _components.Count && (now?.Invoke() ?? 0) == begun; i++)
        {
            if (_components[i] is not { } component)
                continue;
            if (component is Component { IsDestroyed: true })
            {
                _components[i] = null;
                continue;
            }
            try
            {
                call(component, ownerWindow);
            }
            catch (Exception e)
            {
                Faults.Report(component, $"{component.GetType().Name} failed as {typeof(T).Name}.", e);
            }
        }
        _runs--;
        CloseGaps();
    }

    private void CloseGaps()
    {
        if (_runs == 0)
            _components.RemoveAll(static component => component is null);
    }
}
