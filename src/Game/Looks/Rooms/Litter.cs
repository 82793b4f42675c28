/*
 * Draws the small models that lie about a room, each built from scratch into the Sculpt that is
 * passed in. A method sets Thrift first, then opens a lump for each colour; shapes chained to it,
 * or called on the Sculpt afterwards, belong to that lump until the next one opens. Scattered
 * pieces get their places from their index alone, so a model comes out the same each time. Emblem
 * instead returns a recipe that remembers its stone, which lets Masonry make one for each kind.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>Small things that gather along the walls. Nobody can bump into them.</summary>
internal static class Litter
{
    public static void Bones(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Palette.Bone, .04f, .045f, .3f).Ball(0, .17f, 0, .19f, .17f, .18f).Box(0, .07f, .12f, .10f, .07f, .08f, .04f);
        s.Sym(() => s.Lump(Ink, 0, .035f, .3f).Ball(.075f, .17f, .15f, .055f, .06f, .05f));
        // The knobs sit .03 past either end of the shaft along both X and Z, so they move with the
        // shaft's end points.
        s.Lump(Palette.Bone, .02f, .045f, .3f)
            .Cone(-.42f, .05f, -.02f, .04f, -.20f, .05f, .24f, .04f)
            .Ball(-.45f, .05f, -.05f, .065f)
            .Ball(-.17f, .05f, .27f, .065f);
    }

    public static void Candles(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Cream, .05f, .05f, .5f).Can(0, .02f, 0, .30f, .03f, .24f, .02f);
        (float X, float Z, float Height)[] candles = [(-.13f, 0, .42f), (.10f, .08f, .28f), (.05f, -.12f, .34f)];
        foreach ((float x, float z, float height) in candles)
        {
            // Can takes its centre and half its height, so half the height in both places stands
            // the candle on the ground: .42 gives .21 and .21. The flame below is centred .08 over
            // the top and is .08 in half height, so it starts just where the wax ends.
            s.Lump(Cream, .02f, .045f, .5f).Can(x, height / 2, z, .07f, height / 2, .065f, .02f);
            s.Lump(Sun, .02f, .035f, .3f, 1).Ball(x, height + .08f, z, .045f, .08f, .045f);
        }
    }

    public static void Grass(Sculpt s, int level)
    {
        s.Thrift = 3;
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            // Steps of 2.4 radians, about 137 degrees, keep neighbours in the count apart. Feet
            // lie .10 to .31 from the middle and tips 1.9 times as far, so later blades lean more
            // while they also get shorter, .46 down to .28.
            float reach = .10f + i * .035f;
            s.Lump(i % 2 == 0 ? Leaf : 0x6CC45E, 0, .05f, .1f)
                .Cone(reach * sine, 0, reach * cosine, .065f, reach * 1.9f * sine, .46f - i * .03f, reach * 1.9f * cosine, .012f);
        }
    }

    public static void Flowers(Sculpt s, int level)
    {
        s.Thrift = 3;
        (float X, float Z, float Height, int Colour)[] flowers =
        [
            (-.18f, .02f, .40f, Pink),
            (.08f, .14f, .30f, Sun),
            (.20f, -.10f, .46f, Coral),
        ];
        foreach ((float x, float z, float height, int colour) in flowers)
        {
            s.Lump(Leaf, .02f, .05f, .1f)
                .Cone(x * .5f, 0, z * .5f, .035f, x, height, z, .025f)
                .Ball(x * .6f, .05f, z * .6f, .13f, .05f, .11f);
            s.Lump(colour, .03f, .045f, .4f).Ball(x, height, z, .13f, .065f, .13f);
            // The heart tops out at height + .085 and the petals at height + .065, so .02 of it
            // shows.
            s.Lump(Cream, 0, .04f, .4f).Ball(x, height + .05f, z, .05f, .035f, .05f);
        }
    }

    public static void Coals(Sculpt s, int level)
    {
        s.Thrift = 2;
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            // The first coal lies in the middle and the last at .33, each .006 lower than the one
            // before, which makes a heap. Only coals 1 and 4 glow.
            float reach = i * .055f;
            bool glows = i % 3 == 1;
            s.Lump(glows ? Orange : 0x3B2A45, 0, .07f, .3f, glows ? .9f : 0, flat: true)
                .Box(reach * sine, .10f - i * .006f, reach * cosine, .11f, .09f, .10f, .03f, i * 20, i * 47, i * 31);
        }
    }

    /// <summary>Coals strewn over a whole place of radius 1, so that one sees all of it burn.</summary>
    public static void Embers(Sculpt s, int level)
    {
        const int Count = 22;
        s.Thrift = 2;
        for (int i = 0; i < Count; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            // The root gives each coal an equal share of the area; a plain fraction would crowd
            // the middle. Centres run from about .13 to .87, which leaves .13 for the last coal's
            // own size inside radius 1.
            float reach = .88f * MathF.Sqrt((i + .5f) / Count);
            float size = .055f + i * 7 % 5 * .008f;
            bool glows = i % 3 > 0;
            s.Lump(glows ? (i % 2 == 0 ? Orange : Gold) : 0x3B2A45, 0, .03f, .3f, glows ? .9f : 0, flat: true)
                .Box(reach * sine, .03f, reach * cosine, size, size * .7f, size * .9f, .015f, i * 20, i * 47, i * 31);
        }
    }

    public static void Scrap(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(0xC9784A, .02f, .05f, .6f, metal: .4f).Can(-.08f, .05f, 0, .22f, .05f, .22f, .02f);
        for (int i = 0; i < 6; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 6);
            // No new lump is opened, so these teeth join the disc above. The turn of i * 60
            // degrees matches the angle of the sine and cosine and keeps each tooth pointing
            // outwards.
            s.Box(-.08f + .24f * sine, .05f, .24f * cosine, .05f, .05f, .06f, .02f, 0, i * 60);
        }
        s.Lump(Steel, .01f, .05f, .6f, metal: .5f).Can(.26f, .05f, .14f, .09f, .05f, .09f, .02f);
        s.Lump(Iron, .01f, .05f, .6f, metal: .5f).Cone(.12f, .05f, -.24f, .045f, .38f, .05f, -.12f, .045f);
    }

    /// <summary>The sign of the house, let into the floor of a hall.</summary>
    public static Action<Sculpt, int> Emblem(Stone stone) =>
        (s, _) =>
        {
            s.Thrift = 1;
            (int Colour, float Radius)[] rings =
            [
                (stone.Joint, 2.5f),
                (stone.Slabs[2], 2.38f),
                (stone.Top, 2.12f),
                (stone.Inlay, 2.0f),
            ];
            // These are whole discs, stacked. Each is smaller and .012 higher than the one before,
            // so only a rim of the lower one shows; the order must stay from large to small.
            for (int i = 0; i < rings.Length; i++)
                s.Lump(rings[i].Colour, 0, .12f, .2f, flat: true)
                    .Can(0, i * .012f - .01f, 0, rings[i].Radius, .04f, rings[i].Radius, .004f);
            s.At(0, .05f, .3f, 0, 0, 0, 4.6f, () => Furniture.PawPrint(s, () => s.Lump(stone.Bricks[0], .02f, .03f, .3f)));
        };
}
