using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Providers;
using Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>Whatever in the scene can stand for an entity: a template, or one of its copies.</summary>
public interface IEntityView
{
    /// <summary>The template itself, from which copies are made; it never appears.</summary>
    bool IsPrefab { get; }
    Transform transform { get; }

    /// <summary>The part that is seen, for animations that leave the entity where it is.</summary>
    Transform? ModelTransform { get; }
    EntityComponentsProvider? ComponentsProvider { get; }
    LESAggregator? LESAggregator { get; }
    SurvACBinder? ACBinder { get; }
    Animator? Animator { get; }

    /// <summary>Asked of a template: takes a copy out of its pool.</summary>
    IEntityView CreateFromPrefab(ObjectPools pools, Vector3 pos, Quaternion rot, Vector3 scale);

    void ReturnToPool();
}
