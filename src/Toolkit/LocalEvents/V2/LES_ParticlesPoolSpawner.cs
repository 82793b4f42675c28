using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Orix.Pool;

namespace Toolkit.LocalEvents.V2;

/// <summary>Plays particle effects where the object, or a part of it, is.</summary>
public sealed class LES_ParticlesPoolSpawner : LESListenerBase<ModelFXEventContainer>
{
    protected override void OnLocalEventRecieved(ModelFXEventContainer container)
    {
        if (!container.CanActivate(Clock.Now))
            return;
        Transform anchor = container.SpawnTransform ?? Transform;
        Vector3 position = anchor.Position;
        foreach (ModelFXEventContainer.FxData data in container.ParticlesArr)
        {
            if (data.Particle is null)
                Log.Warning($"Object {name}. The particle cannot be created because the prefab is null.");
            else if (RawFXPool.Instance.UniversalSpawnParticle(data.Particle, position) is { } effect)
                Place(effect, anchor, data);
        }
    }

    private static void Place(Transform effect, Transform anchor, in ModelFXEventContainer.FxData data)
    {
        Vector3 scale = data.OverrideScale ? data.FxScale : data.Particle!.Prototype.Transform.LocalScale;
        bool fitsAnchor = data.ScaleMode == ModelFXEventContainer.ScaleMode.Container;
        effect.LocalScale = fitsAnchor && !data.SpawnAsChild ? scale * anchor.WorldScale : scale;
        if (!data.SpawnAsChild)
            return;
        effect.Object.SetParent(anchor.Object);
        if (fitsAnchor)
            (effect.LocalScale, effect.LocalPosition, effect.LocalRotation) = (scale, Vector3.Zero, Quaternion.Identity);
    }
}

public sealed class ModelFXEventContainer : LESContainerBase
{
    private double _nextActivateTime;

    public enum ScaleMode
    {
        /// <summary>As large as the effect was made.</summary>
        Prefab = 0,

        /// <summary>As large as the place it appears at makes it.</summary>
        Container = 1,
    }

    /// <summary>None: the component's own.</summary>
    public Transform? SpawnTransform { get; set; }

    /// <summary>After each event, ignores further ones for <see cref="IgnoreTime"/> seconds of game time.</summary>
    public bool UseFloodProtection { get; set; }
    public float IgnoreTime { get; set; }
    public FxData[] ParticlesArr { get; set; } = [];

    /// <summary>The effect has its template's scale unless that is overridden.</summary>
    public readonly record struct FxData(Template? Particle)
    {
        public ScaleMode ScaleMode { get; init; }
        public bool SpawnAsChild { get; init; }
        public bool OverrideScale { get; init; }
        public Vector3 FxScale { get; init; } = Vector3.One;
    }

    internal bool CanActivate(double now)
    {
        if (!UseFloodProtection)
            return true;
        if (now < _nextActivateTime)
            return false;
        _nextActivateTime = now + IgnoreTime;
        return true;
    }
}
