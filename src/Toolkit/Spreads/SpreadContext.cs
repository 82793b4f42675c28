/*
 * Holds all that one spread needs while it runs and works out where its items are. ItemsSpreadBase
 * fills it, calls Launch for each new item and Place on every step of its flight, and calls Reset
 * before the context goes back to its pool. Items point back to it through Owner, which is how one
 * that has since been called back is recognised.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Utils;

namespace Orix.ItemsSpread;

public enum SpreadState
{
    /// <summary>
    /// Has to stay zero, so that a newly made context starts out running.
    /// </summary>
    Running = 0,

    /// <summary>No more items come; those in flight arrive.</summary>
    WaitForItemsDone = 1,
    Complete = 2,
}

/// <summary>One running spread. Used again for others once it is over.</summary>
public sealed class SpreadContext<T, T2>
    where T : unmanaged, Enum
    where T2 : SpreadItemsBaseSO<T>
{
    public ulong SpreadID { get; internal set; }
    public SpreadState SpreadState { get; internal set; }
    public object? ItemContext { get; internal set; }
    public float SpreadEndTimeLeft { get; internal set; }
    public float NextSpawnTimeLeft { get; internal set; }
    public T CurrencyType { get; internal set; }
    public T2 ItemsPrefabsSO { get; internal set; } = null!;
    public OverrideSettings OverrideSettings { get; internal set; }
    public SpreadSettings<T, T2> Settings { get; internal set; } = null!;
    public Transform? EndTransform { get; internal set; }
    public Func<ItemPreCreateData, ItemPreCreateData>? OnPreCreate { get; internal set; }
    public Func<ItemOnPathStartData, ItemOnPathStartData>? OnPathStart { get; internal set; }
    public Func<ItemOnPathEndData, ItemOnPathEndData>? OnPathEnd { get; internal set; }

    /// <summary>Those in flight.</summary>
    internal List<SpreadItem> ItemsList { get; } = [];

    internal float FlyDuration =>
        OverrideSettings.OverrideItemFlyDuration ? OverrideSettings.ItemFlyDuration : Settings.ItemFlyDuration;

    internal float NextDelay =>
        OverrideSettings.OverrideSpawnDelay ? OverrideSettings.SpawnDelay.RandomRange() : Settings.GetNextSpawnTime();

    /// <summary>Lets go of all that its caller gave it.</summary>
    public void Reset()
    {
        (SpreadID, SpreadState, SpreadEndTimeLeft, NextSpawnTimeLeft) = (0, SpreadState.Running, 0, 0);
        (ItemContext, EndTransform, OverrideSettings) = (null, null, default);
        (OnPreCreate, OnPathStart, OnPathEnd) = (null, null, null);
    }

    /// <summary>
    /// An item's Owner is cleared when it goes back to its pool and set anew by the next Launch, so
    /// being in the list is not proof enough.
    /// </summary>
    internal bool StillCarries(SpreadItem item) => !item.IsDestroyed && item.Owner == this;

    internal void Launch(SpreadItem item, Transform from, in ItemPreCreateData data)
    {
        // Turned sideways about the vertical axis first, then up or down about the spawn point's
        // right. The result only matters when UseDirSpread is on.
        Quaternion aside = Angles.ToRotation(new Vector3(0, Settings.HorizontalSpreadRange.RandomRange(), 0));
        Quaternion upwards = Angles.ToRotation(from.Right * Settings.VerticalSpreadRange.RandomRange());
        item.Owner = this;
        item.SpreadID = SpreadID;
        item.StartPoint = from.Position;
        item.EndTransform = EndTransform;
        item.StartDir = Vector3.Transform(Vector3.Transform(from.Forward, aside), upwards);
        item.RotateSpeed = Settings.RotateSpeedRange.RandomRange();
        (item.Context, item.CurrencyType, item.CurrencyAmount) = (data.Context, data.CurrencyType, data.CurrencyAmount);
        // A pooled item may still have the size its last flight left it with. With the curve on,
        // Place sets the size anyway.
        if (!Settings.UseScaleOverTime)
            item.RestoreScale();
        ItemsList.Add(item);
        Place(item);
    }

    /// <summary>Puts an item where it belongs at this point of its flight.</summary>
    internal void Place(SpreadItem item)
    {
        float way = Settings.SpeedCurve.At(item.T);
        // An item's own goal comes first, so a hook can send one item elsewhere.
        Transform target = item.EndTransform ?? EndTransform!;
        // Only the way to the goal is clamped; the curves below get the raw value. If SpeedCurve
        // gives 1.2, the item stays at the goal while its offsets are read at 1.2.
        Vector3 position = Vector3.Lerp(item.StartPoint, target.Position, Math.Clamp(way, 0, 1));
        if (Settings.UseYOffsetOverTime)
            position.Y += Settings.YOffsetOverTime.Evaluate(way);
        if (Settings.UseDirSpread)
            position += item.StartDir * Settings.DirSpreadPowerOverTime.Evaluate(way);
        Transform transform = item.MyTransform;
        transform.Position = position;
        if (Settings.UseScaleOverTime)
            transform.LocalScale = new Vector3(Settings.ScaleOverTime.Evaluate(way));
        // Turns on from the present rotation with each call, whereas position and scale are worked
        // out afresh.
        if (Settings.UseRotateOverTime)
            transform.LocalRotation *= Angles.ToRotation(
                item.RotateDir * (item.RotateSpeed * Settings.RotationPowerOverTime.Evaluate(way))
            );
    }
}
