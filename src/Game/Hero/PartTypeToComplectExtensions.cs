using Engine.Diagnostics;

namespace Game.Hero;

/// <summary>Asks the grid styles about a kind of part.</summary>
public static class PartTypeToComplectExtensions
{
    private const string NotAssigned = "ItemComplectsDataAsset is not assigned";

    [ThreadStatic]
    private static IPartStyles? t_styles;

    /// <summary>The styles put themselves here once they are read. Each game has its own thread.</summary>
    public static IPartStyles? ItemComplectsDataAsset
    {
        get => t_styles;
        set => t_styles = value;
    }

    public static ItemComplectType ToComplectType(this PartType part)
    {
        if (t_styles is not null)
            return t_styles.GetComplectType(part);
        Log.Error(NotAssigned);
        return ItemComplectType.Undefined;
    }

    public static int ToSlotPosIndex(this PartType part)
    {
        int index = t_styles?.GetSlotPosIndex(part) ?? -1;
        if (index == -1)
            Log.Error(t_styles is null ? NotAssigned : $"PartType {part} has no slot pos index");
        return index;
    }

    public static void SetPartTypeToSlotIndex(this PartType part, int slotPosIndex)
    {
        if (t_styles is not null)
            t_styles.SetPartTypeToSlotIndex(part, slotPosIndex);
        else
            Log.Error(NotAssigned);
    }
}
