using Engine.Diagnostics;
using Game.Kinds;

namespace Game.Shell.Phases;

/// <summary>The parts that the shop inside a battle may offer, list after list.</summary>
public sealed class PhaseItemsDropDB
{
    public IReadOnlyList<DropList> partsLists { get; init; } = [];
    public PartItem[] visualNewPartsList { get; init; } = [];

    public PartItem[] VisualNewItems => visualNewPartsList;

    /// <summary>Past the last list they start over.</summary>
    public PartItem[]? GetPartsList(int listIndex)
    {
        if (partsLists.Count == 0)
        {
            Log.Error($"{nameof(PhaseItemsDropDB)} - no parts lists");
            return null;
        }
        int index = listIndex % partsLists.Count;
        PartItem[] items = partsLists[index].items;
        if (items.Length == 0)
            Log.Error($"{nameof(PhaseItemsDropDB)} - no parts in list with index {index}");
        return items;
    }

    public readonly record struct DropList(PartItem[] items);
}
