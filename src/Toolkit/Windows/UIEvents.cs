/*
 * Forwards static calls to the window manager registered for an id's enum type. Managers enter
 * through Subscribe and leave through Unsubscribe; the table they share hangs on the current
 * GameLoop, not on a static field. The generic calls look their manager up with Find and pass the
 * arguments on, while HideAllWindows goes through the whole table.
 */
using Engine.Scenes;

namespace Toolkit.Windows;

/// <summary>
/// Addresses windows by their ids alone: the id's enumeration says which manager has it.
/// While a channel has no manager, nothing happens and nothing is open.
/// </summary>
public static class UIEvents
{
    /// <summary>
    /// The table is made and installed on first use, even if that use is only a query.
    /// </summary>
    private static Channels Current => GameLoop.Current.TryGet<Channels>() ?? GameLoop.Current.Install(new Channels());

    /// <summary>
    /// A later manager for the same enum type replaces the earlier one.
    /// </summary>
    public static void Subscribe(IUIManager manager) => Current.Managers[manager.WindowEnumType] = manager;

    /// <summary>An old manager that goes after its successor came leaves that one in place.</summary>
    public static void Unsubscribe(IUIManager manager)
    {
        if (Current.Managers.GetValueOrDefault(manager.WindowEnumType) == manager)
            Current.Managers.Remove(manager.WindowEnumType);
    }

    public static bool TryGetUIManager<TId>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out UIManagerBase<TId>? manager)
        where TId : struct, Enum => (manager = Find<TId>()) is not null;

    public static void ShowWindow<TId>(TId id)
        where TId : struct, Enum => Find<TId>()?.OpenWindow(id);

    /// <summary>
    /// When T is inferred, it is the argument's declared type, not its runtime class: an object
    /// held in a base-class variable is sent as that base class. DataReceivers matches on exactly
    /// such a type, so write T out where the two differ.
    /// </summary>
    public static void ShowWindow<TId, T>(TId id, T data)
        where TId : struct, Enum => Find<TId>()?.OpenWindow(id, data);

    public static void ShowWindow<TId, T1, T2>(TId id, T1 data1, T2 data2)
        where TId : struct, Enum => Find<TId>()?.OpenWindow(id, data1, data2);

    public static void ShowWindow<TId, T1, T2, T3>(TId id, T1 data1, T2 data2, T3 data3)
        where TId : struct, Enum => Find<TId>()?.OpenWindow(id, data1, data2, data3);

    public static void ShowWindow<TId, T1, T2, T3, T4>(TId id, T1 data1, T2 data2, T3 data3, T4 data4)
        where TId : struct, Enum => Find<TId>()?.OpenWindow(id, data1, data2, data3, data4);

    public static void SendData<TId, T>(TId id, T data)
        where TId : struct, Enum => Find<TId>()?.SendData(id, data);

    public static void SendData<TId, T1, T2>(TId id, T1 data1, T2 data2)
        where TId : struct, Enum => Find<TId>()?.SendData(id, data1, data2);

    public static void SendData<TId, T1, T2, T3>(TId id, T1 data1, T2 data2, T3 data3)
        where TId : struct, Enum => Find<TId>()?.SendData(id, data1, data2, data3);

    public static void SendData<TId, T1, T2, T3, T4>(TId id, T1 data1, T2 data2, T3 data3, T4 data4)
        where TId : struct, Enum => Find<TId>()?.SendData(id, data1, data2, data3, data4);

    public static void HideWindow<TId>(TId id)
        where TId : struct, Enum => Find<TId>()?.CloseWindow(id);

    public static void HideAllWindowsByType<TId>()
        where TId : struct, Enum => Find<TId>()?.CloseAllWindows();

    public static void HideAllWindows()
    {
        // Works on a copy, because closing windows may run code that subscribes a manager, and a
        // dictionary that gains an entry during a loop throws.
        foreach (IUIManager manager in Current.Managers.Values.ToArray())
            manager.CloseAllWindows();
    }

    public static bool IsWindowOpen<TId>(TId id)
        where TId : struct, Enum => Find<TId>()?.IsWindowOpen(id) ?? false;

    public static bool IsAnyWindowOpen<TId>()
        where TId : struct, Enum => Find<TId>()?.IsAnyWindowOpen() ?? false;

    /// <summary>Fades the whole channel.</summary>
    public static void SetAlphaGlobal<TId>(bool isVisible, float duration)
        where TId : struct, Enum
    {
        // The duration goes to the manager unchanged in both directions.
        if (isVisible)
            Find<TId>()?.ShowCanvasGroup(duration);
        else
            Find<TId>()?.HideCanvasGroup(duration);
    }

    /// <summary>
    /// Gives null both when nothing is registered and when the registered manager doesn't derive
    /// from UIManagerBase for this id type. Such a manager can't be reached by id, but
    /// HideAllWindows still closes its windows.
    /// </summary>
    private static UIManagerBase<TId>? Find<TId>()
        where TId : struct, Enum => Current.Managers.GetValueOrDefault(typeof(TId)) as UIManagerBase<TId>;

    /// <summary>Those of one game.</summary>
    private sealed class Channels
    {
        /// <summary>
        /// Keyed by the manager's WindowEnumType, so each enum type has at most one manager at a
        /// time.
        /// </summary>
        public Dictionary<Type, IUIManager> Managers { get; } = [];
    }
}
