using Engine.Interface;

namespace Game.Shell.Phases;

internal static class Settings
{
    /// <summary>How wide the stage is that all screens are composed for.</summary>
    public const float ScreenAspect = Stage.Width;

    // Where the framework's files lie in the player's folder.
    public const string SaveFile_phasePrg = SaveDir + "phaseData";
    public const string SaveFile_userPrg = SaveDir + "userData";
    public const string SaveFile_settings = SaveDir + "settings";

    private const string SaveDir = "Save/";
}
