using Toolkit.Binary;

namespace Game.Merge;

public sealed partial class BattleMergeShopService
{
    /// <summary>Where the part shop of the running battle stands.</summary>
    [Serializable]
    [StoredAs("BattleMergeShopService+Data")]
    public sealed class Data
    {
        public int phaseIndex = -1;
        public int partDropIndex;
        public int listIndex;
    }
}
