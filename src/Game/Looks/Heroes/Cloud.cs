/*
 * Sculpts the head of a sad cloud in one pass: overlapping puffs, blushes, a mouth, uneven eyes, a
 * tear and a lightning bolt. The selected bone and lump carry over from one call to the next, so
 * the order of the statements matters.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A small rain cloud that takes everything to heart.</summary>
internal static class Cloud
{
    public const int Skin = 0x86B8F2;

    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Skin, .07f, .04f, .2f).Ball(0, 1.28f, 0, .46f, .34f, .38f).Ball(.06f, 1.60f, -.06f, .30f, .27f, .28f);
        s.Ball(-.27f, 1.50f, -.06f, .24f, .23f, .26f).Ball(.34f, 1.46f, -.08f, .21f, .20f, .24f);
        s.Sym(() => s.Ball(.44f, 1.20f, -.02f, .21f, .19f, .24f));
        // Taken once the puffs are done and before another lump starts, so that the mouth is laid
        // on the cloud itself.
        Lump cloud = s.Last;
        s.Blush(White, .05f, 1.90f, 0, .5f, .16f, .5f, .3f);
        s.Sym(() => s.Blush(Pink, .36f, 1.13f, .32f, .09f, .06f, .14f, .06f));
        // The cut is wider and .05 lower than the ink, which leaves a thin arc with its ends
        // turned down.
        s.Decal(cloud, Ink, .008f, .018f)
            .Ball(.02f, 1.05f, .40f, .13f, .085f, .3f)
            .Ball(.02f, 1.00f, .40f, .17f, .085f, .4f, op: Op.Cut);
        s.Bone("eyes");
        s.Eye(.19f, 1.38f, .25f, .205f, Blue, -.05f, .10f, 0x5C8FD8, .15f, -16);
        s.Eye(-.19f, 1.37f, .25f, .175f, Blue, .10f, .12f, 0x5C8FD8, .15f, 16);
        // Without this the tear and the bolt would follow the eyes.
        s.Bone("head");
        s.Lump(Mint, .02f, .02f, .9f, .2f)
            .Ball(.30f, 1.10f, .38f, .05f, .055f, .045f)
            .Cone(.30f, 1.12f, .38f, .035f, .29f, 1.20f, .375f, .010f);
        // A bolt of lightning for a forelock.
        s.Lump(Sun, .01f, .022f, .5f, .35f)
            .Cone(.02f, 1.78f, .0f, .085f, .22f, 1.98f, .0f, .07f)
            .Cone(.22f, 1.98f, 0, .07f, .06f, 2.02f, .02f, .06f)
            .Cone(.06f, 2.02f, .02f, .06f, .26f, 2.26f, .02f, .014f);
    }
}
