using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Shell.Tutorials;

/// <summary>What tells whether the player needs help.</summary>
[Save("EquipPartToEmptySlot_Save", SaveFileNames.Tutorials)]
public sealed class UI_EquipPartToEmptySlot_Save
{
    /// <summary>The visit to the menu in which the last part was bought.</summary>
    public int lastBuyAtMenuEnterCount;

    /// <summary>Battles lost up to the last visit.</summary>
    public int lossesSeen;
}
