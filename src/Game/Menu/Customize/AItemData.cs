using Engine.Drawing;

namespace Game.Menu.Customize;

/// <summary>An item as its kind's settings describe it.</summary>
public abstract record AItemData<T> : IItemData
    where T : struct, Enum
{
    public required T type { get; init; }
    public required string saveKey { get; init; }
    public string title { get; init; } = "";
    public Surface? icon { get; init; }

    /// <summary>Unlocks the item. Without one, only a reward does.</summary>
    public LevelProgressCondition? condition { get; init; }

    public Type EnumType => typeof(T);
    public int EnumValue => Convert.ToInt32(type, null);
    public string SaveKey => saveKey;
    public string Title => title;
    public Surface? Icon => icon;
}
