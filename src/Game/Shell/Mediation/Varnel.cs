/*
 * Translates calls that name a level by number into NetworkMediator's three progression texts and
 * a score. Without a tag the level is the first progression; with one, the tag comes first and the
 * level second, and the third is always null. Offers, events, advertisements and availability
 * questions pass straight through, so they behave as NetworkMediator does before the start-up.
 * This class holds no state of its own but the fixed gameConfig.
 */
namespace Game.Shell.Mediation;

/// <summary>
/// The phases' words for the mediation: levels by number. What is more than the mediation can take is dropped or,
/// where nothing would be left, refused in the log.
/// </summary>
public static partial class Varnel
{
    /// <summary>
    /// One instance for the whole process; its values don't come from the remote records.
    /// </summary>
    public static VarnelRemote gameConfig { get; } = new();

    public static bool isInitialized => NetworkMediator.IsInitialized();

    /// <summary>
    /// Level 7 becomes "Level_7". The reports below all name their level through this, so a change
    /// here renames it in each of them.
    /// </summary>
    public static string FormatLevel(int level) => $"Level_{level}";

    /// <summary>
    /// A start without a score is reported with 0.
    /// </summary>
    public static void trackLevelStarted(int level) => NetworkMediator.TrackLevelStarted(FormatLevel(level), null, null, 0);

    /// <summary>
    /// With the tag "Boss" and level 3 the progression is "Boss", "Level_3", null.
    /// </summary>
    public static void trackLevelStarted(string tag, int level) =>
        NetworkMediator.TrackLevelStarted(tag, FormatLevel(level), null, 0);

    /// <summary>
    /// The score is passed on, but extra has no place in the mediation's call and is dropped.
    /// </summary>
    public static void trackLevelStarted(string tag, int level, int score, string extra) =>
        NetworkMediator.TrackLevelStarted(tag, FormatLevel(level), null, score);

    /// <summary>
    /// Drops extra and both event parameters; only tag, level and score arrive.
    /// </summary>
    public static void trackLevelStarted(string tag, int level, int score, string extra, int eventParam1, string eventParam2) =>
        NetworkMediator.TrackLevelStarted(tag, FormatLevel(level), null, score);

    /// <summary>
    /// Here the level is the first progression, unlike in the overloads with a tag.
    /// </summary>
    public static void trackLevelCompleted(int level, int score) =>
        NetworkMediator.TrackLevelCompleted(FormatLevel(level), null, null, score);

    public static void trackLevelCompleted(string tag, int level, int score) =>
        NetworkMediator.TrackLevelCompleted(tag, FormatLevel(level), null, score);

    public static void trackLevelCompleted(string tag, int level, int score, string extra) =>
        NetworkMediator.TrackLevelCompleted(tag, FormatLevel(level), null, score);

    /// <summary>
    /// As with the start, the last three arguments are accepted and dropped.
    /// </summary>
    public static void trackLevelCompleted(string tag, int level, int score, string extra, int eventParam1, string eventParam2) =>
        NetworkMediator.TrackLevelCompleted(tag, FormatLevel(level), null, score);

    /// <summary>
    /// Failures follow the same layout as starts and completions, so the three can be matched by
    /// their progression.
    /// </summary>
    public static void trackLevelFailed(int level, int score) =>
        NetworkMediator.TrackLevelFailed(FormatLevel(level), null, null, score);

    public static void trackLevelFailed(string tag, int level, int score) =>
        NetworkMediator.TrackLevelFailed(tag, FormatLevel(level), null, score);

    public static void trackLevelFailed(string tag, int level, int score, string extra) =>
        NetworkMediator.TrackLevelFailed(tag, FormatLevel(level), null, score);

    /// <summary>
    /// Drops the same three arguments as its counterparts for start and completion.
    /// </summary>
    public static void trackLevelFailed(string tag, int level, int score, string extra, int eventParam1, string eventParam2) =>
        NetworkMediator.TrackLevelFailed(tag, FormatLevel(level), null, score);

    public static void trackInterstitialOffer(string place) => NetworkMediator.TrackInterstitialOffer(place);

    public static void trackRewardedOffer(string place) => NetworkMediator.TrackRewardedOffer(place);

    public static void trackApplicationLoaded() => NetworkMediator.TrackApplicationLoaded();

    /// <summary>
    /// Sends no number at all, which differs from sending 0.
    /// </summary>
    public static void trackEvent(string eventName) => NetworkMediator.TrackEvent(eventName);

    /// <summary>
    /// A single whole number is converted to float and lands here too.
    /// </summary>
    public static void trackEvent(string eventName, float eventParam) => NetworkMediator.TrackEvent(eventName, eventParam);

    /// <summary>
    /// With no mediator yet, onClose hears false before this returns.
    /// </summary>
    public static void showRewarded(string place, Action<bool>? onClose) => NetworkMediator.ShowRewarded(place, onClose);

    public static void showInterstitial(string place) => NetworkMediator.ShowInterstitial(place);

    public static bool isInterstitialAvailable(string place) => NetworkMediator.IsInterstitialAvailable(place);

    /// <summary>
    /// Gives the same answer as isRewardedAvailable; both ask about the given place.
    /// </summary>
    public static bool isRewardedPlacementAvailable(string place) => NetworkMediator.IsRewardedAvailable(place);

    public static bool isRewardedAvailable(string place) => NetworkMediator.IsRewardedAvailable(place);
}

/// <summary>Fixed values that the phases read as if they came from afar.</summary>
public sealed record VarnelRemote
{
    /// <summary>The order of the levels; with no indexes they come as they are listed.</summary>
    public string levels_index { get; } = """{"Indexes":[]}""";

    public int use_sound { get; } = 1;
    public string survConfig { get; } = "";
}
