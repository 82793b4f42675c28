using Toolkit.Binary;

namespace Game.Profile.Saves;

/// <summary>The framework's own switches; they follow the player's settings.</summary>
[Serializable]
[StoredAs("StraelFramework.Managers.DataManaging.SettingsData")]
public sealed class SettingsData
{
    public bool SoundsOn = true;
    public bool VibroOn = true;
}
