/*
 * Builds hero bodies and the gear worn over them. Each body is a field made by Body.Of from two
 * colours and a callback, which adds the details and is given the body's lump for decals. Plate,
 * Necklace and Bracelet take a level instead and grow with the step that Merit makes of it. Small
 * helpers at the end draw pieces that several of them need, or that would crowd a callback. Pieces
 * go to the bone chosen last, so the order of the calls matters.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Bodies of metal and stone, and the gear that is worn on top of any body.</summary>
internal static class Armour
{
    private const int Ember = 0xFFB02E;

    /// <summary>Riveted, with a dial that means nothing.</summary>
    public static readonly Action<Sculpt, int> Tin = Body.Of(
        Steel,
        Cream,
        (s, _) =>
        {
            // A can stands upright by itself; the turn of 90 makes its flat side face forward. The
            // needle lies further out, at z .285, or the dial would hide it.
            s.Bone("hips").Lump(Cream, .02f, .024f, .7f).Can(0, .53f, .24f, .12f, .03f, .12f, .01f, 90);
            s.Lump(Coral, 0, .016f).Cone(0, .53f, .285f, .02f, .055f, .59f, .285f, .01f);
            // The outer rivets sit .02 further back than the middle one, to follow the round
            // chest.
            for (int i = -1; i <= 1; i++)
                s.Lump(Gold, 0, .018f, .9f, metal: .6f).Ball(i * .10f, .74f, .21f - i * i * .02f, .026f);
            Shoulders(s, Iron, .13f);
        }
    );

    /// <summary>The belly is a loudspeaker.</summary>
    public static readonly Action<Sculpt, int> Woofer = Body.Of(
        Iron,
        Iron,
        (s, _) =>
        {
            // Rim, dark cone and dome share one centre on the belly. The dome is furthest forward,
            // at z .255, so that it stands out of the dark. A smaller speaker of the same build
            // follows on the chest.
            s.Bone("hips").Lump(Gold, .01f, .024f, .9f, metal: .5f).Ring(0, .52f, .22f, .20f, .035f, 90);
            s.Lump(Ink, .01f, .024f).Can(0, .52f, .20f, .19f, .03f, .12f, .01f, 90);
            s.Lump(Violet, .02f, .022f, .6f, .4f).Ball(0, .52f, .255f, .085f, .085f, .05f);
            s.Bone("torso").Lump(Gold, .01f, .02f, .9f, metal: .5f).Ring(0, .78f, .185f, .07f, .018f, 80);
            s.Lump(Violet, .01f, .018f, .6f, .4f).Ball(0, .78f, .195f, .05f, .05f, .03f);
            s.Sym(() => s.Lump(Iron, .02f, .026f, .6f).Box(.34f, .90f, -.02f, .09f, .11f, .09f, .03f));
            s.Sym(() => s.Lump(Gold, .01f, .018f, .9f).Ring(.34f, .90f, .07f, .055f, .016f, 90));
        }
    );

    public static readonly Action<Sculpt, int> Gilded = Body.Of(
        Gold,
        0xFFE08A,
        (s, _) =>
        {
            s.Bone("hips")
                .Lump(0xC97A12, .01f, .024f, .9f, metal: .5f)
                .Ring(0, .38f, 0, .30f, .028f)
                .Ring(0, .62f, 0, .275f, .028f);
            // Shoulders chooses the torso bone by itself. The stones after it name none, though
            // the hoops before it were on the hips.
            Shoulders(s, Gold, .15f);
            s.Sym(() => s.Lump(Rose, 0, .02f, .9f, flat: true).Ball(.34f, .97f, 0, .055f));
            s.Lump(Rose, 0, .02f, .9f, flat: true).Ball(0, .76f, .225f, .06f);
        }
    );

    public static readonly Action<Sculpt, int> Emerald = Body.Of(
        Leaf,
        0x2E8F4A,
        (s, _) =>
        {
            s.Bone("torso").Lump(0x35C766, .01f, .024f, 1, .25f, flat: true).Ball(0, .66f, .21f, .11f, .14f, .07f);
            s.Lump(Gold, .01f, .02f, .9f, metal: .5f).Ring(0, .66f, .215f, .125f, .02f, 90);
            Shoulders(s, 0x2E8F4A, .14f);
            // Two crystals on each shoulder: one points up, to 1.14, the other mostly outwards, to
            // x .60.
            s.Sym(() =>
                s.Lump(0x35C766, .01f, .022f, 1, .25f, flat: true)
                    .Cone(.34f, .94f, 0, .06f, .44f, 1.14f, -.02f, .012f)
                    .Cone(.42f, .88f, 0, .05f, .60f, .98f, -.02f, .012f)
            );
        }
    );

    /// <summary>A log that has overslept. Its snail is in no hurry either.</summary>
    public static readonly Action<Sculpt, int> Moss = Body.Of(
        0x9A6A42,
        0xE8C890,
        (s, body) =>
        {
            // Rings of the cut wood. The third argument is how far a decal stands off the body:
            // the small one has .018 against .012, so it lies on top of the large one.
            s.Decal(body, 0xB8854F, .012f, .018f).Ball(0, .50f, .28f, .13f, .13f, .2f);
            s.Decal(body, 0x9A6A42, .018f, .016f).Ball(0, .50f, .28f, .075f, .075f, .2f);
            s.Bone("torso").Lump(Lime, .05f, .028f, .1f).Ring(0, .84f, 0, .20f, .09f);
            // These balls and those after them go on with the lump of the ring, so the moss is one
            // soft piece that hangs down in tufts.
            s.Sym(() => s.Ball(.30f, .84f, 0, .16f, .09f, .15f).Ball(.24f, .70f, .13f, .07f, .10f, .05f));
            s.Ball(.07f, .74f, .18f, .06f, .10f, .05f).Ball(-.09f, .76f, .18f, .055f, .08f, .05f);
            Mushroom(s, .30f, .92f, .12f);
            Mushroom(s, .44f, .86f, .08f);
            // The snail is drawn at about chest height, around y 1. The shift of -.60 brings it
            // down to the belly, and .19 brings it forward out of the log.
            s.Bone("hips").At(.22f, -.60f, .19f, 0, 0, -6, 1, () => Snail(s));
        }
    );

    /// <summary>It has been through a lot. Mother has seen to it.</summary>
    public static readonly Action<Sculpt, int> Pewter = Body.Of(
        0xA3A9B8,
        0xC9CEDA,
        (s, body) =>
        {
            Torsos.Band(s, body, Chocolate, .36f, .035f);
            s.Lump(Gold, .01f, .02f, .9f, metal: .5f).Box(0, .36f, .25f, .06f, .05f, .03f, .02f);
            s.Bone("torso").Lump(0xC9CEDA, .03f, .026f, .8f, metal: .4f).Ball(0, .70f, .08f, .22f, .19f, .17f);
            // A sticking plaster: two strips crossed at 38 degrees either way and a pad over them.
            // Each stands off a little more than the one before, .012, .016 and .022, so they
            // don't fight for the same surface.
            s.Decal(body, 0xFFB08A, .012f, .016f).Box(0, .58f, .25f, .19f, .048f, .2f, .03f, 0, 0, 38);
            s.Decal(body, 0xFFB08A, .016f, .016f).Box(0, .58f, .25f, .19f, .048f, .2f, .03f, 0, 0, -38);
            s.Decal(body, Cream, .022f, .016f).Box(0, .58f, .25f, .05f, .05f, .2f, .01f, 0, 0, 45);
            Shoulders(s, 0x7E8598, .125f);
        }
    );

    /// <summary>Lacquered plates, tied with a golden cord.</summary>
    public static readonly Action<Sculpt, int> Lacquer = Body.Of(
        Rose,
        0xB81E52,
        (s, _) =>
        {
            // A skirt of three plates, each .11 lower and .035 wider than the last: radius .30 at
            // height .62, then .335 at .51, then .37 at .40. The middle one has the darker red.
            for (int i = 0; i < 3; i++)
                s.Bone("hips")
                    .Lump(i % 2 == 0 ? 0xD92C62 : 0xB81E52, .02f, .026f, 1)
                    .Can(0, .62f - i * .11f, 0, .30f + i * .035f, .05f, .26f + i * .03f, .02f);
            s.Lump(Gold, .01f, .022f, .7f).Ring(0, .67f, 0, .265f, .024f).Ball(0, .67f, .275f, .05f);
            // Shoulder plates go down like stairs, .06 outwards and .06 lower each time. Both
            // numbers belong together with the tilt of -24.
            for (int i = 0; i < 3; i++)
                s.Sym(() =>
                    s.Bone("torso")
                        .Lump(0xD92C62, .02f, .024f, 1)
                        .Box(.33f + i * .06f, .92f - i * .06f, 0, .09f, .022f, .13f, .02f, 0, 0, -24)
                );
        }
    );

    /// <summary>The fire is real, the chimney too.</summary>
    public static readonly Action<Sculpt, int> Fireplace = Body.Of(
        0xB5543C,
        Ink,
        (s, body) =>
        {
            // The joints stand off far less than on the brick body, .0035 against .012, so they
            // show as fine lines.
            Bricks(s, body, 0xE0A080, .0035f);
            s.Bone("hips").Lump(Ember, .04f, .022f, .3f, 1);
            // The middle flame ends at .56 and the outer two at .50, because i * i is 0 for the
            // middle and 1 for both sides.
            for (int i = -1; i <= 1; i++)
                s.Cone(i * .08f, .40f, .25f, .06f, i * .095f, .56f - i * i * .06f, .285f, .012f);
            s.Lump(Chocolate, .01f, .024f).Cone(-.14f, .36f, .29f, .035f, .14f, .38f, .29f, .035f);
            s.Bone("torso")
                .Lump(Iron, .01f, .026f, .6f)
                .Can(-.33f, .98f, -.05f, .065f, .13f, .065f, .01f)
                .Ring(-.33f, 1.10f, -.05f, .07f, .025f);
            s.Lump(White, .05f, .026f, .1f).Ball(-.34f, 1.19f, -.05f, .06f).Ball(-.40f, 1.27f, -.05f, .075f);
        }
    );

    /// <summary>A spout on one side, a handle on the other.</summary>
    public static readonly Action<Sculpt, int> Kettle = Body.Of(
        Teal,
        Mint,
        (s, _) =>
        {
            // The spout ends at (.62, .70, .12). The golden lip and the steam are placed around
            // that point by hand and have to move with it.
            s.Bone("hips")
                .Lump(Teal, .03f, .026f, 1, metal: .3f)
                .Bend(new(.24f, .42f, .05f), new(.56f, .36f, .08f), new(.62f, .70f, .12f), .085f, .055f, 7);
            s.Lump(Gold, .01f, .022f, .9f, metal: .5f).Ring(.62f, .71f, .12f, .06f, .022f);
            s.Lump(Chocolate, .01f, .026f, .6f).Ring(-.36f, .50f, 0, .15f, .035f, 90);
            s.Bone("torso").Lump(Gold, .01f, .024f, .9f, metal: .5f).Ring(0, .88f, 0, .20f, .04f);
            // Back to the hips, where the spout is. On the torso, chosen for the lid's ring, the
            // steam would drift away from it when the body bends.
            s.Bone("hips").Lump(White, .04f, .024f, .1f).Ball(.65f, .84f, .12f, .055f).Ball(.71f, .94f, .12f, .07f);
        }
    );

    public static readonly Action<Sculpt, int> Brick = Body.Of(
        0xD9663F,
        0xE8825C,
        (s, body) =>
        {
            Bricks(s, body, Cream, .012f);
            s.Sym(() => s.Bone("torso").Lump(0xD9663F, .02f, .026f, .2f).Box(.36f, .90f, 0, .12f, .06f, .10f, .025f, 0, 0, -8));
            // Only one shoulder has this second brick, laid askew, and only the other has the
            // leaves.
            s.Lump(0xB5543C, .02f, .026f, .2f).Box(-.35f, 1.01f, 0, .10f, .055f, .09f, .025f, 0, 14, 6);
            s.Lump(Leaf, .03f, .022f, .2f).Ball(.40f, .985f, .04f, .06f).Ball(.33f, .98f, .07f, .045f);
        }
    );

    /// <summary>A pot lid on a strap, for any chest. Knobs and studs come with the levels.</summary>
    public static void Plate(Sculpt s, int level)
    {
        // At step 0 the plate has neither studs nor shoulder pieces. The divisions by step * 3
        // stand inside the loop, which then doesn't run, so nothing is divided by zero.
        int step = Merit.Step(level);
        // Turned by 78, so what is up for the pieces inside points forward from the chest. That is
        // why the knob is simply higher than the lid.
        s.Bone("torso")
            .At(
                0,
                .64f,
                .255f,
                78,
                0,
                0,
                1,
                () =>
                {
                    s.Lump(Steel, .02f, .024f, .9f, metal: .5f).Can(0, 0, 0, .21f, .025f, .17f, .02f);
                    s.Lump(Merit.Trim(level, Coral), .01f, .02f, .8f).Ring(0, -.01f, 0, .20f, .026f).Ball(0, .05f, 0, .055f);
                    // Three studs for each step, spread evenly: 6 at step 2, 60 degrees apart.
                    // They lean out over the rim, from radius .17 to .25.
                    for (int i = 0; i < step * 3; i++)
                        s.Lump(Gold, .01f, .018f, .9f, metal: .5f)
                            .Cone(
                                MathF.Sin(i * MathF.Tau / (step * 3)) * .17f,
                                .02f,
                                MathF.Cos(i * MathF.Tau / (step * 3)) * .17f,
                                .035f,
                                MathF.Sin(i * MathF.Tau / (step * 3)) * .25f,
                                .07f,
                                MathF.Cos(i * MathF.Tau / (step * 3)) * .25f,
                                .01f
                            );
                    Merit.Crown(s, level, .13f, .09f);
                }
            );
        // The radius is .12 at step 1 and .14 at step 2. Bodies with shoulders of their own have
        // them at the same centre, so the larger hides the smaller: those of the gilded one, at
        // .15, cover both.
        if (step > 0)
            Shoulders(s, Steel, .10f + step * .02f);
    }

    /// <summary>Teeth on a string, more and longer with each level.</summary>
    public static void Necklace(Sculpt s, int level)
    {
        // An odd number whatever the step, 3, 5, 7 and so on, so that one tooth hangs in the
        // middle.
        int teeth = 3 + 2 * Merit.Step(level);
        s.Bone("torso").Lump(Merit.Trim(level, Chocolate), .01f, .022f).Ring(0, .87f, .02f, .23f, .026f, 14);
        // Counted from the middle tooth, where the angle is 0 and the sine and cosine point
        // straight forward. Teeth are .34 radians apart, so with 7 the outermost are at 1.02,
        // still in front; from 11 on they would reach round to the back.
        for (int i = 0; i < teeth; i++)
        {
            (float x, float z) = MathF.SinCos((i - (teeth - 1) / 2f) * .34f);
            // The middle tooth is longest. At level 1, if there are three, it measures .145 and
            // its neighbours .133. The level itself counts here, so teeth grow even between steps.
            float length = .13f + .015f * level - MathF.Abs(i - (teeth - 1) / 2f) * .012f;
            s.Lump(Cream, .01f, .018f, .8f)
                .Cone(x * .235f, .82f, .02f + z * .235f, .036f, x * .30f, .82f - length, .03f + z * .30f, .008f);
        }
        s.At(0, .90f, .01f, 10, 0, 0, 1, () => Merit.Crown(s, level, .26f, .08f));
    }

    /// <summary>One bangle on each arm, then stones, then further bangles.</summary>
    public static void Bracelet(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        // At moves and tilts the whole set onto the forearm, so the bangles inside can be stacked
        // along their own y.
        s.Sym(() =>
            s.Bone("foreL")
                .At(
                    .53f,
                    .60f,
                    .08f,
                    18,
                    0,
                    52,
                    1,
                    () =>
                    {
                        // Runs up to and including the step, so step 0 has one bangle. They are
                        // .055 apart, at -.04, .015 and .07, gold and teal in turn, and each gets
                        // a stone in front.
                        for (int i = 0; i <= step; i++)
                        {
                            s.Lump(i % 2 == 0 ? Gold : Teal, .01f, .02f, .9f, metal: .4f)
                                .Ring(0, i * .055f - .04f, 0, .125f, .03f);
                            s.Lump(Rose, 0, .018f, 1, .2f, flat: true).Ball(0, i * .055f - .04f, .155f, .04f);
                        }
                        Merit.Crown(s, level, .14f, .07f);
                    }
                )
        );
    }

    /// <summary>
    /// Flattened balls, tilted down to the outside. The torso is chosen inside, so callers needn't
    /// do it first, but shouldn't count on the bone they had.
    /// </summary>
    private static void Shoulders(Sculpt s, int colour, float radius) =>
        s.Sym(() =>
            s.Bone("torso")
                .Lump(colour, .02f, .026f, .8f, metal: .4f)
                .Ball(.32f, .84f, 0, radius, radius * .8f, radius, 0, 0, -20)
        );

    /// <summary>
    /// The size scales everything around a foot at x, y. With .92 and .12 the stalk goes from .89
    /// to 1.016 and the cap sits at 1.034, low enough to swallow the stalk's end.
    /// </summary>
    private static void Mushroom(Sculpt s, float x, float y, float size)
    {
        s.Lump(Cream, .01f, .02f).Cone(x, y - .03f, 0, size * .4f, x, y + size * .8f, 0, size * .35f);
        s.Lump(Coral, .02f, .02f, .6f).Ball(x, y + size * .95f, 0, size, size * .55f, size);
    }

    private static void Snail(Sculpt s)
    {
        // The second cone starts where the first ends, which makes a neck that bends upwards.
        // Feelers, eyes and shell are placed to fit these points.
        s.Lump(0xFFD9A8, .03f, .018f, .7f)
            .Cone(-.42f, .93f, .04f, .035f, -.24f, .95f, .10f, .04f)
            .Cone(-.24f, .95f, .10f, .04f, -.20f, 1.05f, .12f, .045f);
        s.Cone(-.22f, 1.07f, .13f, .014f, -.25f, 1.16f, .14f, .014f).Cone(-.18f, 1.07f, .13f, .014f, -.15f, 1.16f, .14f, .014f);
        s.Lump(Ink, 0, .014f).Ball(-.25f, 1.17f, .145f, .024f).Ball(-.15f, 1.17f, .145f, .024f);
        s.Lump(Pink, .01f, .02f, .9f).Ball(-.35f, 1.03f, .06f, .10f, .10f, .07f);
        s.Lump(Rose, .01f, .016f, .9f).Ring(-.35f, 1.03f, .11f, .055f, .018f, 90);
    }

    /// <summary>
    /// Lays mortar lines on a body as decals. Six level joints go all the way round, from height
    /// .30 to .825. The upright ones are boxes from z 0 to .5, so they mark the front only.
    /// </summary>
    private static void Bricks(Sculpt s, Lump body, int mortar, float lift)
    {
        for (int row = 0; row < 6; row++)
        {
            float y = .30f + row * .105f;
            s.Decal(body, mortar, lift, .018f).Box(0, y, 0, .6f, .009f, .6f, .004f);
            // Joints are .17 apart, and odd rows are shifted by half of that, .085, as in a real
            // wall. Each is centred half a row up, so it fills the gap between two level joints.
            for (int i = -2; i <= 2; i++)
                s.Decal(body, mortar, lift, .018f).Box((i + row % 2 * .5f) * .17f, y + .052f, .25f, .009f, .05f, .25f, .004f);
        }
    }
}
