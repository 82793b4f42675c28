/*
 * Draws a hero's head as one round lump that carries its pattern and face as decals, then sets a
 * tuft of leaves on top.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A pineapple on holiday.</summary>
internal static class Pineapple
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Sun, .08f, .04f).Ball(0, 1.34f, 0, .45f, .45f, .40f);
        Lump fruit = s.Last;
        s.Blush(Orange, 0, .92f, 0, .5f, .14f, .5f, .3f);
        // Five places from x -.42 to .42, with one strip tilted each way at each of them, make ten
        // crossing strips.
        for (int i = -2; i < 3; i++)
        for (int side = -1; side < 2; side += 2)
            s.Decal(fruit, Orange, .006f, .022f).Box(i * .21f, 1.34f, 0, .017f, .8f, .8f, .01f, 0, 0, side * 38);
        // The face lies on a smooth patch, or the pattern would swallow it.
        s.Decal(fruit, 0xFFE07A, .012f, .024f).Ball(0, 1.28f, .42f, .33f, .27f, .3f);
        // The second number climbs with each layer: .006 for the pattern, .012 for the patch, .018
        // for the mouth, .024 for the tongue. A new layer needs its place in that order.
        s.Decal(fruit, Ink, .018f, .018f)
            .Ball(.03f, 1.14f, .42f, .17f, .10f, .3f)
            .Box(.03f, 1.23f, .42f, .3f, .08f, .4f, .01f, 0, 0, 6, Op.Cut);
        s.Decal(fruit, Coral, .024f, .016f).Ball(.05f, 1.06f, .42f, .09f, .035f, .3f);
        s.Sym(() => s.Blush(Pink, .25f, 1.15f, .35f, .06f, .04f, .1f, .04f));
        s.Bone("eyes");
        s.Eye(.165f, 1.40f, .28f, .165f, Leaf, -.10f, .10f, Orange, .10f, -6);
        s.Eye(-.17f, 1.37f, .28f, .135f, Leaf, .20f, .02f, Orange, .26f, 10);
        s.Bone("head");
        // SinCos gives the sine first, so leaf 0 points to the front and the rest follow 40
        // degrees apart, spreading less in z than in x.
        for (int i = 0; i < 9; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / 9);
            s.Lump(i % 2 == 0 ? Leaf : 0x6CCB4E, .02f, .026f)
                .Bend(
                    new(x * .10f, 1.73f, z * .10f - .03f),
                    new(x * .20f, 2.02f, z * .16f - .03f),
                    new(x * .52f, 2.06f, z * .34f - .05f),
                    .085f,
                    .016f,
                    4
                );
        }
        s.Lump(Lime, .02f, .026f).Cone(0, 1.74f, -.03f, .11f, .02f, 2.24f, -.05f, .016f);
    }
}
