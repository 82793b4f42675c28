/*
 * Sculpts a walrus's head with its cap, and the belt and buttons for a body. Head lays down the
 * skin, sets the face on it and ends with Cap, while Buttons decorates a lump that the caller has
 * already made. Sculpt remembers the bone and lump chosen last, so moving a line can change what
 * the following shapes belong to.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A harbour watchman with a fine moustache and a lamp on his cap.</summary>
internal static class Walrus
{
    public const int Skin = 0xC98A6B;

    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Skin, .12f, .042f).Ball(0, 1.35f, -.02f, .47f, .40f, .40f).Ball(0, 1.13f, .02f, .50f, .23f, .38f);
        s.Sym(() => s.Blush(Coral, .38f, 1.24f, .28f, .09f, .06f, .14f, .06f));
        s.Sym(() =>
            s.Lump(Cream, .02f, .024f, .7f)
                .Bend(new(.13f, 1.06f, .40f), new(.21f, .93f, .50f), new(.19f, .82f, .46f), .07f, .022f, 4)
        );
        // Begun once, outside Sym, so that both pads join this one lump.
        s.Lump(0xF2D0B0, .04f, .03f);
        s.Sym(() => s.Ball(.14f, 1.14f, .38f, .18f, .125f, .13f, 0, 0, -12));
        s.Sym(() =>
            s.Lump(Chocolate, .03f, .024f)
                .Bend(new(.05f, 1.21f, .49f), new(.34f, 1.19f, .50f), new(.54f, 1.32f, .34f), .07f, .018f, 6)
        );
        s.Lump(Ink, 0, .02f, .8f).Ball(0, 1.27f, .46f, .085f, .06f, .06f);
        s.Bone("eyes");
        // Not under Sym, because the eyes differ: .155 in size here, .13 on the other side.
        s.Eye(.165f, 1.44f, .26f, .155f, Sky, -.10f, .05f, 0xA96C50, .20f, -10);
        s.Eye(-.17f, 1.43f, .26f, .13f, Sky, .16f, .12f, 0xA96C50, .10f, 8);
        // Back to the head, or the cap would hang on the eyes bone. Cap works from its own origin,
        // so its y = 0 lands at 1.72.
        s.Bone("head").At(0, 1.72f, -.09f, -17, 0, 5, 1, () => Cap(s));
    }

    private static void Cap(Sculpt s)
    {
        s.Lump(Blue, .05f, .028f).Can(0, .04f, 0, .39f, .075f, .42f, .03f).Ball(0, .14f, 0, .49f, .115f, .45f);
        s.Lump(Ink, .02f, .03f, .8f).Ball(0, -.05f, .25f, .35f, .05f, .26f, 14);
        s.Lump(Gold, .01f, .022f, .9f, metal: .5f).Ball(0, .07f, .42f, .085f, .085f, .04f);
        s.Lump(Iron, .01f, .026f).Can(0, .24f, 0, .13f, .03f, .13f, .015f);
        s.Lump(Coral, .01f, .024f, .8f, .5f).Ball(0, .27f, 0, .115f, .15f, .115f);
    }

    public static void Buttons(Sculpt s, Lump body)
    {
        s.Bone("hips").Decal(body, Ink, .010f, .022f).Box(0, .42f, 0, .6f, .035f, .6f, .02f);
        s.Lump(Gold, .01f, .022f, .9f, metal: .5f).Box(0, .42f, .265f, .065f, .055f, .03f, .02f);
        // The upper button sits at y = .67 and z = .25, a little further back than the lower, to
        // follow the belly.
        for (int i = 0; i < 2; i++)
            s.Lump(Gold, .01f, .02f, .9f, metal: .5f).Ball(0, .56f + i * .11f, .265f - i * .015f, .034f);
    }
}
