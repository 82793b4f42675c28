/*
 * Carries the menu shop's two indices and its flag as plain fields, under an explicitly given
 * stored name.
 */
using Toolkit.Binary;

namespace Game.Merge;

public sealed partial class MetaMergeShopService
{
    /// <summary>Where the menu's part shop stands.</summary>
    [Serializable]
    [StoredAs("MetaMergeShopService+Data")]
    public sealed class Data
    {
        public int rosterIndex;
        public int partIndex;
        public bool isReuseCycle;
    }
}
