using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Orix.Pool;
using Toolkit.LocalEvents;

namespace Game.Merge;

/// <summary>A body part as it lies on the merge board: its model and its level, counted from 0.</summary>
public sealed partial class BodyItem : PoolableComponent<BodyItem>
{
    private const float SettleDuration = 0.12f;
    private const float ArrivalHeight = 2;

    /// <summary>How fast a carried item follows the hand, per second: quick, yet with some weight to it.</summary>
    private const float FollowSpeed = 30;

    private ItemIndicator? _indicator;
    private Tween _flight;
    private Tween _growth;
    private Tween _appearance;
    private ItemModelContainer? _modelContainer;

    public PlayerItemType PlayerItemType { get; private set; }
    public PartType Type { get; private set; }
    public int Level { get; private set; }
    public int MaxLevel { get; private set; }
    public int HealthValue { get; private set; }
    public int DamageValue { get; private set; }

    /// <summary>The style on whose grid it belongs.</summary>
    public ItemComplectType GridType => Type.ToComplectType();

    // Parts lean back, so that one looks them in the face and not on the head.
    public ItemTransformOnGrid GridLocalTransform { get; set; } =
        new(new(0, 0.25f, 0.55f), new(-48, 0, 0), new(1.35f), TransitionDuration: 0.15f);
    public ItemTransformOnPlayerCell PlayerCellLocalTransform { get; set; } =
        new(new(0, 0.25f, 0.55f), new(-48, 0, 0), new(1.25f), TransitionDuration: 0.2f);

    /// <summary>The cell that holds it, also while it is being dragged; only that cell writes this.</summary>
    public ACell? Cell { get; internal set; }

    public LESAggregator? Aggregator { get; private set; }
    public ItemIndicator? Indicator => _indicator ??= Object.GetInChildren<ItemIndicator>();
    public ItemModelContainer? ModelContainer => _modelContainer ??= Object.GetInChildren<ItemModelContainer>();

    public void SetData(PlayerItemType slot, PartType type, int level) => (PlayerItemType, Type, Level) = (slot, type, level);

    public void SetMaxLevel(int level) => MaxLevel = level;

    public void Init(int health, int damage) => (HealthValue, DamageValue) = (health, damage);

    public bool IsLike(BodyItem other) => Type == other.Type && Level == other.Level;

    public void Show(bool show, bool showIndicator)
    {
        _appearance.Kill();
        if (ModelContainer is { } model)
            model.Object.ActiveSelf = show;
        HideIndicator(!showIndicator);
    }

    /// <summary>Shows it after some seconds, with a little fanfare if it is new.</summary>
    public void Show(float delay, bool showFx, bool showIndicator)
    {
        if (delay > 0)
        {
            Show(false, false);
            _appearance = Loop.Get<Tweens>().Wait(delay, () => Show(0, showFx, showIndicator)).For(this);
            return;
        }
        Show(true, showIndicator);
        if (showFx)
            PlayItemCreateFX();
    }

    public void PlayItemCreateFX()
    {
        ModelContainer?.Squash(after: 0);
        Aggregator?.Invoke(MergeEnumEvents.OnItemEnable);
    }

    public void HideIndicator(bool isHide)
    {
        if (Indicator is { } indicator)
            indicator.Object.ActiveSelf = !isHide;
    }

    /// <summary>Hangs the level's label elsewhere, until the item goes back to its pool.</summary>
    public void SetParent(Transform parent) => SetIndicatorParent(parent);

    /// <inheritdoc cref="SetParent"/>
    public void SetIndicatorParent(Transform parent) => Indicator?.Object.SetParent(parent.Object);

    public void ResetIndicatorParent() => Indicator?.Object.SetParent(null);

    /// <summary>Moves it after the hand.</summary>
    public void CarryTo(Vector3 place, bool isExact = false)
    {
        StopArriving();
        Vector3 from = Transform.Position;
        Transform.Position = isExact ? place : Vector3.Lerp(from, place, 1 - MathF.Exp(-FollowSpeed * Clock.Delta));
        ModelContainer?.Lean(Transform.Position - from);
    }

    /// <summary>
    /// Hops from somewhere else onto the cell that has it already. It grows from nothing on the way, and shows its level when
    /// it is there.
    /// </summary>
    public void ArriveFrom(Vector3 place, float delay, float duration, Curve flying, Curve growing)
    {
        if (Cell is not { } cell)
            return;
        StopArriving();
        HideIndicator(true);
        (Transform.Position, Transform.LocalScale) = (place, Vector3.Zero);
        _flight = Transform.JumpTo(cell.Transform.Position, ArrivalHeight, 1, duration).With(flying).After(delay);
        _growth = Transform
            .ScaleTo(1, duration)
            .With(growing)
            .After(delay)
            .WhenDone(() =>
            {
                PlayItemCreateFX();
                HideIndicator(false);
            });
    }

    /// <summary>Comes to rest on the cell that it hangs below now. What has not been seen yet is simply there.</summary>
    internal void Settle()
    {
        StopArriving();
        Transform.LocalRotation = Quaternion.Identity;
        if (ModelContainer is not { Object.ActiveSelf: true } model)
        {
            Transform.LocalPosition = Vector3.Zero;
            return;
        }
        _flight = Transform.MoveLocalTo(Vector3.Zero, SettleDuration).With(Ease.InQuad);
        model.Squash(after: SettleDuration);
    }

    protected internal override void OnCreated()
    {
        Aggregator = Object.Get<LESAggregator>();
        ModelContainer?.Init(this);
        Show(false, false);
    }

    protected internal override void OnActivated() => Indicator?.Init(Level + 1, MaxLevel + 1);

    protected internal override void OnDeactivated()
    {
        Loop.TryGet<Tweens>()?.KillAll(Object);
        StopRoutines();
        if (Indicator is { } indicator && indicator.Object.Parent != Object)
            indicator.Object.SetParent(Object, keepWorld: false);
        // A scene that goes sends its items back without emptying its cells; the next board must not hear of them.
        Cell = null;
        Show(false, false);
    }

    private void StopArriving()
    {
        _flight.Kill();
        _growth.Kill();
        Transform.LocalScale = Vector3.One;
    }
}
