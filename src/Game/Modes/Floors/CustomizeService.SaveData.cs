namespace Game.Modes.Floors;

public sealed partial class CustomizeService
{
    /// <summary>Pets and body skins by their keys.</summary>
    [Serializable]
    public sealed class SaveData
    {
        public Dictionary<string, ItemSaveData> itemIDToData = [];
    }

    [Serializable]
    public struct ItemSaveData
    {
        public bool isUnlocked;
        public bool isEnabled;
        public int adsWatchCount;
        public int currUnlockStep;
    }
}
