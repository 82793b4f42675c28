/*
 * Turns the preset enums of the popups into exhibits, one still for each, and into a script that
 * plays them in a row. Presets is the common source: it pairs a name with a function that opens
 * the popup on a service. Begin prepares a room with the menu behind and the popup manager in the
 * scene, and returns that service; Still, ShowFlight and ShowAll each call it before they open
 * anything. The names matter beyond the label, because MomentOf chooses the time of the picture by
 * their beginning or end.
 */
using System.Collections;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell;
using Game.Shell.Effects;
using Game.Shell.Popups;
using Game.Shell.Popups.Informers;
using Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>Every popup that the game can open, each by its preset. In a window they can be answered, and the next one comes.</summary>
internal static class PopupExhibits
{
    /// <summary>
    /// The least a reward popup can be given: an amount, and no action when it is accepted.
    /// </summary>
    private sealed class StillReward : IRewardable
    {
        public double Amount { get; set; }
        public Action<Vector2, UITapEffect?>? OnAccept => null;
    }

    /// <summary>Enough for the unlocker to shake its lock off.</summary>
    private const float Turn = 3;

    public static readonly Exhibit[] All =
    [
        .. Presets().Select(preset => Still(preset.Name, preset.Show)),
        new("popups/unlocker-flight", ShowFlight, 0.3f, 1.2f, 1.6f, 2.3f, 2.6f, 2.85f) { Width = 540, Height = 960 },
        new("popups/all", room => ShowAll(room, 1)) { Width = 540, Height = 960 },
        new("popups/all-paused", room => ShowAll(room, 0)) { Width = 540, Height = 960 },
    ];

    /// <summary>
    /// The room is prepared when the exhibit is shown, not when the list is made, so each still has
    /// a service of its own. The answer of show is dropped.
    /// </summary>
    private static Exhibit Still(string name, Func<PopupsService, bool> show) =>
        new($"popups/{name}", room => show(Begin(room)), MomentOf(name)) { Width = 540, Height = 960 };

    /// <summary>When there is most to see: the lock comes off late, and each number of a countdown is soon gone.</summary>
    private static float MomentOf(string name) =>
        name.StartsWith("unlocker", StringComparison.Ordinal) ? 2.2f
        : name.EndsWith("Counter", StringComparison.Ordinal) ? 0.4f
        : 0.8f;

    /// <summary>
    /// Runs once for the stills while the class is set up, and again for each ShowAll. New enum
    /// values turn up here by themselves, but one that needs its own data must also be given a case
    /// in DataOf.
    /// </summary>
    private static IEnumerable<(string Name, Func<PopupsService, bool> Show)> Presets()
    {
        foreach (NotificationPreset preset in Enum.GetValues<NotificationPreset>())
            yield return ($"message-{preset}", popups => popups.ShowNotification(preset, "Skully"));
        // GetValues sorts by value, so Skip(1) drops the lowest one, wherever it stands in the
        // declaration. The banners below do the same.
        foreach (AutoNotificationPreset preset in Enum.GetValues<AutoNotificationPreset>().Skip(1))
            yield return ($"note-{preset}", popups => popups.ShowAutoHideNotification(preset, "3", "Heroes", "wins"));
        foreach (ConfirmationPreset preset in Enum.GetValues<ConfirmationPreset>())
            yield return ($"question-{preset}", popups => popups.ShowConfirmation(preset, null, null, DataOf(preset)));
        foreach (CountDownerConfirmationPreset preset in Enum.GetValues<CountDownerConfirmationPreset>())
            yield return (
                $"count-down-{preset}",
                popups => popups.ShowCountDownerConfirmation(preset, null, null, new CountDownerStrikeData(3))
            );
        foreach (BattleNotificationPreset preset in Enum.GetValues<BattleNotificationPreset>().Skip(1))
            yield return ($"banner-{preset}", popups => popups.ShowBattleInformer(preset, DataOf(preset)));
        yield return ("reward-Offline", popups => popups.ShowReward(RewardPreset.Offline, new StillReward { Amount = 12_500 }));
        // The prefix "unlocker" is what MomentOf looks for to wait 2.2 seconds instead of 0.8, so
        // the two have to change together.
        foreach (UnlockerItems item in Enum.GetValues<UnlockerItems>())
            yield return ($"unlocker-{item}", popups => Unlock(popups, item));
    }

    /// <summary>
    /// Presets not named here get null, so a preset whose popup reads its data needs its own case.
    /// </summary>
    private static IConfirmationData? DataOf(ConfirmationPreset preset) =>
        preset switch
        {
            ConfirmationPreset.InApp_noAdds => new ConfirmationInAppNoAddsData(new CurrencyPack(CurrencyType.GameSoft, 25_000)),
            ConfirmationPreset.InterstitialsPause => new IntsPauseTime(90),
            _ => null,
        };

    private static IDataInformer DataOf(BattleNotificationPreset preset) =>
        preset == BattleNotificationPreset.WaveCompleted ? new DataWaveComplete("", 10, 3) : new MessDataInformer("3");

    private static bool Unlock(PopupsService popups, UnlockerItems item) =>
        popups.ShowUnlocker(UnlockerPreset.NewFunction, item, Icons.Home, new Vector2(110), new Vector2(-300, -860));

    /// <summary>
    /// The manager is created in the scene before the service is handed out, so a caller may open a
    /// popup at once.
    /// </summary>
    private static PopupsService Begin(Room room)
    {
        Models.ServeTo(room.Loop);
        Models.Get("coin");
        MenuExhibit.Show(room);
        PopupLayouts.Manager.Create(room.Scene);
        return new PopupsService(PopupsCollection.Of(GameContent.Of(room.Loop)));
    }

    /// <summary>
    /// Closes the popup at 2.2 seconds. Of the moments in All, 0.3, 1.2 and 1.6 show it open, and
    /// 2.3, 2.6 and 2.85 show what follows the close.
    /// </summary>
    private static void ShowFlight(Room room)
    {
        Unlock(Begin(room), UnlockerItems.HeroSelector);
        room.Scene.Create("Script").StartRoutine(Continue());

        IEnumerator Continue()
        {
            yield return new WaitSeconds(2.2f);
            UIEvents.TryGetUIManager(out UIManagerBase<PopupsType>? manager);
            // Both marks of ! rest on the popup still being open; if it were gone by now, this
            // would throw.
            manager!.Object.GetInChildren<Game.Shell.Popups.Unlocker.Model>()!.ContinueAndClose();
        }
    }

    /// <summary>One after another, each closed after its turn if it is still there.</summary>
    private static void ShowAll(Room room, float timeScale)
    {
        // The clock is scaled after Begin, so the room is prepared the same way for both speeds.
        PopupsService popups = Begin(room);
        room.Loop.Clock.Scale = timeScale;
        room.Scene.Create("Script").StartRoutine(Script());

        IEnumerator Script()
        {
            foreach ((_, Func<PopupsService, bool> show) in Presets())
            {
                show(popups);
                // Real seconds, because at scale 0 the game's own time stands still and the script
                // would never reach the second popup. With the pause below, each preset takes 3.3
                // seconds.
                yield return new WaitRealSeconds(Turn);
                // Clears a popup nobody has answered, so that the next one does not open on top of
                // it.
                UIEvents.HideAllWindowsByType<PopupsType>();
                yield return new WaitRealSeconds(0.3f);
            }
        }
    }
}
