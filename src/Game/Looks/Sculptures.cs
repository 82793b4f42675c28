using Engine.Sculpting;
using Game.Looks.Creatures;
using Game.Looks.Heroes;
using Game.Looks.Rooms;
using Game.Looks.Things;

namespace Game.Looks;

/// <summary>Every model of the game by name. The cache, the gallery and the tests go through this list.</summary>
public static class Sculptures
{
    public static IReadOnlyList<Sculpture> All { get; } =
    [
        Part("monster-body", Body.Of(Palette.Lime, 0xD8F78A)),
        Part("monster-head", Monster.Head, 3),
        Part("monster-hands", Monster.Paws, 3),
        Part("monster-legs", Monster.Feet, 3),
        Merged("monster-cyclops-head", Cyclops.Head),
        Merged("monster-fist-hands", Fists.Hands),
        Merged("monster-spider-legs", Spider.Legs),
        Merged("monster-back", Tentacles.Back),
        Part("robot-body", Body.Of(Palette.Orange, Palette.Cream)),
        Part("robot-head", Robot.Head, 3),
        Merged("robot-speaker-head", Loudspeaker.Head),
        Merged("robot-laser-head", Furnace.Head),
        Merged("robot-hands", Robot.Cannons),
        Merged("robot-jetpack-legs", Jetpack.Legs),
        Part("robot-legs", Robot.Tracks, 3),
        Merged("robot-back", Robot.Rockets),
        Part("skull-body", Body.Of(Palette.Grape, Palette.Violet)),
        Merged("skull-head", Skull.Head),
        Part("skull-hands", Skull.Hands, 3),
        Part("skull-legs", Skull.GhostTail, 3),
        Part("skull-back", Skull.BackWings, 3),
        Merged("skull-scythe-hands", Scythes.Hands),
        Merged("skull-tail-legs", BoneTails.Legs),
        Merged("skull-fan-back", BoneFans.Back),
        Merged("gun-pistol-hands", Guns.Pistol),
        Merged("gun-smg-hat", Guns.MachinePistol),
        Merged("gun-shotgun-knees", Guns.Shotgun),
        Merged("gun-rail-shoulders", Guns.Railgun),
        Part("sweet-body", Body.Of(Palette.Pink, Palette.Cream)),
        Part("sweet-head", Sweet.Head, 3),
        Part("sweet-hands", Sweet.Hands, 3),
        Part("sweet-legs", Sweet.Feet, 3),
        Part("sweet-back", Sweet.Canes, 3),
        Part("robot-plain-hands", Limbs.Mittens(Palette.Iron, Palette.Sun)),
        Part("robot-plain-legs", Limbs.Boots(Palette.Orange, Palette.Iron)),
        Part("cloud-body", Body.Of(Cloud.Skin, Palette.White)),
        Part("cloud-head", Merit.Sized(Cloud.Head, 1.14f, 0, .95f, 0)),
        Part("cloud-hands", Limbs.Mittens(Cloud.Skin, Palette.White)),
        Part("cloud-legs", Limbs.Boots(Palette.Sun, Palette.Cream)),
        Part("newt-body", Body.Of(Palette.Pink, 0xFFD3E3)),
        Part("newt-head", Newt.Head),
        Part("newt-hands", Limbs.Flippers(Palette.Pink, Palette.Rose)),
        Part("newt-legs", Limbs.Fins(Palette.Pink, Palette.Rose)),
        Part("golem-body", Body.Of(Golem.Stone, Palette.Leaf)),
        Part("golem-head", Golem.Head),
        Part("golem-hands", Limbs.Boulders(Golem.Stone, Palette.Leaf)),
        Part("golem-legs", Limbs.Stones(Golem.Stone, Palette.Leaf)),
        Part("walrus-body", Body.Of(Palette.Blue, Palette.Cream, Walrus.Buttons)),
        Part("walrus-head", Merit.Sized(Walrus.Head, 1.08f, 0, .95f, 0)),
        Part("walrus-hands", Limbs.Flippers(Walrus.Skin, Palette.Chocolate)),
        Part("walrus-legs", Limbs.Boots(Palette.Iron, Palette.Gold)),
        Part("raccoon-body", Body.Of(Raccoon.Fur, Palette.Cream, Raccoon.Stripes)),
        Part("raccoon-head", Raccoon.Head),
        Part("raccoon-hands", Limbs.Paws(Raccoon.Dark, Palette.Cream)),
        Part("raccoon-legs", Limbs.Toes(Raccoon.Dark, Palette.Cream)),
        Part("pineapple-body", Body.Of(Palette.Sun, 0xFFF0B0)),
        Part("pineapple-head", Merit.Sized(Pineapple.Head, 1.1f, 0, .95f, 0)),
        Part("pineapple-hands", Limbs.Mittens(Palette.Sun, Palette.Leaf)),
        Part("pineapple-legs", Limbs.Boots(Palette.Leaf, Palette.Cream)),
        Part("grapes-body", Body.Of(Palette.Violet, Palette.Lime)),
        Part("grapes-head", Merit.Sized(Grapes.Head, 1.1f, 0, .95f, 0)),
        Part("grapes-hands", Limbs.Mittens(Palette.Violet, Palette.Leaf)),
        Part("grapes-legs", Limbs.Toes(Palette.Grape, Palette.Lime)),
        Part("lantern-body", Body.Of(Palette.Coral, Palette.Sun)),
        Part("lantern-head", Lantern.Head),
        Part("lantern-hands", Limbs.Paws(Palette.Coral, Palette.Gold)),
        Part("lantern-legs", Limbs.Boots(Palette.Chocolate, Palette.Gold)),
        new("mushroom", Mushroom.Shape),
        new("bat", Bat.Shape),
        new("stage-floor", Stage.Floor),
        new("floor-1", Masonry.Floor(0)),
        new("floor-2", Masonry.Floor(1)),
        new("floor-3", Masonry.Floor(2)),
        new("wall", Masonry.Wall),
        new("wall-top", Masonry.WallTop),
        new("wall-corner", Masonry.Corner),
        new("pillar", Masonry.Pillar),
        new("door-frame", Door.Frame),
        new("door-leaf", Door.Leaf),
        new("torch", Furniture.Torch),
        new("crystal", Furniture.Crystal),
        new("chest", Furniture.Chest),
        new("barrel", Furniture.Barrel),
        new("rug", Furniture.Rug),
        new("banner", Furniture.Banner),
        new("coin", Prizes.Coin),
        new("token", Prizes.Token),
        new("gem", Prizes.Gem),
        new("heart", Prizes.Heart),
        new("spark", Marks.Spark),
        new("spawn-mark", Marks.Spawn),
    ];

    private static Sculpture Part(string name, Action<Sculpt, int> shape, int levels = 1) =>
        new(name, shape, Skeletons.Hero) { Levels = levels };

    /// <summary>A part that players merge: it keeps changing up to the last level.</summary>
    private static Sculpture Merged(string name, Action<Sculpt, int> shape)
    {
        (float x, float y, float z) = name[(name.LastIndexOf('-') + 1)..] switch
        {
            "head" => (0, .95f, 0),
            "hands" => (.62f, .54f, .12f),
            "hat" => (0, 1.8f, 0),
            "back" or "shoulders" => (0, .74f, -.2f),
            _ => (0f, 0f, 0f),
        };
        return Part(name, Merit.Growing(shape, x, y, z), Merit.Levels);
    }
}
