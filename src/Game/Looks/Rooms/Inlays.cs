/*
 * Sculpts floor pieces: a runner, a lily pond, a leaf that ferries, rails and a cart on them.
 * Layers are told apart by small steps in height. Flowers are one petal repeated through At, which
 * places and turns what its action adds. Cart calls Rails first and builds on top, so a change to
 * the rails' height or gauge moves what its wheels stand on.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>What lies flat on a floor and makes a hall somebody's: everyone walks over it.</summary>
internal static class Inlays
{
    private const int Cloth = 0xA8447C;

    /// <summary>One side of a runner that is two pieces wide; its hem lies towards -X. An emblem lies over it.</summary>
    public static void Runner(Sculpt s, int level)
    {
        s.Thrift = 3;
        // The cloth spans x from -.64 to 1, where the other side takes over, and two units along
        // Z. Its top lies at .018, while the stripes below end at .022 and .020, so that they show
        // on it.
        s.Lump(Cloth, 0, .12f, .05f, flat: true).Box(.18f, -.012f, 0, .82f, .03f, 1, .004f);
        s.Lump(0xE9A6C8, 0, .1f, .05f, flat: true).Box(-.58f, -.008f, 0, .08f, .03f, 1, .004f);
        s.Lump(0x8A3A72, 0, .1f, .05f, flat: true).Box(-.36f, -.010f, 0, .05f, .03f, 1, .004f);
        // The diamonds of both sides meet in the middle.
        foreach (float z in (float[])[-.5f, .5f])
            s.Lump(0xC4609A, 0, .08f, .05f, flat: true)
                .Box(1, -.008f, z, .26f, .03f, .26f, .004f, 0, 45)
                .Box(1.5f, 0, z, .5f, .2f, 1, .004f, op: Op.Cut);
    }

    /// <summary>A puddle with leaves on it, and a flower that shines.</summary>
    public static void LilyPond(Sculpt s, int level)
    {
        // Water tops the stone rim by a hair, .042 against .03, and the leaves float at .05. They
        // leave the quarter at negative x and z free for the flower.
        s.Thrift = 2;
        s.Lump(Stone.Garden.Top, .06f, .08f, .2f).Can(0, 0, 0, .98f, .03f, .98f, .02f);
        s.Lump(0x2E8FA8, .04f, .08f, 1, .25f).Can(0, .012f, 0, .88f, .03f, .88f, .01f);
        (float X, float Z, float Radius, int Turn)[] leaves =
        [
            (-.34f, .30f, .34f, 30),
            (.40f, .34f, .26f, 200),
            (.28f, -.36f, .38f, 110),
        ];
        foreach ((float x, float z, float radius, int turn) in leaves)
            s.At(x, .05f, z, 0, turn, 0, 1, () => Leaf(radius));
        // Six petals, 60 degrees apart. Each is modelled .13 out along Z and tilted by -28 so its
        // outer end rises, then turned about the flower's middle by At.
        for (int i = 0; i < 6; i++)
            s.At(
                -.36f,
                .07f,
                -.34f,
                0,
                i * 60,
                0,
                1,
                () => s.Lump(Pink, .01f, .035f, .4f, .25f).Ball(0, .05f, .13f, .07f, .05f, .13f, -28)
            );
        s.Lump(Sun, .01f, .035f, .4f, .6f).Ball(-.36f, .13f, -.34f, .07f, .05f, .07f);

        // This local function hides the colour of the same name, hence Palette.Leaf. The box on
        // its corner cuts a notch that ends .1 of the radius from the centre, and the turn given
        // to At decides which way it opens.
        void Leaf(float radius) =>
            s.Lump(Palette.Leaf, .01f, .05f, .3f)
                .Can(0, 0, 0, radius, .02f, radius, .01f)
                .Box(0, 0, radius * .7f, radius * .42f, .1f, radius * .42f, .01f, 0, 45, op: Op.Cut);
    }

    /// <summary>Large enough to carry somebody.</summary>
    public static void FerryLeaf(Sculpt s, int level)
    {
        s.Thrift = 2;
        // Rim and leaf are two pieces, so the same notch is cut from each. With only one cut, the
        // other would close the gap.
        s.Lump(Mint, .02f, .05f, .3f).Ring(0, .08f, 0, .78f, .07f).Box(0, .08f, -.8f, .3f, .2f, .3f, .01f, 0, 45, op: Op.Cut);
        s.Lump(Leaf, .02f, .05f, .3f)
            .Can(0, .05f, 0, .78f, .05f, .78f, .03f)
            .Box(0, .05f, -.8f, .3f, .2f, .3f, .01f, 0, 45, op: Op.Cut);
        // The flower, with five petals 72 degrees apart, sits near the edge and leaves the middle
        // free for a rider.
        for (int i = 0; i < 5; i++)
            s.At(
                .52f,
                .12f,
                -.42f,
                0,
                i * 72,
                0,
                1,
                () => s.Lump(Pink, .01f, .035f, .4f, .25f).Ball(0, .05f, .12f, .07f, .05f, .12f, -28)
            );
        s.Lump(Sun, .01f, .035f, .4f, .6f).Ball(.52f, .18f, -.42f, .07f, .05f, .07f);
    }

    /// <summary>Rails along X on their ties.</summary>
    public static void Rails(Sculpt s, int level)
    {
        s.Thrift = 3;
        // Ties at x -.75, -.25, .25 and .75. The rails are 2 long, so the even spacing of .5
        // carries on when pieces are laid end to end.
        for (int i = 0; i < 4; i++)
            s.Lump(Chocolate, 0, .08f, .1f, flat: true).Box(i * .5f - .75f, .01f, 0, .11f, .035f, .62f, .015f);
        foreach (float z in (float[])[-.38f, .38f])
            s.Lump(Steel, 0, .08f, .7f, metal: .5f, flat: true).Box(0, .055f, z, 1, .04f, .055f, .01f);
    }

    /// <summary>Stands on <see cref="Rails"/>, heaped with what still glows.</summary>
    public static void Cart(Sculpt s, int level)
    {
        Rails(s, level);
        // Rails has set Thrift to 3, so the cart's own value must come after that call.
        s.Thrift = 2;
        // The 90 lays each wheel's axle along Z. Wheels reach down to .06, a little into the
        // rails, whose tops are at .095.
        foreach (float x in (float[])[-.36f, .36f])
        foreach (float z in (float[])[-.40f, .40f])
            s.Lump(0x3A4368, .01f, .05f, .5f, metal: .4f).Can(x, .22f, z, .16f, .05f, .16f, .02f, 90);
        // The tub is hollow from .52 upwards. The steel rim below is cut to the same inner size,
        // .54 by .34, so it does not cover the opening.
        s.Lump(0x5D5173, .02f, .05f, .5f, metal: .4f)
            .Box(0, .58f, 0, .62f, .28f, .42f, .06f)
            .Box(0, .82f, 0, .54f, .3f, .34f, .03f, op: Op.Cut);
        s.Lump(Steel, .02f, .05f, .6f, metal: .5f)
            .Box(0, .84f, 0, .66f, .05f, .46f, .03f)
            .Box(0, .84f, 0, .54f, .2f, .34f, .03f, op: Op.Cut);
        // Heaps eight lumps in a spiral: each lies further out and .02 lower than the last. Lumps
        // 1, 4 and 7 are dark and do not glow, the other even ones are orange and the other odd
        // ones yellow. Both tests for the dark ones must agree, or cold lumps would shine.
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            // Grows to .35. Scaled by 1.3 in x and .8 in z, the farthest centre stays within .455
            // and .28, inside the hollow of .54 by .34.
            float reach = i * .05f;
            s.Lump(
                    i % 3 == 1 ? 0x4A3048
                        : i % 2 == 0 ? Orange
                        : Sun,
                    0,
                    .07f,
                    .3f,
                    i % 3 == 1 ? 0 : .9f,
                    flat: true
                )
                .Box(reach * 1.3f * sine, .90f - i * .02f, reach * .8f * cosine, .15f, .13f, .14f, .03f, i * 20, i * 47, i * 31);
        }
    }
}
