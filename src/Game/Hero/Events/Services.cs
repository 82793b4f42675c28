using Engine.Diagnostics;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Merge;
using Game.Merge.Board;

namespace Gloomhold;

/// <summary>
/// What the merge board, the hero and the screens around them tell each other without knowing each other.
/// Each slot takes handlers with += and gives them back with -=, whoever comes when it awakes goes when it sleeps.
/// </summary>
public static class Services
{
    public static ref Action<BodyItem>? OnTakeItem => ref Current.TakeItem;
    public static ref Action? OnItemStand => ref Current.ItemStand;
    public static ref Action<ACell>? OnItemStandOnCell => ref Current.ItemStandOnCell;
    public static ref Action<BodyItem>? OnCreateNewItemAfterMerge => ref Current.CreateNewItemAfterMerge;
    public static ref Action<bool>? OnShowMergeScreen => ref Current.ShowMergeScreen;
    public static ref Action? OnMergeItemsMerged => ref Current.MergeItemsMerged;
    public static ref Action? OnButtonCheckView => ref Current.ButtonCheckView;
    public static ref Action? OnEquipBest => ref Current.EquipBest;
    public static ref Action<bool>? OnCheckEquipBest => ref Current.CheckEquipBest;
    public static ref Action? OnUpdateEconomyBalance => ref Current.UpdateEconomyBalance;

    /// <summary>A hero has put a part on; it is told right before <see cref="OnEquipBodyPart"/>.</summary>
    public static ref Action<ApplyItemData>? OnBeforEquipBodyPart => ref Current.BeforEquipBodyPart;
    public static ref Action? OnEquipBodyPart => ref Current.EquipBodyPart;
    public static ref Action<bool>? OnSetSellAreaActivate => ref Current.SetSellAreaActivate;
    public static ref Action? OnPurchaseItem => ref Current.PurchaseItem;
    public static ref Action<PartType, Cell>? OnCreateLockedItem => ref Current.CreateLockedItem;

    public static ref Action? OnScreenAnimationComplete => ref Current.ScreenAnimationComplete;

    private static Slots Current => GameLoop.Current.GetOrCreate<Slots>();

    public static void CallOnTakeItem(BodyItem item) => Faults.CallEach(OnTakeItem, item);

    public static void CallOnItemStand() => Faults.CallEach(OnItemStand);

    public static void CallOnItemStandOnCell(ACell cell) => Faults.CallEach(OnItemStandOnCell, cell);

    public static void CallOnCreateNewItemAfterMerge(BodyItem item) => Faults.CallEach(OnCreateNewItemAfterMerge, item);

    public static void CallOnShowMergeScreen(bool show) => Faults.CallEach(OnShowMergeScreen, show);

    public static void CallOnMergeItemsMerged() => Faults.CallEach(OnMergeItemsMerged);

    public static void CallOnButtonCheckView() => Faults.CallEach(OnButtonCheckView);

    public static void CallOnEquipBest() => Faults.CallEach(OnEquipBest);

    public static void CallOnCheckEquipBest(bool canEquip) => Faults.CallEach(OnCheckEquipBest, canEquip);

    public static void CallOnUpdateEconomyBalance() => Faults.CallEach(OnUpdateEconomyBalance);

    public static void CallOnBeforEquipBodyPart(ApplyItemData data) => Faults.CallEach(OnBeforEquipBodyPart, data);

    public static void CallOnEquipBodyPart() => Faults.CallEach(OnEquipBodyPart);

    public static void CallSetSellAreaActive(bool activate) => Faults.CallEach(OnSetSellAreaActivate, activate);

    public static void CallOnPurchaseItem() => Faults.CallEach(OnPurchaseItem);

    public static void CallOnCreateLockedItem(PartType part, Cell cell) => Faults.CallEach(OnCreateLockedItem, part, cell);

    public static void CallOnScreenAnimationComplete() => Faults.CallEach(OnScreenAnimationComplete);

    /// <summary>Those of one game.</summary>
    private sealed class Slots
    {
        public Action<BodyItem>? TakeItem;
        public Action? ItemStand;
        public Action<ACell>? ItemStandOnCell;
        public Action<BodyItem>? CreateNewItemAfterMerge;
        public Action<bool>? ShowMergeScreen;
        public Action? MergeItemsMerged;
        public Action? ButtonCheckView;
        public Action? EquipBest;
        public Action<bool>? CheckEquipBest;
        public Action? UpdateEconomyBalance;
        public Action<ApplyItemData>? BeforEquipBodyPart;
        public Action? EquipBodyPart;
        public Action<bool>? SetSellAreaActivate;
        public Action? PurchaseItem;
        public Action<PartType, Cell>? CreateLockedItem;
        public Action? ScreenAnimationComplete;
    }
}
