using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>What the player has reached with each kind of part.</summary>
[Serializable]
[StoredAs("MetaData")]
public sealed class MetaData
{
    public Dictionary<PartType, int> ItemMaxLevel = [];
    public HashSet<PartType> IsItemUnlocked = [];
    public List<SurvivorUserData.CellItemSave> PlayerItems = [];

    /// <summary>The first lesson leads to the second level of a part. Who has a third has merged by himself.</summary>
    public bool KnowsMerging => ItemMaxLevel.Values.Any(level => level > 1);

    /// <summary>Notes a merge level; true when it is the highest so far.</summary>
    /// <param name="isUnlock">The kind was seen for the first time.</param>
    public bool TrySetMaxLvl(PartType partType, int levelIndex, out bool isUnlock)
    {
        isUnlock = false;
        if (ItemMaxLevel.TryGetValue(partType, out int best) && best >= levelIndex)
            return false;
        ItemMaxLevel[partType] = levelIndex;
        isUnlock = TryUnlockPart(partType);
        return true;
    }

    public bool TryUnlockPart(PartType partType) => IsItemUnlocked.Add(partType);

    public int GetMaxPartLvl(PartType partType) => ItemMaxLevel.GetValueOrDefault(partType);

    /// <summary>Where a kind's levels begin, which is the same for all.</summary>
    public int GetPartLvlndex(PartType partType) => 0;

    public bool IsPartUnlocked(PartType partType) => IsItemUnlocked.Contains(partType);
}
