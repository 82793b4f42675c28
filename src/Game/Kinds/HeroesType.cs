/*
 * Numbers the heroes; None is -1 because 0 is Morty, who is therefore also the default value.
 */
using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>The heroes. Saved by number.</summary>
[StoredAs("HeroesType")]
public enum HeroesType
{
    None = -1,
    Morty = 0,
    EmoNemo = 1,
    Lago = 2,
    Gray = 3,
    GunHead = 4,
    Police = 5,
    Prisoner = 6,
    Malaya = 7,
    Winecraft = 8,
    Yokai = 9,
}
