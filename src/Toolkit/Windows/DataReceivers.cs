using Engine.Diagnostics;

namespace Toolkit.Windows;

/// <summary>Handlers by the declared type of what they take.</summary>
internal sealed class DataReceivers
{
    private readonly Dictionary<Type, Delegate> _typeToAction = [];

    public void Add<T>(Action<T> handler) =>
        _typeToAction[typeof(T)] = Delegate.Combine(_typeToAction.GetValueOrDefault(typeof(T)), handler);

    /// <summary>False if no one takes it.</summary>
    public bool Deliver<T>(T data)
    {
        if (!_typeToAction.TryGetValue(typeof(T), out Delegate? handlers))
            return false;
        Faults.CallEach((Action<T>)handlers, data);
        return true;
    }
}
