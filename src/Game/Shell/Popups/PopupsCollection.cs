/*
 * Holds the presets of all popups as tables keyed by enum, read through a ContentFolder. Declare
 * registers the content under its name together with Check, and Of reads it under the same name.
 * PopupsService then looks presets up with the TryGet methods. Callbacks, icons and other live
 * data are marked JsonIgnore in the data types, so the caller has to add them after the lookup.
 */
using System.Text.Json;
using Engine.Storage;

namespace Game.Shell.Popups;

/// <summary>What each popup says, how it looks and how long it stays. Written in content/popups.json.</summary>
public sealed record PopupsCollection(
    IReadOnlyDictionary<ConfirmationPreset, ConfirmationData> Confirmations,
    IReadOnlyDictionary<CountDownerConfirmationPreset, CountDownerConfirmationData> CountDownerConfirmations,
    IReadOnlyDictionary<NotificationPreset, MessData> Notifications,
    IReadOnlyDictionary<AutoNotificationPreset, AutoCloseMessData> AutoNotifications,
    IReadOnlyDictionary<BattleNotificationPreset, BattleInformData> WaveNotifications,
    IReadOnlyDictionary<RewardPreset, RewardsData> RewardNotifications,
    IReadOnlyDictionary<UnlockerItems, UnlockItemData> UnlockerItems,
    IReadOnlyDictionary<UnlockerPreset, UnlockData> Unlockers
)
{
    private const string File = "popups";

    public static void Declare(ContentFolder content) => content.Declare<PopupsCollection>(File, Check);

    public static PopupsCollection Of(ContentFolder content) => content.Read<PopupsCollection>(File);

    /// <summary>
    /// Like the lookups below, it hands out a copy of a struct, so a caller may fill in words and
    /// callbacks without changing the table. When it returns false, data is the default with null
    /// strings and must not be shown.
    /// </summary>
    public bool TryGetConfirmtionPreset(ConfirmationPreset preset, out ConfirmationData data) =>
        Confirmations.TryGetValue(preset, out data);

    public bool TryGetCountDownerConfirmationPreset(CountDownerConfirmationPreset preset, out CountDownerConfirmationData data) =>
        CountDownerConfirmations.TryGetValue(preset, out data);

    public bool TryGetNotificationPreset(NotificationPreset preset, out MessData data) =>
        Notifications.TryGetValue(preset, out data);

    public bool TryGetAutoNotificationPreset(AutoNotificationPreset preset, out AutoCloseMessData data) =>
        AutoNotifications.TryGetValue(preset, out data);

    public bool TryGetBattleNotificationPreset(BattleNotificationPreset preset, out BattleInformData data) =>
        WaveNotifications.TryGetValue(preset, out data);

    public bool TryGetUnlockerPreset(UnlockerPreset preset, out UnlockData data) => Unlockers.TryGetValue(preset, out data);

    public bool TryGetUnlockerItem(UnlockerItems item, out UnlockItemData data) => UnlockerItems.TryGetValue(item, out data);

    public bool TryGetRewardPreset(RewardPreset preset, out RewardsData data) =>
        RewardNotifications.TryGetValue(preset, out data);

    /// <summary>
    /// Covers the three tables whose entries carry a time; a new table with a time needs its own
    /// loop here.
    /// </summary>
    private static void Check(PopupsCollection popups)
    {
        foreach ((AutoNotificationPreset preset, AutoCloseMessData note) in popups.AutoNotifications)
            RequireTime(preset, note.timeOnScreen);
        foreach ((BattleNotificationPreset preset, BattleInformData banner) in popups.WaveNotifications)
            RequireTime(preset, banner.timeOnScreen);
        foreach ((CountDownerConfirmationPreset preset, CountDownerConfirmationData question) in popups.CountDownerConfirmations)
            RequireTime(preset, question.TimeLife);
    }

    private static void RequireTime<T>(T preset, float seconds)
        where T : struct, Enum
    {
        // Zero is refused as well as negative times, while 0.5 passes. The first bad entry ends
        // the check, and the exception names its preset.
        if (seconds <= 0)
            throw new JsonException($"{preset} needs some time to be read.");
    }
}
