/*
 * Shapes a hooded skeleton from simple solids by calls on a Sculpt builder, which adds to
 * whichever bone and lump were chosen last. The public methods take that builder and a level, and
 * higher levels add parts or stretch them. Head draws the skull first, keeps its lump as a handle,
 * then passes the builder on to helpers for eyes, mouth and hood. Some helpers choose no bone or
 * lump of their own, so the order of calls decides where their shapes land. Paired parts are
 * written for one side inside Sym callbacks.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A hooded little skeleton with a ghost's tail.</summary>
internal static class Skull
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head")
            .Lump(Palette.Bone, .10f, .038f)
            .Ball(0, 1.40f, -.01f, .48f, .42f, .42f)
            .Ball(0, 1.17f, .12f, .33f, .17f, .27f);
        s.Sym(() => s.Join(.08f).Ball(.29f, 1.20f, .24f, .13f, .09f, .1f));
        // Taken while the skull is still the newest lump; the sockets and nose are decals on it
        // and need the handle after other lumps have begun.
        Lump skull = s.Last;
        s.Blush(0xE3C9A8, 0, 1.02f, .1f, .5f, .14f, .5f, .2f);
        s.Bone("eyes").Sym(() => Socket(s, skull));
        // Two overlapping ink balls make the nose hole: the lower is .045 wide, the upper .022, so
        // it narrows upwards.
        s.Bone("head")
            .Decal(skull, Ink, .006f, .016f)
            .Ball(0, 1.215f, .40f, .045f, .035f, .2f)
            .Ball(0, 1.245f, .40f, .022f, .03f, .2f);
        Mouth(s);
        Hood(s, level);
    }

    private static void Socket(Sculpt s, Lump skull)
    {
        s.Decal(skull, Ink, .006f, .021f, .2f).Ball(.185f, 1.36f, .36f, .145f, .155f, .25f, 0, 0, -12);
        s.Lump(Ghost, 0, .018f, .2f, .95f).Ball(.165f, 1.35f, .40f, .068f, .075f, .045f);
        s.Lump(White, 0, .01f, 0, 1).Ball(.15f, 1.38f, .435f, .022f);
    }

    private static void Mouth(Sculpt s)
    {
        s.Bone("jaw").Lump(Palette.Bone, .05f, .03f).Ball(0, 1.00f, .15f, .255f, .085f, .215f);
        s.Lump(Ink, 0, .028f).Ball(0, 1.065f, .15f, .23f, .05f, .20f);
        for (int i = 0; i < 5; i++)
        {
            // Teeth run from x -.184 to .184 and fall back along a parabola to follow the jaw: z
            // is .345 in the middle, about .329 beside it and .281 at the ends.
            float x = (i - 2) * .092f;
            float z = .345f - x * x * 1.9f;
            s.Bone("head").Lump(White, .01f, .018f, .7f).Box(x, 1.085f, z, .036f, .045f, .03f, .022f);
            // Two lower teeth ride on the jaw bone and part from the upper row when it moves. This
            // leaves "jaw" selected, which is why the upper tooth picks "head" again on each pass.
            if (i is 1 or 3)
                s.Bone("jaw").Lump(White, .01f, .018f, .7f).Box(x * .9f, 1.045f, z, .03f, .03f, .03f, .02f);
        }
    }

    /// <summary>The hood grows a crown: a jewel, then side points, then flames.</summary>
    private static void Hood(Sculpt s, int level)
    {
        // The cut ball opens the front for the face. Along its axis it begins at z -.16 while the
        // shell ends at .37, so the cloth behind the head stays whole.
        s.Bone("head")
            .Lump(Grape, .06f, .036f, .15f)
            .Join(.06f, cuts: .16f)
            .Ball(0, 1.40f, -.09f, .56f, .51f, .46f)
            .Ball(0, 1.30f, .36f, .45f, .45f, .52f, op: Op.Cut)
            .Cone(0, 1.78f, -.25f, .16f, 0, 2.02f, -.52f, .04f);
        s.Lump(Gold, .01f, .024f, .8f, metal: .7f).Ball(0, 1.83f, .20f, .075f, .085f, .05f, -25);
        s.Lump(Ghost, 0, .016f, .9f, .6f).Ball(0, 1.835f, .235f, .042f, .05f, .035f, -25);
        if (level > 0)
            s.Sym(() => s.Lump(Gold, .01f, .022f, .8f, metal: .7f).Cone(.24f, 1.80f, .08f, .07f, .36f, 2.08f, .04f, .012f));
        if (level > 1)
            s.Sym(() => s.Lump(Ghost, .03f, .024f, .2f, .8f).Cone(.45f, 1.66f, -.02f, .085f, .66f, 1.98f, -.06f, .012f));
        if (level > 2)
            s.Sym(() =>
                s.Lump(Palette.Bone, .03f, .022f, .6f)
                    .Bend(new(.50f, 1.36f, 0), new(.98f, 1.30f, .02f), new(.86f, 1.68f, .16f), .11f, .018f, 6)
            );
        // The crown names no bone here and so inherits "head" from the start of the hood.
        s.At(0, 1.88f, -.12f, -16, 0, 0, 1, () => Merit.Crown(s, level, .24f));
    }

    public static void Hands(Sculpt s, int level) =>
        s.Sym(() =>
        {
            s.Bone("foreL").Lump(Grape, .02f, .03f, .15f).Can(.60f, .55f, .11f, .15f, .075f, .10f, .03f, 25, 0, 48);
            s.Bone("handL").Lump(Palette.Bone, .05f, .026f).Ball(.68f, .46f, .17f, .125f, .11f, .12f);
            float length = 1 + level * .16f;
            // Finger starts no lump, so the fingers and the thumb after them grow out of the palm.
            // Keep them ahead of the ghost flame, which begins a new lump.
            for (int i = 0; i < 3; i++)
                Finger(s, .59f + i * .095f, (i - 1) * .05f, length);
            s.Join(.02f).Cone(.59f, .49f, .24f, .045f, .49f, .46f, .31f, .034f);
            if (level > 1)
                s.Lump(Ghost, .02f, .02f, .2f, .9f)
                    .Ball(.68f, .40f, .36f, .075f)
                    .Cone(.68f, .43f, .36f, .05f, .70f, .56f, .36f, .01f);
        });

    /// <summary>
    /// Root stays put and length stretches both segments: the tip drops .21 at length 1, from y .40
    /// to .19, and at level 3, length 1.48, to about .09.
    /// </summary>
    private static void Finger(Sculpt s, float x, float spread, float length)
    {
        var root = new Vector3(x, .40f, .22f);
        Vector3 knuckle = root + new Vector3(spread, -.11f, .06f) * length;
        Vector3 tip = knuckle + new Vector3(spread * .3f, -.10f, .07f) * length;
        s.Join(.02f)
            .Cone(root, .046f, knuckle, .04f)
            .Ball(knuckle.X, knuckle.Y, knuckle.Z, .055f)
            .Cone(knuckle, .04f, tip, .016f);
    }

    public static void GhostTail(Sculpt s, int level)
    {
        s.Bone("hips")
            .Lump(Grape, .08f, .036f, .2f)
            .Ball(0, .42f, 0, .32f, .20f, .28f)
            .Bend(
                new Vector3(0, .34f, 0),
                new Vector3(.05f, -.02f, .05f),
                new Vector3(.42f, .11f, -.08f),
                .25f,
                .03f,
                5,
                "waveq"
            );
        s.Blush(Ghost, .34f, .06f, 0, .26f, .16f, .26f, .25f);
        for (int i = 0; i < 6; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 6);
            s.Bone("hips").Lump(Gold, 0, .022f, .8f, metal: .6f).Ball(.325f * sine, .45f, .29f * cosine, .042f);
        }
        // Level 0 adds no side wisps. The first pass goes to negative x with its own chain name,
        // the second to positive x with another.
        for (int i = 0; i < level; i++)
        {
            float side = i == 0 ? -1 : 1;
            s.Lump(Ghost, .04f, .028f, .2f, .5f)
                .Bend(
                    new Vector3(.2f * side, .32f, 0),
                    new Vector3(.42f * side, .12f, .12f),
                    new Vector3(.58f * side, .30f, .05f),
                    .10f,
                    .015f,
                    4,
                    i == 0 ? "wavet" : "waveu"
                );
        }
    }

    public static void BackWings(Sculpt s, int level) =>
        s.Sym(() =>
        {
            // The joint and the wing's At share one point, so the wing turns about its root. Move
            // them together.
            s.Joint("wave0L", "back", .08f, .84f, -.24f).Bone("wave0L");
            (int skin, int bone) = level > 1 ? (Rose, Gold) : (Coral, Palette.Bone);
            s.At(.08f, .84f, -.24f, 0, 16, 0, 1 + level * .1f, () => Wings.Bat(s, skin, bone));
            if (level > 0)
                s.At(.08f, .66f, -.26f, 0, 16, -32, .6f, () => Wings.Bat(s, Pink, Palette.Bone));
        });
}
