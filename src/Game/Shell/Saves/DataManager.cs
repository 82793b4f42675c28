using Engine.Diagnostics;
using Engine.Storage;
using Game.Shell.Records;

namespace Game.Shell.Saves;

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
    private readonly SafeFile<StoredUser> _userFile;
    private readonly SafeFile<SettingsData> _settingsFile;
    private readonly UserData _userData;
    private byte[]? _lastSavedUser;

    /// <param name="clearPrevBuildSaves">Whether each new version of the game starts everybody anew.</param>
    public DataManager(DataFolder folder, UserData userData, bool clearPrevBuildSaves, string appVersion)
    {
        _userData = userData;
        _phaseFile = new(folder, "Save/phaseData", BinarySerializer.Deserialize<PhaseData>);
        _userFile = new(folder, "Save/userData", ReadUser);
        _settingsFile = new(folder, "Save/settings", BinarySerializer.Deserialize<SettingsData>);

        InternalData = LoadPhases(clearPrevBuildSaves, appVersion);
        SettingsData = _settingsFile.TryLoad(out SettingsData? settings) ? settings : new SettingsData();
        ReloadUserPrg();
    }

    private readonly record struct StoredUser(UserCustomData Record, bool IsWhole);

    public PhaseData InternalData { get; }

    public SettingsData SettingsData { get; }

    /// <summary>The record in use; another object after each reload.</summary>
    public UserCustomData UserDataCached => _userData.CachedData;

    public void SavePhasePrg() => Save(_phaseFile, BinarySerializer.Serialize(InternalData), "PhaseProgrss ");

    public void SaveSettings() => Save(_settingsFile, BinarySerializer.Serialize(SettingsData), "SETTINGS ");

    /// <param name="done">Hears on the main thread whether the record is safe on the disk.</param>
    public void SaveUserPrg(Action<bool>? done = null)
    {
        _lastSavedUser = BinarySerializer.Serialize(UserDataCached);
        Save(_userFile, _lastSavedUser, "UserProgrss ", done);
    }

    /// <summary>Goes back to the record as it was last saved.</summary>
    public void ReloadUserPrg()
    {
        // The last save may still be on its way to the disk.
        _userData.CachedData = _lastSavedUser is not null ? ReadUser(_lastSavedUser).Record : LoadUser();
        Log.Info($"{Title}UserProgress {ReadMark} from disk");
    }

    /// <summary>Deletes the three files. What is in memory stays.</summary>
    public void KillSavedData()
    {
        _phaseFile.Delete();
        _userFile.Delete();
        _settingsFile.Delete();
        _lastSavedUser = null;
    }

    private static StoredUser ReadUser(byte[] data) => new(BinarySerializer.DeserializeUser(data, out bool isWhole), isWhole);

    private static void Save<T>(SafeFile<T> file, byte[] data, string what, Action<bool>? done = null)
        where T : notnull =>
        file.SaveLater(
            data,
            isSaved =>
            {
                if (isSaved)
                    Log.Info(Title + what + SavedMark);
                done?.Invoke(isSaved);
            }
        );

    private UserCustomData LoadUser()
    {
        if (!_userFile.TryLoad(out StoredUser stored))
            return BinarySerializer.Clone(_userData.InitData);
        if (!stored.IsWhole)
            _userFile.KeepCopy();
        return stored.Record;
    }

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
