/*
 * Defines what is saved of the customizable items: one small record of flags and counters for each
 * item key.
 */
using Orix.Saves;

namespace Game.Modes.Floors;

public sealed partial class CustomizeService
{
    /// <summary>Pets and body skins by their keys.</summary>
    [Serializable]
    [Save("CustomizeTab", "MainMenu")]
    public sealed class SaveData
    {
        public Dictionary<string, ItemSaveData> itemIDToData = [];
    }

    /// <summary>
    /// A struct, so a changed copy must be stored under its key again, or the change is lost.
    /// </summary>
    [Serializable]
    public struct ItemSaveData
    {
        public bool isUnlocked;
        public bool isEnabled;
        public int adsWatchCount;
        public int currUnlockStep;
    }
}
