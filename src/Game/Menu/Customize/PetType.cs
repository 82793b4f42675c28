/*
 * Numbers the pets for the wardrobe data, whose Type is cast to it, and for PetsService, which
 * works out a greeting pitch from it.
 */
namespace Game.Menu.Customize;

/// <summary>Saved by number.</summary>
public enum PetType
{
    None = 0,
    BlueFriend = 1,
    Amogus = 2,
    Pochita = 3,
    Kushats = 4,
    Freddy = 5,
    Piggy = 6,
    Ninja = 7,
    Minion = 8,
    Sponge = 9,
    Labubu = 10,
    Labufi = 11,
    Skebob = 12,
    AmogusCute = 13,
    AmogusNocap = 14,
    AmogusSus = 15,
}
