using Engine.Diagnostics;

namespace Game.Hero.Roster;

/// <summary>The order in which parts are offered, over and over.</summary>
public readonly record struct AbstractRosterData(AbstractPartType[] aPartTypes);

/// <summary>A hero's rosters, one for each stage of a style. The last one holds for all stages after it.</summary>
public sealed class HeroPartsRosterAsset(IReadOnlyList<AbstractRosterData> data)
{
    public int GetRosterLenght(int rosterIndex)
    {
        if ((uint)rosterIndex < (uint)data.Count)
            return data[rosterIndex].aPartTypes.Length;
        Log.Error($"Roster not found by index: {rosterIndex}");
        return -1;
    }

    /// <summary>The place in a style's list of parts that is offered next; -1 if none is.</summary>
    public int GetIndexElement(int rosterIndex, int itemIndex)
    {
        int roster = Math.Min(Math.Max(rosterIndex, 0), data.Count - 1);
        int length = GetRosterLenght(roster);
        return length > 0 ? (int)data[roster].aPartTypes[itemIndex % length] : -1;
    }
}
