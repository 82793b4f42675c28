/*
 * Keeps the fields that items of a kind share and answers IItemData from them, so callers can
 * handle an item without knowing T.
 */
using Engine.Drawing;

namespace Game.Menu.Customize;

/// <summary>An item as its kind's settings describe it.</summary>
public abstract record AItemData<T> : IItemData<T>
    where T : struct, Enum
{
    public required T type { get; init; }
    public required string saveKey { get; init; }
    public string title { get; init; } = "";
    public Surface? icon { get; init; }
    public IReadOnlyList<ICondition> conditions { get; init; } = [];

    public Type EnumType => typeof(T);
    /// <summary>
    /// Throws OverflowException for an enum value that doesn't fit an int.
    /// </summary>
    public int EnumValue => Convert.ToInt32(type, null);
    public T EnumID => type;
    public string SaveKey => saveKey;
    public string Title => title;
    public Surface? Icon => icon;
    public IReadOnlyList<ICondition> Conditions => conditions;
}
