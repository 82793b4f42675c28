using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Utils;

namespace Orix.Pool;

/// <summary>Lends out particle effects and takes them back once their last particle is gone.</summary>
public sealed class RawFXPool : SingletonBehavior<RawFXPool>, IDebuggablePool
{
    private readonly List<SceneObject> _activeParticles = [];
    private ObjectPools? _itemsPool;
    private int _listIndex;

    /// <summary>How many effects are looked at in a frame to find those that have ended.</summary>
    public int MaxChecksPerFrame { get; set; } = 10;

    /// <summary>How many may play at once; -1 for any number.</summary>
    public int MaxActiveParticles { get; set; } = -1;

    public int ActiveParticlesOnScene => _activeParticles.Count;

    private ObjectPools Pools => _itemsPool ??= new ObjectPools(Loop.Lasting);

    public bool CanSpawnParticle(bool ignoreLimit) =>
        ignoreLimit || MaxActiveParticles < 0 || ActiveParticlesOnScene < MaxActiveParticles;

    /// <summary>Plays an effect at a place in the world; none if too many play already.</summary>
    public Transform? SpawnParticle(Template? particle, Vector3 position, Quaternion? rotation = null, bool ignoreLimit = false)
    {
        if (particle is null || !CanSpawnParticle(ignoreLimit))
            return null;
        SceneObject effect = Pools.Of(particle).TakeAt(position, rotation ?? Quaternion.Identity);
        if (effect.GetInChildren<Particles>() is { IsPlaying: false } silent)
            silent.Play();
        _activeParticles.Add(effect);
        return effect.Transform;
    }

    /// <summary>As <see cref="SpawnParticle"/>; an effect that is a pooled object comes from its own pool and isn't counted here.</summary>
    public Transform? UniversalSpawnParticle(
        Template? particle,
        Vector3 position,
        Quaternion? rotation = null,
        bool ignoreLimit = false
    )
    {
        if (particle?.Prototype.Get<IPoolableItem>() is not { } item)
            return SpawnParticle(particle, position, rotation, ignoreLimit);
        return CanSpawnParticle(ignoreLimit)
            ? item.ItemsPool.GetItem(item, position, rotation ?? Quaternion.Identity)?.Transform
            : null;
    }

    /// <summary>Makes so many more copies.</summary>
    public void PrespawnParticles(Template particle, int count)
    {
        ObjectPool pool = Pools.Of(particle);
        pool.Prewarm(pool.IdleCount + count);
    }

    public void ReturnAllToPool()
    {
        foreach (SceneObject effect in _activeParticles)
            TakeBack(effect);
        _activeParticles.Clear();
    }

    public PoolDebugInfo GetDebugInfo()
    {
        int playing = _activeParticles.Count(effect => effect.ActiveInHierarchy && IsPlaying(effect));
        return new PoolDebugInfo(PoolsMaster.RawFXName, playing, Pools.Count - playing);
    }

    protected override void EveryFrameLate()
    {
        for (int checks = Math.Min(MaxChecksPerFrame, _activeParticles.Count); checks > 0; checks--)
        {
            if (_listIndex >= _activeParticles.Count)
                _listIndex = 0;
            SceneObject effect = _activeParticles[_listIndex];
            if (effect.ActiveInHierarchy && IsPlaying(effect))
            {
                _listIndex++;
                continue;
            }
            TakeBack(effect);
            _activeParticles[_listIndex] = _activeParticles[^1];
            _activeParticles.RemoveAt(_activeParticles.Count - 1);
        }
    }

    private static void TakeBack(SceneObject effect)
    {
        if (!effect.IsDestroyed)
            ObjectPools.Return(effect);
    }

    private static bool IsPlaying(SceneObject effect)
    {
        for (int i = 0; i < effect.Components.Count; i++)
            if (effect.Components[i] is Particles { IsPlaying: true })
                return true;
        for (int i = 0; i < effect.Children.Count; i++)
            if (IsPlaying(effect.Children[i]))
                return true;
        return false;
    }
}
