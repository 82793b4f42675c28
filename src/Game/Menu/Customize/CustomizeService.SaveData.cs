using Game.Profile.Saves;
using Orix.Saves;
using Toolkit.Binary;

namespace Game.Menu.Customize;

public sealed partial class CustomizeService
{
    /// <summary>Pets and body skins by their keys.</summary>
    [Serializable]
    [Save("CustomizeTab", SaveFileNames.MainMenu)]
    [StoredAs("CustomizeService+SaveData")]
    public sealed class SaveData : IDeserializationCallback
    {
        public Dictionary<string, ItemSaveData> itemIDToData = [];

        // A file may say that there is none.
        public void OnDeserialized() => itemIDToData ??= [];
    }

    [Serializable]
    [StoredAs("CustomizeService+ItemSaveData")]
    public struct ItemSaveData
    {
        public bool isUnlocked;
        public bool isEnabled;
        public int adsWatchCount;
        public int currUnlockStep;
    }

    /// <summary>For searches. What is left out doesn't matter.</summary>
    public readonly record struct Filter(bool? isUnlocked = null, bool? isEnabled = null, Type? EnumType = null)
    {
        public bool Passes(IItemData item, in ItemSaveData state) =>
            (isUnlocked ?? state.isUnlocked) == state.isUnlocked
            && (isEnabled ?? state.isEnabled) == state.isEnabled
            && (EnumType ?? item.EnumType) == item.EnumType;
    }
}
