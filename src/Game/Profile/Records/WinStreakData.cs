using Game.Shell.Mediation;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>How many floors the player is ahead, and was at most.</summary>
[Serializable]
[StoredAs("WinStreakData")]
public sealed class WinStreakData
{
    public int _recordLevel;
    public int _level;

    public int level
    {
        get => _level;
        set
        {
            _level = value;
            if (value <= _recordLevel)
                return;
            _recordLevel = value;
            NetworkMediator.TrackEvent($"WinStreak:{value}");
        }
    }
}
