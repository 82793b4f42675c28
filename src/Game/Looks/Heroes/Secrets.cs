/*
 * Draws six parts for heroes: three heads, a lid for the back and two kinds of arms. They share no
 * state but the Sculpt, and follow one plan for the level: Merit.Step, which stops at 3, picks the
 * number or size of pieces, and from level 4 on a crown or crest shows. Lid goes down through
 * Board to Casket. Both kinds of arms run through Arms and differ only in the colour and the tip
 * they hand over.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>What was found behind the last door.</summary>
internal static class Secrets
{
    private const int Void = 0x241040;

    /// <summary>A doll full of pins that takes it well.</summary>
    public static void Pincushion(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("head").Lump(0xD9A0C8, .10f, .042f, .1f).Ball(0, 1.34f, 0, .48f, .42f, .40f);
        Lump doll = s.Last;
        s.Decal(doll, 0xA85C98, .008f, .022f).Box(.25f, 1.55f, .2f, .16f, .13f, .3f, .02f, 0, 0, 16);
        s.Decal(doll, Ink, .008f, .016f).Box(0, 1.14f, .4f, .25f, .016f, .3f, .01f);
        for (int i = -2; i <= 2; i++)
            s.Decal(doll, Ink, .010f, .016f).Box(i * .105f, 1.14f, .4f, .013f, .055f, .3f, .01f);
        s.Bone("eyes").Eye(.19f, 1.40f, .27f, .17f, Ghost, -.06f, .05f, 0xA85C98, .15f, -8);
        s.Lump(Ink, .01f, .022f, .9f).Can(-.20f, 1.39f, .36f, .135f, .025f, .135f, .02f, 82, -22);
        s.Lump(Cream, 0, .014f).Ball(-.235f, 1.42f, .385f, .02f).Ball(-.18f, 1.37f, .395f, .02f);
        s.Bone("head");
        int[] heads = [Rose, Sun, Sky, Leaf];
        for (int i = 0; i < 5 + step * 3; i++)
        {
            // There are 5, 8, 11 or 14 pins. Dividing by one less than their count puts the first
            // at -76 degrees and the last at 76; at step 0 they stand 38 apart.
            float turn = -76 + i * 152f / (4 + step * 3);
            int colour = heads[i % 4];
            float length = .62f + i % 2 * .10f + step * .02f;
            s.At(
                0,
                1.34f,
                -.08f,
                0,
                0,
                turn,
                1,
                () =>
                {
                    s.Lump(Steel, 0, .024f, .9f, metal: .6f).Cone(0, .36f, 0, .022f, 0, length, 0, .022f);
                    s.Lump(colour, 0, .024f, .9f).Ball(0, length, 0, .07f);
                }
            );
        }
        s.At(0, 1.64f, -.03f, 0, 0, 0, 1, () => Merit.Crown(s, level, .32f, .13f));
    }

    /// <summary>A hole with a face. Its rings and rubble grow.</summary>
    public static void PocketVoid(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("head").Lump(Void, .05f, .042f, .9f).Ball(0, 1.36f, 0, .42f);
        // One ring at step 0, four at step 3, each .035 wider than the last. The turns are -20,
        // 20, -72 and 100 degrees, so no two lie alike.
        for (int i = 0; i <= step; i++)
            s.Lump(i % 2 == 0 ? Violet : Coral, .02f, .03f, .4f, .7f)
                .Ring(0, 1.36f, 0, .56f + i * .035f, .04f, 18 - i * 4, 0, -20 + i * (i % 2 == 0 ? -26 : 40));
        s.Bone("eyes").Eye(.16f, 1.42f, .30f, .155f, Violet, -.1f, 0, Grape, .10f, -6);
        s.Eye(-.17f, 1.44f, .29f, .125f, Coral, .1f, .05f, Grape, .20f, 8);
        s.Bone("head").Lump(Rose, .02f, .02f, .6f, .4f).Ball(0, 1.16f, .37f, .09f, .035f, .04f);
        // 3, 5, 7 or 9 pieces at equal angles on an oval; the .5 is in radians and only turns them
        // all together. Sizes repeat in threes: .075, .089, .103.
        for (int i = 0; i < 3 + step * 2; i++)
        {
            (float x, float y) = MathF.SinCos(i * MathF.Tau / (3 + step * 2) + .5f);
            s.Lump(i % 2 == 0 ? Steel : Sun, .01f, .026f, .3f, flat: true)
                .Ball(x * .72f, 1.40f + y * .60f, .02f, .075f + i % 3 * .014f);
        }
        s.Lump(Void, .03f, .03f, .8f).Can(0, .96f, 0, .18f, .05f, .12f);
        s.At(0, 1.76f, 0, 0, 0, 0, 1, () => Merit.Crown(s, level, .22f, .14f));
    }

    /// <summary>Aims before it speaks.</summary>
    public static void BarrelFace(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("head").Lump(Teal, .08f, .042f, .6f).Ball(0, 1.34f, -.04f, .47f, .39f, .38f);
        s.Sym(() => s.Lump(Iron, .02f, .03f, .7f, metal: .5f).Can(.48f, 1.32f, -.04f, .15f, .06f, .13f, .03f, 0, 0, -90));
        s.At(0, 1.19f, .20f, 84, 0, 0, 1, () => Barrels.Tube(s, .17f + step * .01f, .17f, Merit.Trim(level, Sun)));
        s.Bone("eyes").Eye(.19f, 1.49f, .24f, .16f, Coral, -.2f, -.1f, Leaf, .22f, -10);
        s.Eye(-.19f, 1.48f, .24f, .14f, Coral, .2f, -.1f, Leaf, .14f, 10);
        s.Bone("head");
        // Barrels add up to one, three, four and six over the steps.
        if (step > 0)
            s.Sym(() => s.At(.60f, 1.32f, -.08f, 84, 12, 0, 1, () => Barrels.Tube(s, .10f, .16f, Merit.Trim(level, Sun))));
        if (step > 1)
            s.At(0, 1.74f, -.06f, 8, 0, 0, 1, () => Barrels.Tube(s, .12f, .16f, Merit.Trim(level, Sun)));
        if (step > 2)
            s.Sym(() => s.At(.30f, 1.64f, -.08f, 0, 0, -32, 1, () => Barrels.Tube(s, .09f, .16f, Merit.Trim(level, Sun))));
        s.At(0, 1.64f, -.06f, 0, 0, 0, 1, () => Merit.Crown(s, level, .30f, .13f));
    }

    /// <summary>A lid of a box that somebody still needs. More boards each level.</summary>
    public static void Lid(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("back");
        // Goes from the rearmost board forwards, as each i lies .05 further behind. At step 3 the
        // turns are -60, 48, -36 and 10 degrees, so the boards fan out to both sides.
        for (int i = step; i >= 0; i--)
        {
            float turn = i == 0 ? 10 : (i % 2 == 0 ? 1 : -1) * (24 + i * 12);
            int wood = i % 2 == 0 ? Chocolate : 0xA8644A;
            s.At(0, .70f, -.36f - i * .05f, 0, 0, turn, 1, () => Board(s, wood, level));
        }
        s.Sym(() =>
            s.Lump(Ghost, .03f, .026f, .4f, .3f)
                .Ball(.56f, .92f, -.27f, .085f)
                .Cone(.56f, .92f, -.25f, .035f, .50f, .84f, -.18f, .03f)
                .Cone(.60f, .90f, -.25f, .035f, .58f, .80f, -.18f, .03f)
        );
        s.At(0, 1.98f, -.36f, 0, 0, 0, 1, () => Merit.Crown(s, level, .15f, .12f));
    }

    private static void Board(Sculpt s, int wood, int level)
    {
        // The rim is the same shape, broader by .08 and set back, so it shows as an edge around
        // the wood.
        s.At(0, 0, -.02f, 0, 0, 0, 1, () => Casket(s, Merit.Trim(level, Palette.Bone), .44f, .045f));
        Casket(s, wood, .36f, .06f);
        // Has to be read after the wood is made: before that it would be the rim, and the seams
        // would land there.
        Lump lid = s.Last;
        for (int i = -1; i <= 1; i += 2)
            s.Decal(lid, 0x5E2F2A, .008f, .02f).Box(i * .13f, .4f, .06f, .011f, .8f, .1f, .005f);
        // The moon, for whoever sleeps by day.
        s.Lump(Sun, .01f, .022f, .9f, .3f)
            .Ball(0, .72f, .06f, .17f, .17f, .05f)
            .Ball(.08f, .76f, .06f, .14f, .14f, .2f, op: Op.Cut);
    }

    /// <summary>Broad at the shoulders, narrow at the feet.</summary>
    private static void Casket(Sculpt s, int colour, float shoulder, float thickness)
    {
        // 0 for the wood, .08 for the rim. The box grows by it and the cuts move out by it, which
        // keeps the slanted corners in step with the sides.
        float grown = shoulder - .36f;
        s.Lump(colour, .01f, .034f, .4f).Box(0, .42f, 0, shoulder, .74f + grown, thickness, .02f);
        s.Sym(() =>
            s.Box(.36f + grown + .12f, 1.24f + grown * .6f, 0, .3f, .6f, .3f, .01f, 0, 0, 32, Op.Cut)
                .Box(.36f + grown + .25f, -.16f, 0, .3f, .92f, .3f, .01f, 0, 0, -11, Op.Cut)
        );
    }

    /// <summary>Arms that know where to point: towards whoever comes.</summary>
    public static void RailArms(Sculpt s, int level) => Arms(s, level, Steel, () => RailTip(s, level));

    public static void RocketArms(Sculpt s, int level) => Arms(s, level, Orange, () => RocketTip(s, level));

    /// <summary>
    /// The tip runs at the end of each arm, in a frame already moved and scaled to that place, so
    /// it has to draw round its own origin.
    /// </summary>
    private static void Arms(Sculpt s, int level, int colour, Action tip)
    {
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            // One, two, then three arms a side; step 3 brings no further arm but makes the tips a
            // quarter larger.
            Arm(.98f, 1.28f, 1, "waveL");
            if (step > 0)
                Arm(1.10f, .66f, .8f, "wavebL");
            if (step > 1)
                Arm(.62f, 1.80f, .8f, "wavecL");

            void Arm(float x, float y, float size, string chain)
            {
                s.Bone("back")
                    .Lump(colour, .02f, .032f, .7f, metal: .3f)
                    .Bend(
                        new(.06f, .76f, -.22f),
                        new(x * .85f, y * .42f, -.58f),
                        new(x, y, -.26f),
                        .095f * size,
                        .07f * size,
                        5,
                        chain
                    );
                // Drops the closing L and puts it back behind the number: waveL becomes wave4L,
                // the last of the 5 pieces when counted from 0. Another count of pieces needs
                // another number here.
                s.Bone($"{chain[..^1]}4L").At(x, y, -.24f, 0, 0, 0, size * (step > 2 ? 1.25f : 1), tip);
            }
        });
        // Outside Sym, as there is one crest in the middle. Up to level 3 it draws nothing.
        Merit.Crest(s, level, .78f, -.14f);
    }

    private static void RailTip(Sculpt s, int level)
    {
        s.Lump(Blue, .03f, .028f, .7f).Ball(0, 0, 0, .13f);
        foreach (int side in new[] { -1, 1 })
            s.Lump(Cream, .01f, .026f, .7f).Box(side * .075f, .14f, .10f, .03f, .19f, .04f, .02f, 35);
        // Runs between the rails: rising .26 while going .18 forwards is close to their tilt of 35
        // degrees.
        s.Lump(0x8FF4FF, .01f, .024f, .3f, 1).Cone(0, .02f, .04f, .035f, 0, .28f, .22f, .025f);
        s.Lump(Merit.Trim(level, Sun), .01f, .022f, .8f).Ring(0, .12f, .10f, .12f, .022f, 35);
    }

    private static void RocketTip(Sculpt s, int level)
    {
        // Stacked along local up: a collar, the body, then a nose from .28 to .46.
        s.Lump(Iron, .02f, .028f, .7f, metal: .5f).Can(0, -.02f, 0, .10f, .06f, .13f, .02f);
        s.Lump(Cream, .02f, .028f, .6f).Can(0, .16f, 0, .11f, .13f, .10f, .03f);
        s.Lump(Merit.Trim(level, Rose), .02f, .026f, .6f).Cone(0, .28f, 0, .095f, 0, .46f, 0, .015f);
        s.Lump(Sky, .01f, .022f, .9f).Ball(0, .18f, .10f, .05f, .05f, .025f);
    }
}
