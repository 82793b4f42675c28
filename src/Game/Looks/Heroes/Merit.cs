using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>
/// What merging does to every part. The first four levels each have an outline of their own; from there on
/// parts grow, and wear a gold crown that gains a point with each level and jewels near the end.
/// </summary>
internal static class Merit
{
    public const int Levels = 10;
    private const int LastShape = 3;
    private const int FirstJewels = 7;

    /// <summary>The shape step a part is at, 0 to 3.</summary>
    public static int Step(int level) => Math.Min(level, LastShape);

    /// <summary>Lets a part grow out of the place where it meets the body.</summary>
    public static Action<Sculpt, int> Growing(Action<Sculpt, int> shape, float x, float y, float z) =>
        (s, level) =>
        {
            // Levels bring pieces, and small pieces are never seen close.
            s.Thrift = 2 + 1.5f * Step(level);
            Sized(shape, 1 + .025f * (level - Step(level)), x, y, z)(s, level);
        };

    /// <summary>Takes a shape that knows three levels on to the last: larger at the fourth, then with a crown at a place.</summary>
    public static Action<Sculpt, int> Crowned(
        Action<Sculpt, int> shape,
        float x,
        float y,
        float z,
        float radius,
        bool isPair = false
    ) =>
        (s, level) =>
        {
            Sized(shape, level < LastShape ? 1 : 1.08f, x, y, z)(s, Math.Min(level, LastShape - 1));
            if (isPair)
                s.Sym(PutOn);
            else
                PutOn();

            void PutOn() => s.At(x, y, z, 0, 0, 0, 1, () => Crown(s, level, radius, .12f));
        };

    /// <summary>Scales a shape about a point that stays where it is.</summary>
    public static Action<Sculpt, int> Sized(Action<Sculpt, int> shape, float size, float x, float y, float z) =>
        (s, level) => s.At(x * (1 - size), y * (1 - size), z * (1 - size), 0, 0, 0, size, () => shape(s, level));

    /// <summary>The accent of a part turns to gold with its crown.</summary>
    public static int Trim(int level, int colour) => level > LastShape ? Gold : colour;

    /// <summary>A crown around the local upright axis; nothing below level 4.</summary>
    public static void Crown(Sculpt s, int level, float radius, float height = .17f)
    {
        if (level <= LastShape)
            return;
        s.Lump(Gold, .015f, .027f, .9f, metal: .5f).Ring(0, 0, 0, radius, .036f);
        for (int i = 0; i < level; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / level);
            s.Cone(x * radius, 0, z * radius, .046f, x * radius * 1.3f, height, z * radius * 1.3f, .018f);
        }
        if (level < FirstJewels)
            return;
        s.Lump(Ghost, 0, .024f, .9f, .8f);
        for (int i = 0; i < level; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / level);
            s.Ball(x * radius * 1.33f, height + .02f, z * radius * 1.33f, .038f);
        }
    }
}
