namespace Game.Profile.Records;

// The quest rewards of an act, one for each wave, under a key that the caller chooses.
public sealed partial class SurvivorUserData
{
    private const int NotReached = 0;
    private const int Reached = 1;
    private const int Claimed = 2;

    /// <summary>Notes that a wave's reward was earned; false when it had been already.</summary>
    public bool OnWaveQuestReward(string key, int waveIndex)
    {
        if (!QuestRewards.TryGetValue(key, out List<QuestRewardData>? rewards))
            QuestRewards[key] = rewards = [];
        QuestRewardData? reward = rewards.Find(one => one.WaveIndex == waveIndex);
        if (reward is null)
            rewards.Add(reward = new QuestRewardData { WaveIndex = waveIndex });
        if (reward.StateAccess != NotReached)
            return false;
        reward.StateAccess = Reached;
        return true;
    }

    /// <summary>0 when the wave isn't reached, 1 when its reward waits, 2 when it was claimed.</summary>
    public int Get_QuestReward_StateAccess(string key, int waveIndex) =>
        QuestRewards.GetValueOrDefault(key)?.Find(one => one.WaveIndex == waveIndex)?.StateAccess ?? NotReached;

    public bool HasUnclaimedQuestRewards(string key) =>
        QuestRewards.GetValueOrDefault(key)?.Exists(one => one.StateAccess == Reached) ?? false;

    public bool SetQuestRewardAsClaimed(string key, int waveIndex)
    {
        QuestRewardData? reward = QuestRewards
            .GetValueOrDefault(key)
            ?.Find(one => one.WaveIndex == waveIndex && one.StateAccess == Reached);
        if (reward is null)
            return false;
        reward.StateAccess = Claimed;
        return true;
    }
}
