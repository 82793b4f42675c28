using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>
/// What merging does to every part. The first four levels each have an outline of their own; from there on
/// parts grow, and wear a crown that gains a point with each level. Its metal, which trims the part as well, and its
/// jewels tell the rank from afar.
/// </summary>
internal static class Merit
{
    public const int Levels = 10;
    private const int LastShape = 3;

    /// <summary>By so much a part grows with each level after the last with a shape of its own.</summary>
    private const float Growth = .042f;
    private const float GrowthOfPairs = .025f;

    /// <summary>From this level on every other point of a crown is a long one.</summary>
    private const int Spiked = 6;

    /// <summary>From the first level with a crown on: bronze, silver, gold, then with jewels, and at last all aglow.</summary>
    private static readonly Rank[] s_ranks =
    [
        new(0xC9743A),
        new(0xDCE8FF),
        new(Gold),
        new(Gold, Ghost),
        new(0xFF5C9E, Sun, .3f),
        new(0xFFE66B, 0x4FE0FF, .8f),
    ];

    /// <param name="Jewels">None: 0.</param>
    private readonly record struct Rank(int Metal, int Jewels = 0, float Glow = 0);

    /// <summary>The shape step a part is at, 0 to 3.</summary>
    public static int Step(int level) => Math.Min(level, LastShape);

    /// <summary>Lets a part grow out of the place where it meets the body.</summary>
    /// <param name="isPair">The two must not come to touch each other.</param>
    public static Action<Sculpt, int> Growing(Action<Sculpt, int> shape, float x, float y, float z, bool isPair = false) =>
        (s, level) =>
        {
            // Levels bring pieces, and small pieces are never seen close.
            s.Thrift = 2 + 1.5f * Step(level);
            Sized(shape, 1 + (isPair ? GrowthOfPairs : Growth) * (level - Step(level)), x, y, z)(s, level);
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
            Stretched(shape, x, y, z)(s, level);
            if (isPair)
                s.Sym(PutOn);
            else
                PutOn();

            void PutOn() => s.At(x, y, z, 0, 0, 0, 1, () => Crown(s, level, radius, .12f));
        };

    /// <summary>The same for what hangs on a back, where a crest shows and a crown doesn't.</summary>
    public static Action<Sculpt, int> Crested(Action<Sculpt, int> shape, float y, float z) =>
        (s, level) =>
        {
            Stretched(shape, 0, y, z)(s, level);
            Crest(s, level, y, z);
        };

    /// <summary>Scales a shape about a point that stays where it is.</summary>
    public static Action<Sculpt, int> Sized(Action<Sculpt, int> shape, float size, float x, float y, float z) =>
        (s, level) => s.At(x * (1 - size), y * (1 - size), z * (1 - size), 0, 0, 0, size, () => shape(s, level));

    /// <summary>The accent of a part turns to the metal of its crown.</summary>
    public static int Trim(int level, int colour) => level > LastShape ? RankOf(level).Metal : colour;

    /// <summary>A crown around the local upright axis; nothing below level 4.</summary>
    /// <param name="flare">How far out the points lean, in radii.</param>
    public static void Crown(Sculpt s, int level, float radius, float height = .17f, float flare = 1.3f)
    {
        if (level <= LastShape)
            return;
        Rank rank = RankOf(level);
        // It has to be seen on an icon, so it is the outline that grows, not the trim.
        int above = level - LastShape - 1;
        height *= 1 + .16f * above;
        s.Lump(rank.Metal, .015f, .027f, .9f, rank.Glow, metal: .5f).Ring(0, 0, 0, radius, .036f + .004f * above);
        for (int i = 0; i < level; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / level);
            (float far, float up) = TipOf(i);
            s.Cone(x * radius, 0, z * radius, .046f + .005f * above, x * radius * far, up, z * radius * far, .018f);
        }
        if (rank.Jewels == 0)
            return;
        s.Lump(rank.Jewels, 0, .024f, .9f, .8f);
        for (int i = 0; i < level; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / level);
            (float far, float up) = TipOf(i);
            s.Ball(x * radius * (far + .03f), up + .02f, z * radius * (far + .03f), .038f + .003f * above);
        }

        (float, float) TipOf(int point)
        {
            bool isLong = level >= Spiked && point % 2 == 0;
            return isLong ? (1 + (flare - 1) * 1.5f, height * 1.8f) : (flare, height);
        }
    }

    /// <summary>
    /// A crown laid open like a sun behind the shoulders: wings and arms are thin, and a crown on one of them would be lost
    /// on an icon.
    /// </summary>
    public static void Crest(Sculpt s, int level, float y, float z) =>
        s.Bone("back")
            .At(
                0,
                y,
                z,
                90,
                0,
                0,
                1.5f + .09f * Math.Max(level - LastShape, 0),
                () =>
                {
                    Crown(s, level, .19f, .04f, 2);
                    if (level > LastShape)
                        s.Lump(RankOf(level).Metal, .01f, .026f, .9f, metal: .5f).Ball(0, -.01f, 0, .17f, .06f, .17f);
                }
            );

    /// <summary>For a shape that knows three levels.</summary>
    private static Action<Sculpt, int> Stretched(Action<Sculpt, int> shape, float x, float y, float z) =>
        (s, level) =>
            Sized(shape, level < LastShape ? 1 : 1.08f + Growth * (level - LastShape), x, y, z)(
                s,
                Math.Min(level, LastShape - 1)
            );

    private static Rank RankOf(int level) => s_ranks[Math.Min(level - LastShape - 1, s_ranks.Length - 1)];
}
