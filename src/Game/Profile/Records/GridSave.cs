using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>The merge grid of one style, shared by all heroes.</summary>
[Serializable]
[StoredAs("GridSave")]
public sealed class GridSave(ItemComplectType type)
{
    public ItemComplectType type = type;
    public int rosterItemIndex;
    public int rosterIndex;
    public bool isUnlockTutorialDone;
    public bool isBought;
    public bool isOpenAtLeastOneTime;

    /// <summary>It was paid for, and the player hasn't been told yet.</summary>
    public bool isNews;
    public List<PartType> openLockedItems = [];
    public List<SurvivorUserData.CellItemSave> GridItems = [];

    /// <summary>Parts that wait for a free cell.</summary>
    public List<SurvivorUserData.CellItemSave> ReservItems = [];

    // For the reader of saved files.
    private GridSave()
        : this(ItemComplectType.Undefined) { }
}
