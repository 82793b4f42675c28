using System.Reflection;
using Engine.Diagnostics;

namespace Game.Kinds;

public static class PartTypeEx
{
    private static readonly Dictionary<PartType, SlotAttribute> s_slots = ReadSlots();

    /// <summary>The slot a kind of part sits in; <see cref="PlayerItemType.Head"/> for an unknown kind.</summary>
    public static PlayerItemType ToSlotType(this PartType part) => Find(part, "Slot")?.type ?? PlayerItemType.Head;

    /// <summary>The part is gear that is worn in every mode.</summary>
    public static bool IsMeta(this PartType part) => Find(part, "IsMeta")?.isMeta ?? false;

    /// <summary>What is written over the value's name in its enumeration; none for a number without a name.</summary>
    public static T? GetAttributeOfType<T>(this Enum value)
        where T : Attribute => value.GetType().GetField(value.ToString())?.GetCustomAttribute<T>();

    private static SlotAttribute? Find(PartType part, string asked)
    {
        if (!s_slots.TryGetValue(part, out SlotAttribute? slot))
            Log.Warning($"{asked} not defined for {part}.");
        return slot;
    }

    private static Dictionary<PartType, SlotAttribute> ReadSlots()
    {
        var slots = new Dictionary<PartType, SlotAttribute>();
        foreach (PartType part in Enum.GetValues<PartType>())
        {
            if (part.GetAttributeOfType<SlotAttribute>() is { } slot)
                slots.Add(part, slot);
            else
                Log.Warning($"No attribute for {part}");
        }
        return slots;
    }
}
