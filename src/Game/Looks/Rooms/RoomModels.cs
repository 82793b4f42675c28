/*
 * Gathers the models for rooms into one array, pairing each name with the method that sculpts it.
 * Most entries hand over a method as it is; Vents.Shape and PitThings.Ground are called here and
 * return the recipe for one variant. RoomThings refers to some of these models by the same
 * strings, so a name changed here must change there too.
 */
using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>What rooms are built of and furnished with.</summary>
internal static class RoomModels
{
    /// <summary>
    /// Filled once, when the type is first initialised, and it reads Stone.All and Countryside.All
    /// on the way; their initialisers must not read this array, or they would find it null.
    /// Masonry.PiecesOf adds ten pieces for each stone, told apart only by the stone's prefix, so
    /// two stones with one prefix would give doubled names.
    /// </summary>
    public static readonly Sculpture[] All =
    [
        new("stage-floor", StageFloor.Floor),
        .. Countryside.All,
        .. Stone.All.SelectMany(Masonry.PiecesOf),
        new("gate-post", Ways.GatePost),
        new("gate-bars", Ways.GateBars),
        new("keyhole", Ways.Keyhole),
        new("puzzle-plate", PuzzleThings.Plate),
        new("puzzle-rim", PuzzleThings.Rim),
        new("puzzle-lamp", PuzzleThings.Lamp),
        new("laser-gun", PuzzleThings.Gun),
        new("laser-eye", PuzzleThings.Eye),
        new("platform", Ways.Platform),
        new("portal", Ways.Portal),
        new("spiked-roller", FoundryThings.SpikedRoller),
        new("glow-caps", GardenThings.GlowCaps),
        new("shrub", GardenThings.Shrub),
        new("vine", GardenThings.Vine),
        new("crucible", FoundryThings.Crucible),
        new("anvil", FoundryThings.Anvil),
        new("fire-vent", Vents.Shape(Palette.Iron, Palette.Orange)),
        new("spore-vent", Vents.Shape(Stone.Garden.Top, Palette.Pink)),
        new("bones", Litter.Bones),
        new("candles", Litter.Candles),
        new("grass", Litter.Grass),
        new("flowers", Litter.Flowers),
        new("coals", Litter.Coals),
        new("scrap", Litter.Scrap),
        new("cog", FoundryThings.Cog),
        new("furnace", FoundryThings.Furnace),
        new("door-frame", Door.Frame),
        new("door-leaf", Door.Leaf),
        new("torch", Furniture.Torch),
        new("crystal", Furniture.Crystal),
        new("chest", Furniture.Chest) { Levels = Furniture.Chests },
        new("barrel", Furniture.Barrel),
        new("rug", Furniture.Rug),
        new("runner", Inlays.Runner),
        new("lily-pond", Inlays.LilyPond),
        new("rails", Inlays.Rails),
        new("cart", Inlays.Cart),
        new("banner", Furniture.Banner),
        .. Enumerable.Range(1, 3).Select(variant => new Sculpture($"pit-ground-{variant}", PitThings.Ground(variant))),
        new("gravestone", PitThings.Gravestone),
        new("dead-tree", PitThings.DeadTree),
        new("tomb", PitThings.Tombs),
        new("spike-plate", PitThings.SpikePlate),
        new("ground-spikes", PitThings.Spikes),
    ];
}
