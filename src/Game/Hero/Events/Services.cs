/*
 * Passes messages between parts of the game through one nullable delegate per message, kept in a
 * Slots object that belongs to the current game loop. Each On property returns a reference to its
 * field there, so += and -= change the field itself. The Call methods, but for CallOnPlayerDead,
 * invoke whatever the slot holds at that moment and do nothing if it is empty. Since Current is
 * looked up on each access, handlers added under one game loop are not called under another.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Hero.Assembly;
using Game.Hero.Spells.Bones;
using Game.Hero.Spells.Guns;
using Game.Hero.Spells.Machines;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;

namespace Gloomhold;

/// <summary>
/// What the merge board, the hero and the screens around them tell each other without knowing each other.
/// Each slot takes handlers with += and gives them back with -=, whoever comes when it awakes goes when it sleeps.
/// Handlers run in the order in which they came, and one that fails ends the call.
/// </summary>
public static class Services
{
    /// <summary>
    /// Unlike an event, a slot given out by reference can also be assigned: a plain = would drop
    /// the handlers of everybody else. So use only += and -=.
    /// </summary>
    public static ref Action<Vector3>? OnChangeCameraAngle => ref Current.ChangeCameraAngle;
    public static ref Action? OnSetHeroStartPoint => ref Current.SetHeroStartPoint;
    public static ref Action? OnPlayerDead => ref Current.PlayerDead;

    /// <summary>The player's hero was hurt enough to be felt.</summary>
    public static ref Action? OnTakeDamage => ref Current.TakeDamage;
    /// <summary>
    /// Taking off the last handler leaves the slot null again, and taking off one that isn't there
    /// does nothing. A handler added twice also runs twice and has to be taken off twice.
    /// </summary>
    public static ref Action<BodyItem>? OnTakeItem => ref Current.TakeItem;
    public static ref Action? OnItemStand => ref Current.ItemStand;
    public static ref Action<ACell>? OnItemStandOnCell => ref Current.ItemStandOnCell;
    public static ref Action<BodyItem>? OnCreateNewItemAfterMerge => ref Current.CreateNewItemAfterMerge;
    public static ref Action<bool>? OnShowMergeScreen => ref Current.ShowMergeScreen;
    public static ref Action? OnScreenAnimationComplete => ref Current.ScreenAnimationComplete;
    public static ref Action<bool>? OnBlockButton => ref Current.BlockButton;
    public static ref Action? OnMergeItemsMerged => ref Current.MergeItemsMerged;
    public static ref Action<RocketMissleLauncher>? OnCreateMissle => ref Current.CreateMissle;
    public static ref Action<ScytheLauncher>? OnCreateScytheMissle => ref Current.CreateScytheMissle;
    public static ref Action<MinigunSpell>? OnMinigunInit => ref Current.MinigunInit;
    public static ref Action? OnButtonCheckView => ref Current.ButtonCheckView;
    public static ref Action? OnEquipBest => ref Current.EquipBest;
    public static ref Action<bool>? OnCheckEquipBest => ref Current.CheckEquipBest;
    public static ref Action? OnUpdateEconomyBalance => ref Current.UpdateEconomyBalance;

    /// <summary>A hero has put a part on; it is told right after <see cref="OnEquipBodyPart"/>.</summary>
    public static ref Action<ApplyItemData>? OnBeforEquipBodyPart => ref Current.BeforEquipBodyPart;
    public static ref Action? OnEquipBodyPart => ref Current.EquipBodyPart;
    public static ref Action<bool>? OnSetSellAreaActivate => ref Current.SetSellAreaActivate;
    public static ref Action? OnPurchaseItem => ref Current.PurchaseItem;
    public static ref Action<bool>? OnSetVisiblePlayerStats => ref Current.SetVisiblePlayerStats;
    public static ref Action? OnShowTorsoMenu => ref Current.ShowTorsoMenu;
    public static ref Action<PartType, Cell>? OnCreateLockedItem => ref Current.CreateLockedItem;

    /// <summary>
    /// Makes the Slots at the first access in a game, be it by subscribing or by calling. A
    /// reference kept while GameLoop.Current changes still leads to the former game's field, so ask
    /// for the property anew each time.
    /// </summary>
    private static Slots Current => GameLoop.Current.GetOrCreate<Slots>();

    /// <summary>
    /// The delegate is read once and can't change, so a handler added or taken off during the call
    /// counts from the next call on.
    /// </summary>
    public static void CallOnChangeCameraAngle(Vector3 rotation) => OnChangeCameraAngle?.Invoke(rotation);

    public static void CallOnSetHeroStartPoint() => OnSetHeroStartPoint?.Invoke();

    /// <summary>
    /// Goes through Faults.CallEach rather than a plain invoke, and hands over null when nobody
    /// listens.
    /// </summary>
    public static void CallOnPlayerDead() => Faults.CallEach(OnPlayerDead);

    public static void CallOnTakeDamage() => OnTakeDamage?.Invoke();

    public static void CallOnTakeItem(BodyItem item) => OnTakeItem?.Invoke(item);

    public static void CallOnItemStand() => OnItemStand?.Invoke();

    public static void CallOnItemStandOnCell(ACell cell) => OnItemStandOnCell?.Invoke(cell);

    public static void CallOnCreateNewItemAfterMerge(BodyItem item) => OnCreateNewItemAfterMerge?.Invoke(item);

    public static void CallOnShowMergeScreen(bool show) => OnShowMergeScreen?.Invoke(show);

    public static void CallOnScreenAnimationComplete() => OnScreenAnimationComplete?.Invoke();

    public static void CallOnBlockButton(bool block) => OnBlockButton?.Invoke(block);

    /// <summary>
    /// This and CallOnCreateNewItemAfterMerge are separate messages: neither call raises the other.
    /// </summary>
    public static void CallOnMergeItemsMerged() => OnMergeItemsMerged?.Invoke();

    public static void CallOnCreateMissle(RocketMissleLauncher missle) => OnCreateMissle?.Invoke(missle);

    public static void CallOnCreateScytheMissle(ScytheLauncher missle) => OnCreateScytheMissle?.Invoke(missle);

    public static void CallOnMinigunInit(MinigunSpell spell) => OnMinigunInit?.Invoke(spell);

    public static void CallOnButtonCheckView() => OnButtonCheckView?.Invoke();

    public static void CallOnEquipBest() => OnEquipBest?.Invoke();

    public static void CallOnCheckEquipBest(bool value) => OnCheckEquipBest?.Invoke(value);

    public static void CallOnUpdateEconomyBalance() => OnUpdateEconomyBalance?.Invoke();

    /// <summary>
    /// Doesn't raise OnEquipBodyPart itself: whoever equips a part makes both calls, and their
    /// order is up to that caller.
    /// </summary>
    public static void CallOnBeforEquipBodyPart(ApplyItemData data) => OnBeforEquipBodyPart?.Invoke(data);

    public static void CallOnEquipBodyPart() => OnEquipBodyPart?.Invoke();

    public static void CallSetSellAreaActive(bool activate) => OnSetSellAreaActivate?.Invoke(activate);

    public static void CallOnPurchaseItem() => OnPurchaseItem?.Invoke();

    public static void CallOnSetVisiblePlayerStats(bool visible) => OnSetVisiblePlayerStats?.Invoke(visible);

    public static void CallOnShowTorsoMenu() => OnShowTorsoMenu?.Invoke();

    public static void CallOnCreateLockedItem(PartType partType, Cell cell) => OnCreateLockedItem?.Invoke(partType, cell);

    /// <summary>Those of one game.</summary>
    private sealed class Slots
    {
        /// <summary>
        /// These have to stay fields that can be written: the properties above return them by ref,
        /// which neither a property nor a readonly field allows. Each is null until its first
        /// handler comes.
        /// </summary>
        public Action<Vector3>? ChangeCameraAngle;
        public Action? SetHeroStartPoint;
        public Action? PlayerDead;
        public Action? TakeDamage;
        public Action<BodyItem>? TakeItem;
        public Action? ItemStand;
        public Action<ACell>? ItemStandOnCell;
        public Action<BodyItem>? CreateNewItemAfterMerge;
        public Action<bool>? ShowMergeScreen;
        public Action? ScreenAnimationComplete;
        public Action<bool>? BlockButton;
        public Action? MergeItemsMerged;
        public Action<RocketMissleLauncher>? CreateMissle;
        public Action<ScytheLauncher>? CreateScytheMissle;
        public Action<MinigunSpell>? MinigunInit;
        public Action? ButtonCheckView;
        public Action? EquipBest;
        public Action<bool>? CheckEquipBest;
        public Action? UpdateEconomyBalance;
        public Action<ApplyItemData>? BeforEquipBodyPart;
        public Action? EquipBodyPart;
        public Action<bool>? SetSellAreaActivate;
        public Action? PurchaseItem;
        public Action<bool>? SetVisiblePlayerStats;
        public Action? ShowTorsoMenu;
        /// <summary>
        /// A new message needs three things: a field here, a ref property and a Call method with
        /// the same arguments.
        /// </summary>
        public Action<PartType, Cell>? CreateLockedItem;
    }
}
