using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Modes.Floors.Boosters;

/// <summary>How often help was offered before a battle.</summary>
[Save("UIBoosterData", SaveFileNames.Floors)]
public sealed class UIBoosterSaveData
{
    public int CounterOffer;

    /// <summary>The number of the last floor that was begun, from 1.</summary>
    public int Begun;
}
