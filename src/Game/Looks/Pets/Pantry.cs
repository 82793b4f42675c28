/*
 * Sculpts pets out of kitchen things, one public method for each pet. Each sets the frame, has
 * PetBody make the legs, builds the body and adds eyes, face and trimmings. A shape called
 * straight on the Sculpt joins the lump begun last, so a new Lump between two shapes parts them.
 * The body's lump is kept in a local where later decals, cheeks or a smile must lie on it.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Pets;

/// <summary>Friends that have come out of the kitchen, and would rather not go back.</summary>
internal static class Pantry
{
    /// <summary>The butter on its head is its cap. Somebody has had a bite already.</summary>
    public static void Toast(Sculpt s, int level)
    {
        s.Frame(.74f);
        PetBody.Legs(s, Chocolate, Chocolate);
        s.Bone("torso").Lump(0xC9823A, .05f, .03f).Box(0, .62f, 0, .40f, .36f, .13f, .09f);
        s.Ball(.22f, .98f, 0, .21f, .15f, .13f).Ball(-.22f, .98f, 0, .21f, .15f, .13f);
        // The crumb below is bitten at the same two centres, but with radii of .16 and .13 instead
        // of .13 and .10. The extra .03 leaves a rim of crust round the bite, so move the centres
        // in both places.
        s.Ball(.50f, 1.06f, 0, .13f, .13f, .13f, op: Op.Cut).Ball(.42f, .86f, 0, .10f, .10f, .10f, op: Op.Cut);
        s.Lump(0xFFDFA0, .05f, .028f).Box(0, .62f, .03f, .33f, .30f, .13f, .07f);
        s.Ball(.19f, .95f, .03f, .17f, .12f, .13f).Ball(-.19f, .95f, .03f, .17f, .12f, .13f);
        s.Ball(.50f, 1.06f, 0, .16f, .16f, .16f, op: Op.Cut).Ball(.42f, .86f, 0, .13f, .13f, .13f, op: Op.Cut);
        // This is the pale crumb, not the crust, since the face lies on it.
        Lump crumb = s.Last;
        PetBody.Eyes(s, .72f, .16f, Orange, .15f, .145f);
        PetBody.Smile(s, crumb, .49f, .16f);
        PetBody.Cheeks(s, crumb, Pink, .25f, .53f, .16f, .055f);
        s.Bone("head").Lump(Sun, .05f, .028f, .9f).Box(-.16f, 1.17f, .02f, .20f, .075f, .17f, .03f, 6, 18, 8);
        // It melts a little on the warm side.
        s.Cone(-.22f, 1.10f, .14f, .06f, -.25f, .93f, .17f, .045f).Cone(-.06f, 1.10f, .16f, .05f, -.05f, 1.0f, .17f, .04f);
    }

    /// <summary>Wears its steamer as a swimming ring, and has just the face for it.</summary>
    public static void Dumpling(Sculpt s, int level)
    {
        const int Pleats = 9;
        s.Frame(.72f);
        PetBody.Legs(s, 0xFFF1DC, Coral);
        s.Bone("torso").Lump(0xFFF1DC, .07f, .032f, .7f).Ball(0, .60f, 0, .46f, .40f, .42f).Ball(0, .90f, 0, .24f, .16f, .22f);
        // The pleats stand 40 degrees apart, and the half step puts the first at 20, so the front
        // (+Z) falls between two of them. They run in from a radius of .30 to .05, and the .02 on
        // x sets the knot a little off centre.
        for (int i = 0; i < Pleats; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + .5f) * MathF.Tau / Pleats);
            s.Cone(sin * .30f, .86f, cos * .28f, .055f, sin * .05f + .02f, 1.09f, cos * .05f, .05f);
        }
        Lump dough = s.Last;
        s.Blush(0xFFD9A8, 0, 1.08f, 0, .12f, .08f, .12f, .08f);
        s.Bone("hips").Lump(0xE0A85A, .01f, .03f).Ring(0, .40f, 0, .47f, .095f);
        s.Lump(0xA86B34, .01f, .026f).Ring(0, .47f, 0, .49f, .035f).Ring(0, .33f, 0, .49f, .035f);
        PetBody.Eyes(s, .70f, .345f, Chocolate, .16f, .12f);
        PetBody.Cheeks(s, dough, Pink, .29f, .60f, .36f, .075f);
        s.Decal(dough, Coral, .01f, .016f).Ball(0, .585f, .42f, .05f, .04f, .1f);
    }

    /// <summary>A pepper mill with an allergy to pepper.</summary>
    public static void Pepper(Sculpt s, int level)
    {
        s.Frame(.76f, .15f);
        PetBody.Legs(s, Chocolate, Ink, .15f);
        s.Bone("torso")
            .Lump(Chocolate, .05f, .03f, .8f)
            .Can(0, .36f, 0, .33f, .12f, .26f, .05f)
            .Can(0, .66f, 0, .24f, .24f, .31f, .05f);
        Lump wood = s.Last;
        // The rings sit by the upper rims of the two cans, .36 + .12 = .48 and .66 + .24 = .90, so
        // they must follow them.
        s.Lump(Gold, .01f, .026f, .9f, metal: .7f).Ring(0, .46f, 0, .262f, .045f).Ring(0, .92f, 0, .298f, .05f);
        s.Bone("head").Lump(0xA85C3C, .04f, .03f, .8f).Ball(0, 1.06f, 0, .27f, .17f, .27f);
        s.Lump(Gold, .02f, .024f, .9f, metal: .7f).Cone(0, 1.2f, 0, .035f, 0, 1.32f, 0, .035f).Ball(0, 1.36f, 0, .075f);
        // About to sneeze: eyes shut half, nose red, a drop in waiting.
        PetBody.Eyes(s, .78f, .22f, Leaf, .145f, .145f, 0xD99A6A, .40f, -16);
        s.Bone("head").Lump(Rose, .02f, .024f, .9f).Ball(0, .63f, .33f, .095f, .085f, .085f);
        s.Lump(0x9FE3FF, .02f, .018f, 1).Cone(.035f, .55f, .37f, .035f, .03f, .49f, .36f, .022f);
        s.Decal(wood, Ink, .01f, .016f).Ball(0, .49f, .28f, .075f, .03f, .1f);
        // The specks form an arc from x = .2 to -.22, with y = 1.20 in the middle and 1.095 at
        // both ends. The remainder runs 0, 3, 2, 1, 0, 3, 2, which varies their depth so that they
        // look strewn.
        for (int i = 0; i < 7; i++)
            s.Lump(Ink, 0, .018f).Ball(.2f - i * .07f, 1.20f - MathF.Abs(i - 3) * .035f, .13f + i * 3 % 4 * .03f, .02f);
    }

    /// <summary>Has been in hot water, and it shows. The label says whose it is.</summary>
    public static void Teabag(Sculpt s, int level)
    {
        s.Frame(.72f);
        PetBody.Legs(s, 0xC98A4A, Leaf);
        s.Bone("torso").Lump(0xFFF6E2, .06f, .03f).Box(0, .56f, 0, .35f, .30f, .16f, .13f).Box(0, .84f, 0, .28f, .2f, .09f, .06f);
        s.Box(0, 1.02f, 0, .18f, .06f, .04f, .02f);
        Lump bag = s.Last;
        s.Blush(0xB8733A, 0, .30f, 0, .5f, .12f, .4f, .2f);
        s.Lump(Steel, .01f, .018f, .9f, metal: .8f).Box(0, 1.03f, .045f, .08f, .018f, .012f, .006f);
        PetBody.Eyes(s, .73f, .17f, Leaf, .145f, .145f, 0xFFE0B0, .36f, 10);
        s.Decal(bag, 0x8A4E28, .01f, .016f).Ball(0, .52f, .17f, .085f, .022f, .1f);
        PetBody.Cheeks(s, bag, Orange, .24f, .56f, .17f, .055f);
        s.Bone("head")
            .Lump(White, .005f, .018f)
            .Bend(new(0, 1.06f, 0), new(.16f, 1.36f, 0), new(.42f, 1.14f, .04f), .016f, .016f, 7);
        // Starts where the first bend ends, with the same thickness, so the string looks unbroken.
        // It stops at y = .95, the label's top edge, .80 + .15.
        s.Bend(new(.42f, 1.14f, .04f), new(.52f, 1.02f, .05f), new(.50f, .95f, .06f), .016f, .016f, 3);
        s.Lump(Lime, .01f, .022f).Box(.50f, .80f, .07f, .13f, .15f, .022f, .015f, 0, 0, 8);
        Lump label = s.Last;
        s.Decal(label, Rose, .008f, .014f).Ball(.465f, .825f, .09f, .042f).Ball(.535f, .835f, .09f, .042f);
        // With no new lump begun, this lower ball joins the two above in one mark.
        s.Ball(.505f, .785f, .09f, .045f);
    }

    /// <summary>The last one of the biscuit, and so its king.</summary>
    public static void Crumb(Sculpt s, int level)
    {
        s.Frame(.62f);
        PetBody.Legs(s, 0xC98A4A, Rose);
        s.Bone("torso").Lump(0xE3A85C, .05f, .034f, .2f).Ball(0, .56f, 0, .40f, .34f, .34f);
        s.Ball(.24f, .70f, .02f, .2f).Ball(-.26f, .46f, .04f, .22f).Ball(-.2f, .76f, -.05f, .19f).Ball(.28f, .42f, -.04f, .18f);
        Lump dough = s.Last;
        // The chips have z above 0, so they show from the front, and are flattened in height: .07
        // gives .056.
        foreach (
            (float x, float y, float z, float r) in ((float, float, float, float)[])
                [(.36f, .72f, .16f, .07f), (-.40f, .52f, .18f, .08f), (.13f, .34f, .30f, .06f), (-.28f, .86f, .10f, .06f)]
        )
            s.Lump(0x5A2E22, .01f, .024f, .7f).Ball(x, y, z, r, r * .8f, r);
        PetBody.Eyes(s, .64f, .29f, Gold, .155f, .15f);
        PetBody.Smile(s, dough, .42f, .34f, .1f);
        s.Bone("torso").Lump(Rose, .02f, .03f).Box(0, .50f, -.36f, .34f, .30f, .035f, .03f, -14);
        s.Bone("head").Lump(White, .03f, .03f).Ring(.02f, .98f, -.02f, .25f, .07f, -8, 0, -9);
        // Same place and tilt as the white ring above, which lies round the crown's foot, so
        // change both together.
        s.Bone("head").At(.02f, .98f, -.02f, -8, 0, -9, 1, () => Crown(s));
    }

    private static void Crown(Sculpt s)
    {
        const int Points = 5;
        // The second can is narrower and centred higher, so it hollows the band from above.
        s.Lump(Gold, .01f, .026f, .9f, .1f, .7f).Can(0, .05f, 0, .25f, .1f, .28f).Can(0, .13f, 0, .19f, .13f, .22f, op: Op.Cut);
        // The first point stands straight ahead over the jewel and the others follow at 72
        // degrees, leaning out from a radius of .25 to .31.
        for (int i = 0; i < Points; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Points);
            s.Cone(sin * .25f, .12f, cos * .25f, .065f, sin * .31f, .36f, cos * .31f, .03f);
        }
        s.Lump(Sky, 0, .022f, .9f, .5f, flat: true).Ball(0, .05f, .27f, .07f);
    }
}
