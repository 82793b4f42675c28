using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Merge.Offers;

/// <summary>What the player had won and lost when he last took free parts, or came to the board with none due.</summary>
[Save("FreePartsOffer", SaveFileNames.MainMenu)]
public sealed class FreePartsOffer
{
    public int Wins;
    public int Defeats;
}
