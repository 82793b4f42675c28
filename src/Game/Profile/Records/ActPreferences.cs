using Engine.Storage;

namespace Game.Profile.Records;

/// <summary>The preferences that remember steps of an act. A new act forgets these and no others: sound and camera are the player's.</summary>
internal static class ActPreferences
{
    private static readonly string[] s_names =
    [
        "VisitsWithoutPurchases",
        "VisitsWithoutMerge",
        "CurrentGameLevelIndex",
        "MainRewardCount",
    ];

    public static void Forget(Preferences preferences)
    {
        foreach (string name in s_names)
            preferences.Delete(name);
    }
}
