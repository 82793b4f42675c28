using Orix.Saves;

namespace Game.Shell.Tutorials;

/// <summary>When the player last bought a part, counted in visits to the menu.</summary>
[Save("EquipPartToEmptySlot_Save", "Tutorials")]
public sealed class UI_EquipPartToEmptySlot_Save
{
    public int lastBuyAtMenuEnterCount;
}
