/*
 * Stores hidden text views by template and text hash, so that a view can be shown again with its
 * text already laid out. Get pops a matching view or takes a fresh one from the general pools, and
 * hands out the key that Return needs to file it again. Update must be called with the time
 * passed, as it drives the clean-up of texts that nobody asks for any more.
 */
using System.Runtime.InteropServices;
using Engine.Scenes;

namespace Game.Battle.Views;

/// <summary>
/// Keeps texts that were shown together with what they say: the same "12" flies up again and again, and laying a text out
/// costs more than showing it.
/// </summary>
public sealed class FloatingTextPool(ObjectPools pools) : IDisposable
{
    private const float POOLS_CLEANUP_DELAY = 30;
    private const float POOL_CLEANUP_IF_INACTIVE_DELAY = 30;

    private readonly Dictionary<long, Container> _typeToContainer = [];
    private float _elapsedTime;
    private float _nextCleanupTime = POOLS_CLEANUP_DELAY;

    public bool CanCleanup => _elapsedTime >= _nextCleanupTime;

    /// <param name="isReuse">The view comes from elsewhere and doesn't say the text yet.</param>
    public EntityView Get(EntityView template, int textHash, out long key, out bool isReuse)
    {
        // The template's id fills the upper 32 bits and the hash the lower. The cast to uint keeps
        // a negative hash from spilling over the id: id 3 with hash -1 gives 0x3FFFFFFFF.
        key = ((long)template.Object.Id << 32) | (uint)textHash;
        Container container = ContainerOf(key);
        container.LastUsedTime = _elapsedTime;
        isReuse = !container.Pool.TryPop(out EntityView? view);
        if (view is null)
            return pools.Take(template.Object.Template!).Require<EntityView>();
        view.Object.ActiveSelf = true;
        return view;
    }

    public void Return(EntityView? view, long key)
    {
        if (view is null || view.IsDestroyed)
            return;
        view.Object.ActiveSelf = false;
        ContainerOf(key).Pool.Push(view);
    }

    public void Update(float delta)
    {
        _elapsedTime += delta;
        if (!CanCleanup)
            return;
        SetNextCleanupTime();
        // Only Get renews LastUsedTime. A text last taken at 10 seconds survives the sweep at 30,
        // being 20 old, and is emptied at the one at 60.
        foreach (Container container in _typeToContainer.Values)
            if (_elapsedTime - container.LastUsedTime >= POOL_CLEANUP_IF_INACTIVE_DELAY)
                container.Reset();
    }

    public void SetNextCleanupTime() => _nextCleanupTime = _elapsedTime + POOLS_CLEANUP_DELAY;

    public void Dispose()
    {
        foreach (Container container in _typeToContainer.Values)
            container.Reset();
        _typeToContainer.Clear();
    }

    private Container ContainerOf(long key)
    {
        // The reference points into the dictionary's own storage, so it has to be filled before
        // anything else is added there.
        ref Container? container = ref CollectionsMarshal.GetValueRefOrAddDefault(_typeToContainer, key, out _);
        return container ??= new Container();
    }

    private sealed class Container
    {
        public Stack<EntityView> Pool { get; } = new(8);
        public float LastUsedTime { get; set; }

        public void Reset()
        {
            // Views go back to the general pools; the empty container stays usable.
            while (Pool.TryPop(out EntityView? view))
                view.ReturnToPool();
        }
    }
}
