using Game.Kinds;

namespace Game.Battle.Loot;

/// <summary>Experience to pick up, and perhaps a coin with it.</summary>
public struct Orb
{
    public float exp;
    public CurrencyPack cPack1;
}
