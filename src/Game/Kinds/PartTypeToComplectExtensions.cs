using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Kinds;

/// <summary>Asks the grid styles about a kind of part.</summary>
public static class PartTypeToComplectExtensions
{
    private const string NotAssigned = "ItemComplectsDataAsset is not assigned";

    /// <summary>The styles put themselves here once they are read.</summary>
    public static IPartStyles? ItemComplectsDataAsset
    {
        get => GameLoop.Current.GetOrCreate<Current>().Styles;
        set => GameLoop.Current.GetOrCreate<Current>().Styles = value;
    }

    public static ItemComplectType ToComplectType(this PartType part)
    {
        if (ItemComplectsDataAsset is not null)
            return ItemComplectsDataAsset.GetComplectType(part);
        Log.Error(NotAssigned);
        return ItemComplectType.Undefined;
    }

    public static int ToSlotPosIndex(this PartType part)
    {
        int index = ItemComplectsDataAsset?.GetSlotPosIndex(part) ?? -1;
        if (index == -1)
            Log.Error(ItemComplectsDataAsset is null ? NotAssigned : $"PartType {part} has no slot pos index");
        return index;
    }

    public static void SetPartTypeToSlotIndex(this PartType part, int slotPosIndex)
    {
        if (ItemComplectsDataAsset is not null)
            ItemComplectsDataAsset.SetPartTypeToSlotIndex(part, slotPosIndex);
        else
            Log.Error(NotAssigned);
    }

    private sealed class Current
    {
        public IPartStyles? Styles { get; set; }
    }
}
