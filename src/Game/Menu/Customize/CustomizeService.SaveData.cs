using Orix.Saves;

namespace Game.Menu.Customize;

public sealed partial class CustomizeService
{
    /// <summary>Pets and body skins by their keys.</summary>
    [Serializable]
    [Save("CustomizeTab", "MainMenu")]
    public sealed class SaveData : IDeserializationCallback
    {
        public Dictionary<string, ItemSaveData> itemIDToData = [];

        // A file may say that there is none.
        public void OnDeserialized() => itemIDToData ??= [];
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
