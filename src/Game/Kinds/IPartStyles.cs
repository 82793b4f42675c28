namespace Game.Kinds;

/// <summary>Knows the style of each kind of part and its place on that style's grid.</summary>
public interface IPartStyles
{
    /// <summary><see cref="ItemComplectType.Undefined"/> for a kind without a style.</summary>
    ItemComplectType GetComplectType(PartType part);

    /// <summary>-1 for a kind without a place.</summary>
    int GetSlotPosIndex(PartType part);

    void SetPartTypeToSlotIndex(PartType part, int slotPosIndex);
}
