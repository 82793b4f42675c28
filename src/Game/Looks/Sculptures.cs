using Engine.Sculpting;
using Game.Looks.Heroes;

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
        Part("monster-back", Monster.Tentacles, 2),
    ];

    private static Sculpture Part(string name, Action<Sculpt, int> shape, int levels = 1) =>
        new(name, shape, Skeletons.Hero) { Levels = levels };
}
