using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>Styles of body parts, each with a grid of its own. Saved by number.</summary>
[StoredAs("ItemComplectType")]
public enum ItemComplectType
{
    Undefined = 0,
    Monster = 1,
    Mechanical = 2,
    Necromancy = 3,
    Dockemons = 4,
    Guns = 5,
    Gadgets = 6,
    Sweets = 7,
    Secret = 20,
    MetaAttack = 21,
    MetaPassive = 22,
}
