/*
 * Sculpts a broad toad with a crown. Shape lays out the joints, grows one body over torso and
 * head, and keeps it for the mouth and warts. Limbs are given for the left side inside Sym. Crown
 * draws around its own origin, and Shape sets it on the head, shifted and tilted. The level
 * changes nothing.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A boss as wide as he is vain. The crown is a size too small.</summary>
internal static class ToadKing
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .2f, -.1f).Joint("torso", "hips", 0, .45f, 0).Joint("head", "torso", 0, .95f, .1f);
        s.Joint("eyes", "head", 0, 1.55f, .15f).Joint("jaw", "head", 0, .95f, .1f);
        s.Sym(() =>
            s.Joint("armL", "torso", .62f, .62f, .34f)
                .Joint("handL", "armL", .78f, .12f, .62f)
                .Joint("legL", "hips", .62f, .4f, -.28f)
                .Joint("footL", "legL", .92f, .08f, -.05f)
        );

        s.Bone("torso").Lump(Leaf, .14f, .05f).Ball(0, .56f, -.08f, .80f, .54f, .68f);
        s.Bone("head").Ball(0, 1.14f, .12f, .76f, .42f, .56f);
        s.Sym(() => s.Ball(.40f, 1.50f, .12f, .26f, .25f, .24f));
        // Taken before the jaw begins a lump of its own. It includes the two mounds under the
        // eyes, which were added to the body.
        Lump body = s.Last;
        s.Blush(Lime, 0, 1.5f, -.2f, .8f, .3f, .4f, .3f);
        s.Bone("jaw").Lump(Sun, .06f, .045f, .6f).Ball(0, .74f, .30f, .56f, .34f, .40f);
        s.Blush(Orange, 0, .5f, .6f, .4f, .2f, .3f, .15f);
        // The cut takes the upper part of the dark ball, so a band that sags in the middle stays:
        // a wide smile, the reverse of a sulky mouth.
        s.Bone("head")
            .Decal(body, Ink, .01f, .026f)
            .Ball(0, 1.08f, .52f, .60f, .045f, .4f)
            .Ball(0, 1.14f, .52f, .62f, .04f, .5f, op: Op.Cut);
        s.Sym(() =>
        {
            s.Lump(Cream, 0, .03f, .7f).Cone(.30f, 1.04f, .62f, .06f, .31f, .88f, .70f, .016f);
            s.Decal(body, Lime, .014f, .03f).Ball(.62f, .8f, -.3f, .14f).Ball(.34f, 1.3f, -.4f, .12f).Ball(.72f, .5f, .1f, .1f);
            s.Bone("armL").Lump(Leaf, .04f, .045f).Cone(.60f, .64f, .34f, .17f, .80f, .18f, .60f, .12f);
            s.Bone("handL").Lump(Lime, .04f, .04f).Ball(.82f, .09f, .68f, .17f, .09f, .17f);
            // Three toes that spread like a fan: they start at x .74, .82 and .90 and end at .65,
            // .82 and .99.
            for (int i = -1; i < 2; i++)
                s.Cone(.82f + i * .08f, .07f, .76f, .06f, .82f + i * .17f, .05f, .96f, .055f);
            s.Bone("legL").Lump(Leaf, .06f, .048f).Ball(.74f, .36f, -.3f, .30f, .36f, .40f);
            s.Bone("footL").Lump(Lime, .04f, .04f).Ball(.94f, .08f, .02f, .22f, .09f, .32f);
            s.Bone("head");
        });
        s.Bone("eyes");
        s.Eye(.40f, 1.55f, .23f, .22f, Rose, -.05f, .04f, 0x2F8A3A, .30f, 14);
        // This lid hangs lower: its edge is .24 of a radius above the middle of the eye, the
        // other's is .40.
        s.Eye(-.40f, 1.55f, .23f, .22f, Rose, .05f, .04f, 0x2F8A3A, .38f, -14);
        s.Bone("head").At(.04f, 1.58f, -.10f, -10, 0, -8, 1, () => Crown(s));
    }

    /// <summary>
    /// Everything here is relative to the point that the caller sets with At, so the crown can be
    /// moved or tilted there without touching these numbers.
    /// </summary>
    private static void Crown(Sculpt s)
    {
        const int Points = 6;
        s.Lump(Gold, .01f, .028f, .9f, .1f, .7f).Can(0, .05f, 0, .24f, .09f, .27f).Can(0, .12f, 0, .18f, .12f, .21f, op: Op.Cut);
        for (int i = 0; i < Points; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Points);
            // Each point leans outwards, from .24 at its foot to .30 at its tip. With six of them
            // they are 60 degrees apart, and the first is in front, above the stone.
            s.Cone(sin * .24f, .12f, cos * .24f, .06f, sin * .30f, .32f, cos * .30f, .022f);
        }
        s.Lump(Rose, 0, .022f, .9f, .5f, flat: true).Ball(0, .05f, .26f, .065f);
    }
}
