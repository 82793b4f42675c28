using Game.Kinds;
using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Merge.Grids;

/// <summary>The locked parts of each style that were opened early, by their places in the style.</summary>
[Save("EggsAdUnlocked", SaveFileNames.MainMenu)]
public sealed class EggsAdUnlock
{
    public Dictionary<ItemComplectType, List<int>> EggsUnlocked { get; init; } = [];
}
