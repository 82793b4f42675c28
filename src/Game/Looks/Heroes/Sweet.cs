/*
 * Builds a cupcake figure with sweets for hands, macarons for feet and candy canes on its back.
 * Public methods take the Sculpt builder and a level that adds or enlarges parts. Helpers such as
 * the wrapper and the frosting draw on the bone their caller has chosen. Handles to finished lumps
 * are kept so that later decals, and the search for the frosting's surface, can refer to them.
 * Some Sym callbacks change a captured variable as they end, which gives the two sides different
 * colours.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A cupcake on macarons, armed with sweets.</summary>
internal static class Sweet
{
    /// <summary>
    /// The sprinkle loop picks from this with i % 4, so the length and that divisor belong
    /// together.
    /// </summary>
    private static readonly int[] s_sprinkles = [Sun, Sky, White, Teal];

    public static void Head(Sculpt s, int level)
    {
        s.Joint("eyes", "head", 0, 1.27f, .37f);
        s.Bone("head").Lump(0xFFE2B8, .05f, .04f).Can(0, 1.22f, 0, .40f, .31f, .50f, .10f);
        Lump cake = s.Last;
        Wrapper(s);
        Frosting(s);
        s.Lump(Rose, .01f, .024f, 1).Ball(.03f, 2.13f, 0, .115f);
        s.Lump(Leaf, .01f, .014f)
            .Bend(new Vector3(.03f, 2.21f, 0), new Vector3(.04f, 2.33f, 0), new Vector3(.17f, 2.38f, 0), .024f, .022f, 3);
        s.Bone("eyes");
        // The eyes are written out instead of mirrored because they differ in size, height and
        // gaze.
        s.Eye(.19f, 1.29f, .37f, .175f, Sky, -.10f, .03f);
        s.Eye(-.19f, 1.27f, .37f, .15f, Sky, .12f, .03f);
        // A smile made by subtraction: the ink spans y .96 to 1.12 and the wider cut removes what
        // lies above about 1.05 at the centre, leaving a crescent.
        s.Bone("head")
            .Decal(cake, Ink, .007f, .015f)
            .Ball(0, 1.04f, .42f, .12f, .08f, .2f)
            .Ball(0, 1.115f, .42f, .17f, .065f, .3f, op: Op.Cut);
        s.Decal(cake, Rose, .012f, .012f).Ball(.01f, .98f, .42f, .055f, .033f, .2f);
        s.Sym(() => s.Decal(cake, Pink, .006f, .02f).Ball(.31f, 1.07f, .30f, .065f, .045f, .14f));
        if (level > 0)
            s.Sym(() => Candle(s, .30f));
        if (level > 1)
            s.Sym(() => s.Lump(0xE8A85A, .01f, .024f).Cone(.44f, 1.66f, -.06f, .10f, .74f, 2.00f, -.10f, .02f));
    }

    private static void Wrapper(Sculpt s)
    {
        for (int i = 0; i < 22; i++)
        {
            (float sine, float cosine) = MathF.SinCos((i + .5f) * MathF.Tau / 22);
            // Leaves out the pleats that face forward, where the face is. Of 22 angles, the four
            // on either side of the front have a cosine of .54 or more and are skipped, so 14 are
            // drawn.
            if (cosine < .42f)
                s.Lump(Mint, 0, .036f).Cone(.41f * sine, .98f, .41f * cosine, .04f, .495f * sine, 1.44f, .495f * cosine, .045f);
        }
    }

    private static void Frosting(Sculpt s)
    {
        s.Lump(Pink, .08f, .042f, .6f)
            .Ring(0, 1.62f, -.02f, .37f, .15f)
            .Ball(0, 1.62f, -.02f, .38f, .14f, .38f)
            .Ring(0, 1.80f, 0, .22f, .125f)
            .Ball(0, 1.81f, 0, .22f, .12f, .22f)
            .Cone(0, 1.90f, 0, .15f, .04f, 2.07f, 0, .035f);
        // These dollops join the pink lump, alternating between heights 1.52 and 1.48. They come
        // before the handle is taken so that sprinkles can rest on them too.
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos((i + .5f) * MathF.Tau / 8);
            s.Ball(.45f * sine, 1.52f - i % 2 * .04f, .45f * cosine - .02f, .10f, .10f, .07f);
        }
        Lump frosting = s.Last;
        for (int i = 0; i < 22; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.399f);
            var outward = new Vector3(sine, 0, cosine);
            // At right angles to outward (the dot product is zero), so a sprinkle lies along the
            // surface and does not stick out of it.
            var along = new Vector3(-cosine, -.6f, sine);
            Vector3 place = new Vector3(0, 1.62f + i % 3 * .10f, 0) + outward * .6f;
            // Walks from .6 off the axis in towards the frosting, covering .8 of the remaining
            // distance each time so as not to overshoot. Max keeps a negative distance from
            // pushing the point back out.
            for (int step = 0; step < 30; step++)
                place -= outward * MathF.Max(0, frosting.Distance(place)) * .8f;
            s.Lump(s_sprinkles[i % 4], 0, .018f, .7f).Cone(place - along * .03f, .022f, place + along * .03f, .022f);
        }
    }

    private static void Candle(Sculpt s, float x)
    {
        s.Lump(White, .01f, .02f, .7f).Can(x, 1.92f, .02f, .045f, .15f, .045f);
        s.Lump(Sun, .02f, .016f, 0, 1)
            .Ball(x, 2.12f, .02f, .045f, .05f, .045f)
            .Cone(x, 2.13f, .02f, .035f, x + .01f, 2.23f, .02f, .006f);
    }

    public static void Hands(Sculpt s, int level)
    {
        int colour = Rose;
        s.Sym(() =>
        {
            float radius = .185f + level * .015f;
            s.Bone("handL").Lump(White, .01f, .03f, .9f).Ball(.70f, .47f, .17f, radius);
            Lump candy = s.Last;
            for (int i = 0; i < 2; i++)
                s.Decal(candy, colour, .007f, .022f, .9f).Box(.70f, .47f, .17f, .05f, .3f, .3f, .005f, 0, 90 * i + 10);
            Wrap(s, colour, 40);
            Wrap(s, colour, 220);
            // Level 2 completes a cross of twists at 40, 130, 220 and 310 degrees, the last
            // written as -50.
            for (int i = 0; i < level; i++)
                Wrap(s, colour, i == 0 ? 130 : -50);
            // Captured outside the callback, so the first side is Rose and the next run finds
            // Teal.
            colour = Teal;
        });
    }

    /// <summary>A twist of wrapping paper that leaves the candy in the given direction, counted from straight down.</summary>
    private static void Wrap(Sculpt s, int colour, float degrees)
    {
        s.Lump(colour, .01f, .024f, .7f).At(.70f, .47f, .17f, 0, 0, degrees, 1, Twist);

        // The cone starts .17 from the centre, inside even the smallest candy radius of .185, so
        // no gap shows. The cut then hollows its wide end.
        void Twist() => s.Cone(0, -.17f, 0, .04f, .02f, -.29f, 0, .11f).Ball(.025f, -.35f, 0, .15f, .05f, .15f, op: Op.Cut);
    }

    /// <summary>A macaron under each foot, one more for each level.</summary>
    public static void Feet(Sculpt s, int level)
    {
        int[] colours = [Mint, Pink];
        int foot = 0;
        s.Sym(() =>
        {
            s.Bone("footL");
            for (int layer = 0; layer <= level; layer++)
            {
                // Layers alternate, and foot shifts the start: one foot stacks Mint, Pink, Mint,
                // the other Pink, Mint, Pink.
                int colour = colours[(foot + layer) % 2];
                float scale = 1 - layer * .14f;
                s.At(.21f + layer * .01f, layer * .20f, .05f, 0, 0, 0, scale, () => Macaron(s, colour));
            }
            foot++;
        });
    }

    private static void Macaron(Sculpt s, int colour)
    {
        s.Lump(colour, .02f, .032f, .5f).Can(0, .21f, 0, .21f, .065f, .165f, .06f);
        s.Lump(colour, .02f, .032f, .5f).Can(0, .07f, 0, .20f, .06f, .21f, .05f);
        s.Lump(Cream, .02f, .034f).Can(0, .14f, 0, .195f, .035f, .195f, .03f);
    }

    public static void Canes(Sculpt s, int level) =>
        s.Sym(() =>
        {
            s.Bone("back");
            Cane(s, Rose);
            if (level > 0)
                s.At(.18f, -.02f, -.04f, 0, 0, -26, .86f, () => Cane(s, Leaf));
            if (level > 1)
                s.Lump(Gold, .03f, .026f, .9f, metal: .5f).Ball(.30f, .62f, -.42f, .13f, .13f, .07f);
        });

    private static void Cane(Sculpt s, int stripes)
    {
        const float radius = .075f;
        s.Lump(White, .01f, .028f, .8f)
            .Cone(-.12f, .45f, -.30f, radius, .52f, 1.18f, -.34f, radius)
            .Bend(
                new Vector3(.52f, 1.18f, -.34f),
                new Vector3(.74f, 1.50f, -.34f),
                new Vector3(.90f, 1.14f, -.32f),
                radius,
                radius,
                5
            );
        Lump cane = s.Last;
        // Stripes climb in a straight line while their tilt grows from 12 to 32 degrees. The hook
        // turns down again, so its tip gets a separate stripe below.
        for (int i = 0; i < 6; i++)
            s.Decal(cane, stripes, .006f, .02f, .8f)
                .Box(-.05f + i * .135f, .53f + i * .154f, -.32f, .2f, .034f, .15f, .005f, 0, 0, 12 + i * 4);
        s.Decal(cane, stripes, .006f, .02f, .8f).Box(.87f, 1.22f, -.32f, .14f, .034f, .15f, .005f, 0, 0, 18);
    }
}
