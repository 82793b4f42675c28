/*
 * Passes news of the battle to its screens through static events whose handlers are kept in a
 * Slots object held by the current GameLoop. Subscribing, unsubscribing and raising all go through
 * Current, so a handler is reached only while the loop it was added under is the current one.
 * Whichever comes first, a subscriber or a call, creates the slots, so neither side has to be set
 * up before the other.
 */
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Screens;

/// <summary>What the battle tells its screens, without knowing them.</summary>
public static class UIEventServices
{
    public static event Action OnShowJoystick
    {
        add => Current.ShowJoystick += value;
        // Removing a handler that isn't there changes nothing.
        remove => Current.ShowJoystick -= value;
    }

    public static event Action OnHideJoystick
    {
        add => Current.HideJoystick += value;
        remove => Current.HideJoystick -= value;
    }

    /// <summary>The player steered for the first time.</summary>
    public static event Action OnStartLevel
    {
        add => Current.StartLevel += value;
        remove => Current.StartLevel -= value;
    }

    public static event Action OnPlayerDead
    {
        add => Current.PlayerDead += value;
        remove => Current.PlayerDead -= value;
    }

    /// <summary>The camera goes to look at a boss, or comes back from it.</summary>
    public static event Action<bool> OnShowBoss
    {
        add => Current.ShowBoss += value;
        remove => Current.ShowBoss -= value;
    }

    /// <summary>An offer opens over the battle, or closes.</summary>
    public static event Action<bool> OnShowRewardPopUp
    {
        add => Current.ShowRewardPopUp += value;
        remove => Current.ShowRewardPopUp -= value;
    }

    /// <summary>
    /// Looked up anew on each access and not kept in a static field, which would carry handlers
    /// over from one loop to the next.
    /// </summary>
    private static Slots Current => GameLoop.Current.GetOrCreate<Slots>();

    public static void CallOnShowJoystick() => Faults.CallEach(Current.ShowJoystick);

    public static void CallOnHideJoystick() => Faults.CallEach(Current.HideJoystick);

    public static void CallOnStartLevel() => Faults.CallEach(Current.StartLevel);

    public static void CallOnPlayerDead() => Faults.CallEach(Current.PlayerDead);

    public static void CallOnShowBoss(bool show) => Faults.CallEach(Current.ShowBoss, show);

    public static void CallOnShowRewardPopUp(bool shown) => Faults.CallEach(Current.ShowRewardPopUp, shown);

    private sealed class Slots
    {
        /// <summary>
        /// Null until the first handler is added, and again once the last is removed; the calls
        /// above pass it on as it is.
        /// </summary>
        public Action? ShowJoystick { get; set; }
        public Action? HideJoystick { get; set; }
        public Action? StartLevel { get; set; }
        public Action? PlayerDead { get; set; }
        public Action<bool>? ShowBoss { get; set; }
        public Action<bool>? ShowRewardPopUp { get; set; }
    }
}
