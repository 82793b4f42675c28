using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

public sealed partial class SurvivorUserData
{
    /// <summary>One part on a grid or on a hero; cell -1 where there are no cells.</summary>
    [Serializable]
    [StoredAs("SurvivorUserData+CellItemSave")]
    public record struct CellItemSave(PartType type, int level, int cellIndex)
    {
        public PartType type = type;
        public int level = level;
        public int cellIndex = cellIndex;
    }
}
