/*
 * Draws a hero's head, paws and feet, with a level that adds pieces, lengthens claws and recolours
 * spikes. Ball and Cone calls without a new Lump extend the lump begun last, which is how ears,
 * fingers and toes merge with the flesh around them; a Lump slipped in between would break that.
 * The level is used as it comes, without Merit.Step: Merit.Crowned and Merit.Crested hand on at
 * most 2, which the checks here cover.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>The goofy lime monster: uneven eyes, underbite, horns.</summary>
internal static class Monster
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Lime, .14f, .042f).Ball(0, 1.36f, 0, .50f, .42f, .42f).Ball(0, 1.14f, .06f, .47f, .27f, .38f);
        s.Sym(() => s.Join(.06f).Ball(.50f, 1.26f, -.04f, .13f, .10f, .06f, 0, 0, 28));
        // Still the head, as the ears went into the same lump. It has to be read before the next
        // Lump call.
        Lump head = s.Last;
        s.Blush(0xC8F56A, 0, 1.02f, .35f, .40f, .17f, .3f, .2f);
        s.Sym(() => s.Blush(Pink, .36f, 1.13f, .33f, .09f, .065f, .12f, .06f));

        Grin(s, head);
        s.Bone("eyes");
        s.Eye(.185f, 1.42f, .30f, .20f, Orange, -.12f, -.02f, Leaf, .22f, -9);
        s.Eye(-.20f, 1.40f, .30f, .155f, Orange, .18f, .06f, Leaf, .12f, 10);
        s.Bone("head").Sym(() => Horn(s));
        // Horn is modelled in its place on the head, so the offset has to bring the turned copy
        // back. At level 1 the size is .81 and the root goes from (.27, 1.64) to about (.37,
        // 1.59), lower and further out than the first pair.
        if (level > 0)
            s.Sym(() => s.At(-.62f, .68f, -.05f, 0, 0, -38, .75f + level * .06f, () => Horn(s)));
        if (level > 1)
            s.Sym(() => s.Lump(Gold, .01f, .02f, .9f, metal: .5f).Ring(.60f, 1.17f, -.04f, .075f, .024f, 90));
        for (int i = 0; i < 3 + level; i++)
            s.Lump(Leaf, .03f, .026f)
                .Cone(0, 1.77f - i * .10f, -.06f - i * .125f, .075f, 0, 1.93f - i * .12f, -.13f - i * .17f, .015f);
    }

    private static void Grin(Sculpt s, Lump head)
    {
        // The cut takes away what lies above about 1.125 in the middle, so a smile is left that
        // starts at .995.
        s.Decal(head, Ink, .007f, .02f).Ball(0, 1.10f, .42f, .27f, .105f, .2f).Ball(0, 1.21f, .42f, .40f, .085f, .3f, op: Op.Cut);
        s.Decal(head, Rose, .013f, .018f).Ball(.05f, 1.02f, .44f, .13f, .052f, .2f);
        s.Sym(() => s.Lump(Cream, .01f, .017f, .7f).Cone(.155f, 1.045f, .42f, .048f, .165f, 1.145f, .455f, .022f));
    }

    private static void Horn(Sculpt s)
    {
        s.Lump(Cream, .03f, .021f, .6f)
            .Bend(new Vector3(.27f, 1.64f, 0), new Vector3(.46f, 1.78f, -.02f), new Vector3(.38f, 1.99f, .05f), .11f, .022f, 6);
        // The argument is read before Decal runs, so s.Last is still the horn.
        s.Decal(s.Last, Gold, .01f, .016f).Box(.33f, 1.76f, 0, .2f, .035f, .2f, .01f, 0, 0, -20);
    }

    /// <summary>Claws grow with the level.</summary>
    public static void Paws(Sculpt s, int level) =>
        s.Sym(() => s.Bone("handL").At(.66f, .49f, .16f, 0, 0, 10, 1, () => Paw(s, level)));

    private static void Paw(Sculpt s, int level)
    {
        s.Lump(Lime, .035f, .028f).Ball(0, 0, 0, .175f, .155f, .15f);
        for (int i = -1; i < 2; i++)
            s.Cone(i * .10f, -.07f, .06f, .07f, i * .135f, -.17f, .13f, .066f);
        s.Cone(-.12f, .02f, .07f, .06f, -.20f, -.01f, .14f, .055f);
        for (int i = -1; i < 2; i++)
            s.Lump(Cream, .01f, .017f, .7f).Cone(i * .14f, -.20f, .16f, .044f, i * .15f, -.31f - level * .02f, .21f, .008f);
        if (level > 0)
            s.Lump(level > 1 ? Gold : Leaf, .02f, .024f, .6f)
                .Cone(.10f, .06f, 0, .07f, .26f, .17f, -.04f, .012f)
                .Cone(.02f, .10f, 0, .07f, .13f, .28f, -.04f, .012f);
        if (level > 1)
            s.Lump(Violet, .02f, .026f).Can(-.10f, .08f, -.03f, .145f, .05f, .125f, .03f, 0, 0, 55);
        s.Lump(Cream, .01f, .017f, .7f).Cone(-.225f, -.02f, .165f, .036f, -.28f, -.06f, .23f, .008f);
    }

    public static void Feet(Sculpt s, int level) =>
        s.Sym(() =>
        {
            s.Bone("footL")
                .Lump(Lime, .06f, .032f)
                .Ball(.21f, .10f, .08f, .165f, .10f, .21f)
                .Ball(.20f, .17f, 0, .125f, .10f, .13f);
            for (int i = 0; i < 3; i++)
                s.Ball(.11f + i * .10f, .07f, .25f, .062f, .065f, .075f);
            for (int i = 0; i < 3; i++)
                s.Lump(Cream, .01f, .018f, .7f)
                    .Cone(.11f + i * .10f, .06f, .30f, .034f, .11f + i * .102f, .04f, .375f + level * .02f, .008f);
            // None at level 0. The first is Leaf, further ones are Gold, each rooted .09 above the
            // one before.
            for (int i = 0; i < level; i++)
                s.Lump(i == 0 ? Leaf : Gold, .02f, .024f, .6f)
                    .Cone(.30f, .12f + i * .09f, .04f, .07f, .46f + i * .02f, .20f + i * .12f, .02f, .012f);
        });
}
