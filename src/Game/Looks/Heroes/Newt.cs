/*
 * Draws a hero's head with spots and three gills a side, and separately the spots and tail that go
 * with a body. Speckles marks a lump the caller hands over, while Head makes its own. Both share
 * Spots; the gills go from Gill, which places and tilts, to Feather, which holds the shape.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A newt with feathery gills and no thoughts at all.</summary>
internal static class Newt
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Pink, .12f, .042f).Ball(0, 1.30f, 0, .58f, .34f, .38f).Ball(0, 1.48f, -.04f, .42f, .26f, .34f);
        Lump head = s.Last;
        s.Blush(0xFFC4DA, 0, 1.0f, .3f, .5f, .15f, .3f, .2f);
        s.Sym(() => s.Blush(Rose, .43f, 1.20f, .28f, .10f, .06f, .16f, .06f));
        s.Decal(head, Ink, .007f, .02f).Ball(0, 1.19f, .4f, .27f, .13f, .3f).Ball(0, 1.28f, .4f, .40f, .115f, .4f, op: Op.Cut);
        s.Decal(head, Coral, .013f, .018f).Ball(.05f, 1.08f, .42f, .13f, .045f, .3f);
        s.Bone("eyes");
        s.Eye(.27f, 1.53f, .24f, .215f, Teal, .10f, .16f, 0xF0629A, .03f, -8);
        s.Eye(-.29f, 1.49f, .23f, .18f, Teal, -.20f, .05f, 0xF0629A, .10f, 12);
        Spots(s, head, (-.05f, 1.75f, .07f), (.10f, 1.68f, .055f), (-.14f, 1.64f, .045f), (.02f, 1.58f, .04f));
        s.Bone("head")
            .Sym(() =>
            {
                // The tilts fall from 34 to -26 degrees, so three like feathers fan out.
                Gill(s, 1.56f, 34);
                Gill(s, 1.37f, 4);
                Gill(s, 1.19f, -26);
            });
    }

    /// <summary>Freckles on the shoulders, and a tail that shows beside the body.</summary>
    public static void Speckles(Sculpt s, Lump body)
    {
        s.Bone("torso");
        Spots(s, body, (.19f, .82f, .045f), (.27f, .74f, .035f), (-.20f, .80f, .05f), (-.27f, .70f, .035f));
        s.Bone("hips")
            .Lump(Pink, .04f, .03f, .4f)
            .Bend(new(0, .40f, -.16f), new(.62f, .06f, -.42f), new(.74f, .62f, -.30f), .13f, .045f, 6, "wavetail");
        s.Blush(Rose, .74f, .62f, -.30f, .16f, .24f, .2f, .12f);
    }

    private static void Spots(Sculpt s, Lump on, params ReadOnlySpan<(float X, float Y, float Size)> spots)
    {
        // Each ball is centred at z .3 and reaches .3 either way, so it marks the front and leaves
        // the back plain.
        foreach ((float x, float y, float size) in spots)
            s.Decal(on, Rose, .008f, .018f).Ball(x, y, .3f, size, size * .8f, .3f);
    }

    private static void Gill(Sculpt s, float y, float lift) => s.At(.46f, y, -.12f, 0, 12, lift, 1, () => Feather(s));

    private static void Feather(Sculpt s)
    {
        s.Lump(Rose, .02f, .026f).Cone(0, 0, 0, .075f, .40f, .03f, 0, .04f);
        // The barbs get shorter towards the tip: the upper ones end at .125, .113 and .101, the
        // lower ones at -.105, -.093 and -.081.
        for (int i = 0; i < 3; i++)
            s.Cone(.16f + i * .09f, .01f, 0, .045f, .22f + i * .09f, .125f - i * .012f, 0, .030f)
                .Cone(.16f + i * .09f, .01f, 0, .045f, .22f + i * .09f, -.105f + i * .012f, 0, .030f);
    }
}
