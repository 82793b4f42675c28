/*
 * Turns a preset or free words into popup data and hands it to UIEvents.ShowWindow together with
 * the popup's type. The preset methods share one path: look up a copy in PopupsCollection, let
 * Found log a miss, fill the placeholders, add the caller's callbacks or live data, then show. The
 * static methods skip the lookup and the filling, as their words are final. GetMessage goes the
 * same way as far as the filled text and opens nothing.
 */
using System.Numerics;
using System.Text;
using Engine.Diagnostics;
using Engine.Drawing;
using Game.Shell.Popups.Informers;
using Toolkit.Windows;

namespace Game.Shell.Popups;

/// <summary>
/// Opens every popup of the game. A preset brings the words, the look and the times; the caller fills {p0}, {p1} and {p2}.
/// Each call answers whether there is such a preset.
/// </summary>
public sealed class PopupsService(PopupsCollection popupsCollection)
{
    /// <summary>
    /// Stands in the shown text for a word that was not given, so that the gap is seen on the
    /// screen.
    /// </summary>
    private const string MissingText = "<color=red>#ERR</color>";

    /// <summary>All but the notes and banners that come and go over whatever the player does.</summary>
    private static readonly PopupsType[] s_blocking =
    [
        .. Enum.GetValues<PopupsType>().Except([PopupsType.AutoCloseMessage, PopupsType.BattleInformer]),
    ];

    /// <summary>
    /// Shared by all calls of FormatMessage, which clears it first; calls on one service must
    /// therefore not overlap.
    /// </summary>
    private readonly StringBuilder _sb = new(128);

    /// <summary>Something wants the player's answer, or at least a look, before anything else.</summary>
    public static bool IsAnyInTheWay => Array.Exists(s_blocking, UIEvents.IsWindowOpen);

    /// <summary>A note in free words.</summary>
    public static void ShowAutoNotification(string mess, float timeOnScreen, DesignType design = DesignType.Default) =>
        UIEvents.ShowWindow(PopupsType.AutoCloseMessage, new AutoCloseMessData(mess, timeOnScreen, design));

    /// <summary>A message in free words.</summary>
    public static void ShowNotification(string title, string mess, DesignType design = DesignType.Default) =>
        UIEvents.ShowWindow(PopupsType.Message, new MessData(title, mess, design));

    /// <summary>A question in free words.</summary>
    public static void ShowConfirmation(
        string title,
        string mess,
        string confirmTitle,
        string declineTitle,
        Action? onConfirm,
        Action? onDecline = null,
        DesignType design = DesignType.Default,
        IConfirmationData? additionalData = null
    ) =>
        UIEvents.ShowWindow(
            PopupsType.Confirmation,
            new ConfirmationData(title, mess, confirmTitle, declineTitle, onConfirm, onDecline, design, additionalData)
        );

    /// <summary>
    /// Unlike the static overload it can fail: with an unknown preset nothing opens and the answer
    /// is false. The informer is passed on to the model as it is and takes no part in filling the
    /// text.
    /// </summary>
    public bool ShowNotification(
        NotificationPreset preset,
        string? p0 = null,
        string? p1 = null,
        string? p2 = null,
        Game.Shell.Popups.Inform.IDataInformer? dataInfo = null
    )
    {
        if (!Found(popupsCollection.TryGetNotificationPreset(preset, out MessData data), preset))
            return false;
        // Works on the local copy that the lookup gave out, so the preset keeps its placeholders
        // for the next call.
        FormatMessage(ref data, p0, p1, p2);
        UIEvents.ShowWindow(PopupsType.Message, data with { DataInformer = dataInfo });
        return true;
    }

    public bool ShowAutoHideNotification(AutoNotificationPreset preset, string? p0 = null, string? p1 = null, string? p2 = null)
    {
        if (!Found(popupsCollection.TryGetAutoNotificationPreset(preset, out AutoCloseMessData data), preset))
            return false;
        // How long the note stays comes from the preset alone; the caller only adds words.
        FormatMessage(ref data, p0, p1, p2);
        UIEvents.ShowWindow(PopupsType.AutoCloseMessage, data);
        return true;
    }

