using Engine.Diagnostics;
using Engine.Scenes;
using Orix.Addressed;

namespace Orix.Pool;

/// <summary>
/// Stands on the root of a template whose copies are pooled; <typeparamref name="T"/> is the deriving class itself.
/// The template's own component, read from its prototype, is what pools are asked with.
/// </summary>
public abstract class PoolableComponent<T> : Component, IPoolableItem
    where T : PoolableComponent<T>
{
    private bool _isReturning;

    public SceneObject EngineObject => Object;
    public Type ClassType => typeof(T);
    public int RuntimeID => Object.Template?.Id ?? 0;
    public bool IsInPool => _isReturning || IsDestroyed || (Object.Pool is { } pool && !pool.IsOut(Object));
    public bool IsPrefab => Object.Scene is null;
    public bool IsCreatedByPool => Object.Pool is not null;
    public AssetReference? AssetReference { get; private set; }
    IItemsPool IPoolableItem.ItemsPool => ItemsPool<T>.Instance;

    /// <summary>Called at the next return, and then forgotten.</summary>
    public Action? OnReturnedToPool { get; set; }

    public void SetAssetReference(AssetReference? reference) => AssetReference = reference;

    public bool IsCreatedFrom(T template) => RuntimeID == template.RuntimeID;

    /// <summary>Puts it to sleep until it is needed again. One that was placed by hand has no pool to go to and is destroyed.</summary>
    public void ReturnToPool()
    {
        if (IsInPool)
            return;
        // Until its hooks have run it is neither in use nor free: none of them can return it twice or be handed it again.
        _isReturning = true;
        Object.ActiveSelf = false;
        Action? returned = OnReturnedToPool;
        OnReturnedToPool = null;
        Faults.CallEach(returned);
        Run(static item => item.OnDeactivated());
        if (Object.Pool is { } pool)
            pool.Return(Object);
        else
            Object.Destroy();
        _isReturning = false;
    }

    /// <summary>Once, when the pool has made it: its created hooks have run, and it is about to go to sleep.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>At every take, in its place and awake.</summary>
    protected internal virtual void OnActivated() { }

    /// <summary>At every return, asleep already.</summary>
    protected internal virtual void OnDeactivated() { }

    /// <summary>What fails in one item must not keep the others from coming and going.</summary>
    internal void Run(Action<PoolableComponent<T>> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception e)
        {
            Faults.Report(this, $"{typeof(T).Name} on '{Object.Name}' failed.", e);
        }
    }
}
