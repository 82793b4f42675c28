namespace Game.Merge;

public sealed partial class MetaMergeShopService
{
    /// <summary>Where the menu's part shop stands.</summary>
    [Serializable]
    public sealed class Data
    {
        public int rosterIndex;
        public int partIndex;
        public bool isReuseCycle;
    }
}
