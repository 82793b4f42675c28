using Engine.Storage;
using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Profile.Saves;

/// <summary>Where every service finds the player's record, and asks for it to be saved.</summary>
public sealed class SavesService(Master master)
{
    /// <summary>The record in use. Ask each time and keep no part of it: it is replaced by every reload.</summary>
    public UserCustomData ActualData =>
        master.GetUserSaveData() ?? throw new InvalidOperationException("The player's record isn't read yet.");

    /// <summary>A copy of the record as it was last saved.</summary>
    public UserCustomData? StoredData => master.GetUserSaveData(diskDataOnly: true);

    /// <summary>Writes the record, the typed records that go with it, and the preferences.</summary>
    public void SaveCachedData()
    {
        master.Loop.Get<Preferences>().FlushLater();
        master.Save();
    }
}
