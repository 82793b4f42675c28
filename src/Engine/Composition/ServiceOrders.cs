namespace Engine.Composition;

/// <summary>
/// Sorted services of one kind: lower orders first, equal ones as they were bound.
/// The array is replaced on every change, so a running pass keeps the one it began with.
/// </summary>
internal sealed class ServiceOrders<T>
    where T : class
{
    private readonly Dictionary<Type, int> _orders = [];
    private readonly List<(int Order, int Place, T Service)> _sorted = [];

    public T[] Services { get; private set; } = [];

    /// <summary>The order may be given for the class itself or for anything it extends.</summary>
    public void SetOrder(Type type, int order) => _orders[type] = order;

    public void Add(T service, int place)
    {
        int order = OrderOf(service.GetType());
        int at = _sorted.FindIndex(s => (s.Order, s.Place).CompareTo((order, place)) > 0);
        _sorted.Insert(at < 0 ? _sorted.Count : at, (order, place, service));
        Services = [.. _sorted.Select(s => s.Service)];
    }

    private int OrderOf(Type type)
    {
        if (_orders.TryGetValue(type, out int own))
            return own;
        foreach ((Type wider, int order) in _orders)
            if (wider.IsAssignableFrom(type))
                return order;
        return 0;
    }
}
