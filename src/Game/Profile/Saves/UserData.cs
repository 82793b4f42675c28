using Engine.Storage;
using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Profile.Saves;

/// <summary>What a new player starts with, the record in use, and its file.</summary>
public sealed class UserData
{
    private SafeFile<StoredUser>? _file;

    /// <summary>The record as it was last read or saved. The save may still be on its way to the disk.</summary>
    private byte[]? _stored;

    public UserCustomData InitData { get; init; } = new();

    /// <summary>Replaced by each reload.</summary>
    public UserCustomData CachedData { get; private set; } = new();

    /// <summary>A copy of the record as a reload would give it.</summary>
    public UserCustomData DiskStorageProgress =>
        _stored is null ? BinarySerializer.Clone(InitData) : BinarySerializer.DeserializeUser(_stored, out _);

    private SafeFile<StoredUser> UserFile => _file ?? throw new InvalidOperationException("The player's file isn't open yet.");

    private sealed record StoredUser(UserCustomData Record, bool IsWhole);

    /// <param name="done">Hears on the main thread whether the record is safe on the disk.</param>
    public void SaveData(Action<bool>? done = null)
    {
        _stored = BinarySerializer.Serialize(CachedData);
        UserFile.SaveLater(_stored, done);
    }

    /// <summary>Goes back to the record as it was last saved.</summary>
    public void Refresh()
    {
        if (_stored is null && UserFile.TryLoad(out StoredUser? read))
        {
            if (!read.IsWhole)
                UserFile.KeepCopy();
            _stored = BinarySerializer.Serialize(read.Record);
        }
        CachedData = DiskStorageProgress;
    }

    internal void Open(DataFolder folder) =>
        (_file, _stored) = (new SafeFile<StoredUser>(folder, Settings.SaveFile_userPrg, Read), null);

    internal void Delete()
    {
        UserFile.Delete();
        _stored = null;
    }

    private static StoredUser Read(byte[] data) => new(BinarySerializer.DeserializeUser(data, out bool isWhole), isWhole);
}