    public bool ShowConfirmation(
        ConfirmationPreset preset,
        Action? onConfirm,
        Action? onDecline = null,
        IConfirmationData? additionalData = null,
        string? p0 = null,
        string? p1 = null,
        string? p2 = null
    )
    {
        if (!Found(popupsCollection.TryGetConfirmtionPreset(preset, out ConfirmationData data), preset))
            return false;
        // Fills the message only: placeholders in the title or in the button texts would stay as
        // they are.
        FormatMessage(ref data, p0, p1, p2);
        (data.onConfirm, data.onDecline, data.additionalData) = (onConfirm, onDecline, additionalData);
        UIEvents.ShowWindow(PopupsType.Confirmation, data);
        return true;
    }

    /// <summary>
    /// Takes onDecline without a default, because the question also declines itself when the
    /// preset's TimeLife runs out, and the caller has to say what happens then, even if that is
    /// null.
    /// </summary>
    public bool ShowCountDownerConfirmation(
        CountDownerConfirmationPreset preset,
        Action? onConfirm,
        Action? onDecline,
        ICountDownerData? additionalData = null,
        string? p0 = null,
        string? p1 = null,
        string? p2 = null
    )
    {
        if (!Found(popupsCollection.TryGetCountDownerConfirmationPreset(preset, out CountDownerConfirmationData data), preset))
            return false;
        FormatMessage(ref data, p0, p1, p2);
        (data.onConfirm, data.onDecline, data.AdditionalData) = (onConfirm, onDecline, additionalData);
        UIEvents.ShowWindow(PopupsType.CountDownerConfirmation, data);
        return true;
    }

    /// <summary>The banner shows what the informer says in the end: the preset's words, with its own put in.</summary>
    public bool ShowBattleInformer(BattleNotificationPreset preset, IDataInformer dataInformer)
    {
        if (!Found(popupsCollection.TryGetBattleNotificationPreset(preset, out BattleInformData data), preset))
            return false;
        // Only a plain MessDataInformer has its own text put in, as {p0}. For the other kinds the
        // preset's message is used as written, and whatever Mess they came with is replaced below.
        if (dataInformer is MessDataInformer)
            FormatMessage(ref data, dataInformer.Mess, null, null);
        // WaveInformer passes the informer and not the message to its model, so the finished words
        // have to travel in Mess. This changes the object behind the interface: show the same one
        // again, and its Mess is already the finished text.
        dataInformer.Mess = data.message;
        UIEvents.ShowWindow(PopupsType.BattleInformer, data with { DataInformer = dataInformer });
        return true;
    }

    /// <param name="targetPos">Where the icon flies in the end, on the stage.</param>
    public bool ShowUnlocker(
        UnlockerPreset preset,
        UnlockerItems item,
        Surface? icon,
        Vector2 iconSize,
        Vector2? targetPos = null,
        Action? onStart = null,
        Action? onDone = null,
        string? p0 = null,
        string? p1 = null,
        string? p2 = null
    )
    {
        if (!Found(popupsCollection.TryGetUnlockerPreset(preset, out UnlockData data), preset))
            return false;
        // Looked up before anything is shown, since the message needs the item's name. It logs for
        // itself because Found speaks of presets.
        if (!popupsCollection.TryGetUnlockerItem(item, out UnlockItemData named))
        {
            Log.Error($"{nameof(PopupsService)} - item not found for {item}");
            return false;
        }
        FormatMessage(ref data, p0, p1, p2);
        // Done apart from FormatMessage, which leaves the text alone when p0 to p2 are all null,
        // while {item} must be filled even then. Coming second, it also keeps placeholders within
        // an item's name from being filled.
        data.message = data.message.Replace("{item}", named.ItemName ?? MissingText, StringComparison.Ordinal);
        (data.Icon, data.IconSize, data.OnStart, data.OnDone) = (icon, iconSize, onStart, onDone);
        // The target is a point on the flat stage, so it gets a depth of 0; without one it stays
        // null, which differs from a target at (0, 0).
        data.TargetPos = targetPos is { } target ? new Vector3(target, 0) : null;
        UIEvents.ShowWindow(PopupsType.Unlocker, data);
        return true;
    }

