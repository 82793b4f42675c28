namespace Game.Profile.Saves;

/// <summary>The framework's own switches; they follow the player's settings.</summary>
[Serializable]
public sealed class SettingsData
{
    public bool SoundsOn = true;
    public bool VibroOn = true;
}
