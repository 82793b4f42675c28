/*
 * Sculpts five pets out of sewing things: a button, a sock, a mitten, a thimble and a bobble hat.
 * Each method first lays the joints with Frame, then picks a bone and adds pieces to it, with
 * PetBody's helpers for what pets have in common. Shapes go on with the piece that the latest Lump
 * or Decal began, so the order of calls decides what belongs together. Where a later decal or
 * smile has to name a piece, s.Last is kept in a local right after that piece is shaped. The level
 * is not read here.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Pets;

/// <summary>Friends that were lost behind the wardrobe, and have learnt to walk there.</summary>
internal static class SewingBox
{
    /// <summary>Looks out through its own holes, and trails the thread it hung by.</summary>
    public static void Button(Sculpt s, int level)
    {
        // The second number sets the leg joints .15 to each side. Legs gets the same .15 below, or
        // the legs would stand beside the joints that move them.
        s.Frame(.74f, .15f);
        PetBody.Legs(s, Cream, Rose, .15f);
        // The 90 tips the can about X, so that its round faces look along Z and .09 becomes half
        // its thickness.
        s.Bone("torso").Lump(Teal, .02f, .03f, .9f).Can(0, .68f, 0, .44f, .09f, .44f, .06f, 90);
        s.Ring(0, .68f, .07f, .37f, .075f, 90);
        // The two holes sit .155 to each side at height .79, just where Eyes is told to put the
        // eyes further down. Move one and the other has to follow.
        s.Ball(.155f, .79f, .1f, .14f, .14f, .2f, op: Op.Cut).Ball(-.155f, .79f, .1f, .14f, .14f, .2f, op: Op.Cut);
        Lump disc = s.Last;
        s.Decal(disc, 0x0B3A44, .006f, .018f).Ball(.14f, .55f, .1f, .085f).Ball(-.14f, .55f, .1f, .085f);
        // One stitch hangs from hole to hole, where its mouth would be.
        s.Lump(Sun, .004f, .018f)
            .Cone(.14f, .55f, .125f, .034f, 0, .49f, .15f, .034f)
            .Cone(0, .49f, .15f, .034f, -.14f, .55f, .125f, .034f);
        PetBody.Eyes(s, .79f, .07f, Rose, .155f, .145f);
        s.Bone("hips")
            .Lump(Sun, .005f, .02f)
            .Bend(new(0, .5f, -.1f), new(-.2f, .2f, -.5f), new(-.58f, .36f, -.1f), .034f, .032f, 7);
        // Starts at the point and thickness where the first bend ended, and no Lump comes between,
        // so both make one thread.
        s.Bend(new(-.58f, .36f, -.1f), new(-.76f, .50f, 0), new(-.66f, .62f, 0), .032f, .030f, 4);
        // The needle is still threaded.
        s.Lump(0xE8EEFA, .003f, .018f, 1, metal: .9f).Cone(-.655f, .70f, 0, .034f, -.56f, 1.22f, 0, .012f);
        // The needle's eye: its centre lies .055 below the needle's thick end at .70, and the
        // thread ends at .62, inside the loop.
        s.Ring(-.665f, .645f, 0, .05f, .022f, 90, 0, -10);
    }

    /// <summary>It has got used to itself. The peg helps.</summary>
    public static void Sock(Sculpt s, int level)
    {
        s.Frame(.98f, .14f);
        s.Bone("hips").Lump(White, .12f, .032f, .1f).Ball(0, .19f, .06f, .24f, .19f, .28f).Ball(0, .17f, .38f, .22f, .16f, .22f);
        // Only the bone changes here, not the piece. Foot and shaft are one white lump, but the
        // foot hangs on the hips and the shaft on the torso.
        s.Bone("torso").Can(0, .62f, -.03f, .22f, .42f, .27f, .08f);
        Lump wool = s.Last;
        // Both patches lie on the foot, which wool includes. They are centred at the foot's ends,
        // the front one at z .60, where the front ball stops (.38 + .22).
        s.Decal(wool, Rose, .012f, .026f).Ball(0, .15f, .60f, .3f, .22f, .13f).Ball(0, .15f, -.20f, .26f, .17f, .13f);
        s.Lump(Rose, .02f, .03f, .1f).Ring(0, 1.06f, -.03f, .245f, .07f).Ring(0, 1.16f, -.03f, .245f, .065f);
        s.Lump(Sky, .02f, .03f, .1f).Ring(0, .55f, -.03f, .205f, .06f);
        // The big toe is out already.
        s.Bone("hips").Lump(0xFFC29A, .02f, .024f, .5f).Ball(.09f, .19f, .60f, .075f, .07f, .07f);
        s.Decal(s.Last, White, .006f, .014f).Ball(.09f, .215f, .67f, .04f, .035f, .05f);
        PetBody.Eyes(s, .93f, .22f, Blue, .145f, .145f, Pink, .3f, 12);
        s.Bone("head").Lump(White, .03f, .026f, .1f).Ball(0, .745f, .27f, .06f, .085f, .09f);
        s.Lump(0xE0A85A, .005f, .022f)
            .Box(.07f, .62f, .36f, .032f, .19f, .036f, .014f, -12, 0, 7)
            .Box(-.07f, .62f, .36f, .032f, .19f, .036f, .014f, -12, 0, -7);
        s.Lump(Steel, .004f, .016f, .9f, metal: .8f).Ring(0, .66f, .39f, .075f, .018f, 90);
    }

    /// <summary>Likes everything you do.</summary>
    public static void Mitten(Sculpt s, int level)
    {
        s.Frame(.74f);
        PetBody.Legs(s, Coral, Cream);
        s.Bone("torso").Lump(Coral, .05f, .032f, .1f).Ball(0, .66f, 0, .36f, .38f, .23f).Ball(0, .92f, 0, .30f, .26f, .2f);
        Lump wool = s.Last;
        // The thumb goes on with the coral piece but follows the head bone. Its two cones share
        // the point (.50, .76, .04) and the thickness .125, so the bend has no step.
        s.Bone("head")
            .Cone(.30f, .60f, .02f, .13f, .50f, .76f, .04f, .125f)
            .Cone(.50f, .76f, .04f, .125f, .50f, 1.0f, .04f, .115f);
        s.Bone("hips").Lump(Cream, .03f, .03f, .1f).Ring(0, .36f, 0, .25f, .09f).Ring(0, .27f, 0, .23f, .07f);
        s.Bone("torso");
        // A snow star, knitted by somebody's grandmother.
        s.Decal(wool, Cream, .010f, .016f).Box(0, 1.05f, .18f, .10f, .016f, .12f).Box(0, 1.05f, .18f, .016f, .10f, .12f);
        // Two more bars through the same point, turned 45 degrees each way, give the star eight
        // rays. These four short ones reach .08 instead of .10.
        s.Box(0, 1.05f, .18f, .08f, .016f, .12f, .005f, 0, 0, 45).Box(0, 1.05f, .18f, .08f, .016f, .12f, .005f, 0, 0, -45);
        PetBody.Eyes(s, .80f, .19f, Teal, .15f, .145f);
        PetBody.Smile(s, wool, .59f, .22f, .13f);
        PetBody.Cheeks(s, wool, Rose, .25f, .64f, .19f, .055f);
    }

    /// <summary>A knight of the smallest order, with the largest heart and a needle.</summary>
    public static void Thimble(Sculpt s, int level)
    {
        s.Frame(.66f, .15f);
        PetBody.Legs(s, Pink, Steel, .15f);
        s.Bone("torso").Lump(Pink, .05f, .03f).Ball(0, .54f, 0, .32f, .30f, .29f);
        Lump skin = s.Last;
        s.Bone("head")
            .Lump(0xC8D6F0, .02f, .03f, .95f, metal: .75f)
            .Can(0, .98f, -.01f, .35f, .19f, .27f, .09f)
            .Ring(0, .81f, -.01f, .35f, .05f);
        Lump helmet = s.Last;
        // Three rows of ten pits, 36 degrees apart. Half a step is added per row, so row 1 starts
        // at 18 degrees, and row 2 lines up with row 0 again.
        for (int row = 0; row < 3; row++)
        for (int i = 0; i < 10; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + row * .5f) * MathF.Tau / 10);
            // Shrinks from .33 to .305 and .28 as the rows climb, because the thimble narrows from
            // .35 to .27 towards its top.
            float radius = .33f - row * .025f;
            s.Decal(helmet, Iron, .006f, .015f).Ball(sin * radius, .90f + row * .085f, cos * radius, .026f);
        }
        s.Lump(Rose, .02f, .026f).Bend(new(0, 1.16f, 0), new(0, 1.42f, -.02f), new(0, 1.28f, -.34f), .05f, .085f, 5);
        PetBody.Eyes(s, .63f, .235f, Sky, .14f, .14f);
        PetBody.Smile(s, skin, .44f, .27f, .08f);
        s.Bone("torso").Lump(Pink, .02f, .026f).Ball(.37f, .46f, .12f, .085f).Ball(-.37f, .44f, .16f, .085f);
        s.Lump(0xE8EEFA, .003f, .018f, 1, metal: .9f).Cone(.40f, .26f, .14f, .036f, .54f, 1.28f, .22f, .022f);
        s.Ring(.395f, .22f, .14f, .04f, .016f, 90, 0, 8);
        s.Lump(Sun, .01f, .024f, .8f).Can(-.41f, .44f, .27f, .19f, .03f, .19f, .02f, 90, -12);
        Lump shield = s.Last;
        s.Ring(-.415f, .44f, .295f, .16f, .03f, 90, -12);
        // Four dark spots about .045 to each side and up and down from the middle turn the shield
        // into a button.
        s.Decal(shield, Chocolate, .01f, .014f)
            .Ball(-.46f, .49f, .3f, .026f)
            .Ball(-.37f, .49f, .3f, .026f)
            .Ball(-.46f, .40f, .3f, .026f)
            .Ball(-.37f, .40f, .3f, .026f);
    }

    /// <summary>Nobody has ever seen who is under it.</summary>
    public static void Bobble(Sculpt s, int level)
    {
        s.Frame(.5f);
        PetBody.Legs(s, Ink, Ink, .17f, 1.15f);
        s.Bone("torso").Lump(Ink, .03f, .034f).Ball(0, .48f, 0, .36f, .28f, .32f);
        // These eyes are plain glowing shapes instead of PetBody.Eyes, but they still go on the
        // eyes bone to move with its joint. One is smaller by the same .86: .11 becomes .095.
        s.Bone("eyes")
            .Lump(Sun, 0, .02f, .5f, 1)
            .Ball(.145f, .46f, .27f, .11f, .125f, .06f)
            .Ball(-.145f, .46f, .27f, .095f, .11f, .06f);
        s.Lump(Ink, 0, .016f).Ball(.125f, .48f, .325f, .04f, .06f, .02f).Ball(-.12f, .48f, .325f, .037f, .055f, .02f);
        // The wide, flat ball is cut from below and hollows the dome up to .72 at its middle, so
        // that the hat sits over the body, whose top is at .76.
        s.Bone("head")
            .Lump(Violet, .04f, .034f, .1f)
            .Ball(0, .86f, 0, .40f, .38f, .38f)
            .Ball(0, .56f, 0, .6f, .16f, .6f, op: Op.Cut);
        Lump wool = s.Last;
        // Height and colour hang on the same odd or even i: yellow dots at .94, pink ones at 1.01,
        // from x -.352 to .352. The depth of .2 lets the outer dots still meet the dome where it
        // curves back.
        for (int i = 0; i < 9; i++)
            s.Decal(wool, i % 2 == 0 ? Sun : Pink, .012f, .02f)
                .Ball((i - 4) * .088f, 0.94f + i % 2 * .07f, .3f, .05f, .045f, .2f);
        s.Lump(Grape, .012f, .032f, .1f);
        // The brim is 18 upright ribs, 20 degrees apart. They follow the hat's oval, .40 in x and
        // .38 in z, and with a thickness of .068 neighbours about touch.
        for (int i = 0; i < 18; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 18);
            s.Cone(sin * .40f, .69f, cos * .38f, .068f, sin * .40f, .79f, cos * .38f, .062f);
        }
        s.Lump(Cream, .03f, .034f, 0);
        for (int i = 0; i < 16; i++)
        {
            // Spreads 16 balls over a sphere: height steps evenly from .9375 down to -.9375, and
            // each turn of 2.4 radians is close to the golden angle, so no seams line up.
            float height = 1 - (i + .5f) / 8;
            // The sphere's radius at that height. For i = 0 it is about .35, near the pole. Height
            // stays within -1 and 1, so the root has no negative input.
            float around = MathF.Sqrt(1 - height * height);
            (float sin, float cos) = MathF.SinCos(i * 2.4f);
            s.Ball(sin * around * .12f + .03f, 1.31f + height * .12f, cos * around * .12f, .095f);
        }
    }
}
