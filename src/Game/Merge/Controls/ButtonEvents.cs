namespace Game.Merge.Controls;

/// <summary>What buttons tell of themselves on their own aggregator, for whatever dresses them.</summary>
public enum UI_Feedbacks_Button
{
    SetDisable = 0,
    SetEnable = 1,
    DoClick = 2,
    DoShow = 3,
    DoHide = 4,
    SetAction = 5,
    ShowFlick = 6,
    SetLocked = 7,
    SetUnlocked = 8,
    CustomAction1 = 9,
    CustomAction2 = 10,
    CustomAction3 = 11,
    CustomAction4 = 12,
    CustomAction5 = 13,
}

/// <summary>What happens in the merge shop, told on the button that sells.</summary>
public enum MergeUI
{
    OnPurchaseItem = 0,
    OnOpenNewItem = 1,
}
