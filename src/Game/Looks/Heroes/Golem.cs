/*
 * Shapes a stone head with moss and a flower, and offers Heart as a separate dressing for a body
 * that the caller has already sculpted. Shapes go to the lump or decal opened last, so the order
 * of statements decides their colour. Head ends with Flower, which is modelled flat around its own
 * origin and tipped into place at the end of the stalk.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A mossy boulder that grew a flower and is proud of it.</summary>
internal static class Golem
{
    public const int Stone = 0xA9B0DC;
    public const int Dark = 0x6E74A8;
    private const int Glow = 0x5FF0E0;

    public static void Head(Sculpt s, int level)
    {
        s.Bone("head")
            .Lump(Stone, .03f, .05f, .1f, flat: true)
            .Box(0, 1.36f, -.02f, .44f, .35f, .34f, .12f, 0, 0, 4)
            .Box(0, 1.10f, .07f, .47f, .16f, .34f, .08f, 0, 0, -3);
        s.Sym(() => s.Box(.50f, 1.38f, -.04f, .10f, .15f, .13f, .05f, 0, 15, 12));
        // The side stones opened no lump of their own, so this is still the whole stone head,
        // ready to take the mouth.
        Lump head = s.Last;
        s.Decal(head, Ink, .008f, .018f).Box(.03f, 1.13f, .5f, .27f, .045f, .4f, .03f, 0, 0, -4);
        s.Lump(Cream, .01f, .02f, .5f).Box(-.11f, 1.155f, .405f, .05f, .06f, .03f, .015f, 0, 0, 5);
        s.Lump(Cream, .01f, .02f, .5f).Box(.15f, 1.145f, .405f, .04f, .045f, .03f, .015f, 0, 0, -8);
        s.Bone("eyes");
        s.Eye(.18f, 1.39f, .27f, .185f, Orange, -.12f, .12f);
        s.Eye(-.19f, 1.37f, .27f, .15f, Orange, .24f, .14f);
        s.Bone("head").Lump(Dark, .02f, .034f, .1f, flat: true).Box(0, 1.585f, .27f, .39f, .05f, .10f, .03f, 10, 0, 5);
        s.Lump(Leaf, .05f, .034f, .1f).Ball(0, 1.71f, -.05f, .40f, .09f, .31f).Ball(.34f, 1.63f, .06f, .14f, .13f, .15f);
        // Still the moss: a new lump before this line would give these two tufts another colour.
        s.Ball(-.36f, 1.60f, -.02f, .13f, .15f, .17f).Ball(-.12f, 1.75f, .10f, .16f, .09f, .14f);
        s.Lump(Lime, .02f, .022f)
            .Cone(.14f, 1.75f, -.02f, .035f, .20f, 2.04f, 0, .03f)
            .Ball(.10f, 1.90f, 0, .10f, .035f, .06f, 0, 0, -25);
        s.At(.205f, 2.09f, .03f, 62, 0, -8, 1, () => Flower(s));
    }

    /// <summary>A crystal where the belly would be, and a crack that glows with it.</summary>
    public static void Heart(Sculpt s, Lump body)
    {
        s.Bone("hips").Lump(Glow, .01f, .03f, .9f, .5f, flat: true);
        // Two cones share the wide end at y .50 and taper to .66 and .36, which makes a crystal
        // with two points.
        s.Cone(0, .50f, .22f, .10f, 0, .66f, .27f, .02f).Cone(0, .50f, .22f, .10f, 0, .36f, .25f, .02f);
        s.Cone(.10f, .48f, .21f, .055f, .15f, .58f, .24f, .015f).Cone(-.10f, .47f, .21f, .05f, -.14f, .55f, .24f, .015f);
        s.Bone("torso");
        s.Decal(body, Glow, .008f, .018f, .3f, .5f);
        // The boxes climb and alternate between -62 and 12 degrees, so the crack zigzags. They
        // extend the decal on body, and the torso is left as the current bone.
        for (int i = 0; i < 3; i++)
            s.Box(.09f + i * .035f, .72f + i * .05f, .2f, .012f, .04f, .2f, .005f, 0, 0, i % 2 == 0 ? -62 : 12);
    }

    private static void Flower(Sculpt s)
    {
        s.Lump(Pink, .02f, .024f);
        for (int i = 0; i < 5; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / 5);
            s.Ball(x * .095f, 0, z * .095f, .072f, .035f, .072f);
        }
        s.Lump(Sun, 0, .02f).Ball(0, .03f, 0, .055f);
    }
}
