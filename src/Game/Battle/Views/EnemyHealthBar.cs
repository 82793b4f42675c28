/*
 * Shows an enemy's health as a bar that is a view of its own, copied from a template and returned
 * to a pool. EnemyHealthBarDB builds the template and hands it out; CreateFromPrefab then makes
 * the copy that goes into the scene, and UpdateView fills it.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Providers;
using Game.Battle.Stats;
using Game.Looks;
using Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>The bar above an enemy that was hurt.</summary>
public sealed class EnemyHealthBar : Component, IEntityView, IViewHealthRefreshable
{
    private Bar _viewHealth = null!;

    /// <summary>
    /// A template's object belongs to no scene, which tells it from its copies.
    /// </summary>
    public bool IsPrefab => Object.Scene is null;
    public Transform transform => Transform;
    public Transform? ModelTransform => null;
    public EntityComponentsProvider? ComponentsProvider => null;
    public LESAggregator? LESAggregator => null;
    public SurvACBinder? ACBinder => null;
    public Animator? Animator => null;

    public IEntityView CreateFromPrefab(ObjectPools pools, Vector3 pos, Quaternion rot, Vector3 scale) =>
        ViewCopies.Take(pools, this, pos, rot, scale);

    public void ReturnToPool() => ViewCopies.Return(this);

    /// <summary>It stays where it is.</summary>
    public void SetParent(SceneObject parent) => Object.SetParent(parent);

    /// <summary>
    /// Sets the filled share, so 30 of 120 gives 0.25; a start value of 0 gives an empty bar
    /// instead of a division by zero.
    /// </summary>
    public void UpdateView(float previousValue, float currentValue, float startValue) =>
        _viewHealth.Value = startValue > 0 ? currentValue / startValue : 0;

    public void Initialize(bool resetScale, float startValue) { }

    public void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer) { }

    protected override void WhenCreated() => _viewHealth = Object.Require<Bar>();
}

public sealed class EnemyHealthBarDB
{
    /// <summary>Bars are hung up so high that they clear a boss; most heads are far below.</summary>
    private static readonly Vector3 s_offset = new(0, -6.5f, 0);
    private static readonly Vector2 s_size = new(4, 0.7f);

    private readonly Template _template = new(
        "Enemy health bar",
        root =>
        {
            // The Bar goes on first because EnemyHealthBar requires one on the same object in
            // WhenCreated.
            root.Add<Bar>(bar => (bar.Offset, bar.Size, bar.Fill) = (s_offset, s_size, Colour.FromRgb(Palette.Coral)));
            root.Add<EnemyHealthBar>();
        }
    );

    /// <summary>
    /// This is the template's own component, not a copy, so changes to it would concern the
    /// template that all bars come from.
    /// </summary>
    public EnemyHealthBar GetHealthBar() => _template.Prototype.Require<EnemyHealthBar>();
}
