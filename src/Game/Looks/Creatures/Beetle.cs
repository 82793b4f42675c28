/*
 * Builds a domed body on six legs through one private Shape that takes the shell and blush
 * colours. The plain beetle calls it in steel; ShapeKeeper calls it in gold and then adds the key,
 * which needs the torso joint made there. Joints come first, shapes after.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A riveted dome with somebody worried living under it.</summary>
internal static class Beetle
{
    private const int Rivets = 7;

    public static void Shape(Sculpt s, int level) => Shape(s, Steel, Sky);

    /// <summary>One of gold, with a key on his back that can't be missed.</summary>
    public static void ShapeKeeper(Sculpt s, int level)
    {
        Shape(s, Gold, Sun);
        s.Bone("torso").Lump(Rose, .03f, .05f, .9f, .2f, .3f);
        // The shaft ends at 1.05, just inside the dome, whose top is .42 + .70 = 1.12, so no gap
        // shows.
        s.Ring(0, 2.05f, -.1f, .34f, .11f, rx: 90).Cone(0, 1.7f, -.1f, .1f, 0, 1.05f, -.1f, .1f);
        s.Cone(0, 1.4f, -.1f, .085f, .34f, 1.4f, -.1f, .085f).Cone(0, 1.2f, -.1f, .085f, .26f, 1.2f, -.1f, .085f);
    }

    private static void Shape(Sculpt s, int steel, int blush)
    {
        s.Joint("hips", "root", 0, .3f, 0).Joint("torso", "hips", 0, .5f, 0).Joint("head", "torso", 0, .5f, .42f);
        s.Joint("eyes", "head", 0, .62f, .6f);
        for (int i = 0; i < 3; i++)
        {
            // Gives .34, -.02 and -.38 from front to back; the loop that shapes the legs repeats
            // the formula, so both must change together.
            float z = .34f - i * .36f;
            s.Sym(() => s.Joint($"leg{i}L", "hips", .45f, .3f, z).Joint($"foot{i}L", $"leg{i}L", .72f, .06f, z));
        }

        s.Bone("torso").Lump(steel, .05f, .048f, .8f, 0, .6f).Ball(0, .42f, -.1f, .74f, .70f, .74f);
        // The box reaches up to -.1 + .42 = .32 and takes away the ball below that, which leaves a
        // dome with room underneath.
        s.Box(0, -.1f, 0, 1.2f, .42f, 1.2f, .02f, op: Op.Cut);
        Lump shell = s.Last;
        s.Blush(blush, .2f, 1.1f, .2f, .35f, .2f, .35f, .2f);
        s.Decal(shell, Iron, .015f, .025f, .8f).Box(0, .8f, -.1f, .035f, .6f, .9f, .01f);
        s.Decal(shell, Iron, .02f, .03f, .8f).Box(0, .36f, -.1f, .9f, .05f, .9f, .01f);
        s.Lump(Gold, 0, .022f, .9f, 0, .7f);
        // Seven steps of about .90 radians, shifted by half a step, leave a gap at the front,
        // where the head is: the first rivet is at .45 and the last at -.45.
        for (int i = 0; i < Rivets; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Rivets + .45f);
            s.Ball(sin * .60f, .80f, cos * .60f - .1f, .05f);
        }
        s.Bone("head").Lump(Violet, .05f, .04f).Ball(0, .5f, .5f, .36f, .28f, .28f);
        s.Lump(Iron, .03f, .03f, .8f, 0, .5f).Bend(new(0, .72f, .62f), new(0, .86f, 1.02f), new(0, 1.24f, .98f), .12f, .025f, 5);
        s.Bone("eyes");
        s.Eye(.19f, .60f, .66f, .16f, Sun, -.1f, .1f, Grape, .3f, 18);
        s.Eye(-.19f, .60f, .66f, .16f, Sun, .1f, .1f, Grape, .3f, -18);
        for (int i = 0; i < 3; i++)
        {
            float z = .34f - i * .36f;
            s.Sym(() =>
                s.Bone($"leg{i}L")
                    .Lump(Violet, .02f, .035f)
                    .Cone(.44f, .28f, z, .08f, .76f, .34f, z * 1.2f, .065f)
                    .Bone($"foot{i}L")
                    .Cone(.76f, .34f, z * 1.2f, .065f, .86f, .05f, z * 1.3f, .05f)
            );
        }
    }
}
