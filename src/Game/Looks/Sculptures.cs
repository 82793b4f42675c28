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
        Part("monster-back", Monster.Tentacles, 3),
        Part("robot-body", Body.Of(Palette.Orange, Palette.Cream)),
        Part("robot-head", Robot.Head, 3),
        Part("robot-hands", Robot.Cannons, 3),
        Part("robot-legs", Robot.Tracks, 3),
        Part("robot-back", Robot.Rockets, 3),
        Part("skull-body", Body.Of(Palette.Grape, Palette.Violet)),
        Part("skull-head", Skull.Head, 3),
        Part("skull-hands", Skull.Hands, 3),
        Part("skull-legs", Skull.GhostTail, 3),
        Part("skull-back", Skull.BackWings, 3),
        Part("sweet-body", Body.Of(Palette.Pink, Palette.Cream)),
        Part("sweet-head", Sweet.Head, 3),
        Part("sweet-hands", Sweet.Hands, 3),
        Part("sweet-legs", Sweet.Feet, 3),
        Part("sweet-back", Sweet.Canes, 3),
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
    ];

    private static Sculpture Part(string name, Action<Sculpt, int> shape, int levels = 1) =>
        new(name, shape, Skeletons.Hero) { Levels = levels };
}
