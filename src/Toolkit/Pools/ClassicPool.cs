using Engine.Scenes;

namespace Orix.ClassicPool;

/// <summary>Keeps used plain objects of one class for the next who needs one. The game has one such pool a class.</summary>
public sealed class ClassicPool<T>
    where T : class
{
    private readonly HashSet<T> _pooledItemsHash = new(32, ReferenceEqualityComparer.Instance);
    private readonly Stack<T> _pooledItems = new(32);

    public static ClassicPool<T> Instance => GameLoop.Current.GetOrCreate<ClassicPool<T>>();

    public Func<T> CreateNewMethod { get; set; } = Activator.CreateInstance<T>;

    /// <summary>Clears an object when it is handed out again, not when it comes back.</summary>
    public Action<T> ResetItemMethod { get; set; } = static _ => { };

    public T GetItem()
    {
        if (!_pooledItems.TryPop(out T? item))
            return CreateNewMethod();
        _pooledItemsHash.Remove(item);
        ResetItemMethod(item);
        return item;
    }

    /// <summary>What lies in the pool already is not taken twice.</summary>
    public void ReturnObject(T? item)
    {
        if (item is not null && _pooledItemsHash.Add(item))
            _pooledItems.Push(item);
    }

    /// <summary>Fills the pool up to a number of objects.</summary>
    public void Prewarm(int count)
    {
        while (_pooledItems.Count < count)
            ReturnObject(CreateNewMethod());
    }

    public void Clear()
    {
        _pooledItemsHash.Clear();
        _pooledItems.Clear();
    }
}
