using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Merge.Board;
using Game.Toolkit.LocalEvents;
using Orix.Pool;

namespace Game.Merge;

/// <summary>A body part as it lies on the merge board: its model and its level, counted from 0.</summary>
public sealed class BodyItem : PoolableComponent<BodyItem>
{
    private ItemIndicator? _indicator;
    private ItemModelContainer? _modelContainer;

    public PlayerItemType PlayerItemType { get; private set; }
    public PartType Type { get; private set; }
    public int Level { get; private set; }
    public int MaxLevel { get; private set; }
    public ItemComplectType GridType { get; set; } = ItemComplectType.Monster;
    public int HealthValue { get; private set; }
    public int DamageValue { get; private set; }

    /// <summary>The cell that holds it, also while it is being dragged; only that cell writes this.</summary>
    public ACell? Cell { get; internal set; }

    public LESAggregator? Aggregator { get; private set; }
    public ItemIndicator? Indicator => _indicator ??= Object.GetInChildren<ItemIndicator>();
    public ItemModelContainer? ModelContainer => _modelContainer ??= Object.GetInChildren<ItemModelContainer>();

    /// <summary>Raised when the item appears as something new, for whoever makes that look good.</summary>
    public event Action? Appeared;

    public void SetData(PlayerItemType slot, PartType type, int level) => (PlayerItemType, Type, Level) = (slot, type, level);

    public void SetMaxLevel(int level) => MaxLevel = level;

    public void Init(int health, int damage) => (HealthValue, DamageValue) = (health, damage);

    public bool IsLike(BodyItem other) => Type == other.Type && Level == other.Level;

    public void Show(bool show, bool showIndicator)
    {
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
            Loop.Get<Tweens>().Wait(delay, () => Show(0, showFx, showIndicator)).For(this);
            return;
        }
        Show(true, showIndicator);
        if (showFx)
            PlayItemCreateFX();
    }

    public void PlayItemCreateFX()
    {
        Appeared?.Invoke();
        Aggregator?.Invoke(MergeEnumEvents.OnItemEnable);
    }

    public void HideIndicator(bool isHide)
    {
        if (Indicator is { } indicator)
            indicator.Object.ActiveSelf = !isHide;
    }

    protected internal override void OnCreated()
    {
        Aggregator = Object.Get<LESAggregator>();
        Show(false, false);
    }

    protected internal override void OnActivated() => Indicator?.Init(Level + 1, MaxLevel + 1);

    protected internal override void OnDeactivated()
    {
        Loop.TryGet<Tweens>()?.KillAll(Object);
        Show(false, false);
    }
}