    public bool ShowReward(RewardPreset preset, IRewardable dataReward)
    {
        if (!Found(popupsCollection.TryGetRewardPreset(preset, out RewardsData data), preset))
            return false;
        // This call takes no words, so the preset's message goes out unchanged; what is handed out
        // comes with dataReward.
        UIEvents.ShowWindow(PopupsType.Rewards, data with { DataReward = dataReward });
        return true;
    }

    /// <summary>A preset's words without a popup; none if it is missing.</summary>
    public string GetMessage(NotificationPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(popupsCollection.TryGetNotificationPreset(preset, out MessData data), preset, data, p0, p1, p2);

    /// <inheritdoc cref="GetMessage(NotificationPreset, string?, string?, string?)"/>
    public string GetMessage(AutoNotificationPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(popupsCollection.TryGetAutoNotificationPreset(preset, out AutoCloseMessData data), preset, data, p0, p1, p2);

    /// <inheritdoc cref="GetMessage(NotificationPreset, string?, string?, string?)"/>
    public string GetMessage(ConfirmationPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(popupsCollection.TryGetConfirmtionPreset(preset, out ConfirmationData data), preset, data, p0, p1, p2);

    /// <inheritdoc cref="GetMessage(NotificationPreset, string?, string?, string?)"/>
    public string GetMessage(CountDownerConfirmationPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(
            popupsCollection.TryGetCountDownerConfirmationPreset(preset, out CountDownerConfirmationData data),
            preset,
            data,
            p0,
            p1,
            p2
        );

    /// <inheritdoc cref="GetMessage(NotificationPreset, string?, string?, string?)"/>
    public string GetMessage(BattleNotificationPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(popupsCollection.TryGetBattleNotificationPreset(preset, out BattleInformData data), preset, data, p0, p1, p2);

    /// <inheritdoc cref="GetMessage(NotificationPreset, string?, string?, string?)"/>
    public string GetMessage(UnlockerPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(popupsCollection.TryGetUnlockerPreset(preset, out UnlockData data), preset, data, p0, p1, p2);

    /// <inheritdoc cref="GetMessage(NotificationPreset, string?, string?, string?)"/>
    public string GetMessage(RewardPreset preset, string? p0 = null, string? p1 = null, string? p2 = null) =>
        MessageOf(popupsCollection.TryGetRewardPreset(preset, out RewardsData data), preset, data, p0, p1, p2);

    /// <summary>
    /// Returns the flag it was given, so a lookup can be wrapped in a condition and a miss is
    /// logged in the same step.
    /// </summary>
    private static bool Found<TPreset>(bool isFound, TPreset preset)
        where TPreset : struct, Enum
    {
        if (!isFound)
            Log.Error($"{nameof(PopupsService)} - preset not found for {preset}");
        return isFound;
    }

    /// <summary>
    /// Callers write the lookup as the first argument: arguments are evaluated from left to right,
    /// so data is already filled when it is passed as the third. It arrives as a copy, which can be
    /// formatted freely.
    /// </summary>
    private string MessageOf<TPreset, TData>(bool isFound, TPreset preset, TData data, string? p0, string? p1, string? p2)
        where TPreset : struct, Enum
        where TData : struct, IMessage
    {
        // Must come before the formatting, because after a miss data is only the default and has
        // no message.
        if (!Found(isFound, preset))
            return "";
        FormatMessage(ref data, p0, p1, p2);
        return data.Message;
    }

    /// <summary>
    /// With no words given at all, the text is meant as it stands. Otherwise one that is missing shows as an error
    /// where it is needed, and an empty one removes its placeholder.
    /// </summary>
    private void FormatMessage<T>(ref T data, string? p0, string? p1, string? p2)
        where T : struct, IMessage
    {
        if (p0 is null && p1 is null && p2 is null)
            return;
        // "{p0} of {p1}" with "3" and null becomes "3 of " and the red error mark; with "3" and an
        // empty string it ends after "of ". The replacements run in turn, so a {p1} inside the
        // text given for p0 is filled as well.
        _sb.Clear()
            .Append(data.Message)
            .Replace("{p0}", p0 ?? MissingText)
            .Replace("{p1}", p1 ?? MissingText)
            .Replace("{p2}", p2 ?? MissingText);
        // The struct constraint lets this write straight into the caller's variable. A parameter
        // of type IMessage would box the struct, and the new text would be lost with the box.
        data.Message = _sb.ToString();
    }
}
