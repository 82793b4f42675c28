using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Providers;
using Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>The usual view: a scene object, the components its entity gets, and the hooks for its looks.</summary>
public class EntityView : Component, IEntityView
{
    private Vector3 _modelPosition;
    private Quaternion _modelRotation;
    private Vector3 _modelScale;

    public bool IsPrefab => Object.Scene is null;
    public Transform transform => Transform;

    /// <summary>What the player calls it; empty where nobody speaks of it.</summary>
    public string Title { get; set; } = "";
    public Transform? ModelTransform { get; set; }
    public EntityComponentsProvider ComponentsProvider { get; set; } = new();
    public LESAggregator? LESAggregator { get; set; }
    public SurvACBinder? ACBinder { get; set; }
    public Animator? Animator { get; set; }

    public IEntityView CreateFromPrefab(ObjectPools pools, Vector3 pos, Quaternion rot, Vector3 scale) =>
        ViewCopies.Take(pools, this, pos, rot, scale);

    public void ReturnToPool() => ViewCopies.Return(this);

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
