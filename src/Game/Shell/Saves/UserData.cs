using Game.Shell.Records;

namespace Game.Shell.Saves;

/// <summary>What a new player starts with, and the record in use.</summary>
public sealed class UserData
{
    public UserCustomData InitData { get; init; } = new();

    /// <summary>Replaced by each reload.</summary>
    public UserCustomData CachedData { get; internal set; } = new();
}
