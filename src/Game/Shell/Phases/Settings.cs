namespace Game.Shell.Phases;

/// <summary>Where the framework's files lie in the player's folder.</summary>
internal static class Settings
{
    public const string SaveFile_phasePrg = SaveDir + "phaseData";
    public const string SaveFile_userPrg = SaveDir + "userData";
    public const string SaveFile_settings = SaveDir + "settings";

    private const string SaveDir = "Save/";
}
