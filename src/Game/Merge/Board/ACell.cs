using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Merge.Board;

/// <summary>
/// A place for one item. An item always belongs to exactly one cell, even while the player carries it about:
/// it changes hands only when its new place has said yes.
/// </summary>
public abstract class ACell : Component
{
    private LESAggregator? _aggregator;
    private CellIndicator? _indicator;
    private Transform? _indicatorAnchor;

    /// <summary>Raised after an item came or went.</summary>
    public event Action? ContentChanged;

    public BodyItem? Item { get; private set; }

    /// <summary>The player can't take its item away.</summary>
    public bool IsNotRemovable { get; set; }

    /// <summary>Takes no item.</summary>
    public bool IsLocked { get; protected set; }

    /// <summary>An offer lies here; its item isn't the player's yet.</summary>
    public bool IsReward { get; set; }

    /// <summary>Part of a closed style, or taken by a part that is yet to open: nothing comes and nothing goes.</summary>
    public virtual bool IsBlock { get; private set; }

    /// <summary>
    /// Hands off for now: the player can neither take from here nor put here. It says nothing about whose the place is, so
    /// shops and saves don't ask for it.
    /// </summary>
    public bool IsFrozen { get; set; }

    /// <summary>The player's hand may take from here and put here.</summary>
    public bool IsInReach => !IsBlock && !IsFrozen;

    /// <summary>Where the level of its item is shown, how it is turned and how large it is.</summary>
    public Transform IndicatorAnchor => _indicatorAnchor ??= MakeIndicatorAnchor();

    /// <summary>Its border.</summary>
    public CellIndicator Indicator => _indicator ??= Object.AddChild("Border").Add<CellIndicator>();

    public Vector3 GetLocalIndicatorPos => Indicator.Transform.LocalPosition;
    public Vector3 GetLocalIndicatorEulerAngles => Angles.FromRotation(Indicator.Transform.LocalRotation);

    public LESAggregator? LESAggregator => _aggregator ??= Object.Get<LESAggregator>();

    /// <summary>Whether an item of the player's may be put here right now.</summary>
    public bool IsEmpty => Item is null && !IsLocked && !IsBlock && !IsReward;

    public abstract bool CanContainItem(BodyItem item);

    /// <summary>Whether this cell lets its own item go in exchange for another.</summary>
    public abstract bool CheckSwitch(BodyItem item);

    /// <summary>Whether the cell would take the item if it were free.</summary>
    public virtual bool Admits(BodyItem item) => !IsLocked && !IsBlock;

    /// <summary>False leaves both the item and the cell as they were.</summary>
    /// <param name="remove">Takes the item out of its old cell.</param>
    /// <param name="ignoreReward">Only shows it here: neither belongs to the other.</param>
    public virtual bool SetItem(BodyItem item, bool remove, bool ignoreReward = false)
    {
        if (Item is not null || !Admits(item))
            return false;
        if (remove)
            RemoveItem(item);
        if (!ignoreReward)
            (Item, item.Cell) = (item, this);
        item.Object.SetParent(Object);
        item.Settle();
        item.Indicator?.SetAnchor(IndicatorAnchor);
        item.HideIndicator(false);
        item.Aggregator?.Invoke(MergeEnumEvents.OnStandItem);
        if (!ignoreReward)
            ContentChanged?.Invoke();
        Gloomhold.Services.CallOnItemStandOnCell(this);
        return true;
    }

    /// <summary>Takes an item out of whatever other cell has it.</summary>
    public void RemoveItem(BodyItem item)
    {
        if (item.Cell != this)
            item.Cell?.RemoveItem();
    }

    /// <summary>Lets go of its item, which stays where it is.</summary>
    public virtual void RemoveItem()
    {
        if (Item is null)
            return;
        (Item.Cell, Item) = (null, null);
        ContentChanged?.Invoke();
    }

    public virtual void DestroyItem()
    {
        if (Item is not { } item)
            return;
        RemoveItem();
        item.ReturnToPool();
    }

    /// <summary>Exchanges places. False when one of them can't lie where the other is; then nothing has moved.</summary>
    public virtual bool SwitchItems(BodyItem item)
    {
        if (item.Cell is not { } from || Item is not { } own || from == this || !Admits(item) || !from.Admits(own))
            return false;
        from.RemoveItem();
        RemoveItem();
        SetItem(item, remove: false);
        from.SetItem(own, remove: false);
        return true;
    }

    public virtual bool CanMergeWith(BodyItem? item) => item is not null && item != Item && CheckMerge(item);

    /// <summary>Whether the item is of the same kind and level as the one here.</summary>
    public bool CheckMerge(BodyItem item) => Item?.IsLike(item) ?? false;

    /// <summary>Lays its item down again, after a drag that came to nothing.</summary>
    public void PutBack()
    {
        if (Item is not { } item)
            return;
        item.Settle();
        SetIndicatorAnchor();
        item.HideIndicator(false);
    }

    public void SetBlock(bool block) => IsBlock = block;

    public virtual void SetLock(bool isLocked) { }

    /// <summary>Brings the level of its item to where this cell shows it.</summary>
    public void SetIndicatorAnchor() => Item?.Indicator?.SetAnchor(IndicatorAnchor);

    public virtual void Select() { }

    public virtual void Unselect() { }

    /// <summary>Forgets what a drag has made it show.</summary>
    public virtual void Reset() { }

    private Transform MakeIndicatorAnchor()
    {
        Transform anchor = Object.AddChild("Level").Transform;
        anchor.LocalPosition = new Vector3(0.6f, 0.1f, 0.6f);
        return anchor;
    }
}
