using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Modes.Floors.Boosters;

/// <summary>How often help was offered before a battle.</summary>
[Save("UIBoosterData", SaveFileNames.Floors)]
public sealed class UIBoosterSaveData
{
    public int CounterOffer;

    /// <summary>The player's defeats when the last floor began.</summary>
    public int Defeats;
}
