using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Merge.Offers;

/// <summary>What the player had won and lost at the last visit to the board.</summary>
[Save("FreePartsOffer", SaveFileNames.MainMenu)]
public sealed class FreePartsOffer
{
    public int Wins;
    public int Defeats;

    /// <summary>Parts for nothing that are still to be had.</summary>
    public int Left;
}
