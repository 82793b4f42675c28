using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Providers;
using Game.Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>The usual view: a scene object, the components its entity gets, and the hooks for its looks.</summary>
public sealed class EntityView : Component, IEntityView
{
    private Vector3 _modelPosition;
    private Quaternion _modelRotation;
    private Vector3 _modelScale;

    public bool IsPrefab => Object.Scene is null;
    public Transform transform => Transform;
    public Transform? ModelTransform { get; set; }
    public EntityComponentsProvider ComponentsProvider { get; set; } = new();
    public LESAggregator? LESAggregator { get; set; }
    public SurvACBinder? ACBinder { get; set; }
    public Animator? Animator { get; set; }

    public IEntityView CreateFromPrefab(ObjectPools pools, Vector3 pos, Quaternion rot, Vector3 scale)
    {
        Template template = Object.Template ?? throw new InvalidOperationException($"'{Object.Name}' is no template.");
        SceneObject copy = pools.Take(template, position: pos, rotation: rot);
        copy.Transform.LocalScale = scale;
        return copy.Require<EntityView>();
    }

    /// <summary>One that came from no pool, such as a part of a larger view, is just switched off.</summary>
    public void ReturnToPool()
    {
        if (IsDestroyed)
            return;
        if (Object.Pool is null)
            Object.ActiveSelf = false;
        else
            ObjectPools.Return(Object);
    }

    protected override void WhenCreated()
    {
        if (ModelTransform is { } model)
            (_modelPosition, _modelRotation, _modelScale) = (model.LocalPosition, model.LocalRotation, model.LocalScale);
        ComponentsProvider.Init();
    }

    /// <summary>Deaths turn, shrink and throw the model; the next to use it must not look like that.</summary>
    protected override void WhenDisabled()
    {
        ModelTransform?.SetLocal(_modelPosition, _modelRotation, _modelScale);
        Animator?.Reset();
    }
}
