/*
 * Pairs each model's name with the method that sculpts it; the methods are only referred to here,
 * so building the list sculpts nothing.
 */
using Engine.Sculpting;

namespace Game.Looks.Things;

/// <summary>Prizes, marks, missiles and the table where parts are merged.</summary>
internal static class ThingModels
{
    /// <summary>
    /// Where a method uses its number to pick a row from a table, Levels comes from that table's
    /// length: 8 for token and style-dice, which share the colours in Prizes, and 10 for puddle. A
    /// new row there needs no change here, but a number at or beyond the length throws when the row
    /// is read. The names are plain strings, so the compiler won't notice one that is changed only
    /// here.
    /// </summary>
    public static readonly Sculpture[] All =
    [
        new("merge-tray", MergeTable.Tray),
        new("merge-cell", MergeTable.Cell),
        new("merge-card", MergeTable.Card),
        new("merge-rim", MergeTable.Rim),
        new("merge-slot", MergeTable.Slot),
        new("merge-round-card", MergeTable.RoundCard),
        new("merge-round-rim", MergeTable.RoundRim),
        new("merge-badge", MergeTable.Badge),
        new("padlock", MergeTable.Padlock),
        new("podium", Podium.Shape),
        new("coin", Prizes.Coin),
        new("token", Prizes.Token) { Levels = Prizes.Tokens },
        new("cup", Prizes.Cup),
        new("gem", Prizes.Gem),
        new("shard", Prizes.Shard),
        new("heart", Prizes.Heart),
        new("damage", Prizes.Damage),
        new("key", Prizes.Key),
        new("gift", Prizes.Gift),
        new("magnet", Bonuses.Magnet),
        new("bomb", Bonuses.Bomb),
        new("crate", Bonuses.Crate),
        new("puddle", Remains.Puddle) { Levels = Remains.Puddles },
        new("dice", Prizes.Dice),
        new("style-dice", Prizes.StyleDice) { Levels = Prizes.Tokens },
        new("spark", Marks.Spark),
        new("spawn-mark", Marks.Spawn),
        new("arrow", Marks.Arrow),
        new("pointing-hand", Pointer.Hand),
        new("players-hand", Pointer.PlayersHand),
        new("fangs", Marks.Fangs),
        new("bone", Missiles.Bone),
        new("scythe", Missiles.Scythe),
        new("rocket", Missiles.Rocket),
        new("bonbon", Missiles.Bonbon),
        new("mud-blob", Missiles.MudBlob),
        new("bone-tail", Missiles.BoneTail),
        new("flying-skull", Missiles.Skull),
        new("flying-fist", Missiles.Fist),
        new("flying-candy-fist", Missiles.CandyFist),
    ];
}
