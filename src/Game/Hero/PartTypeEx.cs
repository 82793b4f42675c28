using System.Reflection;
using Engine.Diagnostics;

namespace Game.Hero;

public static class PartTypeEx
{
    private static readonly Dictionary<PartType, SlotAttribute> s_slots = Enum.GetValues<PartType>()
        .ToDictionary(part => part, part => typeof(PartType).GetField(part.ToString())!.GetCustomAttribute<SlotAttribute>()!);

    /// <summary>The slot a kind of part sits in; <see cref="PlayerItemType.Head"/> for an unknown kind.</summary>
    public static PlayerItemType ToSlotType(this PartType part)
    {
        if (s_slots.TryGetValue(part, out SlotAttribute? slot))
            return slot.type;
        Log.Warning($"Slot not defined for {part}.");
        return PlayerItemType.Head;
    }
}
