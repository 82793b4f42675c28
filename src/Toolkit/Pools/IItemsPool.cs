using System.Numerics;

namespace Orix.Pool;

/// <summary>The pool of one class, for those who only know that a thing is pooled.</summary>
public interface IItemsPool
{
    Type ClassType { get; }

    IPoolableItem? GetItem(IPoolableItem template, Vector3 position, Quaternion rotation);

    /// <summary>How many copies of a template are out.</summary>
    int GetActiveItemsOnScene(IPoolableItem? template);

    void PreCreateItems(IPoolableItem? template, int count);

    void ReturnAllToPool();
}

/// <summary>Tells how well a pool is filled.</summary>
public interface IDebuggablePool
{
    PoolDebugInfo GetDebugInfo();
}

public readonly record struct PoolDebugInfo(string ClassName, int Active, int Inactive)
{
    public int Total => Active + Inactive;
}
