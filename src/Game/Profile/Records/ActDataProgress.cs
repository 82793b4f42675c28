using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>What the running act has brought so far.</summary>
[Serializable]
[StoredAs("ActDataProgress")]
public struct ActDataProgress
{
    public bool ActQuestReceive;
    public bool ActWaveNrNewRecord;
    public int TotalKills;

    public void Reset() => this = default;
}
