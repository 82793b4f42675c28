/*
 * Lets the battle and the screens signal each other through delegate slots, one for each event.
 * Each On property returns a reference to a stored delegate, so += and -= write straight into the
 * field behind it. Most of these fields live in a Slots object held by the running GameLoop, which
 * keeps the handlers of one game apart from those of another; the stick events and the player's
 * death lead to StickCalls and Gloomhold.Services instead. The matching CallOn method raises the
 * slot. A handler must be removed while the same loop is current as when it was added, or it stays
 * in the slot.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge;
using Game.Shell.WorldWindows;

namespace Game.Hero.Events;

/// <summary>
/// What the battle and the screens over it tell each other without knowing each other. Each slot takes handlers with += and
/// gives them back with -=, whoever comes when it awakes goes when it sleeps.
/// </summary>
public static class UIEventServices
{
    /// <summary>
    /// Removing takes out one matching entry, so after two += and one -= of the same handler it is
    /// still called once for each raise. MovementController keeps the pair balanced by adding in
    /// WhenEnabled and removing in WhenDisabled.
    /// </summary>
    public static ref Action<PlayerHero>? OnLevelWin => ref Current.LevelWin;
    /// <summary>
    /// The reference leads to the delegate in StickCalls, so a handler added here and one added
    /// there end up in the same slot.
    /// </summary>
    public static ref Action? OnHideJoystick => ref StickCalls.OnHide;
    public static ref Action? OnShowJoystick => ref StickCalls.OnShow;

    /// <summary>The player steered for the first time.</summary>
    public static ref Action? OnStartLevel => ref Current.StartLevel;
    public static ref Action? OnLevelLose => ref Current.LevelLose;
    public static ref Action<CurrencyType>? OnShowBalance => ref Current.ShowBalance;

    /// <summary>True while the hero is being improved, which takes the screen.</summary>
    public static ref Action<bool>? OnPlayerUpgrade => ref Current.PlayerUpgrade;
    public static ref Action? OnShowRewardBalance => ref Current.ShowRewardBalance;
    public static ref Action? OnNextLevel => ref Current.NextLevel;
    public static ref Action<float, CurrencyType>? OnUpdateBalance => ref Current.UpdateBalance;
    public static ref Action? OnTutorCompleted => ref Current.TutorCompleted;
    public static ref Action? OnTutorShow => ref Current.TutorShow;
    /// <summary>
    /// Kept in Gloomhold.Services and not in Slots, so both names read and change one delegate.
    /// </summary>
    public static ref Action? OnPlayerDead => ref Gloomhold.Services.OnPlayerDead;
    public static ref Action? OnShowShop => ref Current.ShowShop;
    public static ref Action? OnHideShop => ref Current.HideShop;
    public static ref Action<bool>? OnMetaTutor => ref Current.MetaTutor;

    /// <summary>The camera goes to look at a boss, or comes back from it.</summary>
    public static ref Action<bool>? OnShowBoss => ref Current.ShowBoss;
    public static ref Action? OnShowWinScreenUI => ref Current.ShowWinScreenUI;
    public static ref Action? OnBossActivate => ref Current.BossActivate;
    public static ref Action? OnBossDiactivate => ref Current.BossDiactivate;
    public static ref Action<Transform>? OnAvailableRoom => ref Current.AvailableRoom;
    public static ref Action? OnHideCompas => ref Current.HideCompas;
    public static ref Action? OnPlayerInRoom => ref Current.PlayerInRoom;
    public static ref Action<List<BodyItem>>? OnShowBossReward => ref Current.ShowBossReward;

    /// <summary>An offer opens over the battle, or closes.</summary>
    public static ref Action<bool>? OnShowRewardPopUp => ref Current.ShowRewardPopUp;

    /// <summary>
    /// Looked up at every access, so the slots follow whichever loop is current; a cached copy
    /// would tie this static class to the first game. The object is created at first use, be that a
    /// subscription or a raise.
    /// </summary>
    private static Slots Current => GameLoop.Current.GetOrCreate<Slots>();

    public static void CallOnLevelWin(PlayerHero hero) => Faults.CallEach(OnLevelWin, hero);

    public static void CallOnHideJoystick() => StickCalls.CallOnHide();

    public static void CallOnShowJoystick() => StickCalls.CallOnShow();

    /// <summary>
    /// MovementController raises this once at most for each component, at the first moving step
    /// after its starting delay.
    /// </summary>
    public static void CallOnStartLevel() => Faults.CallEach(OnStartLevel);

    public static void CallOnLevelLose() => Faults.CallEach(OnLevelLose);

    public static void CallOnShowBalance(CurrencyType kind) => Faults.CallEach(OnShowBalance, kind);

    public static void CallOnPlayerUpgrade(bool hide) => Faults.CallEach(OnPlayerUpgrade, hide);

    public static void CallOnShowRewardBalance() => Faults.CallEach(OnShowRewardBalance);

    public static void CallOnNextLevel() => Faults.CallEach(OnNextLevel);

    /// <summary>
    /// Invokes the delegate directly, with ?. covering a slot without handlers. An exception in one
    /// handler therefore ends the round and reaches the caller.
    /// </summary>
    public static void CallOnUpdateBalance(float value, CurrencyType kind) => OnUpdateBalance?.Invoke(value, kind);

    public static void CallOnTutorCompleted() => Faults.CallEach(OnTutorCompleted);

    public static void CallOnTutorShow() => Faults.CallEach(OnTutorShow);

    public static void CallOnPlayerDead() => Gloomhold.Services.CallOnPlayerDead();

    public static void CallOnShowShop() => Faults.CallEach(OnShowShop);

    public static void CallOnHideShop() => Faults.CallEach(OnHideShop);

    public static void CallOnMetaTutor(bool active) => Faults.CallEach(OnMetaTutor, active);

    public static void CallOnShowBoss(bool show) => Faults.CallEach(OnShowBoss, show);

    public static void CallOnShowWinScreenUI() => Faults.CallEach(OnShowWinScreenUI);

    public static void CallOnBossActivate() => Faults.CallEach(OnBossActivate);

    public static void CallOnBossDiactivate() => Faults.CallEach(OnBossDiactivate);

    public static void CallOnAvailableRoom(Transform target) => Faults.CallEach(OnAvailableRoom, target);

    public static void CallOnHideCompas() => Faults.CallEach(OnHideCompas);

    public static void CallOnPlayerInRoom() => Faults.CallEach(OnPlayerInRoom);

    /// <summary>
    /// Handlers all receive the same list instance, so one that changes it changes what the later
    /// ones see.
    /// </summary>
    public static void CallOnShowBossReward(List<BodyItem> rewards) => Faults.CallEach(OnShowBossReward, rewards);

    public static void CallOnShowRewardPopUp(bool shown) => Faults.CallEach(OnShowRewardPopUp, shown);

    /// <summary>Those of one game.</summary>
    private sealed class Slots
    {
        /// <summary>
        /// Null until the first handler is added, and null again once the last one is removed, so
        /// raising has to cope with null.
        /// </summary>
        public Action<PlayerHero>? LevelWin;
        public Action? StartLevel;
        public Action? LevelLose;
        public Action<CurrencyType>? ShowBalance;
        public Action<bool>? PlayerUpgrade;
        public Action? ShowRewardBalance;
        public Action? NextLevel;
        public Action<float, CurrencyType>? UpdateBalance;
        public Action? TutorCompleted;
        public Action? TutorShow;
        public Action? ShowShop;
        public Action? HideShop;
        public Action<bool>? MetaTutor;
        public Action<bool>? ShowBoss;
        public Action? ShowWinScreenUI;
        public Action? BossActivate;
        public Action? BossDiactivate;
        public Action<Transform>? AvailableRoom;
        public Action? HideCompas;
        public Action? PlayerInRoom;
        public Action<List<BodyItem>>? ShowBossReward;
        public Action<bool>? ShowRewardPopUp;
    }
}
