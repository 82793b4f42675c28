/*
 * Forwards questions about a part's style and grid place to the one IPartStyles kept by the
 * current GameLoop. The styles must be assigned first; until then reads log an error and return
 * Undefined or -1, and writes are logged and dropped.
 */
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Kinds;

/// <summary>Asks the grid styles about a kind of part.</summary>
public static class PartTypeToComplectExtensions
{
    /// <summary>The styles put themselves here once they are read.</summary>
    public static IPartStyles? ItemComplectsDataAsset
    {
        get => GameLoop.Current.GetOrCreate<Current>().Styles;
        set => GameLoop.Current.GetOrCreate<Current>().Styles = value;
    }

    public static ItemComplectType ToComplectType(this PartType part) =>
        Assigned?.GetComplectType(part) ?? ItemComplectType.Undefined;

    public static int ToSlotPosIndex(this PartType part)
    {
        // Missing styles and a part without a place both give -1, so callers must check before
        // using it as an index.
        if (Assigned is not { } styles)
            return -1;
        int index = styles.GetSlotPosIndex(part);
        if (index == -1)
            Log.Error($"PartType {part} has no slot pos index");
        return index;
    }

    public static void SetPartTypeToSlotIndex(this PartType part, int slotPosIndex) =>
        Assigned?.SetPartTypeToSlotIndex(part, slotPosIndex);

    private static IPartStyles? Assigned
    {
        get
        {
            if (ItemComplectsDataAsset is null)
                Log.Error("ItemComplectsDataAsset is not assigned");
            return ItemComplectsDataAsset;
        }
    }

    private sealed class Current
    {
        public IPartStyles? Styles { get; set; }
    }
}
