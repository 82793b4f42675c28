using Engine.Diagnostics;
using Engine.Storage;
using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Profile.Saves;

/// <summary>
/// The framework's three files: where the player is, the player's progress, and the framework's switches.
/// Each stands for itself: a damaged one is set aside, and the others stay.
/// </summary>
public sealed class DataManager
{
    private const string Title = "<color=#00FF00>DataManager: </color>";
    private const string ReadMark = "<color=#D9990C>READED</color>";
    private const string SavedMark = "<color=#64D90B>SAVED</color>";

    private readonly SafeFile<PhaseData> _phaseFile;
    private readonly SafeFile<SettingsData> _settingsFile;
    private readonly UserData _userData;
    private readonly DataFolder _folder;

    /// <param name="clearPrevBuildSaves">Whether each new version of the game starts everybody anew.</param>
    public DataManager(DataFolder folder, UserData userData, bool clearPrevBuildSaves, string appVersion)
    {
        (_userData, _folder) = (userData, folder);
        _phaseFile = new(folder, Settings.SaveFile_phasePrg, BinarySerializer.Deserialize<PhaseData>);
        _userData.Open(folder);
        _settingsFile = new(folder, Settings.SaveFile_settings, BinarySerializer.Deserialize<SettingsData>);

        InternalData = LoadPhases(clearPrevBuildSaves, appVersion);
        SettingsData = _settingsFile.TryLoad(out SettingsData? settings) ? settings : new SettingsData();
        ReloadUserPrg();
    }

    public PhaseData InternalData { get; }

    public SettingsData SettingsData { get; }

    /// <summary>The record in use; another object after each reload.</summary>
    public UserCustomData UserDataCached => _userData.CachedData;

    public UserCustomData UserDataStored => _userData.DiskStorageProgress;

    public void SavePhasePrg() => _phaseFile.SaveLater(BinarySerializer.Serialize(InternalData), Telling("PhaseProgrss "));

    public void SaveSettings() => _settingsFile.SaveLater(BinarySerializer.Serialize(SettingsData), Telling("SETTINGS "));

    /// <param name="done">Hears on the main thread whether the record is safe on the disk.</param>
    public void SaveUserPrg(Action<bool>? done = null) => _userData.SaveData(Telling("UserProgrss ") + done);

    /// <summary>The player's record, and all records that tell the same story: on the disk they change at once.</summary>
    public void SaveUserPrgWith(Action? saveOthers) =>
        _folder.SaveTogether(() =>
        {
            SaveUserPrg();
            saveOthers?.Invoke();
        });

    /// <summary>Goes back to the record as it was last saved.</summary>
    public void ReloadUserPrg()
    {
        _userData.Refresh();
        Log.Info($"{Title}UserProgress {ReadMark} from disk");
    }

    /// <summary>Deletes the three files. What is in memory stays.</summary>
    public void KillSavedData()
    {
        _phaseFile.Delete();
        _userData.Delete();
        _settingsFile.Delete();
    }

    private static Action<bool> Telling(string what) =>
        isSaved =>
        {
            if (isSaved)
                Log.Info(Title + what + SavedMark);
        };

    private PhaseData LoadPhases(bool clearPrevBuildSaves, string appVersion)
    {
        if (_phaseFile.TryLoad(out PhaseData? stored))
        {
            if (!clearPrevBuildSaves)
            {
                stored.__Flags.Remove(PhaseDataFlags.PrevSaveDeleted);
                return stored;
            }
            if (stored.AppVersion == appVersion && stored.__Flags.Has(PhaseDataFlags.PrevSaveDeleted))
                return stored;
            KillSavedData();
        }
        return new PhaseData
        {
            AppVersion = appVersion,
            __Flags = clearPrevBuildSaves ? PhaseDataFlags.PrevSaveDeleted : PhaseDataFlags.None,
        };
    }
}
