using System.Text.Json;
using Engine.Storage;

namespace Game.Modes.PvP;

/// <summary>What a new player is worth, and by how much each duel changes that.</summary>
internal sealed record DuelRating(int Start, int Win, int Lose)
{
    private const string File = "duels/rating";

    public static void Declare(ContentFolder content) => content.Declare<DuelRating>(File, Check);

    public static DuelRating Read(ContentFolder content) => content.Read<DuelRating>(File);

    private static void Check(DuelRating rating)
    {
        if (rating is not { Win: >= 0, Lose: <= 0 })
            throw new JsonException("A victory can't cost anything, nor a defeat bring something.");
    }
}
