using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>How far the reward of one wave is: 0 wave not reached, 1 to be claimed, 2 claimed.</summary>
[Serializable]
public class AccessData
{
    public int StateAccess;
}

[Serializable]
[StoredAs("Menu.QuestRewardData")]
public class QuestRewardData : AccessData
{
    public int WaveIndex;
}
