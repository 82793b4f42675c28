using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Orix.Pool;

namespace Toolkit.LocalEvents.Components;

/// <summary>Plays particle effects as they are. The one in <c>V2</c> can also fit their size and hold back a flood of them.</summary>
public sealed class LES_ParticlesPoolSpawner : LESListenerBase<ModelFXEventContainer>
{
    protected override void OnLocalEventRecieved(ModelFXEventContainer container)
    {
        Transform anchor = container.SpawnTransform ?? Transform;
        foreach (ModelFXEventContainer.FxData data in container.ParticlesArr)
        {
            if (data.Particle is null)
                Log.Warning($"Object {name}. The particle cannot be created because the prefab is null.");
            else if (RawFXPool.Instance.UniversalSpawnParticle(data.Particle, anchor.Position) is { } effect && data.SpawnAsChild)
            {
                effect.Object.SetParent(anchor.Object);
                effect.LocalPosition = Vector3.Zero;
                if (!data.UseLocalScale)
                    effect.LocalScale = data.Particle.Prototype.Transform.LocalScale;
                if (data.MoveToWorld)
                    effect.Object.SetParent(null);
            }
        }
    }
}

public sealed class ModelFXEventContainer : LESContainerBase
{
    /// <summary>None: the component's own.</summary>
    public Transform? SpawnTransform { get; set; }
    public FxData[] ParticlesArr { get; set; } = [];

    /// <summary>A child takes on its parent's scale unless it keeps the one it came with. Moved to the world, it stays where it was put.</summary>
    public readonly record struct FxData(
        Template? Particle,
        bool SpawnAsChild = false,
        bool UseLocalScale = false,
        bool MoveToWorld = false
    );
}
