/*
 * Draws a hero's head, and the stripes and tail for a body that the caller hands over. Markings
 * are decals tied to one lump, so head, snout and tail are each caught from s.Last before another
 * lump is begun. The bands of the tail depend on the joints that Bend names as well.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A raccoon who says he found it like that. Striped all over.</summary>
internal static class Raccoon
{
    public const int Fur = 0xA9B4D0;
    public const int Dark = 0x4A4468;

    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Fur, .09f, .04f, .2f).Ball(0, 1.36f, 0, .47f, .38f, .38f);
        s.Sym(() =>
            s.Cone(.36f, 1.20f, 0, .17f, .70f, 1.10f, -.04f, .035f).Cone(.38f, 1.34f, -.04f, .14f, .66f, 1.32f, -.08f, .03f)
        );
        s.Sym(() => s.Join(.05f).Cone(.30f, 1.62f, -.04f, .16f, .43f, 1.90f, -.06f, .075f));
        Lump head = s.Last;
        s.Sym(() => s.Lump(Dark, .02f, .026f).Ball(.385f, 1.79f, .045f, .075f, .12f, .05f, -10, 0, -22));
        s.Sym(() => s.Decal(head, Dark, .008f, .022f).Ball(.23f, 1.36f, .35f, .25f, .165f, .3f, 0, 0, -18));
        s.Decal(head, Dark, .008f, .022f).Ball(0, 1.72f, .1f, .05f, .22f, .4f);
        s.Lump(Cream, .05f, .03f).Ball(0, 1.16f, .30f, .21f, .135f, .19f);
        Lump snout = s.Last;
        s.Decal(snout, Ink, .007f, .016f)
            .Ball(.05f, 1.12f, .48f, .11f, .055f, .2f)
            .Ball(.04f, 1.16f, .48f, .16f, .05f, .3f, op: Op.Cut);
        s.Lump(Ink, 0, .02f, .9f).Ball(0, 1.245f, .475f, .075f, .055f, .05f);
        s.Bone("eyes");
        // Both eyes get the same look, so he glances to one side.
        s.Eye(.185f, 1.40f, .27f, .165f, Sun, -.22f, .05f, Dark, .12f, 8);
        s.Eye(-.19f, 1.39f, .27f, .14f, Sun, -.22f, .05f, Dark, .24f, 6);
    }

    /// <summary>Stripes around the body, and a tail that shows beside it.</summary>
    public static void Stripes(Sculpt s, Lump body)
    {
        // The boxes end at z .11, so the stripes cover the back and sides and leave the front
        // plain.
        for (int i = 0; i < 3; i++)
            s.Decal(body, Dark, .009f, .024f).Box(0, .40f + i * .17f, -.17f, .6f, .035f, .28f, .02f);
        s.Bone("hips")
            .Lump(Fur, .03f, .03f, .2f)
            .Bend(new(.05f, .42f, -.22f), new(-.70f, .12f, -.42f), new(-.68f, .74f, -.30f), .10f, .13f, 6, "wavetail");
        Lump tail = s.Last;
        // Each band hangs on the joint of its own stretch and so moves with it. Bend names those
        // joints after its last argument, here for 6 pieces: change the name, the count or the
        // curve, and the bands must follow.
        s.Bone("wavetail3").Decal(tail, Dark, .010f, .024f).Box(-.52f, .38f, -.35f, .3f, .045f, .3f, .02f, 0, 0, 38);
        s.Bone("wavetail4").Decal(tail, Dark, .010f, .024f).Box(-.62f, .53f, -.32f, .3f, .045f, .3f, .02f, 0, 0, 14);
        s.Bone("wavetail5").Decal(tail, Dark, .010f, .024f).Ball(-.68f, .82f, -.30f, .2f, .12f, .2f);
    }
}
